#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// What of adverts is on the screen.
class AdManager : public Object {
public:
    bool isBottomAds = true;  // the banner belongs there
    bool isBannerShown = false;
};

}  // namespace game
