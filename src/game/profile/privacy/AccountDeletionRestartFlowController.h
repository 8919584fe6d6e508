#pragma once
#include "game/kit/views/Controller.h"

namespace game {

/// Not built yet: settles a deletion of the account that the player asked for earlier: it is done now, or
/// taken back. So far nobody can ask for one.
class AccountDeletionRestartFlowController : public Controller {
public:
    EventSender<> completed{this};

    void start() {}
    bool isCompleteDeletionOrRestart() const { return false; }
    void tryToShowRestartDialog() { completed.dispatch(); }
};

}  // namespace game
