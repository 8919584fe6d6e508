#pragma once

namespace game {

/// How much the device can draw. Only a developer's dialog changes it.
class DevicePerformance {
public:
    static constexpr int LOW = 1, HIGH = 3;

    static int value();
    static void setValue(int value);
    static bool isLow() { return value() == LOW; }
};

}  // namespace game
