/*
 * Sets up the developers' layer: a corner button that toggles the menu, windows for logs and
 * errors, and keys on a desktop. build() makes the layer in any case but adds the windows and keys
 * only with hasAllCheats(). The corner follows in onCommonLoaded(), and until then the menu can't
 * be opened. While the player's data is being erased, neither the menu opens nor do keys act.
 */
#include "game/cheats/Cheats.h"

#include "engine/Display.h"
#include "engine/ui/TextInput.h"
#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/cheats/menu/CheatKeys.h"
#include "game/cheats/menu/CheatMenu.h"
#include "game/cheats/tools/LayoutKeys.h"
#include "game/cheats/windows/DeveloperWindow.h"
#include "game/cloud/logs/ErrorHandler.h"
#include "game/kit/buttons/TouchButton.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/tools/Log.h"
#include "game/names/gate.h"
#include "game/profile/deletion/PlayerEraseManager.h"

namespace game {

namespace {

/// "clear data" covers the game until the device is a new player's, and that counts for developers, too.
bool isPlayerLeaving() { return singleton<PlayerEraseManager>()->isBusy(); }

}  // namespace

bool hasAllCheats() { return Config::CONFIG().hasCheats; }

void Cheats::build() {
    createContent(appLayers()->cheat);
    // The content exists by now, so the corner and the menu work for those without all cheats as
    // well.
    if (!hasAllCheats()) return;
    Log::setWindow([] { makeDevLogsWindow()->open(); });
    listen(global<ErrorHandler>()->newError,
           [](Object*, const ParseDB::ErrorData& error) { makeBugWindow(error)->open(); });
    if (DeviceInfo::isDesktopOS())
        global<Display>()->stage()->keyDown.addListener(on<&Cheats::onKeyDown>(this));
}

void Cheats::onCommonLoaded() {
    constexpr double CORNER = 140;
    constexpr bool IS_CENTERED = false;
    _corner = addChild(make<TouchButton>(gate::blackBackGate, PictureName{}, Point{},
                                         on<&Cheats::switchCheatMenu>(this), app()->gateAtlas, IS_CENTERED));
    _corner->setName("cheats");
    // The corner can't be seen; only its size of 140 by 140 tells where to touch.
    _corner->setAlpha(0);
    _corner->setSize(CORNER, CORNER);
}

void Cheats::switchCheatMenu() {
    if (!_corner) return;
    // _menu is emptied before close() runs, so isMenuOpen() says no while it closes. Closing comes
    // before the check for erasing, which therefore stops only the opening.
    if (const auto open = std::exchange(_menu, nullptr)) return open->close();
    if (!isPlayerLeaving()) _menu = addChild(make<CheatMenu>(on<&Cheats::switchCheatMenu>(this)));
}

/// The device's own questions keep their letters to themselves.
void Cheats::onKeyDown(Object*, const Key& key) {
    if (TextInput::isAnyInFocus() || isPlayerLeaving()) return;
    // Both handlers get the same key, so a code known to both acts twice.
    pressCheatKey(key.code);
    singleton<LayoutKeys>()->press(key.code);
}

}  // namespace game
