#pragma once
#include "game/editor/EditorDraft.h"
#include "game/editor/server/DataBaseManager.h"
#include "game/kit/screens/GameBlocker.h"

namespace game {

/// The one object of the level editor: the way to its server, and what stays when its screens change.
class EditorApplication : public Object {
public:
    static EditorApplication* instance() { return singleton<EditorApplication>(); }

    const Ref<LevelsLoader> levelsLoader = make<LevelsLoader>();
    const Ref<DataBaseManager> dataBaseManager = make<DataBaseManager>();
    const Ref<GameBlocker> gameBlocker = make<GameBlocker>();  // while the server works

    std::vector<LevelPackData> levelPacksData = {{"Main"}};
    // What the browser shows.
    int selectedLevelPackId = 0;
    int startLevelNumFromLevels = 1;  // 1, 11, 21…
    int page() const { return (startLevelNumFromLevels - 1) / LevelsLoader::LEVELS_PER_PAGE + 1; }
    void showPage(int page) { startLevelNumFromLevels = LevelsLoader::LEVELS_PER_PAGE * (page - 1) + 1; }

    /// What the editor works on, and what is saved. It outlives its screen, so that one finds it again after
    /// a play-test, and also the program. Without a level it is a new one.
    EditorDraft draft;
    /// On the disk. That happens by itself every few seconds.
    void keepDraft();
    /// A level of the server becomes the draft, with its board. Its pack is then the selected one.
    void open(const StoredLevel& level);

    // Its three screens.
    void showLevels();
    void showDraft();
    /// The draft is played, as players would get it.
    void tryOut();

    // Another level becomes the draft. Before changes are lost that nobody has saved, the designer is asked.
    void beginAnother();  // with the next free number of the account and pack
    void edit(const StoredLevel& level);
    void play(const StoredLevel& level);

protected:
    void build() override;

private:
    void takeUpDraft();
    void leaveDraft(Callback<> then);

    platform::Job _keeping;
    std::string _keptDraft;
};

inline EditorApplication* editorApp() { return EditorApplication::instance(); }

}  // namespace game
