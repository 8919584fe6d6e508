#include "game/mobile/adOffers/RewardedAdsIcon.h"

#include "game/app/Application.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/views/IconRedNotificationCounter.h"
#include "game/mobile/adOffers/NoRewardedAdsDialog.h"
#include "game/mobile/ads/RewardedAdsManager.h"
#include "game/names/levelMap.h"

namespace game {

QuickView* RewardedAdsIcon::create(IconColumn&) {
    return app()->rewardedAdsManager->isAvailableLevelMapRewardedAds() ? make<RewardedAdsIcon>().get()
                                                                       : nullptr;
}

void RewardedAdsIcon::build() {
    QuickView::build();
    drawGraphics(levelMap::WatchRewardIcon, {.atlas = levelMapAtlas()});
    move(16, -16);
    addIconButton(this, "video", on<&RewardedAdsIcon::onTouched>(this));
    _badge = addChild(make<IconRedNotificationCounter>(levelMapAtlas(), Point{30, 20}));
    _badge->setCounter(app()->rewardedAdsManager->levelMapAdsLeft());
    _badge->appear();
    listen(app()->rewardedAdsManager->adsWatchedEvent, on<&RewardedAdsIcon::refresh>(this));
}

void RewardedAdsIcon::onTouched() {
    RewardedAdsManager* videos = app()->rewardedAdsManager;
    if (videos->isAvailableLevelMapRewardedAds())
        return videos->watchForDiamond(RewardedAdsManager::Ad_Placement_RewardedAds_Icon, "levelMap");
    if (!videos->isAdAvailable()) videos->logNoAdsDialogShown();
    showDialog<NoRewardedAdsDialog>(videos, getText("cant_watch"));
    refresh();
}

void RewardedAdsIcon::refresh() {
    if (!app()->rewardedAdsManager->isAvailableLevelMapRewardedAds()) return destroy();
    _badge->setCounter(app()->rewardedAdsManager->levelMapAdsLeft());
}

}  // namespace game
