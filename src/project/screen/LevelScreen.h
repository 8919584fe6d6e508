#pragma once
#include "project/screen/Screen.h"

namespace game {

/// The screen around a level's board. It answers what happens there with dialogs, and nobody can play while
/// one of them ends the level.
class LevelScreen : public Screen {
public:
    explicit LevelScreen(bool isCollectible = false, bool isPlayFromXmasToy = false)
        : Screen(ScreenNames::LEVEL_SCREEN),
          _isCollectible(isCollectible),
          _isPlayFromXmasToy(isPlayFromXmasToy) {}

    std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() override;
    void add() override;
    void destroy() override;

protected:
    void onRemoveDialog(Dialog* dialog) override;

    virtual void playMusic();
    virtual void startGameLocation();
    virtual void onPreDefeat();
    virtual void showCompleteDialog();
    virtual void onDefeat();

    bool _isAddedCompleteDialog = false;
    bool _isCollectible, _isPlayFromXmasToy;

private:
    void onCompleted();
    void keepNextLevel();
    void onPaused();

    Ref<GameLocation> _location;
};

}  // namespace game
