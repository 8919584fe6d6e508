/*
 * Lays out the account deletion dialogs and reports the player's choice through events, without
 * deleting anything itself. The question dialog takes its texts from a DeletionQuestion and closes
 * before it dispatches, so that a listener can open the next dialog.
 */
#include "game/profile/deletion/AccountDeletionDialogs.h"

#include "game/profile/names/ui.h"

namespace game {

namespace {

constexpr DialogFrame DELETION_FRAME{ui::notification_account_d_bg1, 1010, 1240};
// Three blocks fit above the buttons: their centres are at 277, 541 and 805, and the last one ends
// at 922.
constexpr double TEXTS_TOP = 160, BLOCK_HEIGHT = 234, BLOCK_GAP = 30, BLOCK_WIDTH = 840, LETTER_SIZE = 58;
constexpr double BUTTONS_Y = 1050, BUTTON_WIDTH = 410;

/// No tap that was meant for the dialog before decides anything here.
DialogLook deletionLook(TextKey title, ClosedBy closedBy) {
    return {.frame = DELETION_FRAME,
            .title = getText(title),
            .closedBy = closedBy,
            .isLockedUntilItStands = true,
            .layer = DialogLayer::SUPER_DIALOG};
}

LargeButtonData deletionButton(double x, TextKey label) {
    return {.x = x, .y = BUTTONS_Y, .text = getText(label), .width = BUTTON_WIDTH};
}

}  // namespace

DialogLook AccountDeletionInfoDialog::look() const {
    // Without needClose the two buttons are the only ways out.
    return deletionLook(_question.title,
                        _question.needClose ? ClosedBy::BUTTON_AND_BACK_KEY : ClosedBy::NOTHING);
}

void AccountDeletionInfoDialog::fill() {
    double y = TEXTS_TOP + BLOCK_HEIGHT / 2;
    for (const TextKey& description : _question.descriptions) {
        addText(getText(description),
                {.y = y, .size = LETTER_SIZE, .width = BLOCK_WIDTH, .height = BLOCK_HEIGHT});
        y += BLOCK_HEIGHT + BLOCK_GAP;
    }
    // It doesn't pulse as others do: nothing invites to this.
    const auto action = on<&AccountDeletionInfoDialog::onAction>(this);
    // The centres 288 and 722 lie evenly about the middle of the 1010 wide frame; with a width of
    // 410 they leave 24 between the buttons.
    addChild(LargeButton::create(RedLargeButton, deletionButton(288, _question.actionButtonLabel), action));
    const auto cancel = on<&AccountDeletionInfoDialog::onClose>(this);
    addChild(LargeButton::create(GreenLargeButton, deletionButton(722, "pvp_btn_cancel"_text), cancel),
             ANIMATED);
}

void AccountDeletionInfoDialog::onAction() {
    // Calls the base class directly: this dialog's own onClose would also dispatch
    // cancelButtonClicked, and the flow would get both answers.
    FrondelDialog::onClose();
    actionButtonClicked.dispatch();
}

// The green button comes here, and so does closing by other means, so each counts as a cancel.
void AccountDeletionInfoDialog::onClose() {
    FrondelDialog::onClose();
    cancelButtonClicked.dispatch();
}

DialogLook AccountDeletionConfirmDialog::look() const {
    // Nothing but the OK button closes it, so the player has to acknowledge the notice.
    return deletionLook("account_deletion_title"_text, ClosedBy::NOTHING);
}

void AccountDeletionConfirmDialog::fill() {
    drawGraphics(ui::notification_account_d_icon_c1)->setPosition(middle().x - 150, 210);
    addText(getText("account_deletion_desc7"),
            {.y = 730, .size = LETTER_SIZE, .width = BLOCK_WIDTH, .height = 380});
    addButton(GreenLargeButton, deletionButton(middle().x, "BTN_OK"_text), on<&Dialog::forceClose>(this));
}

}  // namespace game
