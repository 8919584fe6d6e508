/*
 * Puts a notice together on the panel of the base: back, text, icon and OK button, then the
 * entrance. The OK button and onClose share _okBtn, so the button must exist before the dialog can
 * close.
 */
#include "game/kit/dialogs/InfoWithIconDialog.h"

#include "game/kit/buttons/glossy/ImageCircleButton.h"
#include "game/kit/texts/Style.h"
#include "game/kit/texts/TextUtil.h"
#include "game/names/ui.h"

namespace game {

void InfoWithIconDialog::build() {
    FrondelDialog::build();
    setSize(1076, 578);
    createBlackBack();
    createFrondelDialog(getDialogBackName());
    adaptDialogSize();
    createText();
    createIcon();
    createOkButton();
    closeOnAndroidBackButton();
    tweenDialog();
}

void InfoWithIconDialog::createText() {
    _txt = _panel->addChild(
        TextUtil::newTextWithWordWrap(_text, 68, 912, 182, Style::COLOR_BROWN, Align::CENTER));
    _txt->alignPivot();
    _txt->setPosition(_dWidth / 2, _dHeight / 2);
}

void InfoWithIconDialog::createOkButton() {
    _okBtn = _panel->addChild(ImageCircleButton::create(
        BlueCircleButton, {.x = dialogXCenterRaw(), .y = 558, .icon = ui::ok_blue_icon_btn},
        on<&InfoWithIconDialog::onClose>(this)));
    _okBtn->foreSprite->setScale(1.4);
    _okBtn->alignForeSprite();
    tweenLive(_okBtn);
}

// Takes the listener off first, so that a second tap during the closing can't lead here again.
void InfoWithIconDialog::onClose() {
    _okBtn->removeListener();
    FrondelDialog::onClose();
}

}  // namespace game
