#pragma once
#include "engine/scene/Group.h"
#include "platform/Job.h"

namespace engine {

/// Where a phone would have its banner advert, and as high, for devices that have none. Like the real one it
/// lies over the whole game and keeps the touches from what it covers.
class BannerOverlay : public Group {
public:
    /// Until the job ends.
    [[nodiscard]] static platform::Job show(bool isAtTop);

    explicit BannerOverlay(bool isAtTop) : _isAtTop(isAtTop) {}

protected:
    void build() override;

private:
    bool _isAtTop;
};

}  // namespace engine
