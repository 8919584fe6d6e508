/*
 * Lays out a notice with a wrapped text in the middle and an OK button that closes it. The
 * background and the picture come from virtual methods, so a subclass changes them without
 * repeating build().
 */
#include "project/dialog/InfoWithIconDialog.h"

#include "project/buttons/newButtons/ImageCircleButton.h"
#include "project/data/Style.h"
#include "project/names/ui.h"
#include "project/util/TextUtil.h"

namespace game {

void InfoWithIconDialog::build() {
    FrondelDialog::build();
    setSize(1076, 578);
    createBlackBack();
    createFrondelDialog(getDialogBackName());
    adaptDialogSize();
    // These three put their parts on the panel, so they follow the steps that create and fit the
    // dialog.
    createText();
    createIcon();
    createOkButton();
    closeOnAndroidBackButton();
    tweenDialog();
}

void InfoWithIconDialog::createText() {
    SmartTextField* text = _panel->addChild(
        TextUtil::newTextWithWordWrap(_text, 68, 912, 182, Style::COLOR_BROWN, Align::CENTER));
    text->alignPivot();
    text->setPosition(_dWidth / 2, _dHeight / 2);
}

void InfoWithIconDialog::createOkButton() {
    ButtonBase* ok = _panel->addChild(ImageCircleButton::create(
        BlueCircleButton, {.x = dialogXCenterRaw(), .y = 558, .icon = ui::ok_blue_icon_btn},
        on<&InfoWithIconDialog::onClose>(this)));
    ok->foreSprite->setScale(1.4);
    // The icon has just been scaled, so it is aligned on the button once more.
    ok->alignForeSprite();
    tweenLive(ok);
}

}  // namespace game
