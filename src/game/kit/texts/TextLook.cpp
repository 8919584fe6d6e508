#include "game/kit/texts/TextLook.h"

#include "game/kit/device/DeviceAdapt.h"

namespace game {

void TextShadow::applyTo(TextField& shadow, const TextField& front) const {
    shadow.setColor(color);
    shadow.setAlpha(alpha);
    shadow.setPosition(front.x() + DeviceAdapt::adaptSize(x), front.y() + DeviceAdapt::adaptSize(y));
}

}  // namespace game
