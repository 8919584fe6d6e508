#pragma once
#include <optional>

#include "game/app/Framework.h"

namespace game {

/// The bombs that the player was shown before a level: so many come along, whatever happens to the streak
/// until then.
class StreakPromise : public Object {
public:
    static StreakPromise* getInstance() { return singleton<StreakPromise>(); }

    void userStartedLevelWithBoosters();
    void resetUserStartLevelBoosters() { _boosters.reset(); }
    bool levelStartedWithBoosters() const { return _boosters.has_value(); }
    int levelStartedBoostersCount() const { return _boosters.value_or(0); }

private:
    std::optional<int> _boosters;
};

}  // namespace game
