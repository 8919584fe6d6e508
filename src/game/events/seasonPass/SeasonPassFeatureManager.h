#pragma once
#include <string>

#include "game/app/Singleton.h"

namespace game {

/// Not built yet: the season's ladder of prizes.
class SeasonPassFeatureManager : public Singleton {
public:
    static SeasonPassFeatureManager* getInstance() { return singleton<SeasonPassFeatureManager>(); }

    bool IsEventReady = false;
    struct Config {
        std::string typeId;  // its look
    };
    Config featureConfig;

    void updatePointsForCompletedLevel(int /*losses*/) {}
    /// For the logs; -1 outside a running pass.
    int getCurrentSegment() const { return -1; }
    int lastReceivedPoints = 0;  // by the bonus bank
};

}  // namespace game
