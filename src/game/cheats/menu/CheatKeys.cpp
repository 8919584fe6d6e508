/*
 * Turns a key code into a developer's action by looking it up in a table that is built anew for
 * every press, so the editor's doors are read as they stand then. An act that reports success may
 * also switch the menu, if its entry asks for that.
 */
#include "game/cheats/menu/CheatKeys.h"

#include "game/app/Application.h"
#include "game/cheats/CheatDialogs.h"
#include "game/cheats/Cheats.h"
#include "game/cheats/EditorDoors.h"
#include "game/cheats/menu/CheatActs.h"
#include "game/cheats/menu/CheatRows.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/levels/OpenLevelAtOnce.h"

namespace game {

namespace {

constexpr int CTRL = 17, COMMA = 188, FULL_STOP = 190;

struct CheatKey {
    int code;
    CheatAct act;
    CheatRow::After after = CheatRow::STAYS;  // the same as in the menu, which may open by it
};

// The label is held as a view, so its text must outlive the act; the string literals in the table
// do.
CheatAct opens(std::string_view label) {
    return [label] { app()->cheats->addDialog(createCheatDialog(label)); };
}

std::vector<CheatKey> cheatKeys() {
    using namespace cheats;
    const EditorDoors& editor = EditorDoors::get();
    return {
        {CTRL, [] { app()->cheats->switchCheatMenu(); }},
        {COMMA, opens("QA dialog")},
        {FULL_STOP, opens("Tech cheats")},
        {'A', opens("Avatars")},
        {'T', opens("Test Screen")},
        {'L', editor.browser, CheatRow::CLOSES},
        {'E', editor.editLevel},
        {'R', recreateScreen},
        // In a level.
        {'C', winSilently},
        {'X', preDefeat, CheatRow::CLOSES},
        {'S', shuffle},
        {'D', tellProgress},
        {'B', addCollectionCards},
        // The game as a whole.
        {'Q', [] { CommonLoad::whenUIIsLoaded(always(runInstantCheat)); }},
        {'F', slowTime},
        {'G', fastenTime},
        {'U', toggleAudio},
        {'O', showDummySafeZone},
        {'H', createDummyLayoutQuad},
        {'M', trackMemory},
    };
}

}  // namespace

void pressCheatKey(int code) {
    // The order of the tests matters: an empty act is skipped before it could be called, and the
    // menu is switched only after an act that returned true.
    for (const CheatKey& key : cheatKeys())
        if (key.code == code && key.act && key.act() && key.after == CheatRow::CLOSES)
            app()->cheats->switchCheatMenu();
}

}  // namespace game
