#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// The row of icons in the map's lower right corner, which stand on its 0: the social one, or else the
/// appeal. Not built yet: the collection's, to the left of the social one.
class LevelPackBottomRightIconsController : public QuickView {
    void build() override;
    bool addSocialIcon();
    void addAppealIcon();
};

}  // namespace game
