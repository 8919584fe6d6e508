#include "platform/Device.h"

#include <algorithm>
#include <cmath>

namespace platform {

Area fitInto(Size room, Size shape) {
    const double scale = std::min(1.0 * room.width / shape.width, 1.0 * room.height / shape.height);
    const auto fitted = [scale](int side, int space) {
        constexpr int ROUNDING = 2;  // a room of the same shape has whole pixels, too: that leaves no stripe
        const auto length = static_cast<int>(std::lround(side * scale));
        return space - length <= ROUNDING ? space : length;
    };
    const int width = fitted(shape.width, room.width), height = fitted(shape.height, room.height);
    return {(room.width - width) / 2, (room.height - height) / 2, width, height};
}

}  // namespace platform
