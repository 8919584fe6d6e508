/*
 * Computes how many lives there are and when more come, purely from the record, the rules and the
 * given time; no timer runs here. The lives to play with are `lives` plus `reservedLives`, which
 * is zero or negative. `passTime` brings a record up to date, and the other functions change it or
 * read from it. Whenever a set is found full there, `restoringSince` goes back to 0.
 */
#include "game/events/common/LivesRules.h"

#include <cmath>

#include "game/app/AppData.h"
#include "game/kit/tools/TimeUtils.h"

namespace game {

void LivesRules::savePlayer() { appData()->write(); }

namespace lives {

namespace {

double period(const LivesRules& rules) { return TimeUtils::hoursToMS(rules.hours()); }

/// A full set waits for nothing.
void stopIfFull(LivesRecord& record, const LivesRules& rules) {
    if (areFull(record, rules)) record.restoringSince = 0;
}

// Needs a period above 0, which `passTime` has checked. With 30 minutes a life and 70 gone by, two
// come back and the start moves on by 60, so the 10 left over count for the next one.
void restoreOneByOne(LivesRecord& record, const LivesRules& rules, double now, Meanwhile meanwhile) {
    const double periods = std::floor((now - record.restoringSince) / period(rules));
    // Limited while still a double, since the periods of a very long absence might not fit an int.
    const int back = static_cast<int>(std::min<double>(periods, rules.most));
    record.restoringSince += periods * period(rules);
    if (meanwhile == AWAY) {
        record.lives = std::min(record.lives + back, rules.most);
        record.reservedLives = std::min(record.reservedLives + back, 0);
    } else {
        // `lives` may rise above `most` while levels hold some: 5 - 1 with one back becomes 6 - 1,
        // which counts as 5.
        record.lives += std::min(back, rules.most - count(record));
    }
}

}  // namespace

int count(const LivesRecord& record) { return record.lives + record.reservedLives; }

bool areFull(const LivesRecord& record, const LivesRules& rules) { return count(record) >= rules.most; }

double unlimitedLeft(const LivesRecord& record, double now) {
    return std::clamp(record.unlimitedSince + record.unlimitedLength - now, 0.0, record.unlimitedLength);
}

double untilNext(const LivesRecord& record, const LivesRules& rules, double now) {
    const bool isComing =
        rules.restore == LivesRules::ONE_BY_ONE ? !areFull(record, rules) : count(record) <= 0;
    return isComing ? std::max(0.0, record.restoringSince + period(rules) - now) : 0;
}

double untilFull(const LivesRecord& record, const LivesRules& rules, double now) {
    // The next life is already in `untilNext`: with 2 of 5, 30 minutes each and 10 to go, it is 10
    // + 2 * 30 = 70 minutes.
    const int further = rules.restore == LivesRules::ONE_BY_ONE ? rules.most - count(record) - 1 : 0;
    return untilNext(record, rules, now) + std::max(0, further) * period(rules);
}

void passTime(LivesRecord& record, const LivesRules& rules, double now, Meanwhile meanwhile) {
    // Must come before `lives`, whose upper limit depends on it.
    record.reservedLives = std::clamp(record.reservedLives, -rules.most, 0);
    record.lives = std::clamp(record.lives, 0, rules.most - record.reservedLives);
    record.restoringSince = std::min(record.restoringSince, now);
    record.unlimitedSince = std::min(record.unlimitedSince, now);
    if (unlimitedLeft(record, now) == 0) record.unlimitedSince = record.unlimitedLength = 0;

    // First of the cases, because the others would divide by the period or wait for it.
    if (period(rules) <= 0)
        refill(record, rules);
    else if (rules.restore == LivesRules::ONE_BY_ONE && !areFull(record, rules))
        restoreOneByOne(record, rules, now, meanwhile);
    else if (count(record) <= 0 && untilNext(record, rules, now) == 0)
        refill(record, rules);
    stopIfFull(record, rules);
}

void reserve(LivesRecord& record, const LivesRules& rules, double now) {
    if (unlimitedLeft(record, now) > 0) return;
    const bool isFirst = areFull(record, rules);
    record.reservedLives = std::max(record.reservedLives - 1, -rules.most);
    // One by one, only the first missing life starts the clock, so taking more doesn't delay it;
    // all at once, the last one does.
    if (rules.restore == LivesRules::ONE_BY_ONE ? isFirst : count(record) <= 0) record.restoringSince = now;
}

// Stops at 0, so a level whose life came back while the player was away adds none.
void release(LivesRecord& record) { record.reservedLives = std::min(record.reservedLives + 1, 0); }

void close(LivesRecord& record, const LivesRules& rules) {
    record.lives = std::clamp(count(record), 0, rules.most);
    record.reservedLives = 0;
    stopIfFull(record, rules);
}

void addOne(LivesRecord& record, const LivesRules& rules) {
    if (!areFull(record, rules)) ++record.lives;
    stopIfFull(record, rules);
}

void refill(LivesRecord& record, const LivesRules& rules) {
    record.lives = rules.most;
    record.reservedLives = 0;
    record.restoringSince = 0;
}

void addUnlimited(LivesRecord& record, const LivesRules& rules, double now, int minutes) {
    if (unlimitedLeft(record, now) == 0) {
        record.unlimitedSince = now;
        // An expired length may still stand here and would be added to the new one. Time that is
        // still running is lengthened instead: 30 minutes with 10 left and 15 more leave 25.
        record.unlimitedLength = 0;
    }
    record.unlimitedLength += TimeUtils::minutesToMs(minutes);
    refill(record, rules);
}

}  // namespace lives

}  // namespace game
