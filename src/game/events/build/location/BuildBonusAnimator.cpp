#include "game/events/build/location/BuildBonusAnimator.h"

#include <cmath>

#include "game/app/AppLayers.h"
#include "game/events/build/BuildEventArt.h"
#include "game/events/build/names/ui.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/play/giver/OpeningBonus.h"

namespace game {

namespace {

/// Rays turn behind it.
class BuildOpeningBonus : public OpeningBonus {
public:
    using OpeningBonus::OpeningBonus;

protected:
    Node* createBonusBack() override {
        Node* rays = ImageUtil::createStaticMovie(buildUi::effect_for_booster, buildUIAnimLib());
        tween(rays, 4).to(ROTATION, toRadians(360)).repeat(0);
        return rays;
    }
};

}  // namespace

Path BuildBonusAnimator::pathOf(Point start, Point end) {
    constexpr double FARTHEST = 1400;
    const double distance = std::trunc((end - start).length());
    Point middle = (start + end) * 0.5 + Point{0.3 * distance, 0};
    if (middle.x > FARTHEST) middle.x -= 0.1 * distance;
    return Path({middle, end});
}

Node* BuildBonusAnimator::createIcon(std::string_view) {
    Image* icon = ImageUtil::createNewImage(buildUIAtlas(), buildUi::decoration_tile_element);
    icon->alignPivot();
    icon->setScale(0.75);
    return icon;
}

OpeningBonus* BuildBonusAnimator::createOpeningBonus(const GiftData& gift) {
    return make<BuildOpeningBonus>(gift, createIcon(gift.bonusName));
}

Group* BuildBonusAnimator::particleParent() { return appLayers()->superDialog; }

}  // namespace game
