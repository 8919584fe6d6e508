#pragma once
#include <cmath>
#include <optional>

#include "core/Record.h"
#include "engine/scene/Geometry.h"

/// A point as a field of a record. Half a point is no place: what it lacks is not a number.
template <>
struct core::fields::Form<engine::Point> {
    static Value write(engine::Point point) { return Value::record({{"x", point.x}, {"y", point.y}}); }

    static void read(const Value& value, engine::Point& into) {
        const auto along = [&](const char* axis) { return value.find(axis) ? value[axis].real() : NAN; };
        if (!value.isNone()) into = {along("x"), along("y")};
    }
};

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
