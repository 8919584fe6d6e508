#pragma once
#include "game/kit/dialogs/PopUpDialog.h"

namespace game {

/// A pop-up whose text wraps in a box. The events' tutorials start from it.
class PopUpWordWrapDialog : public PopUpDialog {
public:
    using PopUpDialog::PopUpDialog;

    /// Texts that were broken by hand for another box are better without their breaks.
    enum LineBreaks { KEEP_LINE_BREAKS, REMOVE_LINE_BREAKS };
    /// On the current screen.
    static PopUpWordWrapDialog* create(std::string_view text, Size size = SMALL,
                                       LineBreaks lineBreaks = KEEP_LINE_BREAKS);

    /// Of the box.
    PopUpWordWrapDialog* setTextSize(double width, double height);
    /// By the letters themselves, not by their box.
    PopUpDialog* alignText(Align horizontal = Align::CENTER, Align vertical = Align::CENTER) override;
    PopUpDialog* setFontSize(double size) override;
    /// Throws: the box says how wide the text is.
    PopUpDialog* setMaxTextWidth(int width) override;

protected:
    /// The box in which the text wraps at first.
    virtual Point textBox() const;
    void createText() override;
    void hideWithButton() override;
};

}  // namespace game
