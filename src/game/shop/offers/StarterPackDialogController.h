#pragma once

namespace game {

/// Announces a starter pack that a level has raised, once in a run of the game.
struct StarterPackDialogController {
    /// On the current screen. False when there is no pack to announce.
    static bool tryToShowDialog();
    /// Only one that is new.
    static void tryToShowAfterDefeat();
};

}  // namespace game
