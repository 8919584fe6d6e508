#pragma once
#include "game/kit/dialogs/InfoDialog.h"
#include "game/rewards/GiftData.h"

namespace game {

/// Shows what the player has been given, and why.
class BatchDialog : public InfoDialog {
public:
    BatchDialog(GiftData gift, std::string_view message)
        : InfoDialog(message), gift(std::move(gift)), message(message) {}

    const GiftData gift;
    const std::string message;

protected:
    void createText() override;
    void createIcon() override;
};

}  // namespace game
