/*
 * Holds the editor's draft while screens come and go, and stores it on the disk between runs. At
 * the start `build` takes up the stored draft, then a timer calls `keepDraft`. The ways to another
 * level pass through `leaveDraft`, which runs the next step at once or hands it to a dialog; that
 * step replaces the draft first and changes the screen after.
 */
#include "game/editor/server/EditorApplication.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/editor/board/EditorScreen.h"
#include "game/editor/browser/EditorLevels.h"
#include "game/editor/widgets/EditorDialogs.h"
#include "game/play/LevelScreen.h"
#include "platform/Files.h"

namespace game {

namespace {

constexpr const char* DRAFT_FILE = "editorDraft.xml";

}  // namespace

void EditorApplication::build() {
    constexpr double PAUSE = 3000;  // milliseconds
    takeUpDraft();
    _keeping = global<platform::Time>()->every(PAUSE, on<&EditorApplication::keepDraft>(this));
}

/// Of a changed one it isn't noted how the server has it, but that it has it in some other way.
void EditorApplication::keepDraft() {
    if (!draft.level) return;
    // The same shape as the server's wrapper, so that `StoredLevel::from` can read it back; the
    // pack and `kept` are added to it.
    const XmlElement wrapper{"levelVal",
                             {{"levelId", std::to_string(draft.id)},
                              {"author", draft.account},
                              {"levelPackId", std::to_string(draft.levelPackId)},
                              {"kept", draft.isChanged() ? "not yet" : ""}},
                             {parseXml(draft.document()).value()},
                             {}};
    std::string text = toXml(wrapper);
    // The text is remembered only once it is written, so a failed write is tried again at the next
    // tick, three seconds later, and an unchanged draft costs no write.
    if (text != _keptDraft && global<platform::Files>()->write(DRAFT_FILE, text))
        _keptDraft = std::move(text);
}

void EditorApplication::takeUpDraft() {
    const std::string text =
        global<platform::Files>()->read(platform::Root::STORAGE, DRAFT_FILE).value_or("");
    // A missing or unreadable file gives an empty wrapper, which has no level in it, and the draft
    // stays as it was.
    const XmlElement wrapper = parseXml(text).value_or(XmlElement());
    const auto level = StoredLevel::from(wrapper, toInt32(wrapper.number("levelPackId")));
    if (!level) return;
    const int played = appData()->levelNum;
    open(*level);
    appData()->levelNum = played;  // that level may be on its way
    // Has to come after `open`, which assigns the whole draft.
    draft.kept = wrapper.attribute("kept");
}

void EditorApplication::open(const StoredLevel& stored) {
    const LevelData& data = *stored.level;
    // Editing works on a separate object, since the stored level is const and shared with the
    // loader's lists.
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
    const auto onNumbers = [this](const LoadedLevels& loaded) {
        gameBlocker->destroyBlock();
        // With 42 as the highest number the new level gets 43. If loading fails, the number stays
        // as it was and the new draft begins all the same.
        if (loaded.problem.empty()) appData()->editorLevelNum = loaded.maxLevelNum + 1;
        draft = {};
        showDraft();
    };
    leaveDraft(on(this, [this, onNumbers] {
        gameBlocker->createBlock();
        // Any page would do, because `maxLevelNum` counts all of them.
        levelsLoader->loadPage(page(), on(this, onNumbers));
    }));
}

void EditorApplication::edit(const StoredLevel& level) {
    // The level is copied into the step, which may run only after the dialog is answered, when the
    // caller's reference may be gone.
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
