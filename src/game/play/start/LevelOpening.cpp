/*
 * Takes a level from the settled board through booster choice, lesson, collect hint and placing.
 * Dismissed tips and finished turns both call goOn(), which checks afresh what may happen now,
 * while two flags keep the hint and the placing to one time each. The placing passes from the
 * chosen boosters to those of events and closes in endPlacing().
 */
#include "game/play/start/LevelOpening.h"

#include "game/board/GameLocation.h"
#include "game/board/turn/HintManager.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/play/boosters/BoosterUse.h"
#include "game/play/start/GameplayCollectHintPanel.h"
#include "game/play/timeBoosters/TimeBoostersFlow.h"
#include "game/play/tips/TipManager.h"

namespace game {

LevelOpening::LevelOpening(TipManager* tips, BoosterUse* boosters, LevelEvents events)
    : _tips(tips), _boosters(boosters), _events(std::move(events)) {}

void LevelOpening::build() {
    _timeBoosters = own(make<TimeBoostersFlow>());
    listenOnce(loc()->turnFinishedEvent,
               [this] { _timeBoosters->offer(tied(on<&LevelOpening::onBoostersChosen>(this))); });
    listen(loc()->preCompletedEvent, on<&LevelOpening::endPlacing>(this));
    listen(loc()->defeatEvent, on<&LevelOpening::endPlacing>(this));
}

bool LevelOpening::isPlacing() const { return _timeBoosters->isPlacing() || _backKey; }

void LevelOpening::onBoostersChosen() {
    _tips->start();
    listen(_tips->dismissed, on<&LevelOpening::goOn>(this));
    listen(loc()->turnFinishedEvent, on<&LevelOpening::goOn>(this));
    goOn();
}

void LevelOpening::goOn() {
    if (loc()->outcome.isDecided()) return;
    if (!_tips->tipData() && !std::exchange(_wasHintShown, true)) showCollectHint();
    // The flag is set only when no tip is on the level, since `||` stops at the first true side. A
    // tip therefore just postpones the placing to a later call.
    if (_tips->isTipOnTheLevel() || std::exchange(_wereBoostersPlaced, true)) return;
    _goalSteps = _tips->goalSteps.hold();
    _timeBoosters->place(tied(on<&LevelOpening::placeEventBoosters>(this)));
}

void LevelOpening::showCollectHint() {
    std::vector<Ref<Node>> badges;
    for (LevelEvent* event : _events)
        guarded([&] {
            if (Node* badge = event->createHintBadge()) badges.emplace_back(badge);
        });
    // The panel owns the hold on the booster lock, so the lock goes with it. Without badges there
    // is neither panel nor lock.
    if (!badges.empty()) own(make<GameplayCollectHintPanel>(std::move(badges)))->own(_boosters->lock.hold());
}

void LevelOpening::placeEventBoosters() {
    _backKey = own(AndroidBackButton::getInstance()->lock());
    inTurn(_events, &LevelEvent::placeStartBoosters, on<&LevelOpening::endPlacing>(this));
}

/// Whatever was placed has hidden the hint, and not all of it makes a turn.
void LevelOpening::endPlacing() {
    // A win or a defeat also leads here, perhaps before the events had their turn, so the back key
    // may not be locked yet.
    _backKey = free(_backKey);
    _goalSteps.release();
    loc()->hintManager->startUnVisibleHintTime();
    _tips->checkOnTip();
}

}  // namespace game
