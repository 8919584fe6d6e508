#pragma once
// Waits for a phone: only there are other games to show.
#include "engine/gfx/Bitmap.h"
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// The large picture of another game of ours, in a frame. A tap on it leads to the store.
class MoreGamesDialog : public FrondelDialog {
public:
    /// Without one the frame stays empty.
    explicit MoreGamesDialog(const Bitmap* picture) {
        if (picture) _picture = *picture;
    }

private:
    DialogLook look() const override;
    void adaptDialogSize() override;
    void fill() override;

    std::optional<Bitmap> _picture;
};

}  // namespace game
