#pragma once
#include <algorithm>

#include "game/app/AppData.h"

namespace game {

/// Not built yet: wins in a row bring boosters into the next level.
class StreakEventManager : public Object {
public:
    static constexpr int MOST_VICTORIES = 6;
    static StreakEventManager* getInstance() { return singleton<StreakEventManager>(); }

    bool IsEventReady = false;
    bool isUserAllowed() const { return appData()->streakEventUserSeenDialogOrIcon; }
    bool levelStartedWithBoosters = false;

    int victoriesCountBackup = 0;  // while a level is played, whose loss the saved count already assumes
    void setVictoriesCount(int count) {
        appData()->streakEventVictoriesCount = std::min(count, MOST_VICTORIES);
        appData()->write();
    }
    void checkIfShowDialogAgainNeeded(int /*before*/, int /*now*/) {}
};

}  // namespace game
