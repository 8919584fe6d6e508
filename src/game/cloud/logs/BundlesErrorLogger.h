#pragma once
#include "engine/anim/Clock.h"
#include "game/app/Framework.h"

namespace game {

/// Tells the studio of devices that can't save bundles, and when they can again: one row for each player.
class BundlesErrorLogger : public Object {
public:
    /// What comes within a few seconds is sent as one report.
    static void logParseBundleError(bool isFixed, const std::string& message);

private:
    void add(bool isFixed, const std::string& message);
    void send();

    bool _isFixed = true;  // of the reports that wait
    std::string _message;
    Ref<DelayedCall> _sending;
};

}  // namespace game
