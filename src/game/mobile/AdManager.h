#pragma once
#include "game/app/Framework.h"
#include "game/kit/device/IBanner.h"

namespace game {

/// What of adverts is on the screen.
class AdManager : public Object, public IBanner {
public:
    bool isBottomAds = true;  // the banner belongs there
    bool isBannerShown = false;

    double adHeight() const override;
};

}  // namespace game
