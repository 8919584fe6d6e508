/*
 * Offers to pass a level in return for watching an advert. The button leads to watch(), which
 * closes the dialog and hands the advert a callback that works without it.
 */
#include "game/events/travel/dialogs/TravelEventSkipLevelDialog.h"

#include "game/app/Application.h"
#include "game/events/travel/TravelEventManager.h"
#include "game/events/travel/names/travel_ui.h"
#include "game/events/travel/place/TravelArt.h"
#include "game/events/travel/place/TravelEventScreen.h"
#include "game/mobile/ads/RewardedAdsManager.h"

namespace game {

DialogLook TravelEventSkipLevelDialog::look() const {
    return {
        .frame = {.movie = travel::ui_skipLevel_video_bgMc, .width = 930, .height = 828, .titleWidth = 520},
        .title = getText("rewarded_ads_title"),
        .library = travelArt::library()};
}

void TravelEventSkipLevelDialog::fill() {
    addText(getText("travel_skiplevel_descr"), {.y = 530, .size = 48, .width = 788, .height = 190});
    addButton(FreeDiamondLargeButton, {.y = 740, .text = getText("watch_word"), .width = 480},
              on<&TravelEventSkipLevelDialog::watch>(this))
        ->setName("watch");
}

/// The answer may come when nobody looks at the place any more; the level is passed all the same.
void TravelEventSkipLevelDialog::watch() {
    // Takes copies of the stay and the level, as the dialog may be gone when the answer comes. An
    // advert that wasn't watched to the reward changes nothing.
    const auto skip = [stay = _stay, level = _level](bool isWatched) {
        if (!isWatched) return;
        journey()->skip(stay, level);
        // The level is booked in any case, but the screen changes only while the journey has a
        // current stay.
        if (journey()->stay()) app()->changeScreen(make<TravelEventScreen>(stay, OwnLevels::AFTER_WIN));
    };
    forceClose();
    // The callback is bound to the journey and not to this dialog, which is closing.
    app()->rewardedAdsManager->tryToShowRewardedAd(RewardedAdsManager::Ad_Placement_TravelSkipLevel,
                                                   on(journey(), skip));
}

}  // namespace game
