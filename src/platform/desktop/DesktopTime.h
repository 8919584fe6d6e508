#pragma once
#include "platform/QueuedTime.h"

namespace platform {

/// The machine's clocks, and a few threads.
class DesktopTime : public QueuedTime {
public:
    static constexpr int THREADS = 4;

    explicit DesktopTime(core::Context& context) : QueuedTime(context, THREADS) {}

    double now() const override;
    double steady() const override;
};

}  // namespace platform
