#pragma once
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/map/LevelPack.h"
#include "tests/support/TestGame.h"

namespace game {

/// Comes to the map, and closes what opens by itself, until nothing has for so many seconds.
inline void visitMap(TestGame& game, double quiet = 1.5) {
    constexpr double STEP = 0.5;
    game.show<LevelPack>();
    Weak<Dialog> last;
    for (double waited = 0; waited < quiet; waited += STEP) {
        game.wait(STEP);
        if (!LevelPack::current()) break;  // something has led elsewhere
        const auto& open = LevelPack::current()->dialogs();
        if (game->sees(getText("tap_to_continue"))) {
            game->tap(Point{768, 1000});
        } else if (!open.empty() && open.back()->isReceivingBackButton()) {
            const Ref<Dialog> dialog = open.back();
            const bool hasIgnoredKey = last == dialog;  // it wants its button
            hasIgnoredKey ? dialog->forceClose() : game->pressBack();
            last = dialog;
        } else {
            continue;
        }
        waited = 0;
    }
    while (app()->screenManager->isChangingProcess()) game.wait(0.1);
}

}  // namespace game
