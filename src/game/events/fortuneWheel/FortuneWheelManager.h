#pragma once
#include "game/analytics/experiments/ABTestPlugIns.h"

namespace game {

/// Not built yet: the fortune wheel. `RewardedAdsManager::wheelAdsToday` counts its spins for an advert.
class FortuneWheelManager : public Object, public IABTestResolver, public IABTestGroupProvider {
public:
    static FortuneWheelManager* getInstance() { return singleton<FortuneWheelManager>(); }
    void tryStartAbTest() {}
    void initConfigSubscriber() {}
    /// A level was played.
    void increaseDayPlay() {}

    // Its experiment, in which nobody takes part as long as the wheel has no configuration.
    int testId() const override { return 48; }
    bool available(const ABOneTestData&) const override { return false; }
    platform::Future<int> getABTestGroupAsync(int /*groupsCount*/) override { return -1; }
};

}  // namespace game
