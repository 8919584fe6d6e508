#pragma once
#include "engine/anim/Clock.h"
#include "game/board/Engine.h"
#include "game/board/LevelLayers.h"
#include "game/events/competition/CompetitionCollectedItemModel.h"
#include "game/play/boosters/BoosterIcon.h"
#include "game/play/hud/GameMenu.h"
#include "game/play/hud/MoveProgress.h"

namespace game {

class IBadgeController;
class TapBoard;

/// Not built yet: the board of the running level.
class GameLocation : public Object {
public:
    /// The board of the current level, ready to be played.
    static Ref<GameLocation> createInstance(bool isCollectible, bool isPlayFromXmasToy);
    /// Ends it, if there is one.
    static void destroyInstance();

    EventSender<> completedEvent{this};    // won
    EventSender<> preDefeatedEvent{this};  // out of moves: the player may go on, or give up
    EventSender<> defeatEvent{this};       // lost
    EventSender<> pausedEvent{this};

    bool isCollectible = false, isPlayFromXmasToy = false;
    int continuesUsed = 0;
    /// The player goes on with a few more moves.
    void continueLevel();

    Ref<Engine> engine;
    Ref<LevelLayers> layers;
    Ref<GameMenu> gameMenu;
    Ref<MoveProgress> moveProgress;
    Ref<Clock> gameJuggler;  // stands still while the level is paused
    double blockSize = 148, blockScale = 1;

    Ref<TapBoard> board;

    /// `sourceCall` says who asks for it.
    void onPauseGame(std::string_view sourceCall = "");
    std::string pausedBy;
    bool isPaused = false;

    // The booster in the player's hand.
    enum BombKind { NO_BOMB = -1, AREA_BOMB = 16, CROSS_BOMB = 17, COLOR_BOMB = 18 };
    BombKind takenBombNum = NO_BOMB;
    bool isTakenMitten = false;
    Ref<BoosterIcon> bomb1Icon, bomb2Icon, bomb3Icon, mittenIcon;

    // What is collected for events. The badges fly out once, before the level counts as won.
    Ref<CompetitionCollectedItemModel>
        competitionCollectedItemModel;  // nothing unless it counts for the race
    std::vector<Ref<IBadgeController>> badgeControllers;
    bool needShowPreCompleteBadgesDialog() const { return !badgeControllers.empty() && !_wereBadgesShown; }
    void setPreCompleteBadgesDialogIsShowed() { _wereBadgesShown = true; }

    /// The player has used a booster in this level.
    void registerUserSpendResource() { wasResourceSpent = true; }
    bool wasResourceSpent = false;

    void destroy();

protected:
    void build() override { current() = this; }

private:
    friend GameLocation* loc();

    void createBoosterIcons();

    static Weak<GameLocation>& current() { return *singleton<Weak<GameLocation>>(); }

    bool _wereBadgesShown = false;
};

}  // namespace game
