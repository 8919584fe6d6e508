#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// The row of icons in the map's lower right corner, which stand on its 0: the social one, or else the
/// appeal.
class LevelPackBottomRightIconsController : public QuickView {
    void build() override;
    bool addSocialIcon();
    void addAppealIcon();
};

}  // namespace game
