/*
 * Decides whether a welcome-back gift is due, gives it and shows it. `tryToShowDialog` starts the
 * controller on the map if `isDue` agrees; `onStart` then credits the gift and shows what was
 * given. The manager holds the state: once the reward is collected there, the gift counts as
 * taken.
 */
#include "game/events/welcomeBack/WelcomeBackDialogController.h"

#include "game/analytics/AppsFlyerLocation.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/events/welcomeBack/WelcomeBackManager.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/screens/Screen.h"
#include "game/kit/texts/TextUtil.h"

namespace game {

namespace {

constexpr std::string_view LOCATION = AppsFlyerLocation::WelcomeBack;

void logGift(int giftNumber) {
    // Gift 3 becomes the first prize's type plus 2. A number below 1, or one past the fifth prize,
    // is logged as 0.
    const int prize = ItemTypeGE::WelcomeBack_Prize_1 + giftNumber - 1;
    const bool isKnown = giftNumber >= 1 && prize <= ItemTypeGE::WelcomeBack_Prize_5;
    GameEconomyUtil::log({ActionGE::Got, isKnown ? prize : 0, 1, LOCATION});
}

}  // namespace

bool WelcomeBackDialogController::isDue() {
    const WelcomeBackManager* manager = WelcomeBackManager::getInstance();
    return manager->IsEventReady() && manager->availableByPayerType() && !manager->availableGifts().empty();
}

bool WelcomeBackDialogController::tryToShowDialog(Owner& map) {
    if (!isDue()) return false;
    map.run(make<WelcomeBackDialogController>());
    return true;
}

void WelcomeBackDialogController::onStart() {
    // Checked again because the controller can also be run without `isDue`; `giveGift` relies on a
    // range being there.
    if (WelcomeBackManager::getInstance()->availableGifts().empty()) return complete();
    Node* title = makeText(getText("wellcome_back_title"), 130,
                           {.y = DeviceInfo::stageHeight() / 6,
                            .align = Align::CENTER,
                            .maxWidth = 1300,
                            .shadow = TextShadow{}});
    // `giveGift` runs before the dialog is shown, so the reward doesn't depend on the player's
    // tap.
    show(giveGift(), {.title = title, .actionText = getText("season_btn_tap_to_claim")});
}

/// The gift, and the mark that it was given, reach the disk together.
Ref<BoostersModel> WelcomeBackDialogController::giveGift() {
    WelcomeBackManager* manager = WelcomeBackManager::getInstance();
    const std::vector<GiftData> gifts = manager->availableGifts();
    const auto gift = make<BoostersModel>(std::vector<GiftBoosterData>(gifts.begin(), gifts.end()),
                                          BoostersModel::PRESENT_NONE, LOCATION);
    gift->addReward();
    // The range is read before `collectReward`, which changes what is available.
    logGift(manager->getAvailableRangeData()->giftNumber);
    manager->collectReward();
    return gift;
}

}  // namespace game
