#pragma once
#include "game/app/saves/GiftData.h"
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// Shows what the player has been given, and why. It gives nothing itself.
class BatchDialog : public FrondelDialog {
public:
    BatchDialog(GiftData gift, std::string_view message) : gift(std::move(gift)), message(message) {}

    const GiftData gift;
    const std::string message;

private:
    DialogLook look() const override;
    void fill() override;
    void createRays();
    void createGift();
};

}  // namespace game
