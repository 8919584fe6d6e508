/*
 * Reads and changes the diamond count in the saved app data. A booking goes into the journal
 * first, then setDiamondCount sends the events around the change and writes the save.
 */
#include "game/shop/DiamondsManager.h"

#include "game/app/AppData.h"
#include "game/board/GameLocation.h"
#include "game/kit/tools/MathUtils.h"

namespace game {

int DiamondsManager::diamondCount() const { return appData()->diamondCount; }

Hold DiamondsManager::useViewDiamondCount() {
    // Only the first hold takes the number; further holds while the lock is held keep the older
    // one.
    if (!_viewLock.isHeld()) _viewCount = diamondCount();
    return _viewLock.hold();
}

void DiamondsManager::book(int amount) {
    if (amount == 0) return;
    appData()->diamondsTransactionStack.push_back(amount);
    setDiamondCount(MathUtils::addUpToLimit(diamondCount(), amount));
}

void DiamondsManager::setDiamondCount(int count) {
    // It is stored also when a view fails that hears of it beforehand.
    if (count > diamondCount()) Context::current().enter([&] { increasingDiamondEvent.dispatch(); });
    if (count < diamondCount()) {
        decreasingDiamondEvent.dispatch();
        if (loc()) loc()->registerUserSpendResource();
    }
    // Listeners of the two events above still read the old count, those of diamondChanged the new
    // one, already written.
    appData()->diamondCount = count;
    appData()->write();
    diamondChanged.dispatch();
}

}  // namespace game
