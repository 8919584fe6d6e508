#pragma once
#include "engine/anim/Clock.h"
#include "project/location/Engine.h"
#include "project/location/LevelLayers.h"
#include "project/location/MoveProgress.h"
#include "project/location/gameMenu/GameMenu.h"

namespace game {

/// The board of the running level.
class GameLocation : public Object {
public:
    /// Nothing when no level runs.
    static GameLocation* instance() { return current(); }

    Ref<Engine> engine;
    Ref<LevelLayers> layers;
    Ref<GameMenu> gameMenu;
    Ref<MoveProgress> moveProgress;
    Ref<Clock> gameJuggler;  // stands still while the level is paused
    double blockSize = 148, blockScale = 1;

    /// `sourceCall` says who asks for it.
    void onPauseGame(std::string_view sourceCall = "") { pausedBy = sourceCall; }
    std::string pausedBy;

    /// The player has used a booster in this level.
    void registerUserSpendResource() { wasResourceSpent = true; }
    bool wasResourceSpent = false;

    void destroy() { current() = nullptr; }

protected:
    void build() override { current() = this; }

private:
    static Weak<GameLocation>& current() { return *singleton<Weak<GameLocation>>(); }
};

}  // namespace game
