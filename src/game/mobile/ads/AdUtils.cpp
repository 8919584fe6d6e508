#include "game/mobile/ads/AdUtils.h"

#include "engine/anim/Clock.h"
#include "game/analytics/CommonLogger.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/mobile/ads/AdManager.h"
#include "game/mobile/ads/Interstitials.h"

namespace game {

namespace {

constexpr double UNTIL_OFFER = 0.1;  // seconds

}  // namespace

void AdUtils::showFullscreenAd(When when, Callback<> done) {
    if (when == FROM_LEVEL_10 && appData()->maxDoneLevel() < GamePlayConfig::FULLSCREEN_AD_FROM_LEVEL)
        return done();
    app()->ads->showFullscreenAd(Interstitials::ADLOCATION_GAMEOVER, always([done](bool wasShown) {
                                     if (wasShown) adsWasShown();
                                     done();
                                 }));
}

void AdUtils::adsWasShown() {
    if (loc())
        levelClock()->delayCall(on<&AdManager::tryToDisplayNoAdsDialog>(app()->ads.get()), UNTIL_OFFER);
    CommonLogger::logAdView(CommonLogger::Ad_Format_Interstitial, Interstitials::ADLOCATION_GAMEOVER);
}

}  // namespace game
