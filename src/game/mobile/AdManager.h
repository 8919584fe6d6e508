#pragma once
#include "game/app/Framework.h"

namespace game {

/// What of adverts is on the screen.
class AdManager : public Object {
public:
    bool isBottomAds = true;  // the banner belongs there
    bool isBannerShown = false;

    /// What layouts keep free at the bottom: the banner and the safe zone.
    double adHeight() const;
};

}  // namespace game
