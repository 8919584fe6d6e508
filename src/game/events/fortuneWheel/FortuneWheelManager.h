#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: the fortune wheel.
class FortuneWheelManager : public Object {
public:
    static FortuneWheelManager* getInstance() { return singleton<FortuneWheelManager>(); }
    void tryStartAbTest() {}
    void initConfigSubscriber() {}
    /// A level was played.
    void increaseDayPlay() {}
    /// Spins for an advert, today.
    int adsViewCount() const { return 0; }
    void resetAdsViewCount() {}
};

}  // namespace game
