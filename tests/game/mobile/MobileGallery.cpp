#include "game/mobile/adOffers/AdsRemovedSuccessDialog.h"
#include "game/mobile/adOffers/NoAdsDialog.h"
#include "game/mobile/adOffers/NoRewardedAdsDialog.h"
#include "game/mobile/adOffers/RewardedAdsDialog.h"
#include "tests/game/map/MapPlayer.h"
#include "tests/game/mobile/AdPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

void showMapWithVideos(TestGame& game) {
    allowAdverts();
    playUpTo(12);
    game.show<LevelPack>();
    game.wait(3);
}

GALLERY_TEST(MobileGallery, RemoveAds) { game.open<NoAdsDialog>(); }
GALLERY_TEST(MobileGallery, AdsRemoved) { game.open<AdsRemovedSuccessDialog>(); }
GALLERY_TEST(MobileGallery, VideoOffer) { game.open<RewardedAdsDialog>(); }
GALLERY_TEST(MobileGallery, NoVideo) { game.open<NoRewardedAdsDialog>(getText("cant_watch")); }
GALLERY_TEST(MobileGallery, VideoIcon) { showMapWithVideos(game); }

GALLERY_TEST(MobileGallery, VideoWatched) {
    showMapWithVideos(game);
    game->tap("video");
    endAdvert(game, "Reward");
}

GALLERY_TEST(MobileGallery, VideoClosedEarly) {
    showMapWithVideos(game);
    game->tap("video");
    endAdvert(game, "Close");
}

}  // namespace
}  // namespace game
