#pragma once
#include "game/profile/deletion/AccountDeletionSteps.h"

namespace game {

/// From the settings: tells what a deletion means, asks twice, notes the request, and closes the game.
class AccountDeletionFlowController : public AccountDeletionSteps {
    void onStart() override;
    void askAgain();
    void sendRequest();
};

}  // namespace game
