#pragma once
#include <concepts>

#include "core/Text.h"

namespace game {

/// A whole number in a record of arguments. What is given with a fraction loses it.
class Whole {
public:
    constexpr Whole(std::integral auto number) : _value(static_cast<int>(number)) {}
    Whole(std::floating_point auto number) : _value(core::toInt32(number)) {}

    constexpr operator int() const { return _value; }

private:
    int _value;
};

/// A number in a record of arguments that keeps its fraction, and takes whole ones without a cast.
class Real {
public:
    constexpr Real(std::integral auto number) : _value(static_cast<double>(number)) {}
    constexpr Real(double number) : _value(number) {}

    constexpr operator double() const { return _value; }

private:
    double _value;
};

}  // namespace game
