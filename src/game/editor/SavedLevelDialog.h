#pragma once
#include "game/kit/dialogs/Dialog.h"

namespace game {

/// Tells the designer for a moment how the saving of his level has ended. Until then no other is saved.
class SavedLevelDialog : public Dialog {
public:
    /// What the level server answered: "success: …" or "error: …".
    explicit SavedLevelDialog(std::string_view result) : _result(result) {}
    void destroy() override;

protected:
    void onOpened() override;

private:
    std::string _result;
};

}  // namespace game
