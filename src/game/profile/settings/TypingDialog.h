#pragma once
#include "game/kit/dialogs/FrondelDialog.h"
#include "game/kit/texts/FocusTextInput.h"

namespace game {

/// Asks for a few letters, as names have them. The only way out is to enter some: the back key does nothing.
class TypingDialog : public FrondelDialog {
public:
    static constexpr int MOST_LETTERS = 16;

    void destroy() override;

protected:
    virtual std::string title() const = 0;
    virtual std::string firstText() const { return ""; }
    /// What the field shows of the letters that were typed.
    virtual std::string shown(const std::string& typed) const { return typed; }
    /// It closes afterwards.
    virtual void onEntered(const std::string& text) = 0;

    DialogLook look() const override;
    void adaptDialogSize() override;
    void fill() override;
    void onClose() override;
    void playPopupCloseSound() override {}

private:
    void createField();
    void createInput();
    void showText();
    void restoreBanner();

    Ref<FocusTextInput> _input;
    Ref<SmartTextField> _text;
    Ref<Node> _caret;
    Ref<ButtonBase> _ok;
    bool _hidesBanner = false;
};

}  // namespace game
