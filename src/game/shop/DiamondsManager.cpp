#include "game/shop/DiamondsManager.h"

#include "game/app/AppData.h"
#include "game/board/GameLocation.h"
#include "game/kit/tools/MathUtils.h"

namespace game {

int DiamondsManager::diamondCount() const { return appData()->diamondCount; }

Hold DiamondsManager::useViewDiamondCount() {
    if (!_viewLock.isHeld()) _viewCount = diamondCount();
    return _viewLock.hold();
}

void DiamondsManager::book(int amount) {
    if (amount == 0) return;
    (amount > 0 ? increasingDiamondEvent : decreasingDiamondEvent).dispatch();
    if (amount < 0 && loc()) loc()->registerUserSpendResource();
    AppData* data = appData();
    data->diamondCount = MathUtils::addUpToLimit(data->diamondCount, amount);
    data->diamondsTransactionStack.push_back(amount);
    data->write();
    diamondChanged.dispatch();
}

}  // namespace game
