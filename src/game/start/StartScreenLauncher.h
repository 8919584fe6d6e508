#pragma once

namespace game {

/// Opens the first screen.
class StartScreenLauncher {
public:
    static void startScreen(bool isFirstLaunch);
};

}  // namespace game
