#pragma once
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// Tells something, and waits for an OK. Subclasses add a picture.
class InfoWithIconDialog : public FrondelDialog {
public:
    /// As it is shown, in the player's language.
    explicit InfoWithIconDialog(std::string_view text) : _text(text) {}

protected:
    DialogLook look() const override { return {.frame = POP_UP_FRAME, .closedBy = ClosedBy::BACK_KEY}; }
    void fill() override {
        createText();
        createIcon();
        addOkButton();
    }
    virtual void createText() { addText(_text); }
    virtual void createIcon() {}

    std::string _text;
};

}  // namespace game
