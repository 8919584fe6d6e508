/*
 * Gives the developers' menu its two ways into the editor: with the draft as it stands, or with an
 * empty one.
 */
#include "game/editor/Entrance.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cheats/EditorDoors.h"
#include "game/editor/board/EditorScreen.h"
#include "game/editor/server/EditorApplication.h"

namespace game {

namespace {

void editLevel() { app()->changeScreen(make<EditorScreen>(), false); }

void editNewLevel() {
    // Emptied before the screen is made, so that it opens without the last level.
    appData()->editingLevelData = nullptr;
    editorApp()->draft = {};
    editLevel();
}

}  // namespace

void supplyEditorDoors() {
    EditorDoors& doors = EditorDoors::get();
    doors.editLevel = editLevel;
    doors.newLevel = editNewLevel;
}

}  // namespace game
