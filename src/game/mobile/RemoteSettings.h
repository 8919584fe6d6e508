#pragma once
#include <string>
#include <vector>

#include "core/Context.h"
#include "core/Value.h"

namespace game {

/// What the studio has set from afar for adverts and the other services: "config_android", as far as it holds
/// for this run only.
struct RemoteSettings {
    static RemoteSettings& instance() { return *core::singleton<RemoteSettings>(); }

    /// What is missing, or no number where one belongs, leaves the setting as it was. Only a review ends.
    void take(const core::Value& remote);

    bool isReady = false;  // they have come, or there are none to wait for

    bool fullscreenAds = true, bannerAds = true;
    double maxRewInts = 0;  // so many of the first rewarded adverts are interstitials
    /// After so many days without a rewarded video, interstitials come at this interval of seconds.
    double noRewDays = 365, noRewInterval = 180;
    std::string consentVersion;

    double reviewVersion = -1;                      // the one that the store is looking at
    std::vector<std::string> promoGames, promoIDs;  // our other games, and their ids in the store
    core::Value gamedata = core::Value::record();
};

}  // namespace game
