/*
 * Keeps track of the booster in the hand and settles its cost. take() makes useOn() the board's
 * target, so the next chosen cell arrives there; a refused cell leaves the booster in the hand and
 * costs nothing. An accepted use is counted, then put back, then paid, and a lent booster goes
 * before an owned one.
 */
#include "game/play/boosters/BoosterUse.h"

#include "game/analytics/LogHelper.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/board/effects/NotInvalid.h"
#include "game/board/turn/TileChanger.h"

namespace game {

void BoosterUse::build() {
    for (const BoosterKind& kind : BoosterKind::all())
        listen(appData()->*kind.countChanged, [this] { changed.dispatch(); });
    listen(loc()->preCompletedEvent, on<&BoosterUse::putBack>(this));
    listen(loc()->defeatEvent, on<&BoosterUse::putBack>(this));
}

bool BoosterUse::canTake() const { return !_taken && !lock.isHeld() && loc()->isWaitingForPlayer(); }

void BoosterUse::withdraw() {
    // Both may be null, and then putBack() returns at once.
    if (_taken == _free) putBack();
    setFree(nullptr);
}

void BoosterUse::setFree(const BoosterKind* kind) {
    _free = kind;
    changed.dispatch();
}

void BoosterUse::take(const BoosterKind& kind) {
    if (_taken || usable(kind) == 0 || loc()->outcome.isDecided()) return;
    _taken = &kind;
    loc()->tileChanger->nullFirstTile();
    loc()->target = on<&BoosterUse::useOn>(this);
    // A mitten marks the level as soon as it is taken, even if it is put back unused; other kinds
    // do so in useOn().
    if (kind.isMitten()) loc()->statistics.isUsedAtLeastABooster = true;
    takenEvent.dispatch();
    changed.dispatch();
}

void BoosterUse::putBack() {
    if (!std::exchange(_taken, nullptr)) return;
    loc()->target = nullptr;
    changed.dispatch();
}

void BoosterUse::useOn(Cell cell) {
    // Taken before putBack() clears _taken, since pay() still needs the kind.
    const BoosterKind& kind = *_taken;
    if (!(kind.isMitten() ? loc()->strikeWithMitten(cell) : loc()->putBomb(cell, kind.bombNum)))
        return show<NotInvalid>(cell);
    ++(loc()->statistics.*kind.usedCount);
    loc()->statistics.isUsedAtLeastABooster = true;
    putBack();
    pay(kind);
    usedEvent.dispatch();
}

void BoosterUse::pay(const BoosterKind& kind) {
    // The lent one is simply gone: the saved count stays as it was.
    if (&kind == _free) return setFree(nullptr);
    app()->logHelper->boosterUsed(kind.name);
    (appData()->*kind.setSavedCount)(kind.owned() - 1);
    appData()->write();
}

}  // namespace game
