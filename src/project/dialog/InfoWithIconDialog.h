#pragma once
#include "project/dialog/FrondelDialog.h"
#include "project/names/ui.h"
#include "teskFramework/util/ArtName.h"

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

private:
    void createOkButton();

    std::string _text;
};

}  // namespace game
