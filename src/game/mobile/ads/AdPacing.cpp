#include "game/mobile/ads/AdPacing.h"

#include "game/app/remote/RemoteNumbers.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/MobileData.h"
#include "game/mobile/RemoteSettings.h"

namespace game {

namespace {

constexpr double USUAL_INTERVAL = 180;  // seconds

}  // namespace

AdPacing::Verdict AdPacing::verdict(std::string_view location) const {
    const core::Value& entry = data.fsadstrategy[location];
    if (!entry.isRecord()) return NO_LOCATION;
    if (TimeUtils::msToHours(now - data.firstlaunchtime) < numberOr(entry["afterHours"], 0)) return TOO_NEW;
    if (isWithinInterval(entry)) return WITHIN_INTERVAL;
    if (numberOr(entry["strategy"], 1) == 0) return NEVER_HERE;
    if (entry["notonfirst"].flag() && data.firstlaunch) return FIRST_LAUNCH;
    return networks(location).empty() ? NO_NETWORKS : DUE;
}

const core::Value::List& AdPacing::networks(std::string_view location) const {
    return data.fsadstrategy[location]["networks"].list();
}

bool AdPacing::isWithinInterval(const core::Value& entry) const {
    const bool watchesNoVideos =
        data.lastRewardedTime && now - *data.lastRewardedTime > TimeUtils::daystoMs(settings.noRewDays);
    const double seconds =
        watchesNoVideos ? settings.noRewInterval : numberOr(entry["interval"], USUAL_INTERVAL);
    return data.lastFullscreenAdTime && now - *data.lastFullscreenAdTime <= TimeUtils::secondsToMs(seconds);
}

}  // namespace game
