#include "game/events/build/progress/BuildEventWindow.h"

#include "game/events/build/progress/BuildEventExtension.h"
#include "game/kit/tools/TimeUtils.h"

namespace game::buildWindow {

namespace {

/// Days are offered until a week after the end: a later date is a wrong clock's.
constexpr double LATEST = 8 * TimeUtils::DAY;

/// Bought after the end, it runs from then on; before it, it lacks a second.
double extension(const BuildEventConfig& config, const BuildEventData& data) {
    if (data.extensionTime == 0) return 0;
    const double late =
        std::min(data.extensionPurchaseDate.milliseconds - config.endTime.milliseconds, LATEST);
    return late > 0 ? late + data.extensionTime : data.extensionTime - 1000;
}

bool isWithin(const BuildEventConfig& config, double end, double now) {
    return config.startTime.milliseconds <= now && now < end;
}

}  // namespace

double end(const BuildEventConfig& config, const BuildEventData& data, double now) {
    const double least = TimeUtils::hoursToMS(config.minDuration), end = config.endTime.milliseconds;
    const double extra = extension(config, data), start = data.firstStartDate.milliseconds;
    if (!data.isEventStarted && isWithin(config, end, now)) return std::max(end, now + least);
    if (data.isEventStarted && end - start + extra < least) return start + least;
    return end + extra;
}

bool isOpen(const BuildEventConfig& config, const BuildEventData& data, double now) {
    return config.enabled && !data.isFarewellShowed && isWithin(config, end(config, data, now), now);
}

bool hasEnded(const BuildEventConfig& config, const BuildEventData& data, double now) {
    return data.isEventStarted && now >= end(config, data, now);
}

bool isClosed(const BuildEventData& data, double now) {
    return now > data.completeEventTime + TimeUtils::HOUR;
}

bool isOver(const BuildEventConfig& config, const BuildEventData& data, double now) {
    return hasEnded(config, data, now) || isClosed(data, now);
}

bool isFarewellDue(const BuildEventConfig& config, const BuildEventData& data, double now) {
    return config.enabled && data.isEventStarted && !data.isFarewellShowed && isOver(config, data, now);
}

bool isAnother(const BuildEventConfig& published, const BuildEventSavedData& saved, double now) {
    return published.name != saved.config.name ||
           published.startTime.milliseconds >= end(saved.config, saved.data, now);
}

Claim claimOf(const BuildEventSavedData& saved, const BuildEventExtensionLocalData& offer, double now,
              double deviceNow) {
    const auto& [config, data, _] = saved;
    if (isFarewellDue(config, data, now)) return A_FAREWELL;
    if (isOpen(config, data, now) && !isClosed(data, now)) return TO_BE_PLAYED;
    return buildExtension::isOfferedAfterEnd(saved, offer, now, deviceNow) ? AN_OFFER : NOTHING;
}

}  // namespace game::buildWindow
