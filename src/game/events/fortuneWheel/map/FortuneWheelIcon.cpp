/*
 * Draws the map's icon from two questions to the rules: can the wheel be turned now, and if not,
 * is it only a matter of waiting. The same answers decide the glow, the picture, the countdown and
 * what a tap opens. A change in the manager redraws everything, while a check each second updates
 * only the glow and the sign of novelty.
 */
#include "game/events/fortuneWheel/map/FortuneWheelIcon.h"

#include "game/app/Application.h"
#include "game/calendar/Events.h"
#include "game/events/fortuneWheel/FortuneWheelManager.h"
#include "game/events/fortuneWheel/dialog/FortuneWheelDialog.h"
#include "game/events/fortuneWheel/map/FortuneTipLevelMapDialog.h"
#include "game/events/fortuneWheel/names/Sounds.h"
#include "game/events/fortuneWheel/names/wheel_icon.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/views/ImageUtil.h"
#include "game/mobile/adOffers/NoRewardedAdsDialog.h"
#include "game/mobile/ads/RewardedAdsManager.h"

namespace game {

namespace {

constexpr Point MIDDLE{110, 110}, NEW_SIGN{110, 206};

FortuneWheelManager* wheels() { return FortuneWheelManager::getInstance(); }
LibraryFrondel* iconLibrary() { return eventLibrary(FortuneWheelManager::iconSet()); }

// Only the delay stands in the way: there is no free spin, but the attempts still allow an advert.
bool isWaiting() {
    const FortuneRules now = wheels()->rules();
    return !now.hasFreeSpin() && now.isAdAllowedByAttempts() && now.getTimeForNewSpin() > 0ms;
}
// A free spin needs no advert; a spin for an advert needs one that is ready to be shown.
bool canSpin() {
    const FortuneRules now = wheels()->rules();
    return now.hasFreeSpin() || (now.isCanSpinByAds() && RewardedAdsManager::isAdAvailable());
}

}  // namespace

void FortuneWheelIcon::build() {
    EventIcon::build();
    _glow = ImageUtil::createLoopPlayMovie(fortuneWheel::ContainerEffect, iconLibrary(),
                                           {.x = MIDDLE.x, .y = MIDDLE.y});
    _glow->setAlpha(0.6);
    content()->addChildAt(_glow, 0);
    globalClock()->add(_glow);
    if (wheels()->canShowNewIcon())
        _newSign = addChild(ImageUtil::createStaticMovie(fortuneWheel::icon_new_content_mc, iconLibrary(),
                                                         {.x = NEW_SIGN.x, .y = NEW_SIGN.y}));
    showGlow();
    listen(wheels()->stateChanged, [this] {
        refresh();
        showGlow();
    });
    // Whether an advert is ready can change without the manager sending stateChanged, so it is
    // asked regularly.
    every(1, on<&FortuneWheelIcon::showGlow>(this));
}

void FortuneWheelIcon::showGlow() {
    const bool isActive = canSpin();
    _glow->setVisible(isActive);
    if (_newSign) _newSign->setVisible(isActive && wheels()->canShowNewIcon());
}

EventFace FortuneWheelIcon::face() const {
    EventFace face{.picture = fortuneWheel::WheelContainer_static, .library = iconLibrary(), .place = MIDDLE};
    if (canSpin()) face.picture = fortuneWheel::WheelContainer;
    if (isWaiting()) {
        const FortuneRules now = wheels()->rules();
        // The delay counts in hours: with a delay of 4, a last spin at 10:00 gives an end at
        // 14:00.
        face.end = now.saved.lastSpinDate + now.config.delay * 1h;
    }
    // While the tutorial is still due, the icon shows no number of spins.
    if (!wheels()->canShowTutorial()) face.news = wheels()->anySpinCount();
    return face;
}

void FortuneWheelIcon::onExpired() {
    after(0.1, [this] {
        refresh();
        if (canSpin()) playSound(fortuneWheel::Fortune_sound1);
    });
}

void FortuneWheelIcon::onTap() {
    wheels()->disableShowNewIcon();
    // An open tip comes first, whatever the rules say, because it has to put the icon back before
    // the wheel appears.
    if (auto* tip = app()->screenManager->currentScreen->getDialogByClass<FortuneTipLevelMapDialog>())
        return tip->openWheel();
    if (canSpin() || isWaiting()) {
        showDialog<FortuneWheelDialog>(this);
    } else if (!RewardedAdsManager::isAdAvailable()) {
        showDialog<NoRewardedAdsDialog>(this, getText("cant_watch"));
        app()->rewardedAdsManager->logNoAdsDialogShown();
    } else {
        // An advert is ready here, so it is the rules that refuse the spin.
        showDialog<NoRewardedAdsDialog>(this, getText("fortune_ad_limit"));
    }
}

}  // namespace game
