#pragma once
#include "game/kit/dialogs/Dialog.h"
#include "game/names/ArtName.h"

namespace game {

/// A dialog in a frame that is drawn for it, as most are.
class FrondelDialog : public Dialog {
protected:
    /// The panel with its frame, a baked movie; an empty name is no frame.
    void createFrondelDialog(StaticMovieName name);
    void createDialog() override;
    /// Events have a library of their own.
    virtual LibraryFrondel* frondelLibrary() const { return libraryDefault(); }

    void createTitle(std::string_view text, const DialogTitle& look = {}) override;
    virtual std::string_view getFontName() const { return TextGetter::mainType; }

    void createCloseButton(Callback<> onTouched = {}) override { addCloseButton(std::move(onTouched)); }
    Point getCloseButtonPosition() const override { return {_dWidth - 23, -20}; }
    /// For dialogs without a close button.
    void closeOnAndroidBackButton() { setAndroidBackButtonAction(on<&FrondelDialog::onClose>(this)); }

    /// The middle.
    double dialogXCenterRaw() const { return _dWidth / 2; }

    StaticMovieName _dialogName;
    Ref<Node> _dialogBackMovie;
};

}  // namespace game
