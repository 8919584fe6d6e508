/*
 * Gives the pop-up a text that wraps in a box, whose size comes from textBox at first and from
 * setTextSize later. create can strip line breaks beforehand; showing, waiting and hiding stay
 * with the base.
 */
#include "game/kit/dialogs/PopUpWordWrapDialog.h"

#include "game/app/Application.h"
#include "game/kit/texts/Style.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/StringsUtil.h"
#include "game/names/Sounds.h"

namespace game {

PopUpWordWrapDialog* PopUpWordWrapDialog::create(std::string_view text, Size size, LineBreaks lineBreaks) {
    std::string shown(text);
    // Each pass takes out one double blank.
    if (lineBreaks == REMOVE_LINE_BREAKS)
        shown = StringsUtil::removeLineBreaks(StringsUtil::removeLineBreaks(text));
    return createShown<PopUpWordWrapDialog>(shown, size);
}

Point PopUpWordWrapDialog::textBox() const { return _size == BIG ? Point{1260, 300} : Point{900, 132}; }

// Doesn't call the base's createText, for that goes through setMaxTextWidth, which throws here.
void PopUpWordWrapDialog::createText() {
    const Point box = textBox();
    _textField = _panel->addChild(
        makeText(_text, FONT_SIZE, {.align = Align::CENTER, .color = Style::COLOR_DEFAULT, .box = box}));
    _textField->alignPivot();
    _textField->setY(-4);
}

PopUpWordWrapDialog* PopUpWordWrapDialog::setTextSize(double width, double height) {
    // Changes the box only; an alignment set earlier isn't worked out again here.
    _textField->size(width, height);
    return this;
}

PopUpDialog* PopUpWordWrapDialog::alignText(Align horizontal, Align vertical) {
    _textField->alignPrecisely(horizontal, vertical);
    return this;
}

/// The box stays where it was put.
PopUpDialog* PopUpWordWrapDialog::setFontSize(double size) {
    _textField->setFontSize(size);
    return this;
}

PopUpDialog* PopUpWordWrapDialog::setMaxTextWidth(int) { throw Error("Forbidden"); }

// Reached from the button and from the back key, so both click; a hide by the timer doesn't come
// through here.
void PopUpWordWrapDialog::hideWithButton() {
    playSound(ClickS);
    hide();
}

}  // namespace game
