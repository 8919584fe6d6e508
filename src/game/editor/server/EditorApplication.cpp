#include "game/editor/server/EditorApplication.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/editor/board/EditorScreen.h"
#include "game/editor/browser/EditorLevels.h"
#include "game/editor/widgets/EditorDialogs.h"
#include "game/play/LevelScreen.h"

namespace game {

void EditorApplication::open(const StoredLevel& stored) {
    const LevelData& data = *stored.level;
    const Ref<EditingLevelData> level = EditingLevelData::createFromLevelData(data);
    level->tileMatrixArray = data.tileMatrixArray;
    level->otherTilesData = data.otherTilesData;
    draft = {level, data.id, data.author, data.levelPackId, stored.received};
    selectedLevelPackId = data.levelPackId;
}

void EditorApplication::showLevels() { app()->changeScreen(make<EditorLevels>(), false); }

void EditorApplication::showDraft() { app()->changeScreen(make<EditorScreen>(), false); }

void EditorApplication::tryOut() {
    draft.level->isPriorityData = true;
    appData()->editingLevelData = draft.level;
    appData()->levelID = draft.id;
    appData()->levelNum = draft.level->num;
    appData()->arePlayableLevel = false;
    app()->changeScreen(make<LevelScreen>(), false);
}

// ---- another level

void EditorApplication::leaveDraft(Callback<> then) {
    if (!draft.isChanged()) return then();
    showDialog<EditorConfirmDialog>(
        this, join("The changes of level ", draft.level->num, "\naren't saved. Go on without them?"),
        std::move(then), true);
}

void EditorApplication::beginAnother() {
    leaveDraft(on(this, [this] {
        draft = {};
        showDraft();
    }));
}

void EditorApplication::edit(const StoredLevel& level) {
    leaveDraft(on(this, [this, level] {
        open(level);
        showDraft();
    }));
}

void EditorApplication::play(const StoredLevel& level) {
    leaveDraft(on(this, [this, level] {
        open(level);
        tryOut();
    }));
}

}  // namespace game
