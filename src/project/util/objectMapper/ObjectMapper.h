#pragma once
#include <optional>

#include "core/Record.h"

namespace game {

/// Makes a record of what the server or a save says, field by field. What is missing keeps its default, and
/// nothing that a stranger writes makes it fail.
class ObjectMapper {
public:
    /// Nothing for none.
    template <typename T>
    static std::optional<T> map(const core::Value& rawData) {
        if (rawData.isNone()) return {};
        return core::fromValue<T>(rawData);
    }
};

}  // namespace game
