#pragma once
#include "project/dialog/Dialog.h"

namespace game {

/// Shows what the player has been given: a kind ("BOMBS", "DIAMONDS", …), how many, and why. It opens itself.
class BatchDialog : public Dialog {
public:
    BatchDialog(std::string_view item, int count, std::string_view message)
        : item(item), message(message), count(count) {}

    const std::string item, message;
    const int count;
};

}  // namespace game
