/*
 * Puts a yes or no question and reports only the yes; the removal is left to whoever listens to
 * yesSelectedEvent, and either answer closes the dialog.
 */
#include "game/editor/browser/RemoveLevelDialog.h"

#include "game/editor/widgets/EditorButtons.h"
#include "game/kit/texts/TextUtil.h"

namespace game {

DialogLook RemoveLevelDialog::look() const {
    return {.frame = {.width = 596, .height = 300}, .closedBy = ClosedBy::NOTHING, .phoneScale = 1};
}

void RemoveLevelDialog::fill() {
    addChild(makeTextAround({middle().x, 84}, "Remove the level?", 48, {.color = 0xFFFF99, .maxWidth = 540}));
    const auto answer = [this](double x, std::string_view text, bool isYes) {
        addChild(make<EditorBorderedButton>(Point{x, 188}, text,
                                            on(this,
                                               [this, isYes] {
                                                   // Sent before the dialog closes, so its sender is
                                                   // still open while listeners act. A no just closes
                                                   // it.
                                                   if (isYes) yesSelectedEvent.dispatch();
                                                   forceClose();
                                               }),
                                            BorderedButtonLook{200, 80, 40}));
    };
    answer(36, "yes", true);
    answer(360, "no", false);
}

}  // namespace game
