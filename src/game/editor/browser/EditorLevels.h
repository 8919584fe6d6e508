#pragma once
#include "game/editor/browser/LevelPagesElement.h"
#include "game/editor/browser/TopPanelController.h"
#include "game/editor/widgets/EditorDialogs.h"
#include "game/kit/screens/Screen.h"

namespace game {

/// The levels that the server keeps for an account and a pack, ten at a time. From here they are opened,
/// tried out, copied, moved and removed.
class EditorLevels : public Screen {
public:
    EditorLevels() : Screen(ScreenNames::LEVELS) {}
    /// What its parts keep free at the top.
    static double TOP_MARGIN();

    std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() override;
    void add() override;
    void destroy() override;

    void loadPage();

private:
    void askForPacks();
    void createInterface();
    void tell(const std::string& text) { showDialog<EditorConfirmDialog>(this, text); }

    void onChangePage();
    void onLevelsLoaded(Object*, int allLevelsCount);

    void copySelectedLevels();
    void moveSelectedLevels();
    void askBeforeSaving(bool areNew);
    void saveSelectedLevels(bool areNew);
    void onAllLevelsSaved(const std::vector<std::string>& problems);

    Ref<LevelsElement> _levelElement;
    Ref<LevelPagesElement> _levelPages;
    Ref<TopPanelController> _topPanelController;
};

}  // namespace game
