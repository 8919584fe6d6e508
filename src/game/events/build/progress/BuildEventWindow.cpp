#include "game/events/build/progress/BuildEventWindow.h"

namespace game {

namespace {

/// Days are offered until a week after the end: a later date is a wrong clock's.
constexpr Span LATEST = days(8);

/// Bought after the end, it runs from then on; before it, it lacks a second.
Span extension(const BuildEventConfig& config, const BuildEventData& data) {
    const Span bought(data.extensionTime);
    if (bought == 0s) return bought;
    const Span late = std::min(data.extensionPurchaseDate - config.endTime, LATEST);
    return late > 0s ? late + bought : bought - 1s;
}

}  // namespace

Date BuildEventWindow::end() const {
    const Span least = config.minDuration * 1h;
    const Date begun = data.firstStartDate, end = config.endTime + extension(config, data);
    if (!data.isEventStarted && isWithin(config.endTime)) return std::max(config.endTime, now + least);
    return data.isEventStarted ? std::max(end, begun + least) : end;
}

bool BuildEventWindow::isOpen() const { return config.enabled && !data.isFarewellShowed && isWithin(end()); }

bool BuildEventWindow::hasEnded() const { return data.isEventStarted && now >= end(); }

bool BuildEventWindow::isClosed() const { return now > Date{data.completeEventTime} + 1h; }

bool BuildEventWindow::isFarewellDue() const {
    return config.enabled && data.isEventStarted && !data.isFarewellShowed && isOver();
}

bool BuildEventWindow::isAnother(const BuildEventConfig& published) const {
    return published.name != config.name || published.startTime >= end();
}

}  // namespace game
