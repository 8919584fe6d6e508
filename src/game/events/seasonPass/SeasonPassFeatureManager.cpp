#include "game/events/seasonPass/SeasonPassFeatureManager.h"

#include <cmath>

#include "game/app/GamePlayConfig.h"
#include "game/app/remote/ConfigValidator.h"
#include "game/calendar/EventMap.h"
#include "game/calendar/EventSupplies.h"
#include "game/calendar/Events.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/events/seasonPass/look/SeasonPassResourceManager.h"
#include "game/events/seasonPass/season/SeasonPassGlobalTimer.h"
#include "game/events/seasonPass/season/SeasonPassPrizes.h"
#include "game/kit/tools/Clocks.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/levels/booking/LevelReport.h"
#include "game/profile/avatars/AvatarDataProvidersStorage.h"
#include "game/profile/avatars/AvatarsCloudService.h"
#include "game/profile/avatars/AvatarsManager.h"

namespace game {

namespace {

bool isDate(Date date) { return !std::isnan(date.milliseconds); }

/// The avatars of both looks are only lent.
void takeAvatarsBack() {
    constexpr int LENT[] = {AvatarType::CHINESE_SEASON_PASS, AvatarType::SEASON_PASS};
    bool hadOne = false;
    for (const int avatar : LENT) {
        if (!app()->avatarsManager->avatarOpened(avatar)) continue;
        hadOne = true;
        AvatarDataProvidersStorage::getInstance()->getDataProviderByAvatarType(avatar)->removeAvatarReward();
        if (appData()->selectedAvatarId == avatar) appData()->selectedAvatarId = AvatarType::SANTA;
    }
    if (!hadOne) return;
    EventMap::get().updateAvatar();
    AvatarsCloudService::updateCloudAvatars();
    AvatarsCloudService::save();
}

/// A wrong clock may have taken it back while its season ran.
void lendEarnedAvatar(const Season& season) {
    const auto brings = [&](const SeasonPassUserProgressSegment& step) {
        const SeasonPassSegmentData* prizes =
            step.paidPrizeCollected ? season.table.find(step.index) : nullptr;
        return prizes &&
               std::ranges::count(prizes->paidGiftsData, GamePlayConfig::AVATAR, &GiftData::bonusName);
    };
    const PassLook* look = PassLook::find(season.progress.typeId);
    if (!look || std::ranges::none_of(season.progress.completedSegments, brings)) return;
    auto* avatar = AvatarDataProvidersStorage::getInstance()->getDataProviderByAvatarRewardType(look->avatar);
    avatar->addAvatarReward(avatar->createAvatarRewardData());
    AvatarsCloudService::updateCloudAvatars();
}

}  // namespace

SeasonPassFeatureManager::SeasonPassFeatureManager()
    : SavedSlice({field<&SeasonPassFeatureManager::seasonPassUserProgressData>(),
                  field<&SeasonPassFeatureManager::seasonPassConfig>(),
                  field<&SeasonPassFeatureManager::seasonPassSegmentsConfig>(),
                  field<&SeasonPassFeatureManager::seasonPassAvatarIds>(),
                  field<&SeasonPassFeatureManager::seasonPassTutorialShown>(),
                  field<&SeasonPassFeatureManager::seasonPassCoins>(),
                  field<&SeasonPassFeatureManager::seasonPassCoinsPendingUpdate>(),
                  field<&SeasonPassFeatureManager::seasonPassEnded>()}) {}

// ---- the saved state

/// What is saved stays as it is until something changes: it may be of another version of the game.
void SeasonPassFeatureManager::read() {
    SavedSlice::read();
    _ladders.forget();
    readValue(seasonPassConfig, _config = {});
    Season& season = _seasons.running;
    readValue(seasonPassUserProgressData, season.progress = {});
    readValue(seasonPassSegmentsConfig, season.table = {});
    if (!season.table.fault().empty()) season.table = {};
    season.bank = _config.bonusBankConfig;
    season.forgetUnknownSteps();
    readValue(seasonPassEnded, _seasons.others = {});
    _seasons.coins = seasonPassCoins;
    _seasons.areCoinsNew = seasonPassCoinsPendingUpdate;
    _seasons.wasTaught = seasonPassTutorialShown;
}

void SeasonPassFeatureManager::clear() {
    SavedSlice::clear();
    _ladders.forget();
    _config = {};
    _seasons = {};
}

void SeasonPassFeatureManager::save() {
    bool hasChanged = false;
    const auto put = [&](auto& field, auto value) {
        if (field == value) return;
        field = std::move(value);
        hasChanged = true;
    };
    put(seasonPassUserProgressData, toValue(_seasons.running.progress));
    if (std::exchange(_seasons.isLadderNew, false))
        put(seasonPassSegmentsConfig, toValue(_seasons.running.table));
    put(seasonPassEnded, toValue(_seasons.others));
    put(seasonPassCoins, _seasons.coins);
    put(seasonPassCoinsPendingUpdate, _seasons.areCoinsNew);
    put(seasonPassTutorialShown, _seasons.wasTaught);
    if (hasChanged) data().write();
}

// ---- the calendar

bool SeasonPassFeatureManager::isTimeKnown() const { return !_config.autoConfig || isServerTimeKnown(); }

bool SeasonPassFeatureManager::hasBegun() const {
    return isTimeKnown() ? serverTime() > _config.startDate : isDate(_config.startDate);
}

bool SeasonPassFeatureManager::isReady() const {
    return _config.enabled == 1 && _config.availableFromLevel <= data().maxDoneLevel() && hasBegun() &&
           !_seasons.running.table.segments.empty() && ConfigValidator::isConfigFitsByVersion(_config);
}

/// A season without a readable end is over.
bool SeasonPassFeatureManager::isOver() const { return isTimeKnown() && !(serverTime() < _config.endDate); }

bool SeasonPassFeatureManager::areClocksAlike() const {
    return std::abs((serverTime() - deviceTime()).count()) < TimeUtils::DAY;
}

std::optional<Date> SeasonPassFeatureManager::end() const {
    return isTimeKnown() ? std::optional(onDevice(_config.endDate)) : std::nullopt;
}

void SeasonPassFeatureManager::refreshEventData() {
    app()->onlineTimeManager->onTimeReceivedEvent.addListener(
        on<&SeasonPassFeatureManager::refreshEventDataFromConfig>(this));
    guarded([this] { takeConfig(); });
    if (_config.typeId.empty()) return;
    const int iteration = _seasons.running.progress.iteration;
    const bool isClockFollowed = _config.autoConfig && isServerTimeKnown();  // also back
    const bool isNew = isClockFollowed ? _config.iteration != iteration : _config.iteration > iteration;
    followConfig(isNew);
    const bool isLadderNew =
        _seasons.isLadderNew && toValue(_seasons.running.table) != seasonPassSegmentsConfig;
    save();
    countDown();
    fetchArt();
    if (isLadderNew) seasonChanged.dispatch();
    if (!isNew) return;
    singleton<EventSupplies>()->supplyArt();
    EventMap::get().announce("seasonPass");
}

void SeasonPassFeatureManager::followConfig(bool isNew) {
    Season& season = _seasons.running;
    // One that only another device has played may have prizes, too.
    if (isNew && season.table.segments.empty()) takeTerms();
    if (isNew) begin(_config.iteration, _config.typeId);
    if (_config.iteration == season.progress.iteration) season.progress.typeId = _config.typeId;
    takeTerms();
    if (isNew) lendEarnedAvatar(season);
    if (isServerTimeKnown() && !isOver()) _seasons.goOn(areClocksAlike());
    _seasons.wasTaught = _seasons.tutorialCompleted();
}

void SeasonPassFeatureManager::countDown() {
    auto* timer = SeasonPassGlobalTimer::getInstance();
    timer->timerExpired.addListener(on<&SeasonPassFeatureManager::onTimerExpired>(this));
    timer->follow(isReady() && !isOver(),
                  isTimeKnown() ? std::optional(_config.endDate - serverTime()) : std::nullopt);
}

void SeasonPassFeatureManager::fetchArt() {
    std::vector<Season*> shown = _seasons.due();
    shown.push_back(&_seasons.running);
    for (const Season* season : shown)
        if (const PassLook* look = PassLook::find(season->progress.typeId))
            SeasonPassResourceManager::getInstance()->bundleOf(*look)->fetch();
}

/// A configuration without `rewrite` is ignored: the copy on the device stays.
void SeasonPassFeatureManager::takeConfig() {
    const Value& remote = eventConfig("season_pass_config");
    if (remote["rewrite"].integer() != 1) return;
    auto config = fromValue<SeasonPassFeatureConfig>(remote);
    const bool hasCalendar = config.autoConfig && isDate(config.baseDate);
    if (hasCalendar) isServerTimeKnown() ? config.goTo(serverTime()) : config.stayIn(_config);
    if (config.iteration < 0 || config.iteration > SeasonsOfPlayer::HIGHEST)
        throw ArgumentError(join("There is no season ", config.iteration));
    _config = std::move(config);
    if (_config.autoConfig && !hasCalendar) return;

    Value copy = remote;
    copy["startDate"] = _config.startDate;
    copy["endDate"] = _config.endDate;
    copy["iteration"] = _config.iteration;
    copy["typeId"] = _config.typeId;
    const Season& season = _seasons.running;
    const bool isOtherSeason = _config.iteration != season.progress.iteration;
    if (!isOtherSeason && season.progress.bonusBankPoints > 0) copy["bonusBankConfig"] = toValue(season.bank);
    seasonPassConfig = std::move(copy);
}

void SeasonPassFeatureManager::takeTerms() {
    guarded([this] { _seasons.isLadderNew |= _ladders.supply(_seasons.running); });
    _seasons.running.change(_config.bonusBankConfig);
}

void SeasonPassFeatureManager::begin(int iteration, const std::string& typeId) {
    _seasons.goTo(iteration, typeId);
    takeAvatarsBack();
    seasonClosed.dispatch();
}

void SeasonPassFeatureManager::takeOut(const Value& kept) {
    _seasons.takeOut(kept);
    _bookedWin.reset();
    _ladders.forget();
    save();
    seasonClosed.dispatch();
}

/// It may also have been switched off, or the clock was put right.
void SeasonPassFeatureManager::onTimerExpired() {
    seasonClosed.dispatch();
    EventMap::get().announce("seasonPass");
}

// ---- levels

int SeasonPassFeatureManager::pointsOfThisTry() const {
    const int losses = getLoseCount() - 1;  // this try is among them until it is won
    return _seasons.running.table.pointsAfter(losses);
}

Value SeasonPassFeatureManager::noteWin(bool isNewLevel) const {
    if (!isNewLevel || !IsEventReady()) return {};
    return Value::record({{"season", _seasons.running.progress.iteration}, {"points", pointsOfThisTry()}});
}

void SeasonPassFeatureManager::forgetWin() {
    lastReceivedPoints = 0;
    _bookedWin.reset();
}

/// Perhaps at the next start, in another season.
void SeasonPassFeatureManager::bookWin(const Value& note) {
    forgetWin();
    Season* season = _seasons.find(note["season"].integer());
    if (!season) return;
    const int points = note["points"].integer(), inBank = season->progress.bonusBankPoints;
    if (season == &_seasons.running && season->progress.welcomeShown && season->takesPoints())
        _bookedWin = {{segmentBar(*season), bankBar(*season)}, points};
    season->addPoints(points);
    lastReceivedPoints = season->progress.bonusBankPoints - inBank;
    save();
}

int SeasonPassFeatureManager::getCurrentSegment() const {
    const Season& season = _seasons.running;
    const bool isPlayed = isRunning() && season.progress.welcomeShown;
    return isPlayed && !season.isEverythingCollected() ? season.lastCompletedSegment() : -1;
}

}  // namespace game
