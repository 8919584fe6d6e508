#pragma once
#include "game/kit/dialogs/InfoDialog.h"

namespace game {

/// Not built yet: shows what the player has been given: a kind ("BOMBS", "DIAMONDS", …), how many, and why.
/// It opens itself.
class BatchDialog : public InfoDialog {
public:
    BatchDialog(std::string_view item, int count, std::string_view message)
        : InfoDialog(message), item(item), message(message), count(count) {}

    const std::string item, message;
    const int count;

protected:
    void createText() override;
    void createIcon() override;
};

}  // namespace game
