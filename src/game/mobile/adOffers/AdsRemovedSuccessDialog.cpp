#include "game/mobile/adOffers/AdsRemovedSuccessDialog.h"

#include "game/app/Application.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/screens/ScreenManager.h"

namespace game {

/// On the bare map the diamonds are seen to land first. A dialog that stays would stand undimmed meanwhile.
void AdsRemovedSuccessDialog::prepare(Callback<> draw) {
    constexpr double UNTIL_DIAMONDS_HAVE_LANDED = 1.7;
    constexpr size_t SELLER_AND_THIS = 2;
    const ScreenManager* screens = app()->screenManager;
    if (!screens->isOn(ScreenNames::LEVEL_PACK) || screens->currentScreen->dialogs().size() > SELLER_AND_THIS)
        return draw();
    content()->addChild(makeTouchArea({0, 0, DeviceInfo::stageWidth(), DeviceInfo::stageHeight()}));
    after(UNTIL_DIAMONDS_HAVE_LANDED, draw);
}

}  // namespace game
