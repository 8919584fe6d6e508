#pragma once
#include "game/kit/views/Controller.h"

namespace game {

/// Not built yet: whether to tell the player of a newer version. So far none is announced.
class UpdateDialogResolver {
public:
    static bool shouldBeShown() { return false; }
};

/// Not built yet: tells of it.
class UpdateDialogController : public Controller {
public:
    EventSender<> completed{this};

    void start() { completed.dispatch(); }
};

}  // namespace game
