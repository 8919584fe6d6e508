#include "game/mobile/adOffers/AdsRemovedSuccessDialog.h"

#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/map/LevelPack.h"

namespace game {

/// On the bare map the diamonds are seen to land first. A dialog that stays would stand undimmed meanwhile.
void AdsRemovedSuccessDialog::prepare(Callback<> draw) {
    constexpr double UNTIL_DIAMONDS_HAVE_LANDED = 1.7;
    constexpr size_t SELLER_AND_THIS = 2;
    const LevelPack* map = LevelPack::current();
    if (!map || map->dialogs().size() > SELLER_AND_THIS) return draw();
    content()->addChild(makeTouchArea({0, 0, DeviceInfo::stageWidth(), DeviceInfo::stageHeight()}));
    after(UNTIL_DIAMONDS_HAVE_LANDED, draw);
}

}  // namespace game
