#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: adverts that are watched for a reward, so many a day.
class RewardedAdsManager : public Object {
public:
    /// A new day begins with all of them.
    static void refreshRVAttempts() {}
    /// Reads its limits from the configuration again.
    void setExternalConfig() {}
};

}  // namespace game
