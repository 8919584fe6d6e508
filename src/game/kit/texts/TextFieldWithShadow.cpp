#include "game/kit/texts/TextFieldWithShadow.h"

#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/Transform.h"

namespace game {

TextFieldWithShadow::TextFieldWithShadow(const TextFieldWithShadowFormat& format)
    : backTextField(TextUtil::createTxt(format.text, format.size, format.look)),
      frontTextField(TextUtil::createTxt(format.text, format.size, format.look)) {
    setShadowStyle(format.shadow);
}

void TextFieldWithShadow::build() {
    Group::build();
    addChild(backTextField);
    addChild(frontTextField);
}

void TextFieldWithShadow::setText(std::string_view text) {
    backTextField->setText(text);
    frontTextField->setText(text);
}

TextFieldWithShadow* TextFieldWithShadow::setPosition(int x, int y) {
    Transform::set(this, {.x = x, .y = y});
    return this;
}

TextFieldWithShadow* TextFieldWithShadow::setRotation(double degrees) {
    Transform::set(this, Transform().rotateDeg(degrees));
    return this;
}

TextFieldWithShadow* TextFieldWithShadow::setAlign(Align align) {
    for (TextField* field : {backTextField.get(), frontTextField.get()}) {
        TextFormat format = field->format();
        format.horizontal = align;
        field->setFormat(format);
    }
    return this;
}

TextFieldWithShadow* TextFieldWithShadow::setTextStyle(uint32_t color, double alpha, int x, int y) {
    frontTextField->setColor(color);
    frontTextField->setAlpha(alpha);
    frontTextField->setPosition(x, y);
    return this;
}

TextFieldWithShadow* TextFieldWithShadow::setShadowStyle(const TextShadow& shadow) {
    shadow.applyTo(*backTextField, *frontTextField);
    return this;
}

TextFieldWithShadow* TextFieldWithShadow::setMaxWidth(int maxWidth) {
    TextUtil::applyMaxWidth(backTextField, maxWidth);
    TextUtil::applyMaxWidth(frontTextField, maxWidth);
    return this;
}

}  // namespace game
