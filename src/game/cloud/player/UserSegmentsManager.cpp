#include "game/cloud/player/UserSegmentsManager.h"

#include <span>

#include "game/analytics/CommonLogger.h"
#include "game/app/remote/RemoteNumbers.h"
#include "game/cloud/player/CountryTierConverter.h"
#include "game/cloud/server/ParseDB.h"

namespace game {

namespace {

// Where each band begins.
constexpr int LEVEL_SEGMENTS[] = {0, 31, 101, 1001};
constexpr int LIFETIME_SEGMENTS[] = {0, 2, 4, 8, 15, 31, 91, 361, 721, 1081};

/// From 1; 0 for what lies before the first.
int bandOf(int count, std::span<const int> beginnings) {
    return static_cast<int>(std::ranges::upper_bound(beginnings, count) - beginnings.begin());
}

}  // namespace

void UserSegmentsManager::build() {
    data().maxDoneLevelChanged.addListener(on<&UserSegmentsManager::onLevelDone>(this));
    app()->onActivatedEvent.addListener(on<&UserSegmentsManager::onActivated>(this));
    app()->onFirstPurchaseEvent.addListener(on<&UserSegmentsManager::onFirstPurchase>(this));
}

void UserSegmentsManager::onLevelDone() {
    if (const int band = bandOf(data().maxDoneLevel(), LEVEL_SEGMENTS))
        sendIf(update(&UserSegmentsData::level, band));
}

void UserSegmentsManager::onActivated() {
    if (const int band = bandOf(CommonLogger::daysFromInstall(), LIFETIME_SEGMENTS))
        sendIf(update(&UserSegmentsData::lifetime, band));
}

bool UserSegmentsManager::syncSegments(const Value& rawSegments) {
    if (!rawSegments.isRecord()) return false;
    UserSegmentsData segments = userSegments();
    const auto raise = [&](int& segment, const char* name, int most) {
        segment = std::max(segment, countIn(rawSegments[name], most).value_or(segment));
    };
    raise(segments.level, "level", std::size(LEVEL_SEGMENTS));
    raise(segments.lifetime, "lifetime", std::size(LIFETIME_SEGMENTS));
    raise(segments.paid, "paid", std::numeric_limits<int>::max());
    segments.platform = countIn(rawSegments["platform"], UserSegmentsData::BOTH_PLATFORMS).value_or(0);

    const Value& tier = rawSegments["tier"];
    if (tier.isNone()) segments.tier.reset();
    if (!tier.textContent().empty()) segments.tier = tier.textContent();
    return replace(segments);
}

bool UserSegmentsManager::updateCountryCode(const std::string& countryCode) {
    return !countryCode.empty() && update(&UserSegmentsData::countryCode, countryCode);
}

bool UserSegmentsManager::updateCountryTierSegment(const std::string& countryCode) {
    const std::string tier(CountryTierConverter::convertCountryCodeToTier(countryCode));
    return !tier.empty() && update(&UserSegmentsData::tier, tier);
}

bool UserSegmentsManager::replace(const UserSegmentsData& segments) {
    if (segments == userSegments()) return false;
    data().userSegments = toValue(segments);
    data().write();
    return true;
}

void UserSegmentsManager::sendIf(bool hasChanged) {
    if (hasChanged && !data().playerId().empty())
        app()->parseDB->updatePlayer(Value::record({{"segments", toValue(userSegments())}}));
}

}  // namespace game
