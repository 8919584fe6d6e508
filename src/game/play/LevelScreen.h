#pragma once
#include "game/events/Events.h"
#include "game/kit/screens/Screen.h"
#include "game/play/start/LevelEvent.h"

namespace game {

class BoosterBar;
class CompetitionManager;
class GameMenu;
class LevelOpening;
class PauseController;
class TipManager;

/// The screen of a level. It makes the board and all that stands around it, and answers what happens there
/// with dialogs. Events have their own pictures, music and endings: they override these.
class LevelScreen : public Screen {
public:
    explicit LevelScreen(bool isCollectible = false, bool isPlayFromXmasToy = false)
        : Screen(ScreenNames::LEVEL_SCREEN),
          _isCollectible(isCollectible),
          _isPlayFromXmasToy(isPlayFromXmasToy) {}

    /// Nothing while another screen is shown.
    static LevelScreen* current();

    // Between `add` and the end.
    GameMenu* gameMenu() const { return _gameMenu; }
    BoosterBar* boosters() const { return _boosters; }
    TipManager* tips() const { return _tips; }

    std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() override;
    void add() override;
    void step() override;
    void destroy() override;

protected:
    /// Nothing while there is no race.
    static CompetitionManager* competition();

    virtual void playMusic();
    virtual void startGameLocation();
    virtual Ref<GameMenu> createGameMenu();
    virtual LevelEvents createEvents() { return makeForEvents(eventsInLevel(), &Event::inLevel); }
    virtual void onPreDefeat();
    virtual void showCompleteDialog();
    virtual void onDefeat();
    virtual void showAvailableStarterPack();

    bool _isCollectible, _isPlayFromXmasToy;

private:
    bool areLessonsShown() const;
    void onPauseAsked(Object* board, const std::string& source);
    void onGoalsMet();
    void greet();
    void onCompleted();
    void keepNextLevel();
    bool hasPaid() const;
    void rewardSpending();

    Ref<GameLocation> _location;
    LevelEvents _events;
    Ref<GameMenu> _gameMenu;
    Ref<BoosterBar> _boosters;
    Ref<TipManager> _tips;
    Ref<LevelOpening> _opening;
    Ref<PauseController> _pause;  // the last one
};

}  // namespace game
