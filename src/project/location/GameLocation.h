#pragma once
#include "engine/anim/Clock.h"
#include "project/location/Engine.h"
#include "project/location/LevelLayers.h"
#include "project/location/MoveProgress.h"
#include "project/location/gameMenu/GameMenu.h"

namespace game {

class TapBoard;

/// The board of the running level.
class GameLocation : public Object {
public:
    /// Nothing when no level runs.
    static GameLocation* instance() { return current(); }
    /// The board of the current level, ready to be played.
    static Ref<GameLocation> createInstance(bool isCollectible, bool isPlayFromXmasToy);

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

    /// The player has used a booster in this level.
    void registerUserSpendResource() { wasResourceSpent = true; }
    bool wasResourceSpent = false;

    void destroy();

protected:
    void build() override { current() = this; }

private:
    static Weak<GameLocation>& current() { return *singleton<Weak<GameLocation>>(); }
};

}  // namespace game
