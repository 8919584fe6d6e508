#pragma once
// Nothing calls it yet: it is for records whose members come and go.
#include <string_view>

#include "core/Value.h"

namespace game {

/// Members of free data. Copies are deep by themselves, and records are read by `readValue`.
class ObjectUtils {
public:
    /// Whether anything in it is more than none, false, 0 or "".
    static bool objectHasProperties(const core::Value& object);
    /// Copies a member; false when the source lacks it.
    static bool addProperty(core::Value& data, const core::Value& source, std::string_view prop);
};

}  // namespace game
