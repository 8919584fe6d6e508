#pragma once
#include <functional>

#include "core/Hold.h"
#include "game/app/Framework.h"
#include "game/kit/device/IBanner.h"

namespace game {

/// What of adverts is on the screen: the banner's place at the foot, and an advert that covers the game.
class AdManager : public Object, public IBanner {
public:
    bool isBottomAds = true;  // the banner belongs there
    bool isBannerShown = false;

    double adHeight() const override;

    /// Shows the banner at the bottom, if it belongs there.
    void showBottomBanner();
    /// It gives up its place, and takes it again. Neither concerns a player who has paid.
    void hideBanner();
    void restoreBanner();
    /// The studio has switched banners on or off while the game runs.
    void onBannerSwitched();

    /// If one is due. Until `onEnd` no touch gets through, and the back key does nothing.
    void showFullscreenAd(std::string_view location, Callback<bool /*wasShown*/> onEnd = {});
    bool isFullScreenAdActive() const { return _backKey.isHeld(); }

    // The three moments of any advert that fills the screen: it is fetched, it plays, it is over.
    void coverGame();
    void pauseGame();
    void uncoverGame();

    /// For good, after a purchase.
    void disableAds();
    /// Somebody else plays on, who hasn't paid.
    void enableAds();
    /// Counts an advert, and offers to remove them with the first and every fiftieth after it.
    void tryToDisplayNoAdsDialog();
    void showAdsAreRemovedDialog();
    /// Where they are removed.
    std::function<void()> openShop;

private:
    Hold _backKey;
    bool _isPausing = false;
};

}  // namespace game
