#pragma once
#include "core/Hold.h"
#include "platform/SteppedTime.h"

namespace platform {

/// A clock that only the test moves: `advance(1000)` runs all that falls due within a second. Background work
/// is done when the time is asked to deliver, so its answers come with the next step.
class FakeTime : public SteppedTime {
public:
    static constexpr double START = 1'701'432'000'000;  // noon of the first of December 2023

    explicit FakeTime(core::Context& context, double now = START) : SteppedTime(context, now, 0) {}

    /// As long as it is held, background work waits, as if it took for ever.
    [[nodiscard]] core::Hold holdBackgroundWork() { return _slowness.hold(); }

    void finishBackgroundWork() override {
        if (!_slowness.isHeld()) SteppedTime::finishBackgroundWork();
    }

private:
    core::Lock _slowness;
};

}  // namespace platform
