#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// The word "ADS", forbidden, around 0 0.
class NoAdsSign : public QuickView {
protected:
    void build() override;
};

}  // namespace game
