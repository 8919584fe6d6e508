#pragma once
#include "core/TypeName.h"
#include "engine/scene/Mesh.h"

namespace engine {

/// A number of an object that a tween can move: property<&Badge::count, &Badge::setCount>().
struct Property {
    std::string_view name;
    void* (*ownerIn)(Object& object);  // the object as the class that has the number; nothing if it hasn't
    double (*get)(const void* owner);
    void (*set)(void* owner, double value);
    bool isColor = false;  // moves channel by channel

    bool operator==(const Property&) const = default;
};

template <typename Method>
struct ClassOf;
template <typename Class, typename Result, typename... Arguments>
struct ClassOf<Result (Class::*)(Arguments...)> {
    using Type = Class;
};

template <auto GET, auto SET>
constexpr Property property(bool isColor = false) {
    using Class = typename ClassOf<decltype(SET)>::Type;
    return {memberName<GET>(), [](Object& object) -> void* { return dynamic_cast<Class*>(&object); },
            [](const void* owner) { return static_cast<double>((static_cast<const Class*>(owner)->*GET)()); },
            [](void* owner, double value) {
                // What the object takes whole is cut, not rounded: so counters expect it.
                (static_cast<Class*>(owner)->*SET)(value);
            },
            isColor};
}

inline constexpr Property X = property<&Node::x, &Node::setX>();
inline constexpr Property Y = property<&Node::y, &Node::setY>();
inline constexpr Property SCALE = property<&Node::scale, &Node::setScale>();
inline constexpr Property SCALE_X = property<&Node::scaleX, &Node::setScaleX>();
inline constexpr Property SCALE_Y = property<&Node::scaleY, &Node::setScaleY>();
inline constexpr Property SKEW_X = property<&Node::skewX, &Node::setSkewX>();
inline constexpr Property SKEW_Y = property<&Node::skewY, &Node::setSkewY>();
inline constexpr Property ROTATION = property<&Node::rotation, &Node::setRotation>();
inline constexpr Property ALPHA = property<&Node::alpha, &Node::setAlpha>();
inline constexpr Property WIDTH = property<&Node::width, &Node::setWidth>();
inline constexpr Property HEIGHT = property<&Node::height, &Node::setHeight>();
inline constexpr Property COLOR = property<&Mesh::color, &Mesh::setColor>(true);

}  // namespace engine
