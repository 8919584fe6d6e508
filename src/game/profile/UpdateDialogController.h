#pragma once
#include "game/kit/views/Controller.h"

namespace game {

/// Whether to tell the player of a newer version. So far none is announced.
class UpdateDialogResolver {
public:
    static bool shouldBeShown() { return false; }
};

/// Tells of it.
class UpdateDialogController : public Controller {
public:
    EventSender<> completed{this};

    void start() { completed.dispatch(); }
};

}  // namespace game
