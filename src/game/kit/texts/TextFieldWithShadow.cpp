#include "game/kit/texts/TextFieldWithShadow.h"

#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/Transform.h"

namespace game {

namespace {

TextField* createField(const TextFieldWithShadowFormat& format) {
    const TextLook& look = format.look;
    TextField* field =
        make<TextField>(format.text, TextFormat{.font = look.font, .size = format.size, .color = look.color});
    field->setTouchable(false);
    field->setAlpha(look.alpha);
    TextUtil::fitToWidth(field, look.maxWidth);
    field->setPosition(look.x, look.y);
    field->alignPivot(look.align, Align::START);
    return field;
}

}  // namespace

TextFieldWithShadow::TextFieldWithShadow(const TextFieldWithShadowFormat& format)
    : backTextField(createField(format)), frontTextField(createField(format)) {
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
