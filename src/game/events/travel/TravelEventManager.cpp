#include "game/events/travel/TravelEventManager.h"

#include "game/analytics/AppsFlyerAggregatedLevelsLogger.h"
#include "game/analytics/AppsFlyerLocation.h"
#include "game/app/GameMode.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/app/saves/LevelsLoseData.h"
#include "game/calendar/EventMusic.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/events/travel/calendar/TravelEventGlobalTimer.h"
#include "game/events/travel/place/Places.h"
#include "game/names/Sounds.h"
#include "game/rewards/BoostersModel.h"
#include "game/rewards/GiftConfig.h"

namespace game {

namespace {

constexpr Span BETWEEN_WELCOMES = 6h;
constexpr int LIVES_RENEW_COST = 5, ITEM_TRAVEL_LIVES = 10;

LocationsSavableData& records() { return *LocationsSavableData::getInstance(); }

std::string_view whereLivesAreBought() { return loc() ? "inLevel-Worlds" : "levelMap-Travel"; }

}  // namespace

// ---- the calendar

bool TravelEventManager::isReady() const {
    return isOn() || std::ranges::any_of(records().all(), &OneLocationSavableData::isGiftOwed);
}

/// A clock that was ahead shall not keep the next welcome away.
void TravelEventManager::refreshEventData() {
    if (!isOn()) _config.take(RemoteConfigSlots::instance().travelEventConfig);
    for (OneLocationSavableData& record : records().all()) {
        if (record.lastShowWelcomeDate <= now()) continue;
        record.lastShowWelcomeDate = now();
        appData()->write();
    }
    fetchTunes();
    followStay();
}

/// Also that of the next place: who goes there as it opens wouldn't hear it otherwise.
void TravelEventManager::fetchTunes() const {
    std::vector<TravelStay> places = offered();
    if (places.empty()) return;
    if (const auto soon = next()) places.push_back(*soon);
    for (const TravelStay& stay : places) fetchMusic(Place::find(stay.code)->music);
    fetchMusic(GrinchGamePlayS);  // in the levels of hills, and with each postcard
}

void TravelEventManager::followStay() const {
    if (_stay) TravelEventGlobalTimer::getInstance()->follow(!isOver(*_stay), _stay->end - now());
}

Date TravelEventManager::now() const {
    return timeOffset && isOn() ? _config->startTime + *timeOffset : deviceTime();
}

std::vector<TravelStay> TravelEventManager::offered() const {
    if (!isOn() || appData()->maxDoneLevel() < _config->availableFromLevel) return {};
    std::vector<TravelStay> places = _config->offeredAt(now());
    std::erase_if(places, [](const TravelStay& stay) { return !Place::find(stay.code); });
    return places;
}

std::optional<TravelStay> TravelEventManager::next() const {
    if (offered().empty()) return {};
    const auto next = _config->nextAfter(now());
    return next && Place::find(next->code) ? next : std::nullopt;
}

// ---- where the player is

const TravelStay* TravelEventManager::stay() const {
    return GameMode::isTravelEvent() && _stay ? &*_stay : nullptr;
}

std::optional<TravelStay> TravelEventManager::nearest() const {
    if (stay()) return _stay;
    const std::vector<TravelStay> places = offered();
    return places.empty() ? std::nullopt : std::optional(places.front());
}

void TravelEventManager::arrive(const TravelStay& stay) {
    const bool isSamePlace = _lives && _stay->code == stay.code;
    _stay = stay;
    noteWelcome(stay);
    if (!isSamePlace) {
        free(_lives);
        _lives = make<EventLives>([code = stay.code]() -> LivesRecord& { return records().findOrAdd(code); },
                                  livesRules());
    }
    _lives->onPlaceOpened();
    followStay();
}

double TravelEventManager::hoursUntilLives() {
    const TravelEventManager* self = getInstance();
    if (self->stay() && self->isOver(*self->stay())) return 0;
    return self->_config ? self->_config->attemptsRestore : 0;
}

const LivesRules& TravelEventManager::livesRules() {
    static constexpr LivesRules RULES{.most = OneLocationSavableData::MOST_LIVES,
                                      .hours = hoursUntilLives,
                                      .restore = LivesRules::ALL_AT_ONCE,
                                      .price = LIVES_RENEW_COST,
                                      .videos = 0,
                                      .now = [] { return getInstance()->now(); },
                                      .source = AppsFlyerLocation::Travel_Lives,
                                      .location = whereLivesAreBought,
                                      .itemType = ITEM_TRAVEL_LIVES};
    return RULES;
}

Span TravelEventManager::untilLives(const TravelStay& stay) const {
    return Span(lives::untilNext(progressIn(stay), livesRules(), now().milliseconds));
}

// ---- how far he is

OneLocationSavableData TravelEventManager::progressIn(const TravelStay& stay) const {
    const OneLocationSavableData* record = records().find(stay.code);
    return record && record->last_week_iteration == stay.week ? *record : OneLocationSavableData();
}

/// When a place has come back, its record begins anew. A present that is still owed is given first.
OneLocationSavableData& TravelEventManager::recordOf(const TravelStay& stay) {
    OneLocationSavableData& record = records().findOrAdd(stay.code);
    if (record.last_week_iteration != stay.week) {
        if (const auto late = giveGift(record)) late->updateCounters();
        record = {};
        record.name = stay.code;
        record.last_week_iteration = stay.week;
        appData()->levelsLoseData->resetLevelsLoseData(GameMode::TRAVEL_EVENT);
    }
    if (!record.isDone()) record.giftConfig = stay.gift;
    return record;
}

bool TravelEventManager::isWelcomeDue(const TravelStay& stay) const {
    const OneLocationSavableData progress = progressIn(stay);
    return !progress.wasWelcomeDialog ||
           (!progress.isDone() && now() - progress.lastShowWelcomeDate > BETWEEN_WELCOMES);
}

void TravelEventManager::noteWelcome(const TravelStay& stay) {
    OneLocationSavableData& record = recordOf(stay);
    record.wasWelcomeDialog = true;
    record.lastShowWelcomeDate = now();
    appData()->write();
}

bool TravelEventManager::canSkip(const TravelStay& stay, int level) const {
    const OneLocationSavableData progress = progressIn(stay);
    return isOn() && level == progress.nextLevel() &&
           progress.skippedLevel == OneLocationSavableData::NEVER &&
           std::ranges::count(_config->levelsForSkip, level - 1) > 0;
}

void TravelEventManager::skip(const TravelStay& stay, int level) {
    OneLocationSavableData& record = recordOf(stay);
    record.raise(level);
    record.skippedLevel = level;
    appData()->write();
}

/// A win in a place that has begun anew since then belongs to nothing any more.
void TravelEventManager::book(const Win& win) {
    OneLocationSavableData* record = records().find(win.code);
    if (!record || record->last_week_iteration != win.week) return;
    record->raise(win.level);
    lives::release(*record);
    lives::close(*record, livesRules());
    ++appData()->travelCompletedLevelsCounter;
    AppsFlyerAggregatedLevelsLogger::logTenAggregatedLevelsCompleted();
    appData()->write();
}

// ---- the present

Ref<BoostersModel> TravelEventManager::giveGift(OneLocationSavableData& record) const {
    if (!record.isGiftOwed()) return nullptr;
    record.takeGift();
    appData()->write();
    GameEconomyUtil::log({ActionGE::Got, ItemTypeGE::TravelEventChest, 1, "levelMap-travel"});
    const auto gifts = GiftBoosterData::convertToGiftData(parseGiftFromConfig(record.giftConfig));
    if (gifts.empty()) return nullptr;
    const Ref present = make<BoostersModel>(std::vector<GiftBoosterData>(gifts.begin(), gifts.end()),
                                            BoostersModel::TRAVEL_PRESENT, AppsFlyerLocation::Travel_Prize);
    present->addReward(false);
    return present;
}

Ref<BoostersModel> TravelEventManager::takeGift(const TravelStay& stay) { return giveGift(recordOf(stay)); }

OneLocationSavableData* TravelEventManager::lateRecord() const {
    const std::vector<TravelStay> open = offered();
    for (OneLocationSavableData& record : records().all()) {
        const auto isIts = [&](const TravelStay& stay) {
            return stay.code == record.name && stay.week == record.last_week_iteration;
        };
        if (record.isGiftOwed() && std::ranges::none_of(open, isIts)) return &record;
    }
    return nullptr;
}

Ref<BoostersModel> TravelEventManager::takeLateGift() {
    while (OneLocationSavableData* record = lateRecord()) {
        const Ref<BoostersModel> present = giveGift(*record);
        if (!present) continue;
        present->presentType = BoostersModel::PRESENT_NONE;  // its suitcase has stayed there
        return present;
    }
    return nullptr;
}

void TravelEventManager::clear() {
    records().clear();
    appData()->write();
}

}  // namespace game
