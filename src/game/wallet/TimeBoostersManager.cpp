/*
 * Keeps the player's stock of the boosters for a level, their free time and the server's
 * configuration, all in the saved data. When a level starts, applySelectedBoosters() takes the
 * price from the stock and remembers the choice, which takeNextBatch() then hands out piece by
 * piece.
 */
#include "game/wallet/TimeBoostersManager.h"

#include "game/app/AppData.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/board/GameLocation.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/wallet/TimeBoostersSavableData.h"

namespace game {

namespace {

constexpr double MINUTE = 60000;

TimeBoostersSavableData& saved() { return *appData()->timeBoostersData; }

/// What is saved of one type.
struct Stock {
    // References into the saved data: writing through a Stock, even a const one, changes the save.
    int& count;
    double &boughtTime, &duration;
};

Stock stockOf(TimeBooster::Id id) {
    TimeBoostersSavableData& all = saved();
    const Stock stocks[] = {{all.horizontalCount, all.horizontalBoughtTime, all.horizontalDuration},
                            {all.verticalCount, all.verticalBoughtTime, all.verticalDuration},
                            {all.movesCount, all.movesBoughtTime, all.movesDuration}};
    return stocks[TimeBooster::typeOf(id)];
}

}  // namespace

// ---- the configuration

void TimeBoostersManager::build() {
    // What was saved is parsed again at each start. If it isn't valid, the defaults stay.
    _config = TimeBoostersEventConfig::parse(saved().externalConfig).value_or(_config);
}

void TimeBoostersManager::parseExternalConfig() {
    const Value& raw = RemoteConfigSlots::instance().timeBoosterConfig;
    const auto config = TimeBoostersEventConfig::parse(raw);
    if (!config) return;
    _config = *config;
    // The raw record is kept, not the parsed one, because build() parses it at the next start.
    saved().externalConfig = raw;
    appData()->write();
}

bool TimeBoostersManager::isEnabled() const {
    return _config.enabled && appData()->maxDoneLevel() >= _config.availableFromLevel;
}

std::optional<TimeBoosterPurchaseData> TimeBoostersManager::getBoosterPurchaseData(Id type) const {
    for (const TimeBoosterPurchaseData& offer : _config.purchaseData)
        if (offer.boosterType == type) return offer;
    return {};
}

// ---- what the player has

int TimeBoostersManager::getBoosterCount(Id type) const { return stockOf(type).count; }

void TimeBoostersManager::addBoosterCount(Id type, int count) {
    // A negative count takes away, and the stock never falls below 0.
    stockOf(type).count = std::max(0, MathUtils::addUpToLimit(getBoosterCount(type), count));
    appData()->write();
}

double TimeBoostersManager::getTimeLeft(Id type) {
    const Stock stock = stockOf(type);
    const double passed = TimeUtils::now().milliseconds - stock.boughtTime;
    // With 30 minutes bought and 10 passed, 1800000 - 600000 = 1200000 milliseconds are left. A
    // clock set back to before the purchase makes passed negative, which ends the free time.
    if (passed >= 0 && passed < stock.duration) return stock.duration - passed;
    // Only a time not yet forgotten is cleared and written, so repeated questions don't save
    // again.
    if (stock.duration != 0) {
        stock.boughtTime = LONG_PAST.milliseconds;
        stock.duration = 0;
        appData()->write();
    }
    return 0;
}

void TimeBoostersManager::addBoosterTime(Id type, int minutes) {
    // getTimeLeft() must come first, since it resets an expired duration that would otherwise be
    // added to the new one. While time is running the start stays: 30 minutes with 10 left, plus
    // 15, become 45 from the old start, so 25 are left.
    if (getTimeLeft(type) == 0) stockOf(type).boughtTime = TimeUtils::now().milliseconds;
    stockOf(type).duration += minutes * MINUTE;
    appData()->write();
}

// ---- a level's choice

std::vector<TimeBooster::Id> TimeBoostersManager::applySelectedBoosters(std::vector<Id> ids) {
    std::erase_if(ids,
                  [this](Id id) { return !TimeBooster::isUnlimitedBooster(id) && getBoosterCount(id) < 1; });
    // Two copies: takeNextBatch() empties the first, while the second still answers
    // isLevelStartedWithBooster() during the level.
    _selected = _levelStarted = ids;
    for (const Id id : ids) {
        if (TimeBooster::isUnlimitedBooster(id)) continue;
        addBoosterCount(id, -1);
        if (loc()) loc()->registerUserSpendResource();
    }
    return ids;
}

std::vector<TimeBooster::Id> TimeBoostersManager::takeNextBatch() {
    // Compared by type, so that MOVES_TIME is found as well. From HORIZONTAL, VERTICAL, MOVES_TIME
    // come first MOVES_TIME, then VERTICAL and HORIZONTAL together, then an empty batch.
    const auto moves = std::ranges::find(_selected, TimeBooster::MOVES, TimeBooster::typeOf);
    if (moves != _selected.end()) {
        const Id id = *moves;
        _selected.erase(moves);
        return {id};
    }
    std::ranges::reverse(_selected);
    return std::exchange(_selected, {});
}

bool TimeBoostersManager::isLevelStartedWithBooster(int id) const {
    // The exact id counts: a level started with HORIZONTAL_TIME gives false for HORIZONTAL.
    return isEnabled() && std::ranges::count(_levelStarted, id) > 0;
}

// ---- what is shown once

bool TimeBoostersManager::canShowAnnouncementDialog() const {
    return isEnabled() && !saved().announcementDialogShown;
}
bool TimeBoostersManager::canShowInLevelDialog() const {
    return isEnabled() && saved().announcementDialogShown;
}
bool TimeBoostersManager::canShowTutorial() const { return isEnabled() && !saved().tutorialShown; }

void TimeBoostersManager::announcementDialogShown() {
    saved().announcementDialogShown = true;
    appData()->write();
}

void TimeBoostersManager::tutorialShown() {
    saved().tutorialShown = true;
    appData()->write();
}

// ---- for developers

void TimeBoostersManager::cheatsReset() {
    // The stocks return to their starting count and the saved configuration goes too, but _config
    // keeps its values until it is built or parsed anew.
    saved() = {};
    appData()->write();
}

void TimeBoostersManager::cheatsClearAll() {
    cheatsReset();
    for (const Id type : TimeBooster::TYPES) stockOf(type).count = 0;
}

}  // namespace game
