#include "game/editor/server/EditorApplication.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/play/LevelScreen.h"

namespace game {

void EditorApplication::open(const StoredLevel& stored) {
    const LevelData& data = *stored.level;
    const Ref<EditingLevelData> level = EditingLevelData::createFromLevelData(data);
    level->tileMatrixArray = data.tileMatrixArray;
    level->otherTilesData = data.otherTilesData;
    draft = {level, data.id, data.author, data.levelPackId, stored.received};
    selectedLevelPackId = data.levelPackId;
    appData()->levelID = data.id;
    appData()->editingLevelData = level;
}

void EditorApplication::tryOut() {
    draft.level->isPriorityData = true;
    appData()->editingLevelData = draft.level;
    appData()->levelID = draft.id;
    appData()->levelNum = draft.level->num;
    appData()->arePlayableLevel = false;
    app()->changeScreen(make<LevelScreen>(), false);
}

}  // namespace game
