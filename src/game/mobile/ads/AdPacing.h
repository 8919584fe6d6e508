#pragma once
#include <string_view>

#include "core/Value.h"

namespace game {

struct MobileData;
struct RemoteSettings;

/// Whether it is time for an interstitial. The remote settings' table has an entry for each location:
///     "gameover": {"networks": [["is"]], "interval": 300, "afterHours": 24, "notonfirst": true}
/// Until one has come there are none.
struct AdPacing {
    enum Verdict { DUE, NO_LOCATION, TOO_NEW, WITHIN_INTERVAL, NEVER_HERE, FIRST_LAUNCH, NO_NETWORKS };

    Verdict verdict(std::string_view location) const;
    /// Groups of names: one group is drawn, and its networks are tried in their order.
    const core::Value::List& networks(std::string_view location) const;

    const MobileData& data;
    const RemoteSettings& settings;
    double now;

private:
    bool isWithinInterval(const core::Value& entry) const;
};

}  // namespace game
