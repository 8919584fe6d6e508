#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// Not built yet: the icons in the map's lower right corner, which stand on its 0. So far the social one.
class LevelPackBottomRightIconsController : public QuickView {
    void build() override;
};

}  // namespace game
