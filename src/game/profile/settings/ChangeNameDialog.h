#pragma once
#include "game/kit/dialogs/FrondelDialog.h"
#include "game/kit/texts/FocusTextInput.h"

namespace game {

/// Asks for the name that other players see. The only way out is a name: the back key does nothing.
class ChangeNameDialog : public FrondelDialog {
public:
    static constexpr int NAME_MAX_LENGTH = 16;

    /// It is saved here by then; the server hasn't answered yet.
    EventSender<> onNameChangeConfirmed{this};

    void destroy() override;

protected:
    DialogLook look() const override;
    void adaptDialogSize() override;
    void fill() override;
    void onClose() override;
    void playPopupCloseSound() override {}

private:
    void createField();
    void createInput();
    void showName();

    Ref<FocusTextInput> _input;
    Ref<SmartTextField> _name;
    Ref<Node> _caret;
    Ref<ButtonBase> _ok;
};

}  // namespace game
