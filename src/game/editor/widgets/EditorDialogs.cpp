/*
 * Gives the editor's dialogs a plain frame and a heading, and builds the question dialog on them.
 * `look` measures the text to find the size of the frame, and `fill` then puts the same text and
 * one or two buttons into it.
 */
#include "game/editor/widgets/EditorDialogs.h"

#include "game/editor/widgets/EditorButtons.h"
#include "game/kit/texts/TextUtil.h"

namespace game {

void EditorBaseDialog::createFrame() {
    const BorderedSquareLook look{.color = EditorColors::FILL, .alpha = 0.9, .isTouchable = true};
    addChild(make<BorderedSquare>(Point{frame().width, frame().height}, look));
}

SmartTextField* EditorBaseDialog::addHeading(std::string_view text) {
    return addChild(makeText(text, 68, {.x = 30, .y = 20, .maxWidth = std::min(912.0, frame().width - 60)}));
}

// ---- a question

DialogLook EditorConfirmDialog::look() const {
    constexpr Point SMALLEST{600, 400}, AROUND{60, 170};
    // Made only to be measured. Text size and greatest width must match those in `fill`, or the
    // frame won't fit. A text of 700 by 300 gives a frame of 760 by 470; a short one gets the
    // smallest.
    const SmartTextField* text = makeText(_text, 68, {.maxWidth = 1200});
    return {.frame = {.width = std::max(SMALLEST.x, text->width() + AROUND.x),
                      .height = std::max(SMALLEST.y, text->height() + AROUND.y)},
            .closedBy = ClosedBy::NOTHING,
            .phoneScale = 1};
}

void EditorConfirmDialog::fill() {
    constexpr double BUTTONS = 140, ASIDE = 130;
    // The lowest 140 are left to the buttons and the text is centred in the rest: in a frame 400
    // high its middle lies at 130.
    addChild(makeTextAround({middle().x, (frame().height - BUTTONS) / 2}, _text, 68, {.maxWidth = 1200}));
    addAnswer("Ok", _hasCancel ? middle().x - ASIDE : middle().x, on<&EditorConfirmDialog::onOk>(this));
    if (_hasCancel) addAnswer("Cancel", middle().x + ASIDE, on<&EditorConfirmDialog::onCancel>(this));
}

void EditorConfirmDialog::addAnswer(std::string_view text, double x, Callback<> act) {
    constexpr double WIDTH = 220, HEIGHT = 80, ABOVE_EDGE = 110;
    addChild(make<EditorBorderedButton>(Point{x - WIDTH / 2, frame().height - ABOVE_EDGE}, text,
                                        on(this, [act] { act(); }), BorderedButtonLook{WIDTH, HEIGHT}));
}

void EditorConfirmDialog::onOk() {
    const Ref<EditorConfirmDialog> self = this;  // the act may change the screen
    _okCallback();
    // Asked after the act, which may have disposed of the dialog already; `self` keeps the object
    // for this check. Without an act for "Ok" it closes, even if "Cancel" has one.
    if (!isDisposed() && (!_okCallback || !_cancelCallback)) forceClose();
}

void EditorConfirmDialog::onCancel() {
    _cancelCallback();
    forceClose();
}

}  // namespace game
