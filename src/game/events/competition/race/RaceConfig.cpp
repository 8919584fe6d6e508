/*
 * Turns the server's rows into races and settings, and answers which prize a place brings. A row
 * is checked first, then brought into the shape that the record reader expects, and at last the
 * whole list is checked for races that collide.
 */
#include "game/events/competition/race/RaceConfig.h"

#include <cmath>

#include "game/app/Config.h"

namespace game {

namespace {

constexpr const char* OLDEST_VERSION = Config::IS_IOS ? "iosMinVersion" : "androidMinVersion";

// 3 and 3.0 pass, 3.5 and a text don't.
bool isWhole(const Value& value) { return value.isNumber() && value.real() == value.integer(); }

/// The server writes its dates as records.
Date dateIn(const Value& value) { return value.isRecord() ? value["iso"].date() : value.date(); }

bool isPrize(const Value& prize) { return prize.find("leagueId") && !prize["giftData"].list().empty(); }

bool isObjectValidAsConfig(const Value& row) {
    // Both platforms' versions must be there, though only the one of this platform is compared
    // later.
    for (const char* key : {"iosMinVersion", "androidMinVersion", "elementType", "eventId"})
        if (!isWhole(row[key])) return false;
    const Value::List& prizes = row["reward"].list();
    return row["eventId"].integer() >= 0 && dateIn(row["startAt"]) < dateIn(row["endAt"]) &&
           row.find("eventType") && !prizes.empty() && std::ranges::all_of(prizes, isPrize);
}

CompetitionIterationConfig configOf(const Value& row) {
    Value stored = row;
    // The record's fields are called otherwise than the server's, and its dates are plain, so both
    // are adapted in a copy.
    stored["rewardConfig"] = row["reward"];
    for (const char* date : {"startAt", "endAt"}) stored[date] = dateIn(row[date]);
    return fromValue<CompetitionIterationConfig>(stored);
}

}  // namespace

int CompetitionLeagueRewardConfig::getIndexByPlace(int place) {
    constexpr int CHESTS = 4, PRIZES = 10;
    // Places 0, 1 and 2 give chests 0, 1 and 2, places 3 to 9 share chest 3, and 10 gives -1.
    return place < 0 || place >= PRIZES ? -1 : std::min(place, CHESTS - 1);
}

const Value& CompetitionIterationConfig::prizeOf(int league, int place) const {
    static const Value NONE;
    // A -1 becomes a huge number as size_t, so the comparison below fails and NONE is returned. If
    // a league is listed twice, the later entry counts.
    const size_t chest = CompetitionLeagueRewardConfig::getIndexByPlace(place);
    const Value* prize = &NONE;
    for (const auto& [leagueId, gifts] : rewardConfig)
        if (leagueId == league) prize = chest < gifts.size() ? &gifts[chest] : &NONE;
    return *prize;
}

CompetitionEventConfig CompetitionEventConfig::fromObject(const Value& config) {
    auto settings = fromValue<CompetitionEventConfig>(config);
    // Without the key the level would stay 0 and open the race to everybody, so its absence
    // switches the event off.
    if (!config.find("maxDoneLevel") || settings.leagues.empty()) settings.enabled = false;
    return settings;
}

const CompetitionLeagueConfig* CompetitionEventConfig::league(int number) const {
    const auto found = std::ranges::find(leagues, number, &CompetitionLeagueConfig::league);
    // Points into leagues, so it holds only as long as that list is unchanged.
    return found == leagues.end() ? nullptr : &*found;
}

std::vector<CompetitionIterationConfig> getValidConfigList(const Value& rows) {
    std::vector<CompetitionIterationConfig> races;
    for (const Value& row : rows.list())
        if (isObjectValidAsConfig(row) && row[OLDEST_VERSION].integer() <= Config::CONFIG().version)
            races.push_back(configOf(row));
    std::ranges::sort(races, {}, &CompetitionIterationConfig::startAt);
    for (size_t i = 1; i < races.size(); ++i) {
        // After sorting, comparing neighbours is enough to find an overlap. A start at the very
        // moment of the previous end counts as touching.
        const bool isTouching = races[i].startAt <= races[i - 1].endAt;
        // The same race may stand further back, so all earlier ones are searched.
        const bool isKnown = std::any_of(races.begin(), races.begin() + i, [&](const auto& earlier) {
            return earlier.eventId == races[i].eventId;
        });
        if (isTouching || isKnown) return {};
    }
    return races;
}

}  // namespace game
