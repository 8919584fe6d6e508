#pragma once
#include "engine/scene/Group.h"
#include "game/app/Framework.h"

namespace game {

class AppActivation;
class AppStart;

/// The root of all that the game shows.
class Game : public Group {
public:
    /// Once: makes everything, and begins to answer the device.
    void launchApp();

private:
    Ref<AppActivation> _activation;
    Ref<AppStart> _start;
};

}  // namespace game
