#include "game/kit/buttons/glossy/ImageCircleButton.h"

#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

Glares enlarged(Glares glares, double factor) {
    for (GlareList* places : {&glares.atRest, &glares.pressed})
        for (ButtonGlaresProperties& place : *places) {
            place.x *= factor;
            place.y *= factor;
            place.scaleX *= factor;
            place.scaleY *= factor;
        }
    return glares;
}

}  // namespace

void ImageCircleButton::createBack() {
    ButtonBase::createBack();
    const Node* back = backSprite->addChild(createBackDisplayObject());
    if (!_kind.glares) return;
    const bool isFitted = _kind.glaresWidth != AS_THEY_ARE;
    setGlares(isFitted ? enlarged(*_kind.glares, back->width() / _kind.glaresWidth) : *_kind.glares);
}

void ImageCircleButton::createFore() {
    ButtonBase::createFore();
    if (Node* icon = createForeDisplayObject()) foreSprite->addChild(icon);
}

Node* ImageCircleButton::createBackDisplayObject() {
    return tint(ImageUtil::createNewImage(atlas(), _kind.back, {.touchable = true}));
}

Node* ImageCircleButton::createForeDisplayObject() {
    return _icon.empty() ? nullptr : tint(ImageUtil::createNewImage(atlas(), _icon));
}

}  // namespace game
