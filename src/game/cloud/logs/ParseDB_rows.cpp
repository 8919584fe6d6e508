/*
 * Describes the server's logs in one table and writes their rows. A public method picks its
 * LogClass and passes the data to writeRow, which adds the columns and then either queues the row
 * with OfflineLogController or posts it directly. To change what a log says or how it travels,
 * change its entry in the table.
 */
#include "game/app/Application.h"
#include "game/cloud/logs/LogColumn.h"
#include "game/cloud/logs/OfflineLogController.h"
#include "game/cloud/server/ParseDB.h"

namespace game {

namespace {

using enum LogColumn;

// QUEUED is for rows that must outlast a missing network or the end of a run. A row sent ONCE is
// not tried again here, and its failure reaches just the caller's error callback.
enum class Way {
    QUEUED,  // kept in the save until the server has it
    ONCE,
};

/// A log of the server. All its rows also name the player and the version.
struct LogClass {
    // The name and the columns are views and own nothing. An entry made on the spot, as in
    // savePotData, lasts only for the call of writeRow and must not be kept; the queue makes its
    // own string of the name.
    std::string_view name;
    Way way;
    std::initializer_list<LogColumn> columns;
};

// clang-format off
const LogClass
    VICTORIES       {"Victories",             Way::QUEUED, {INSTALL_DATE, PLATFORM, IS_PAID}},
    FAILURES        {"Failures",              Way::QUEUED, {INSTALL_DATE, PLATFORM, IS_PAID}},
    GAME_ECONOMY    {"GameEconomy",           Way::QUEUED, {INSTALL_DATE, PLATFORM, IS_PAID, MAX_DONE_LEVEL, DIAMONDS, LOSSES, LEVEL_MODE}},
    ADAPTIVE_SYSTEM {"AdaptiveSystemResults", Way::ONCE,   {INSTALL_DATE, PLATFORM}},
    IAPS            {"IAPs",                  Way::ONCE,   {INSTALL_DATE, PLATFORM, DIAMONDS_LEFT, PURCHASES, LEVEL_MODE}},
    OFFERS_SHOW     {"OffersShow",            Way::ONCE,   {INSTALL_DATE, PLATFORM}},
    DECORATION_EVENT{"DecorationEvent",       Way::ONCE,   {INSTALL_DATE, PLATFORM, IS_PAID, MAX_DONE_LEVEL, LAST_LEVEL}},
    LEVEL_UP        {"LevelUpSegmentation",   Way::ONCE,   {INSTALL_DATE, PLATFORM, IS_PAID, MAX_DONE_LEVEL}},
    FREE_BONUS      {"FreeBonus",             Way::ONCE,   {DIAMONDS_LEFT}},
    COLLECTIBLES    {"Collectibles",          Way::ONCE,   {MAX_DONE_LEVEL, CANDIES_LEFT}},
    FB_USERS        {"FbUsers",               Way::ONCE,   {MAX_DONE_LEVEL}},
    ADS_REWARDS     {"AdsRewards",            Way::ONCE,   {PLATFORM, IS_PAID, MAX_DONE_LEVEL}};
// clang-format on

void writeRow(const LogClass& log, Value data, Parse::Success success = {}, Parse::Failure error = {}) {
    // The columns are read now and not when the row is sent: a victory that waits three days for a
    // network still tells the version and payment state of the moment it was won.
    Value row = withColumns(withColumns(std::move(data), log.columns), {PLAYER, VERSION});
    // The queue takes no callbacks, so success and error are dropped on this way. A log whose
    // caller needs the answer, as IAPS and LEVEL_UP do, has to be ONCE.
    if (log.way == Way::QUEUED)
        app()->logController->createPost(std::move(row), log.name);
    else
        Parse::Post(log.name, row, std::move(success), std::move(error));
}

}  // namespace

void ParseDB::saveVictoryData(Value data) { writeRow(VICTORIES, std::move(data)); }
void ParseDB::saveFailureData(Value data) { writeRow(FAILURES, std::move(data)); }
void ParseDB::saveGameEconomyData(Value data) { writeRow(GAME_ECONOMY, std::move(data)); }
void ParseDB::saveAdaptiveSystem(Value data) { writeRow(ADAPTIVE_SYSTEM, std::move(data)); }
void ParseDB::saveSpecialOfferShown(Value data) { writeRow(OFFERS_SHOW, std::move(data)); }
void ParseDB::saveDecorationEventData(Value data) { writeRow(DECORATION_EVENT, std::move(data)); }
void ParseDB::saveFreeBonusData(Value data) { writeRow(FREE_BONUS, std::move(data)); }
void ParseDB::saveCollectiblesData(Value data) { writeRow(COLLECTIBLES, std::move(data)); }
void ParseDB::saveAdsRewardsData(Value data) { writeRow(ADS_REWARDS, std::move(data)); }

void ParseDB::saveFbConnectData(std::string_view location) {
    writeRow(FB_USERS, Value::record({{"location", location}}));
}

void ParseDB::saveIAPData(Value data, Parse::Success success, Parse::Failure error) {
    writeRow(IAPS, std::move(data), std::move(success), std::move(error));
}

void ParseDB::saveLevelUpData(Value data, Parse::Success success, Parse::Failure error) {
    writeRow(LEVEL_UP, std::move(data), std::move(success), std::move(error));
}

// Changes an existing row, so it goes around writeRow: nothing but the given data is sent, and no
// columns are gathered anew.
void ParseDB::updateLevelUpData(const Value& data, std::string_view objectId) {
    Parse::Put(LEVEL_UP.name, objectId, data);
}

// The class name comes from the caller, so the entry is built here instead of standing in the
// table. All such logs share these four columns.
void ParseDB::savePotData(Value data, std::string_view className) {
    writeRow({className, Way::ONCE, {INSTALL_DATE, PLATFORM, LEVEL_MODE, LAST_LEVEL}}, std::move(data));
}

// With an empty column list the row gets only the player and the version besides its data, and it
// is queued like a victory.
void ParseDB::createSimplePost(std::string_view className, Value data) {
    writeRow({className, Way::QUEUED, {}}, std::move(data));
}

}  // namespace game
