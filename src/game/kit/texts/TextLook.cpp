#include "game/kit/texts/TextLook.h"

namespace game {

void TextShadow::applyTo(TextField& shadow, const TextField& front) const {
    shadow.setColor(color);
    shadow.setAlpha(alpha);
    shadow.setPosition(front.x() + x, front.y() + y);
}

}  // namespace game
