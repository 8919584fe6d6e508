#include "game/play/tips/TipManager.h"

#include "game/board/GameLocation.h"
#include "game/board/obstacles/large/SnowmanPlace.h"
#include "game/board/turn/HintManager.h"
#include "game/play/boosters/BoosterBar.h"
#include "game/play/hud/TaskPanel.h"
#include "game/play/tips/TipView.h"

namespace game {

TipManager::TipManager(const TipScript* script, TaskPanel* goals, BoosterBar* boosters)
    : _script(script), _goals(goals), _boosters(boosters) {}

void TipManager::build() {
    holdBoosters();
    listen(loc()->moves->changed, on<&TipManager::holdBoosters>(this));
    listen(loc()->preCompletedEvent, on<&TipManager::endScript>(this));
    listen(loc()->preDefeatedEvent, on<&TipManager::endScript>(this));
    listen(loc()->defeatEvent, on<&TipManager::endScript>(this));
}

void TipManager::start() {
    listen(loc()->turnEndedEvent, on<&TipManager::checkOnTip>(this));
    listen(loc()->goals->taskUpdated, on<&TipManager::checkOnGoalTip>(this));
    listen(loc()->lessonMoveEvent, on<&TipManager::destroyCurrentTip>(this));
    listen(_boosters->use()->takenEvent, on<&TipManager::destroyCurrentTip>(this));
    listen(_boosters->use()->usedEvent, on<&TipManager::destroyCurrentTip>(this));
    checkOnTip();
}

bool TipManager::isShown() const { return _view && _view->isShown(); }

bool TipManager::isTipOnTheLevel() const {
    const TipData* step = nextStep();
    if (_view || !step || step->moveNum != TipData::BY_GOAL) return _view || step;
    const Goal* goal = loc()->goals->find(step->taskType);
    return goal && goal->grabbedDataCount >= step->taskCollectedCount;  // the piece is on its way
}

const TipData* TipManager::nextStep() const {
    return _script && _stepIndex < _script->steps.size() ? &_script->steps[_stepIndex] : nullptr;
}

// ---- a step comes

bool TipManager::isDue(const TipData& step) const {
    if (step.moveNum != TipData::BY_GOAL) return step.moveNum <= loc()->moves->moveNum;
    const Goal* goal = loc()->goals->find(step.taskType);
    return goal && goal->grabbedViewCount >= step.taskCollectedCount && !goalSteps.isHeld();
}

/// A quick player may have made the step's move before it came. An explanation can always be tapped away.
bool TipManager::canBeDone(const TipData& step) const {
    if (step.isBigButton) return true;
    return step.moveNum == loc()->moves->moveNum && _script->fits(_stepIndex, loc()->tileMatrix);
}

/// A step that is up is looked at again: it may have come in the middle of a turn.
void TipManager::checkOnTip() {
    const TipData* step = nextStep();
    if (!step || !isDue(*step)) return;
    if (!canBeDone(*step)) return breakOff();
    if (!_view) showTip(*step);
}

/// Pieces land in the middle of a turn: too early for a step that waits for the next move.
void TipManager::checkOnGoalTip() {
    if (nextStep() && nextStep()->moveNum == TipData::BY_GOAL) checkOnTip();
}

void TipManager::showTip(const TipData& step) {
    if (step.ableBonusNum > 0) _boosters->use()->lend(BoosterKind::of(step.ableBonusNum));
    loc()->lesson = LessonStep{step.movingPoints, step.disableHints, step.delay};
    loc()->hintManager->hideHints();
    loc()->hintManager->startUnVisibleHintTime();

    _view = own(make<TipView>(step, litObjects(step)));
    listen(_view->continued, [this] {
        destroyCurrentTip();
        dismissed.dispatch();
    });
    listen(_view->skipped, on<&TipManager::skip>(this));
}

/// Snowmen are larger than their cells.
std::vector<Ref<Node>> TipManager::litObjects(const TipData& step) const {
    std::vector<Ref<Node>> objects;
    if (step.ableBonusNum > 0)
        objects.emplace_back(_boosters->icon(BoosterKind::of(step.ableBonusNum))->content());
    for (int i = 0; const TaskCell* cell : _goals->taskCells())
        if (step.taskNum == i++ || step.taskNum == TipData::TASK_HL_ALL)
            objects.emplace_back(cell->content());
    for (const Cell cell : step.ablePoints)
        if (const auto* place = dynamic_cast<SnowmanPlace*>(loc()->tileMatrix.getValue(cell)))
            if (Node* snowman = place->figure()) objects.emplace_back(snowman);
    return objects;
}

void TipManager::holdBoosters() {
    const bool areFree = !_script || _script->canUseBoostersDuringTip(loc()->moves->moveNum);
    _boosterLock = areFree ? Hold() : _boosters->use()->lock.hold();
}

// ---- and goes

void TipManager::destroyCurrentTip() {
    if (!_view) return;
    hideTip();
    ++_stepIndex;
    checkOnTip();
}

void TipManager::skip() {
    loc()->statistics.skippedTipNum = static_cast<int>(_stepIndex) + 1;
    breakOff();
    dismissed.dispatch();
}

/// The lesson takes its booster back, also out of the hand.
void TipManager::breakOff() {
    _boosters->use()->withdraw();
    endScript();
}

void TipManager::endScript() {
    hideTip();
    _script = nullptr;
    _boosterLock.release();
}

void TipManager::hideTip() {
    if (!_view) return;
    _view = free(_view);
    loc()->lesson.reset();
    loc()->hintManager->hideHints();
    if (!loc()->outcome.isDecided()) loc()->hintManager->startUnVisibleHintTime();
}

}  // namespace game
