#include "benchmarks/RunningGame.h"
#include "game/levels/OpenLevelAtOnce.h"
#include "platform/desktop/ScratchFolder.h"

namespace bench {

/// A new player's way from the start to the menu and the story, and into levels. A curtain that waits for
/// nothing takes 0.7 s on the way to the map, and 1.7 s elsewhere.
void screens() {
    const platform::ScratchFolder folder;
    const auto start = std::chrono::steady_clock::now();  // before there is a window
    RunningGame game(folder.path());
    print("start to the first picture",
          std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count(), "s");
    const auto playLevel = [](player::Player&) { openLevelAtOnce(28); };
    game.measure("from there to the menu", [](player::Player&) {});
    game.agreeToPrivacyNotice();
    game.measure("from Play to the story", [](player::Player& you) { you.tap("btn_play_main_menu"); });
    game.measure("from the story to a level", playLevel);
    game.measure("from level to level", playLevel);
    for (int visit = 0; visit < 3; ++visit) {
        game.measure("from a level to the map", [](player::Player&) { app()->goToMap({}); });
        game.measure("from the map to a level", playLevel);
    }
}

}  // namespace bench
