/*
 * Shows the candies dialog and carries out the trade when it sends the index of a present. In buy
 * the order counts: the reward is fully built before a candy is taken, and the candies and the
 * reward are booked before the effect and the logs, which may fail without costing the player the
 * present.
 */
#include "game/shop/candies/CandiesDialogController.h"

#include "game/analytics/AppsFlyerLocation.h"
#include "game/analytics/CommonLogger.h"
#include "game/analytics/LogHelper.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/rewards/effect/RewardEffectController.h"
#include "game/shop/candies/CandiesDialog.h"
#include "game/shop/candies/CollectiblesConfig.h"

namespace game {

namespace {

void logTrade(int index, const std::vector<GiftData>& gifts) {
    const int price = CollectiblesConfig::PRICE_COUNT[index], level = app()->logHelper->lastPlayedLevel;
    app()->logHelper->openCandyGift(index + 1);
    // Here the change goes out with its sign, -5 for the first present; the calls below take the
    // price as a positive number.
    CloudLog::logCollectibles(-price, level);
    CommonLogger::logCurrencySpend(CommonLogger::Currency_Candy, AppsFlyerLocation::LevelMap, price);
    CloudLog::logGameEconomySpentItemTypeToBuy(gifts, price, ItemTypeGE::Candy, "levelMap", level);
    GameEconomyUtil::setLastItemType(ItemTypeGE::CandyTradePrefix + index + 1);
}

}  // namespace

void CandiesDialogController::onStart() {
    const auto dialog = make<CandiesDialog>();
    _dialog = dialog;
    listen(dialog->buyItemClicked, on<&CandiesDialogController::buy>(this));
    addDialog(dialog);
    // Opening the dialog is enough to mark the tip as seen, whether or not anything is bought.
    appData()->seenCandyTip1 = true;
    appData()->write();
}

void CandiesDialogController::buy(Object*, int index) {
    const int candiesLeft = appData()->collectibleCount() - CollectiblesConfig::PRICE_COUNT[index];
    // Exactly the price is enough: 15 candies leave 0 for the second present, while 14 give -1 and
    // lead only to the hint, with nothing changed.
    if (candiesLeft < 0) return _dialog->showNotEnough(index);

    // Fetched once, so that the reward and the logs speak of the same gifts.
    const auto gifts = CollectiblesConfig::getGiftsData(index);
    // The sum needs the enum's values for the three presents to follow one another in the order of
    // the index.
    const auto type = static_cast<BoostersModel::PresentType>(BoostersModel::COLLECTIBLES_PRESENT1 + index);
    const auto reward = make<BoostersModel>(std::vector<GiftBoosterData>(gifts.begin(), gifts.end()), type,
                                            AppsFlyerLocation::Candy_Prize);
    appData()->setCollectibleCount(candiesLeft);
    reward->addReward();

    const auto effect = make<RewardEffectController>(reward);
    // The effect owns the lock on the back button, so the lock's life is bound to the effect and
    // no call here has to end it.
    effect->own(AndroidBackButton::getInstance()->lock());
    addController(effect);
    logTrade(index, gifts);  // last: whatever goes wrong here, the present is the player's
}

}  // namespace game
