#include "game/wallet/DiamondsManager.h"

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
    setDiamondCount(MathUtils::addUpToLimit(diamondCount(), amount));
}

/// No view that fails keeps the count from being stored, or a buyer from the goods that follow.
void DiamondsManager::setDiamondCount(int count) {
    const auto tell = [](EventSender<>& signal) { guarded([&] { signal.dispatch(); }); };
    if (count > diamondCount()) tell(increasingDiamondEvent);
    if (count < diamondCount()) {
        tell(decreasingDiamondEvent);
        if (loc()) loc()->registerUserSpendResource();
    }
    appData()->diamondCount = count;
    appData()->write();
    tell(diamondChanged);
}

}  // namespace game
