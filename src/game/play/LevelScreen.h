#pragma once
#include "game/kit/screens/Screen.h"

namespace game {

class CompetitionManager;
class QuickView;

/// The screen around a level's board. It answers what happens there with dialogs, and nobody can play while
/// one of them ends the level. Events have their own pictures, music and endings: they override these.
class LevelScreen : public Screen {
public:
    explicit LevelScreen(bool isCollectible = false, bool isPlayFromXmasToy = false)
        : Screen(ScreenNames::LEVEL_SCREEN),
          _isCollectible(isCollectible),
          _isPlayFromXmasToy(isPlayFromXmasToy) {}

    std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() override;
    void add() override;
    void step() override;
    void destroy() override;

protected:
    /// Nothing while there is no race.
    static CompetitionManager* competition();

    // Sets of features that show in a level.
    virtual void addAvatarsResources(std::vector<ResourceLoadLibrary>& resources);
    virtual void addCompetitionResources(std::vector<ResourceLoadLibrary>& resources);
    virtual void addSeasonPassResources(std::vector<ResourceLoadLibrary>& resources);

    virtual void playMusic();
    virtual void startGameLocation();
    virtual void onPreDefeat();
    virtual void showCompleteDialog();
    virtual void onDefeat();
    virtual void showAvailableStarterPack();

    bool _isAddedCompleteDialog = false;
    bool _isCollectible, _isPlayFromXmasToy;

private:
    void onCompleted();
    void keepNextLevel();
    bool showCompetitionScore();
    void onScoreShown();
    void rewardSpending();
    void onPaused();

    Ref<GameLocation> _location;
    Ref<QuickView> _competitionScore;  // while it shows
};

}  // namespace game
