#pragma once
#include "game/app/Framework.h"
#include "game/kit/device/DeviceInfo.h"

namespace game {

/// The advert at the foot of the screen, as far as layouts care: `global<IBanner>()->adHeight()`.
class IBanner {
public:
    /// What they keep free at the bottom: the banner and the safe zone.
    virtual double adHeight() const = 0;

protected:
    ~IBanner() = default;
};

/// Where the room for the game ends. A board may play where nobody keeps a banner.
inline double bannerTop() {
    const IBanner* banner = global<IBanner>();
    return DeviceInfo::stageHeight() - (banner ? banner->adHeight() : 0);
}

}  // namespace game
