#pragma once
#include "game/kit/buttons/glossy/ButtonBase.h"
#include "game/kit/dialogs/FrondelDialog.h"
#include "game/kit/texts/SmartTextField.h"
#include "game/names/ArtName.h"
#include "game/names/ui.h"

namespace game {

/// Tells something, and waits for an OK. Subclasses add a picture.
class InfoWithIconDialog : public FrondelDialog {
public:
    /// As it is shown, in the player's language.
    explicit InfoWithIconDialog(std::string_view text) : _text(text) {}

protected:
    void build() override;
    virtual StaticMovieName getDialogBackName() const { return ui::ui_popUp_bgMc; }
    virtual void createText();
    virtual void createIcon() {}
    void onClose() override;

    std::string _text;
    Ref<SmartTextField> _txt;
    Ref<ButtonBase> _okBtn;

private:
    void createOkButton();
};

}  // namespace game
