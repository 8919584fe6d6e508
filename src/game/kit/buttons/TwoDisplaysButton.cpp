#include "game/kit/buttons/TwoDisplaysButton.h"

#include "game/kit/texts/SmartTextField.h"

namespace game {

namespace {

constexpr double ANIM_TIME = 0.17, ANIM_TIME_BACK = 0.34;

TextField* labelIn(Node* front) {
    if (auto* text = dynamic_cast<SmartTextField*>(front)) return text->front();
    return dynamic_cast<TextField*>(front);
}

}  // namespace

void TwoDisplaysButton::createButtonBack() {
    if (!_back.object()) return;
    addChild(_back.object());
    if (auto* mesh = dynamic_cast<Mesh*>(_back.object())) addToTint(mesh);
}

void TwoDisplaysButton::createInButtonContent() {
    if (_front.object()) addChild(_front.object());
}

void TwoDisplaysButton::labelOffset(Point offset) {
    if (Node* front = frontDisplay()) front->setPosition(front->position() + offset);
}

void TwoDisplaysButton::setLabelShading(bool isShaded) {
    _shadedLabel = isShaded ? labelIn(frontDisplay()) : nullptr;
    if (_shadedLabel) _labelColor = _shadedLabel->color();
}

void TwoDisplaysButton::onButtonTouch() {
    AnimatedButton::onButtonTouch();
    colorLabel(labelShadingColor, ANIM_TIME);
}

void TwoDisplaysButton::onButtonUnTouch() {
    AnimatedButton::onButtonUnTouch();
    colorLabel(_labelColor, ANIM_TIME_BACK);
}

void TwoDisplaysButton::colorLabel(uint32_t color, double seconds) {
    if (_shadedLabel) globalClock()->tween(_shadedLabel, seconds).to(TEXT_COLOR, color);
}

void TwoDisplaysButton::animateButton() {
    if (_back.object()) animButtonBack(_back);
    if (_front.object()) animButtonIcon();
}

void TwoDisplaysButton::animButtonIcon() {
    _front.begin();
    const double swingX = 0.157 / _front.restScaleX(), swingY = 0.157 / _front.restScaleY();
    _front.bounce({1 - swingX, 1 - swingY}, {1 + swingX, 1 + swingY});
}

}  // namespace game
