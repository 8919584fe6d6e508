#include "game/board/Goals.h"

#include "game/board/building/LevelLayout.h"

namespace game {

std::vector<Goal> goalsOf(const LevelData& level) {
    constexpr int PIECES_OF_PIE = 8;
    const Census laid(level);
    std::vector<Goal> goals;
    for (const ElementTask& task : level.elementTasks)
        goals.push_back(
            {task.colorNum, task.count + (task.colorNum == TileChocolate ? laid[TileChocolate] : 0), true});
    if (laid[TileChocolate] > 0 && std::ranges::count(goals, TileChocolate, &Goal::colorNum) == 0)
        goals.push_back({TileChocolate, laid[TileChocolate], true});

    const auto add = [&](int kind, int count, bool isAsked = true) {
        if (count > 0 && isAsked) goals.push_back({kind, count});
    };
    add(TileBubble, laid[TileBubble] + level.bubble.count);
    add(TileDropDown2, laid[TileDropDown2] + level.dropDown2.count);
    add(TileFirstCookiesId, laid[TileFirstCookiesId] + level.cookies.count, level.cookiesAtTask);
    add(TileDropDown1, laid[TileDropDown1] + level.dropDown.count);
    for (const TileTraits& row : TileFactory::kinds()) add(row.kind, laid[row.kind], row.isGoalUnasked());
    add(TileApplePie, laid[TileApplePie] * PIECES_OF_PIE, level.applePieTask);
    add(TileGarlandHead, laid[TileGarlandHead], level.garlandTask);
    add(TileBackSnowTask, laid[TileBackSnowTask], level.snowTask);
    add(TileLockIceTask, laid[TileLockIceTask], level.iceTask);
    add(TileIceWall3, laid[TileIceWall3], level.iceWallTask);
    return goals;
}

const Goal* Goals::find(int colorNum) const {
    const auto goal = std::ranges::find(_goals, colorNum, &Goal::colorNum);
    return goal == _goals.end() ? nullptr : &*goal;
}

/// Element goals come first.
bool Goals::isColorInTasks(int colorNum) const {
    const Goal* goal = find(colorNum);
    return goal && goal->isElement;
}

bool Goals::allTasksFinished() const { return std::ranges::all_of(_goals, &Goal::isFinished); }

int Goals::getTotalElementsInTasks() const {
    int total = 0;
    for (const Goal& goal : _goals) total += goal.goalCount;
    return total;
}

void Goals::addCountToElementTask(int colorNum, Count which) {
    for (int place = 0; place < std::ssize(_goals); ++place) {
        if (_goals[place].colorNum != colorNum) continue;
        if (which & VIEW) {
            aboutToShow.dispatch(place);
            addViewCount(place, 1);
        }
        if (which & DATA) {
            ++_totalGrabbedCount;
            addDataCount(place, 1);
            elementGrabbed.dispatch();
        }
    }
}

void Goals::addCountToOtherTask(int colorNum, int count, Count which) {
    for (int place = 0; place < std::ssize(_goals); ++place) {
        if (_goals[place].colorNum != colorNum || _goals[place].isElement) continue;
        if (which & VIEW) addViewCount(place, count);
        if (which & DATA) addDataCount(place, count);
    }
}

void Goals::addViewCount(int place, int count) {
    _goals[place].grabbedViewCount += count;
    taskUpdated.dispatch(place);
}

void Goals::addDataCount(int place, int count) {
    Goal& goal = _goals[place];
    const bool wasComplete = goal.grabbedDataCount >= std::max(goal.goalCount, 1);
    goal.grabbedDataCount += count;
    if (wasComplete || goal.grabbedDataCount < goal.goalCount) return;
    taskComplete.dispatch(place);
    if (++_completedTasks == _goals.size()) allTasksCompleted.dispatch();
}

}  // namespace game
