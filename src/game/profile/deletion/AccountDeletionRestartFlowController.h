#pragma once
#include "game/profile/deletion/AccountDeletionSteps.h"

namespace game {

/// At the main menu, while a request to delete the account stands: it is carried out if its days are over;
/// else the player keeps it or takes it back. Only the last leads into the game, every other way closes it.
class AccountDeletionRestartFlowController : public AccountDeletionSteps {
public:
    static bool isCompleteDeletionOrRestart();
    void tryToShowRestartDialog();

private:
    void deleteAccount();
    void withdraw();
    void giveUpWithoutNetwork();
};

}  // namespace game
