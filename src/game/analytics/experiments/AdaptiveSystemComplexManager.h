#pragma once
#include <optional>

#include "game/app/Framework.h"
#include "game/levels/booking/GamePlayProgress.h"

namespace game {

/// Not built yet: tells the server how far a level had come at a few of its moves.
class AdaptiveSystemComplexManager : public Object {
public:
    static AdaptiveSystemComplexManager* getInstance() { return singleton<AdaptiveSystemComplexManager>(); }

    /// A board was built.
    void initLevelCheckPoints() { playerProgress.emplace(); }
    std::optional<GamePlayProgress> playerProgress;
    /// A turn has ended.
    void tryToLogProgress(int /*moveNum*/) {}
    void logProgress(bool /*isVictory*/) {}
};

}  // namespace game
