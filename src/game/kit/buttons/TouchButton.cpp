#include "game/kit/buttons/TouchButton.h"

#include "game/app/Application.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

constexpr uint32_t GREY = 0x969696;

/// How often a button fires in a step, once it has been held for so many of them.
int tapsInStep(int stepsHeld) {
    if (stepsHeld < 40) return stepsHeld % 5 == 0;
    if (stepsHeld < 50) return stepsHeld % 3 == 0;
    return stepsHeld < 60 ? 1 : 5;
}

}  // namespace

TouchButton::TouchButton(PictureName backTextureName, PictureName innerTextureName, std::optional<Point> pos,
                         TouchFunction touchFunction, const Atlas* atlas, bool alightCenter)
    : _backTextureName(backTextureName),
      _innerTextureName(innerTextureName),
      _pos(pos),
      _touchFunction(std::move(touchFunction)),
      _atlas(atlas),
      _isCentered(alightCenter) {}

void TouchButton::build() {
    Pressable::build();
    createButtonBack();
    addListener();
    createInButtonContent();
    if (_pos) setPosition(*_pos);
    additionAct();
}

const Atlas* TouchButton::atlas() const { return _atlas ? _atlas.get() : app()->uiAtlas.get(); }

void TouchButton::createButtonBack() {
    backImage = ImageUtil::createNewImage(atlas(), _backTextureName, {.touchable = true});
    if (_isCentered) backImage->alignPivot();
    addToTint(addChild(backImage));
}

void TouchButton::createInButtonContent() {
    if (_innerTextureName.empty()) return;
    innerImage = ImageUtil::createNewImage(atlas(), _innerTextureName);
    if (_isCentered) innerImage->alignPivot();
    addToTint(addChild(innerImage));
}

// ---- looks

void TouchButton::paint(uint32_t color) {
    for (Mesh* mesh : _tintList) mesh->setColor(color);
    if (defaultColor != WHITE && innerImage) innerImage->setColor(defaultColor);
}

void TouchButton::onButtonTouch() {
    _onTouchBegan();
    if (_effect) _effect->onTouchBegan();
    paint(GREY);
}

void TouchButton::onButtonUnTouch() {
    _onTouchEnded();
    if (_effect) _effect->onTouchEnded();
    paint(WHITE);
}

void TouchButton::setGrey(bool isGrey) {
    setEnabled(!isGrey);
    paint(WHITE);
    if (!isGrey) return;
    for (Mesh* mesh : _tintList) mesh->setColor(GREY);
}

void TouchButton::addTouchCallbacks(Callback<> onTouchBegan, Callback<> onTouchEnded) {
    _onTouchBegan = std::move(onTouchBegan);
    _onTouchEnded = std::move(onTouchEnded);
}

// ---- touches

void TouchButton::onTouched(Object* sender, const Touch& touch) {
    if (enabled()) Pressable::onTouched(sender, touch);
}

void TouchButton::release() {
    onButtonUnTouch();
    _stepsHeld = 0;
}

void TouchButton::makeTouch() {
    if (lockScreen() && lockItself()) _touchFunction(this);
}

bool TouchButton::lockItself() {
    if (_lockTime == 0) return true;
    if (std::exchange(_isLocked, true)) return false;
    globalClock()->delayCall(on(this, [this] { _isLocked = false; }), _lockTime);
    return true;
}

void TouchButton::step() {
    if (!canPush || !isPressed()) return;
    for (int taps = tapsInStep(++_stepsHeld); taps > 0; --taps) makeTouch();
}

void TouchButton::dispose() {
    _touchFunction = {};
    _onTouchBegan = _onTouchEnded = {};
    if (_effect) _effect->dispose();
    _effect = nullptr;
    _tintList.clear();
    Pressable::dispose();
}

}  // namespace game
