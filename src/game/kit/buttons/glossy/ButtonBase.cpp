#include "game/kit/buttons/glossy/ButtonBase.h"

#include "engine/anim/Tween.h"
#include "game/app/Application.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"

namespace game {

namespace {

constexpr double ANIM_SCALE = 0.86;
constexpr uint32_t PRESSED_COLOR = 0x9B9B9B;
constexpr std::string_view SPRING = "easeOutBack";
constexpr PictureName GLARES[] = {ui::blik_btn, ui::blik_btn, ui::blik_btn2};

/// The newest tween alone decides.
Tween& retween(Node* object, double seconds) {
    globalClock()->removeTweens(object);
    return globalClock()->tween(object, seconds);
}

void lay(Image& glare, const ButtonGlaresProperties& place) {
    glare.setPosition(place.x, place.y);
    glare.setScaleX(place.scaleX);
    glare.setScaleY(place.scaleY);
    glare.setRotation(toRadians(place.rotation));
    glare.setAlpha(place.alpha);
}

}  // namespace

ButtonBase::ButtonBase(Whole x, Whole y, TouchFunction touchFunction, const Atlas* atlas)
    : _x(x), _y(y), _touchFunction(std::move(touchFunction)), _atlas(atlas ? atlas : app()->uiAtlas.get()) {}

void ButtonBase::build() {
    Pressable::build();
    createBack();
    createFore();
    adaptBackSize();
    if (foreSprite) alignForeSprite();
    setPosition(_x, _y);
    align();
    addListener();
}

void ButtonBase::createBack() {
    _btnContainer = addChild(make<Group>());
    backSprite = _btnContainer->addChild(make<Group>());
}

void ButtonBase::createFore() { foreSprite = _btnContainer->addChild(make<Group>()); }

void ButtonBase::alignForeSprite() {
    const Rectangle back = backSprite->bounds(_btnContainer), fore = foreSprite->bounds(_btnContainer);
    foreSprite->setX(foreSprite->x() + back.x - fore.x + (back.width - fore.width) / 2);
    foreSprite->setY(foreSprite->y() + back.y - fore.y + (back.height - fore.height) / 2);
}

/// By the back alone: an icon may stand out beyond its edge.
void ButtonBase::align() {
    const Rectangle back = backSprite->bounds(_btnContainer);
    _btnContainer->setPivot(back.x + back.width / 2, back.y + back.height / 2);
}

void ButtonBase::setGlares(const Glares& glares) {
    _glares = glares;
    if (_glareImages.empty())
        for (const PictureName name : GLARES)
            _glareImages.emplace_back(backSprite->addChild(ImageUtil::createNewImage(atlas(), name)));
    for (size_t i = 0; i < _glareImages.size(); ++i) lay(*_glareImages[i], glares.atRest[i]);
}

// ---- touches

void ButtonBase::onTouch() {
    shrink(ANIM_SCALE, PRESSED_COLOR, ANIM_TIME);
    slideGlares(_glares.pressed, ANIM_TIME);
}

void ButtonBase::onUnTouch() {
    shrink(1, WHITE, ANIM_TIME_BACK);
    slideGlares(_glares.atRest, ANIM_TIME_BACK);
}

void ButtonBase::shrink(double scale, uint32_t color, double seconds) {
    retween(_btnContainer, seconds).to(SCALE_X, scale).to(SCALE_Y, scale).ease(SPRING);
    for (Mesh* image : _images) retween(image, seconds).to(COLOR, color);
}

void ButtonBase::slideGlares(const GlareList& places, double seconds) {
    for (size_t i = 0; i < _glareImages.size(); ++i) {
        const ButtonGlaresProperties& place = places[i];
        retween(_glareImages[i], seconds)
            .to(X, place.x)
            .to(Y, place.y)
            .to(SCALE_X, place.scaleX)
            .to(SCALE_Y, place.scaleY)
            .to(ROTATION, toRadians(place.rotation))
            .to(ALPHA, place.alpha)
            .ease(SPRING);
    }
}

void ButtonBase::tap() {
    if (lockScreen()) doTouch();
}

void ButtonBase::doTouch() { _touchFunction(this); }

void ButtonBase::dispose() {
    _touchFunction = {};
    Pressable::dispose();
}

}  // namespace game
