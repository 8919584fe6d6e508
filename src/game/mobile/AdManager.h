#pragma once
#include "game/app/Framework.h"
#include "game/kit/device/IBanner.h"

namespace game {

/// Not built yet: what of adverts is on the screen.
class AdManager : public Object, public IBanner {
public:
    bool isBottomAds = true;  // the banner belongs there
    bool isBannerShown = false;

    double adHeight() const override;

    /// Shows the banner at the bottom, if it belongs there.
    void showBottomBanner();
    /// For good, after a purchase.
    void disableAds();
    /// Counts an advert, and offers to remove them with the first and every fiftieth after it.
    void tryToDisplayNoAdsDialog();
    void showAdsAreRemovedDialog();
};

}  // namespace game
