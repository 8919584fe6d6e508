#include "game/kit/buttons/glossy/LargeButton.h"

#include "engine/anim/Tween.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

constexpr double MARGIN = 32;          // what stays free at each end of a button of fixed width
constexpr double MOST_SQUEEZED = 0.8;  // of its height; a text that has to be narrower gets lower as well
constexpr double BADGE_DEGREES = 36.24;
constexpr double EMBLEM_X = 70, TEXT_BESIDE_EMBLEM = 0.65;  // their middles; the text's in parts of the width

Glares glaresOn(double width) {
    Glares glares = glares::LONG;
    for (GlareList* places : {&glares.atRest, &glares.pressed})
        for (ButtonGlaresProperties& place : *places)
            if (place.x < 0) place.x += width;
    return glares;
}

}  // namespace

// ---- what stands on it

void LargeButton::createFore() {
    ButtonBase::createFore();
    _before = createIcon(_kind.before);
    _after = createIcon(_kind.after);
    createForeText();
    standInRow();
}

Image* LargeButton::createIcon(const ButtonIcon& icon) const {
    if (icon.picture.empty()) return nullptr;
    Image* image = ImageUtil::createNewImage(
        atlas(), icon.picture,
        {.scaleX = icon.scale, .scaleY = std::abs(icon.scale), .rotation = icon.rotation});
    image->alignPivot();
    return image;
}

void LargeButton::createForeText() {
    const double size = _data.fontSize != -1 ? _data.fontSize : _kind.fontSize;
    _txtWithShadow = foreSprite->addChild(make<TextFieldWithShadow>(TextFieldWithShadowFormat{
        _data.text, size, {.align = Align::CENTER, .maxWidth = maxTextWidth(), .font = _data.font}}));
    _txtWithShadow->setTouchable(false);
    for (TextField* text : {_txtWithShadow->frontTextField.get(), _txtWithShadow->backTextField.get()})
        text->setScaleY(std::min(1.0, text->scaleX() / MOST_SQUEEZED));
}

double LargeButton::maxTextWidth() const {
    if (_data.maxTextWidth != -1) return _data.maxTextWidth;
    if (fixedWidth() == -1) return _kind.maxTextWidth;
    double room = fixedWidth() - 2 * MARGIN + _kind.tuck;
    for (const auto& [image, icon] : {std::pair{_before.get(), _kind.before}, {_after.get(), _kind.after}})
        if (image) room -= image->width() + icon.gap;
    return _kind.maxTextWidth == -1 ? room : std::min(room, _kind.maxTextWidth);
}

/// The icons and the text side by side, all at the same height.
void LargeButton::standInRow() {
    double x = 0;
    const auto stand = [&](Node* thing) {
        const Rectangle box = thing->bounds(foreSprite);
        thing->setPosition(thing->x() - box.x + x, thing->y() - box.y - box.height / 2);
        x += box.width;
    };
    if (_before) {
        stand(foreSprite->addChild(tint(_before.get())));
        x += _kind.before.gap;
    }
    stand(_txtWithShadow);
    if (_after) {
        x += _kind.after.gap;
        stand(foreSprite->addChild(tint(_after.get())));
    }
}

void LargeButton::alignForeSprite() {
    ButtonBase::alignForeSprite();
    if (!_kind.emblem.picture.empty())
        foreSprite->setX(foreSprite->x() + (TEXT_BESIDE_EMBLEM - 0.5) * backSprite->width());
}

// ---- the back

void LargeButton::adaptBackSize() {
    createButtonBackShadow();
    createSlices();
    if (_data.withGlares) createButtonGlares();
    if (!_kind.emblem.picture.empty()) createEmblem();
    if (!_kind.badge.empty()) createBadge();
}

void LargeButton::setBackScale(double factor) {
    backSprite->setScaleX(backSprite->scaleX() * factor);
    backSprite->setScaleY(backSprite->scaleY() * factor);
}

double LargeButton::foreWidth() const { return foreSprite->width() - _kind.tuck; }

double LargeButton::centerWidth(double sideWidth) const {
    if (fixedWidth() != -1) return fixedWidth() - 2 * sideWidth;
    return std::max(foreWidth(), _data.minSize);
}

void LargeButton::createSlices() {
    const auto add = [this](PictureName name, double x) {
        Image* slice = backSprite->addChild(
            tint(ImageUtil::createNewImage(atlas(), name, {.scaleY = _data.scaleY, .touchable = true})));
        slice->setX(x);
        return slice;
    };
    const double side = add(_kind.color.side, 0)->width(), center = centerWidth(side);
    add(_kind.color.center, side)->setWidth(center);
    add(_kind.color.side, 2 * side + center)->setScaleX(-1);
}

void LargeButton::createButtonGlares() { setGlares(glaresOn(backSprite->width())); }

void LargeButton::createEmblem() {
    const Point place{EMBLEM_X, backSprite->height() / 2};
    backSprite->addChild(tint(createIcon(_kind.emblem)))->setPosition(place);
}

void LargeButton::createBadge() {
    Image* badge = _btnContainer->addChild(tint(ImageUtil::createNewImage(atlas(), _kind.badge)));
    badge->alignPivot();
    badge->setPosition(backSprite->width() - 44, 8);
    badge->setRotation(toRadians(BADGE_DEGREES));
}

// ---- looks

void LargeButton::onTouch() {
    ButtonBase::onTouch();
    colorText(_kind.color.pressedText, ANIM_TIME);
}

void LargeButton::onUnTouch() {
    ButtonBase::onUnTouch();
    colorText(WHITE, ANIM_TIME_BACK);
}

void LargeButton::colorText(uint32_t color, double seconds) {
    TextField* text = _txtWithShadow->frontTextField;
    globalClock()->removeTweens(text);
    globalClock()->tween(text, seconds).to(TEXT_COLOR, color);
}

}  // namespace game
