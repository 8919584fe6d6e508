/*
 * Asks the question with a red button that quits and a green one that closes the dialog, as the
 * back key does.
 */
#include "game/mobile/AndroidExitDialog.h"

#include "core/Context.h"
#include "game/kit/texts/Language.h"
#include "platform/App.h"

namespace game {

DialogLook AndroidExitDialog::look() const {
    return {.frame = QUESTION_FRAME,
            .closedBy = ClosedBy::BACK_KEY,
            .layer = DialogLayer::SUPER_DIALOG,
            .phoneScale = 0.95 * DialogLook::PHONE_SCALE};
}

void AndroidExitDialog::fill() {
    constexpr uint32_t INK = 0xB97736;
    addLine(getText("warning"), {.y = 156, .size = 92, .color = INK});
    addLine(getText("exit_game"), {.y = 278, .color = INK});
    addButton(RedLargeButton, {.x = 332, .text = getText("yes"), .width = 358},
              on<&AndroidExitDialog::quit>(this));
    addButton(GreenLargeButton, {.x = 744, .text = getText("no"), .width = 358},
              on<&Dialog::forceClose>(this));
}

// The lock comes before the request to quit and isn't given back here, so the dialog takes no
// second answer while the app is ending.
void AndroidExitDialog::quit() {
    own(lock());
    global<platform::App>()->quit();
}

}  // namespace game
