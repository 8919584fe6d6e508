#include "game/kit/buttons/TextButton.h"

#include "game/kit/texts/TextUtil.h"

namespace game {

void TextButton::createButtonBack() {
    TouchButton::createButtonBack();
    if (_look.width != -1) backImage->setWidth(_look.width);
    if (_look.height != -1) backImage->setHeight(_look.height);
}

void TextButton::createInButtonContent() {
    _textField = addChild(makeText(_txt, _look.size));
    _textField->setPosition((backImage->width() - _textField->width()) / 2,
                            (backImage->height() - _textField->height()) / 2);
}

}  // namespace game
