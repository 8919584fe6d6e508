#pragma once
#include "game/kit/views/Controller.h"

namespace game {

/// Begins a login to the social network, and fetches the friends' scores once their faces are there. The
/// login itself tells the player how it went.
class FacebookConnectController : public Controller {
public:
    void start();
    EventSender<> connected{this};

private:
    void onConnected();
};

}  // namespace game
