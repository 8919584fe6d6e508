/*
 * Keeps the rules of the diamond pot: what a win adds, when the pot is full, for sale or expired,
 * and what is logged about it. Its count, fill date and iteration live in AppData, which these
 * methods read afresh. A purchase takes two steps: onPotPurchased records the pot before resetting
 * it, and logPotPurchase later sends that record.
 */
#include "game/shop/pot/GoldenPotManager.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/server/ParseDB.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/shop/products/IAPPriceData.h"
#include "game/shop/purchase/PurchaseManager.h"

namespace game {

namespace {

using Pot = GoldenPotManager;

/// What the server will be told of the last purchase, once its own row is there.
struct LastPotPurchase {
    Value row;
};

int worthOf(const Pot::Win& win) {
    // A lesson counts 1, whatever its moves and difficulty. Otherwise 10 or more moves left give a
    // fixed worth, and fewer give a random one.
    if (win.isLesson) return 1;
    if (win.movesLeft >= 10) return win.isHard ? 13 : 10;
    if (win.movesLeft >= 5)
        return win.isHard ? MathUtils::getRandomInt(10, 12) : MathUtils::getRandomInt(7, 9);
    return win.isHard ? MathUtils::getRandomInt(7, 9) : MathUtils::getRandomInt(5, 6);
}

double timeSinceFull() { return TimeUtils::now().milliseconds - appData()->potBecomeFullDate.milliseconds; }

Value rowOfPot(int level) {
    const char* state = Pot::isPotFull() ? "full" : Pot::isPotAvailableForBuy() ? "halfFull" : "locked";
    return Value::record({{"state", state},
                          {"productId", Pot::getPotIAPItemName()},
                          {"iteration", appData()->potIteration},
                          {"maxDoneLevel", level}});
}

Value rowOfPurchase() {
    Value row = rowOfPot(appData()->maxDoneLevel());
    row["diamondsAmount"] = appData()->diamondsInPot;
    // If the clock was set back, the time would be negative, and the field is left out.
    if (Pot::isPotFull() && timeSinceFull() >= 0)
        row["timeAfterFill"] = TimeUtils::msToSeconds(timeSinceFull());
    row["price"] = Pot::getPotPrice();
    return row;
}

void logAccumulation(int amount) {
    Value row = rowOfPot(appData()->maxDoneLevel() + 1);
    row["currencyType"] = "rubies";
    row["currencyAmount"] = amount;
    app()->parseDB->savePotData(row, "BankAccumulation");
}

// Changes the data in memory only; clearDiamonds writes it afterwards.
void beginNextPot() {
    AppData* data = appData();
    ++data->potIteration;
    data->diamondsInPot = 0;
    data->potBecomeFullDate = LONG_PAST;
}

}  // namespace

double GoldenPotManager::getPotPrice() { return IAPPriceData::getPriceByProduct(getPotIAPItemName()); }
bool GoldenPotManager::isPotFull() { return appData()->diamondsInPot >= maxDiamonds; }
bool GoldenPotManager::isPotAvailableForBuy() { return appData()->diamondsInPot >= middleDiamonds; }
double GoldenPotManager::timeToPotExpired() {
    // Counts for a full pot only. beginNextPot sets the date to LONG_PAST, so
    // clearPotIfTimerIsExpired asks for a full pot first.
    return TimeUtils::hoursToMS(HOURS_TO_POT_RESET) - timeSinceFull();
}

int GoldenPotManager::drawAmount(const Win& win) {
    // Limited to the room left: a worth of 10 with room for 4 gives 4. Nothing is booked here.
    return isPotFull() ? 0 : std::min(worthOf(win), maxDiamonds - appData()->diamondsInPot);
}

void GoldenPotManager::addDiamonds(int amount) {
    if (amount <= 0) return;
    AppData* data = appData();
    const bool wasFull = isPotFull();
    data->diamondsInPot = std::min(MathUtils::addUpToLimit(data->diamondsInPot, amount), maxDiamonds);
    // Only the step from not full to full sets the date, so a later call can't restart the time to
    // expiry.
    if (!wasFull && isPotFull()) data->potBecomeFullDate = TimeUtils::now();
    // Follows the addition, so the row tells the new state: the win that fills the pot is logged
    // as "full".
    logAccumulation(amount);
    data->write();
    app()->diamondsInPotAddedEvent.dispatch();
}

void GoldenPotManager::checkMaxDiamondsCount() {
    if (appData()->diamondsInPot <= maxDiamonds) return;
    appData()->diamondsInPot = maxDiamonds;
    appData()->write();
}

void GoldenPotManager::clearPotIfTimerIsExpired() {
    // An expired pot stays while its purchase is open, or its diamonds would be gone before the
    // purchase ends.
    if (isPotFull() && timeToPotExpired() <= 0 && !PurchaseManager::isOpen(getPotIAPItemName()))
        clearDiamonds();
}

void GoldenPotManager::clearDiamonds() {
    beginNextPot();
    appData()->write();
    app()->diamondsInPotClearedEvent.dispatch();
}

void GoldenPotManager::onPotPurchased(bool isCurrentPot) {
    // Has to come before beginNextPot, which resets the count, iteration and fill date that the
    // row is made of.
    singleton<LastPotPurchase>()->row = rowOfPurchase();
    ++appData()->potPurchasesCount;
    // A purchase for another pot is still counted and recorded, but the diamonds collected since
    // stay.
    if (isCurrentPot) {
        appData()->seenHalfFullPot = appData()->seenFullPot = false;
        beginNextPot();
    }
    app()->goldenPotPurchaseSuccessEvent.dispatch();
}

void GoldenPotManager::logPotPurchase(std::string_view purchaseRecordId) {
    Value row = singleton<LastPotPurchase>()->row;
    // No row means that onPotPurchased hasn't run yet, so there is nothing to send.
    if (row.isNone()) return;
    if (!purchaseRecordId.empty()) row["transactionId"] = Parse::pointer("IAPs", purchaseRecordId);
    app()->parseDB->savePotData(row, "BankPurchase");
}

}  // namespace game
