#pragma once
#include <string>

#include "core/Value.h"

namespace game {

/// Dates as the server wants them written.
class DateUtil {
public:
    /// "2023-03-05T07:08:09-00:00"
    static std::string toW3CDTF(core::Date date);
};

}  // namespace game
