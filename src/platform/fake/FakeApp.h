#pragma once
#include "platform/LifecycleApp.h"

namespace platform {

/// The test is the system. It tells of focus, background and links as a phone does, in whatever order;
/// touches and keys it sends through the signals: `app->finger.dispatch({.phase = FingerPhase::DOWN, .x =
/// 100})`.
class FakeApp : public LifecycleApp {
public:
    explicit FakeApp(Time* time) : LifecycleApp(time) {}

    bool isTerminable = true;
    bool canTerminate() const override { return isTerminable; }
};

}  // namespace platform
