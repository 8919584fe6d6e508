/*
 * Lays buttons out in columns and guards what they do. fill calls the subclass's createButtons,
 * and each button made there takes the next row, so the order of the calls is the order on the
 * panel.
 */
#include "game/kit/dialogs/SpecialCheatDialog.h"

#include "game/app/Application.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/names/ui.h"

namespace game {

namespace {

constexpr double BUTTON_SCALE = 0.75, ROW_HEIGHT = 116;
constexpr double NEXT_DIALOG_DELAY = 1.1;

}  // namespace

DialogLook SpecialCheatDialog::look() const {
    return {
        .frame = {ui::ui_setting_bgMc, 930, 1388}, .title = _cheatTitle, .layer = DialogLayer::SUPER_DIALOG};
}

void SpecialCheatDialog::fill() {
    closeAtTapsOutside();
    createButtons();
}

Point SpecialCheatDialog::takeRow() {
    // With a button width of 400, columns lie 350 apart: column 1, row 2 gives x 460 and y 432. A
    // button is drawn 300 wide, which leaves a gap of 50.
    return {110 + _column * (getButtonWidth() - 50), 200 + _row++ * ROW_HEIGHT};
}

/// These dialogs outlast a screen, and between two of them there is none to act on.
LargeButton* SpecialCheatDialog::placeButton(std::string_view text, const Callback<ButtonBase*>& act,
                                             uint32_t color) {
    const auto press = [act](ButtonBase* button) {
        // Asked at the press, not when the button is made.
        if (app()->screenManager->currentScreen) act(button);
    };
    const double width = getButtonWidth();
    const Point left = takeRow();
    // x is the button's middle, so half the scaled width is added: 110 + 150 = 260 in the first
    // column.
    LargeButton* button = LargeButton::create(BlueLargeButton,
                                              {.x = left.x + width * BUTTON_SCALE / 2,
                                               .y = left.y,
                                               .text = std::string(text),
                                               .width = width,
                                               .maxTextWidth = width - 30},
                                              tied<ButtonBase*>(press));
    button->txtWithShadow()->frontTextField->setColor(color);
    button->setScale(BUTTON_SCALE);
    return addChild(button);
}

LargeButton* SpecialCheatDialog::createDialogButton(std::string_view text,
                                                    std::function<Ref<Dialog>()> create, uint32_t color) {
    const auto open = [this, create] {
        // Bound to the app, not to this dialog, which may be gone when the time is up; create is
        // copied along for the same reason.
        globalClock()->delayCall(on(app(), [create] { showDialog(app(), create()); }), NEXT_DIALOG_DELAY);
        onClose();
    };
    return createSimpleCheatButton(text, open, color);
}

}  // namespace game
