/*
 * Grants gifts that come from outside the levels and opens dialogs for some of them. A push that
 * has to wait is put into PushGifts, which writes its data after each change; give() later sends
 * it through onPushNotificationReceived, the same function that serves a push directly. That
 * function and the login reward call grant before they open a dialog, so the dialog tells of
 * something the player already has.
 */
#include "game/rewards/FreeGifts.h"

#include "game/analytics/AppsFlyerLocation.h"
#include "game/analytics/LogHelper.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/texts/Language.h"
#include "game/rewards/BatchDialog.h"
#include "game/rewards/Bonus.h"

namespace game {

void rewardUserWithBonus(const std::vector<GiftData>& gifts) {
    for (const GiftData& gift : gifts)
        if (gift.count > 0) showDialog<BatchDialog>(app(), gift, getText("free_bonus_desc"));
}

void rewardUserForFacebook() {
    const GiftData gift{std::string(GamePlayConfig::BONUS_DIAMONDS), GamePlayConfig::FB_BONUS_COUNT};
    CloudLog::logFbConnect(app()->fbLocation);
    appData()->wasFBConnected = true;
    grant({gift}, {.location = AppsFlyerLocation::LevelMap_FbLogin, .economyLocation = "fbReward"});
    CloudLog::logFreeBonus(Value::record({{"levelNum", app()->logHelper->lastPlayedLevel},
                                          {"product", "diamond"},
                                          {"count", gift.count},
                                          {"maxDoneLevel", appData()->maxDoneLevel()},
                                          {"type", "fbReward"}}));
    // The screen is looked up when the dialog is removed, not when it opens, so the jump to the
    // map depends on where the player is by then.
    showDialog<BatchDialog>(app(), gift, getText("free_bonus_desc_2"))->removeEvent.addListener(on(app(), [] {
        if (app()->screenManager->isOn(ScreenNames::LEVEL_PACK)) app()->goToMap();
    }));
}

void onPushNotificationReceived(std::string_view rewardItem, int rewardAmount) {
    // A push has its own names for items, so the search goes by pushItem and the gift is then
    // built with the bonus's own name. An unknown item grants nothing.
    const Bonus* bonus = Bonus::find(rewardItem, &Bonus::pushItem);
    if (!bonus) return;
    const GiftData gift{std::string(bonus->name), rewardAmount};
    grant({gift}, {.location = AppsFlyerLocation::LevelMap_Push,
                   .economyLocation = "levelMap_push",
                   .isAllCurrency = true});
    // Other families are granted without a dialog.
    if (bonus->family == Bonus::BOOSTER) rewardUserWithBonus({gift});
}

void PushGifts::keep(const std::string& rewardItem, int rewardAmount) {
    _pushGifts.push_back({rewardItem, rewardAmount});
    data().write();
}

void PushGifts::give() {
    // The exchange empties the list before the first grant, so a gift kept while the loop runs
    // lands in the new list and can't disturb the loop.
    for (const GiftData& gift : std::exchange(_pushGifts, {}))
        onPushNotificationReceived(gift.bonusName, gift.count);
    data().write();
}

}  // namespace game
