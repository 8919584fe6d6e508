#pragma once
#include <cmath>

#include "platform/Device.h"

namespace platform {

/// How many pixels high advert services make their banner: 50 points, and 90 on screens of more than 720.
inline int bannerHeight(const DeviceFacts& device) {
    const double point = device.dpi / 160;
    return static_cast<int>(std::ceil(point * (device.screen.height / point > 720 ? 90 : 50)));
}

}  // namespace platform
