#pragma once
#include <functional>

#include "engine/input/Touch.h"
#include "game/kit/screens/Screen.h"

namespace game {

class CheatMenu;
class TouchButton;

/// The developers' layer above the game: the upper left corner opens a menu, and on a desktop the keys act,
/// too. Players whose saved state allows it have the menu alone, with four adverts to try. It is a screen
/// only to have dialogs of its own, which stay when the game's screen changes: it is never added or stepped.
class Cheats : public Screen {
public:
    /// The corner can be drawn.
    void onCommonLoaded();

    /// Opens the menu, or closes it.
    void switchCheatMenu();
    bool isMenuOpen() const { return _menu != nullptr; }

    /// Whatever a developer wants to have at hand today: key Q, and "Instant Cheat".
    std::function<void()> onQCheat;

protected:
    void build() override;

private:
    void onKeyDown(Object* sender, const Key& key);

    Ref<TouchButton> _corner;
    Ref<CheatMenu> _menu;
};

/// The developers' own, not the one of a player's saved state.
bool hasAllCheats();

}  // namespace game
