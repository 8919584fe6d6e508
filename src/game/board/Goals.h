#pragma once
#include <algorithm>
#include <vector>

#include "core/EventSender.h"
#include "game/app/Framework.h"

namespace game {

struct LevelData;

/// One thing that a level asks for. A piece is counted when the rules take it, and shown when it has landed
/// on the panel. Both counts go on past the goal.
struct Goal {
    int colorNum = 0, goalCount = 0;
    /// Named by the level, or laid chocolate; the others follow from what stands on it.
    bool isElement = false;
    int grabbedDataCount = 0, grabbedViewCount = 0;

    bool isFinished() const { return grabbedDataCount >= goalCount || grabbedViewCount >= goalCount; }
    int goalsLeft() const { return std::max(0, goalCount - grabbedViewCount); }
};

/// The goals of a level in the order of the panel, before anything is collected.
std::vector<Goal> goalsOf(const LevelData& level);

/// The goals of the running level. The board counts; panel, stars and lessons listen.
class Goals : public Object {
public:
    explicit Goals(std::vector<Goal> goals) : _goals(std::move(goals)) {}

    const std::vector<Goal>& all() const { return _goals; }
    /// The first of that kind, or nothing.
    const Goal* find(int colorNum) const;
    bool isInTaskByColor(int colorNum) const { return find(colorNum); }
    bool isColorInTasks(int colorNum) const;  // as an element goal
    bool allTasksFinished() const;
    int getTotalElementsInTasks() const;

    enum Count { DATA = 1, VIEW = 2, BOTH = DATA | VIEW };
    /// One more for every goal of the kind. It brings stars on levels without score stars, and lessons.
    void addCountToElementTask(int colorNum, Count which);
    /// For goals that aren't element goals, and without either.
    void addCountToOtherTask(int colorNum, int count, Count which);
    int totalGrabbedCount() const { return _totalGrabbedCount; }

    // These send the goal's place in `all`.
    EventSender<int> aboutToShow{this};   // before an element's view count grows
    EventSender<int> taskUpdated{this};   // a view count has grown
    EventSender<int> taskComplete{this};  // once for each goal, by its data count

    EventSender<> elementGrabbed{this};
    EventSender<> allTasksCompleted{this};  // once

private:
    void addViewCount(int place, int count);
    void addDataCount(int place, int count);

    std::vector<Goal> _goals;
    int _totalGrabbedCount = 0;
    size_t _completedTasks = 0;
};

}  // namespace game
