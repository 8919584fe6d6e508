/*
 * Moves diamonds into and out of the wallet and has the cloud synced after each change. A payment
 * also syncs beforehand, with screen and back key blocked, and is settled by the sync's answer or
 * by the clock, whichever comes first.
 */
#include "game/wallet/DiamondsProcessor.h"

#include "game/app/Application.h"
#include "game/cloud/CloudManager.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/screens/GameBlocker.h"
#include "game/wallet/DiamondsManager.h"

namespace game {

namespace {

constexpr double LONGEST_BLOCK = 15;

}  // namespace

void DiamondsProcessor::addDiamonds(int value) {
    if (value == 0) return;
    DiamondsManager::getInstance()->book(value);
    app()->cloudManager->syncDiamonds();
}

bool DiamondsProcessor::spend(int price, Callback<> onPaid, Callback<> onRefused) {
    if (_isSpending) return false;
    // Booking the negated price would otherwise add diamonds. A price of 0 passes and takes the
    // whole route.
    if (price < 0) {
        onRefused();
        return true;
    }
    _isSpending = true;
    _backKey = AndroidBackButton::getInstance()->lock();
    app()->gameBlocker->createBlock(true, LONGEST_BLOCK);
    const auto isSettled = std::make_shared<bool>(false);
    // The flag is shared by both copies of the callback, so the later one does nothing. Each
    // payment has its own flag, and a late timer can't settle the next payment.
    const auto settleOnce = [=, this] {
        if (!std::exchange(*isSettled, true)) settle(price, onPaid, onRefused);
    };
    app()->cloudManager->syncDiamonds(on(this, settleOnce));
    globalClock()->delayCall(on(this, settleOnce), LONGEST_BLOCK);
    return true;
}

/// Without a server, or when it keeps silent, the count on the device decides.
void DiamondsProcessor::settle(int price, const Callback<>& onPaid, const Callback<>& onRefused) {
    app()->gameBlocker->destroyBlock();
    _backKey.release();
    // Cleared before either answer is given, so that onPaid or onRefused may start another
    // payment.
    _isSpending = false;
    DiamondsManager* wallet = DiamondsManager::getInstance();
    if (wallet->diamondCount() < price || !onPaid.isAlive()) return onRefused();
    wallet->book(-price);
    onPaid();
    app()->cloudManager->syncDiamonds();
}

}  // namespace game
