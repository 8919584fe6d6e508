#include "game/play/timeBoosters/TimeBoostersFlow.h"

#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/board/actions/bombs/RandomBombCreator.h"
#include "game/board/turn/HintManager.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/play/timeBoosters/TimeBoosterEffect.h"
#include "game/play/timeBoosters/TimeBoostersDialog.h"
#include "game/wallet/TimeBoostersManager.h"

namespace game {

namespace {

constexpr double LOOK_AGAIN = 0.05;

}  // namespace

template <typename Call>
void TimeBoostersFlow::whenBoardIsStill(Call call) {
    const Outcome& outcome = loc()->outcome;
    if (outcome.isCompleted || outcome.isDefeated || outcome.noPossibleMoves)
        _backKey = free(_backKey);
    else if (loc()->isWaitingForPlayer())
        call();
    else
        after(LOOK_AGAIN, [this, call] { whenBoardIsStill(call); });
}

void TimeBoostersFlow::offer(const Callback<>& done) {
    if (!app()->timeBoostersManager->canShowInLevelDialog()) return done();
    whenBoardIsStill([this, done] {
        if (!RandomBombCreator::getRandomTile(RandomBombCreator::Neighbours::NO_BOMBS))
            return listenOnce(loc()->turnFinishedEvent, [this, done] { offer(done); });
        loc()->hintManager->hideHints();
        listen(showDialog<TimeBoostersDialog>(this)->removeEvent, [done] {
            loc()->hintManager->startUnVisibleHintTime();
            done();
        });
    });
}

void TimeBoostersFlow::place(const Callback<>& done) {
    const std::vector<TimeBooster::Id> batch = app()->timeBoostersManager->takeNextBatch();
    if (batch.empty()) {
        _backKey = free(_backKey);
        return done();
    }
    whenBoardIsStill([this, batch, done] {
        if (!_backKey) _backKey = own(AndroidBackButton::getInstance()->lock());
        own(make<TimeBoosterEffect>(batch, tied([this, done] { place(done); })));
    });
}

}  // namespace game
