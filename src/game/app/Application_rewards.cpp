/*
 * Hands out diamonds for a social login and whatever a push brings. The player's state is changed
 * and written before the gift is recorded through logEarned or shown in a dialog; diamonds from a
 * push get no dialog here. Boosters go through PUSH_REWARDS, which ties the item a push names to
 * its counter, its currency and its number in economy records. `data` and `logHelper` must exist
 * by then.
 */
#include "game/analytics/CommonLogger.h"
#include "game/analytics/LogHelper.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/CloudManager.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/texts/Language.h"
#include "game/kit/tools/MathUtils.h"
#include "game/map/LevelPack.h"
#include "game/rewards/BatchDialog.h"
#include "game/shop/DiamondsProcessor.h"

/// Rewards that come from outside the levels.
namespace game {

namespace {

// GamePlayConfig::FB_BONUS_COUNT holds an 18 of its own, which doesn't follow a change made here.
constexpr int DIAMONDS_FOR_LOGIN = 18;
constexpr int EARNED = 3;  // the action of economy records
// Shares one numbering with `economyType` below, where the boosters take 2 to 5.
constexpr int DIAMONDS_TYPE = 1;

/// A booster that a push can bring. The names are those of pushes, dialogs and analytics.
struct PushReward {
    std::string_view item, currency;
    int economyType;
    // Pointers to members let one statement read and set whichever counter a row names.
    int (AppData::*count)() const;
    void (AppData::*setCount)(int);
};

constexpr PushReward PUSH_REWARDS[] = {
    {"bomb", "bomb1", 2, &AppData::bomb1Count, &AppData::setBomb1Count},
    {"crossbomb", "bomb2", 3, &AppData::bomb2Count, &AppData::setBomb2Count},
    {"colorbomb", "bomb3", 4, &AppData::bomb3Count, &AppData::setBomb3Count},
    {"mitten", "mitten", 5, &AppData::mittenCount, &AppData::setMittenCount},
};

// Tells two logs of one gift: the economy record knows it by number, the common logger by currency
// name, and each gets its own location.
void logEarned(std::string_view currency, int economyType, int amount, std::string_view economyLocation,
               std::string_view location) {
    CloudManager::logGameEconomy(Value::record({{"action", EARNED},
                                                {"itemType", economyType},
                                                {"itemAmount", amount},
                                                {"location", economyLocation},
                                                {"levelNum", app()->logHelper->lastPlayedLevel}}));
    CommonLogger::logCurrencyEarned(currency, location, amount);
}

}  // namespace

// Changes no counter itself. Each kind with a count above 0 gets its own dialog, so one call can
// open up to four.
void Application::rewardUserWithBonus(int extraB1, int extraB2, int extraB3, int extraB4) {
    const std::pair<const char*, int> bonuses[] = {
        {"BOMBS", extraB1}, {"CROSS_BOMBS", extraB2}, {"COLOR_BOMBS", extraB3}, {"MITTENS", extraB4}};
    for (const auto& [kind, count] : bonuses)
        if (count > 0) showDialog<BatchDialog>(this, kind, count, getText("free_bonus_desc"));
}

// Doesn't look at `wasFBConnected` first: each call pays again, so the caller decides whether the
// reward is due. The flag and the diamonds are both set before the write, so that they are saved
// together.
void Application::rewardUserForFacebook() {
    CloudManager::logFbConnect(fbLocation);
    data->wasFBConnected = true;
    DiamondsProcessor::getInstance()->addDiamonds(DIAMONDS_FOR_LOGIN);
    data->write();
    logEarned("diamonds", DIAMONDS_TYPE, DIAMONDS_FOR_LOGIN, "fbReward", "levelMap_fbLogin");
    CloudManager::logFreeBonus(Value::record({{"levelNum", logHelper->lastPlayedLevel},
                                              {"product", "diamond"},
                                              {"count", DIAMONDS_FOR_LOGIN},
                                              {"maxDoneLevel", data->maxDoneLevel()},
                                              {"type", "fbReward"}}));
    auto* dialog =
        showDialog<BatchDialog>(this, "DIAMONDS", DIAMONDS_FOR_LOGIN, getText("free_bonus_desc_2"));
    // The screen is looked at when the dialog goes, not when it opens: a map still showing then is
    // replaced by a fresh one, any other screen stays.
    dialog->removeEvent.addListener(on(this, [this] {
        if (dynamic_cast<LevelPack*>(screenManager->currentScreen.get()))
            changeScreen(make<LevelPack>(LevelPackInitData{}));
    }));
}

void Application::onPushNotificationReceived(std::string_view rewardItem, int rewardAmount) {
    if (rewardItem == "diamond") {
        DiamondsProcessor::getInstance()->addDiamonds(rewardAmount);
        data->write();
        logEarned("diamonds", DIAMONDS_TYPE, rewardAmount, "levelMap_push", "levelMap_push");
        return;
    }
    // The item must match a row exactly; an unknown one ends the call before anything is changed,
    // shown or recorded.
    const auto reward = std::ranges::find(PUSH_REWARDS, rewardItem, &PushReward::item);
    if (reward == std::end(PUSH_REWARDS)) return;
    (data->*reward->setCount)(MathUtils::addUpToLimit((data->*reward->count)(), rewardAmount));
    data->write();
    // Puts the amount in the place of its own kind and 0 in the others: "crossbomb" with 2 gives
    // 0, 2, 0, 0, and so a single dialog.
    const auto shown = [&](std::string_view item) { return item == rewardItem ? rewardAmount : 0; };
    rewardUserWithBonus(shown("bomb"), shown("crossbomb"), shown("colorbomb"), shown("mitten"));
    logEarned(reward->currency, reward->economyType, rewardAmount, "levelMap_push", "levelMap_push");
}

}  // namespace game
