#include "game/events/seasonPass/SeasonPassFeatureManager.h"

#include <cmath>

#include "game/app/remote/ConfigValidator.h"
#include "game/app/remote/RemoteNumbers.h"
#include "game/calendar/Events.h"
#include "game/calendar/OwnLevels.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/events/seasonPass/season/SeasonInRecord.h"
#include "game/events/seasonPass/season/SeasonPassPrizes.h"
#include "game/kit/resources/ResourceMapper.h"
#include "game/kit/tools/Clocks.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/levels/booking/LevelReport.h"
#include "game/map/LevelPack.h"
#include "game/profile/avatars/AvatarDataProvidersStorage.h"
#include "game/profile/avatars/AvatarsCloudService.h"
#include "game/profile/avatars/AvatarsManager.h"
#include "game/shop/purchase/PurchaseLedger.h"

namespace game {

namespace {

constexpr int HIGHEST_SEASON = 99'999;  // from a mistyped one no season would ever go on
constexpr int TUTORIAL_STEPS = 3;

double trueTime() { return app()->onlineTimeManager->getTimeNow(); }

bool isDate(Date date) { return !std::isnan(date.milliseconds); }

/// Nothing when the studio has none for that look. It throws when a player would get stuck on it.
std::optional<SeasonPassSegmentsData> ladderOf(std::string_view typeId) {
    for (const Value& ladder : eventConfig("season_pass_segments")["data"].list()) {
        auto steps = fromValue<SeasonPassSegmentsData>(ladder);
        if (steps.typeId != typeId) continue;
        if (const std::string fault = steps.fault(); !fault.empty())
            throw ArgumentError(join("The season pass's ladder \"", typeId, "\": ", fault));
        return steps;
    }
    return {};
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
                  field<&SeasonPassFeatureManager::seasonPassSettled>(),
                  field<&SeasonPassFeatureManager::seasonPassEnded>()}) {}

// ---- the saved state

/// What is saved stays as it is until something changes: it may be of another version of the game.
void SeasonPassFeatureManager::read() {
    SavedSlice::read();
    _takenLadder = {};
    readValue(seasonPassConfig, _config = {});
    readValue(seasonPassUserProgressData, _season.progress = {});
    readValue(seasonPassSegmentsConfig, _season.table = {});
    if (!_season.table.fault().empty()) _season.table = {};
    _season.bank = _config.bonusBankConfig;
    _season.forgetUnknownSteps();
    readValue(seasonPassEnded, _lastSeason);
}

void SeasonPassFeatureManager::clear() {
    SavedSlice::clear();
    _takenLadder = {};
    _config = {};
    _season = {};
    _lastSeason.reset();
}

void SeasonPassFeatureManager::save() {
    bool hasChanged = false;
    const auto put = [&](Value& field, Value value) {
        if (field == value) return;
        field = std::move(value);
        hasChanged = true;
    };
    put(seasonPassUserProgressData, toValue(_season.progress));
    if (std::exchange(_hasNewLadder, false)) put(seasonPassSegmentsConfig, toValue(_season.table));
    put(seasonPassEnded, toValue(_lastSeason));
    if (hasChanged) data().write();
}

// ---- the calendar

bool SeasonPassFeatureManager::isTimeKnown() const { return !_config.autoConfig || isServerTimeKnown(); }

bool SeasonPassFeatureManager::hasBegun() const {
    return isTimeKnown() ? trueTime() > _config.startDate.milliseconds : isDate(_config.startDate);
}

bool SeasonPassFeatureManager::isReady() const {
    return _config.enabled == 1 && _config.availableFromLevel <= data().maxDoneLevel() && hasBegun() &&
           !_season.table.segments.empty() && ConfigValidator::isConfigFitsByVersion(_config);
}

double SeasonPassFeatureManager::timeLeft() const { return _config.endDate.milliseconds - trueTime(); }
bool SeasonPassFeatureManager::isOver() const { return isTimeKnown() && !(timeLeft() > 0); }
std::optional<Date> SeasonPassFeatureManager::end() const {
    return isTimeKnown() ? std::optional(Date{TimeUtils::now().milliseconds + timeLeft()}) : std::nullopt;
}

void SeasonPassFeatureManager::refreshEventData() {
    app()->onlineTimeManager->onTimeReceivedEvent.addListener(
        on<&SeasonPassFeatureManager::refreshEventDataFromConfig>(this));
    guarded([this] { takeConfig(); });
    if (_config.typeId.empty()) return;
    const bool isNew = _config.iteration > _season.progress.iteration;
    // One that only another device has played may have prizes, too.
    if (isNew && _season.table.segments.empty()) guarded([this] { takeLadder(); });
    if (isNew) begin(_config.iteration, _config.typeId);
    if (_config.iteration == _season.progress.iteration) _season.progress.typeId = _config.typeId;
    guarded([this] { takeLadder(); });
    _season.change(_config.bonusBankConfig);
    seasonPassTutorialShown = tutorialCompleted();
    const bool isLadderNew = _hasNewLadder && toValue(_season.table) != seasonPassSegmentsConfig;
    save();
    restartCountdown();
    for (const Season* season : {&_season, _lastSeason ? &*_lastSeason : &_season})
        if (const PassLook* look = PassLook::find(season->progress.typeId)) bundleOf(*look)->fetch();
    if (isLadderNew) seasonChanged.dispatch();
    if (isNew) showOnMap();
}

/// The season has changed before the player's eyes.
void SeasonPassFeatureManager::showOnMap() {
    if (LevelPack* map = LevelPack::current()) map->updateUiIcons();
    LevelPack::ask("seasonPass");
}

/// One that isn't to be rewritten leaves the copy on the device as it is, whatever it says.
void SeasonPassFeatureManager::takeConfig() {
    const Value& remote = eventConfig("season_pass_config");
    if (remote["rewrite"].integer() != 1) return;
    auto config = fromValue<SeasonPassFeatureConfig>(remote);
    const bool hasCalendar = config.autoConfig && isDate(config.baseDate);
    if (hasCalendar) isServerTimeKnown() ? config.goTo({trueTime()}) : config.stayIn(_config);
    if (config.iteration < 0 || config.iteration > HIGHEST_SEASON)
        throw ArgumentError(join("There is no season ", config.iteration));
    _config = std::move(config);
    if (_config.autoConfig && !hasCalendar) return;

    Value copy = remote;
    copy["startDate"] = _config.startDate;
    copy["endDate"] = _config.endDate;
    copy["iteration"] = _config.iteration;
    copy["typeId"] = _config.typeId;
    const bool isOtherSeason = _config.iteration > _season.progress.iteration;
    if (!isOtherSeason && _season.progress.bonusBankPoints > 0)
        copy["bonusBankConfig"] = toValue(_season.bank);
    seasonPassConfig = std::move(copy);
}

/// The map asks at every visit, and it is hardly ever another one.
void SeasonPassFeatureManager::takeLadder() {
    const Value& ladders = eventConfig("season_pass_segments");
    const auto offered = std::tie(ladders, _season.progress.typeId, _season.progress.iteration);
    if (offered == _takenLadder) return;
    _takenLadder = offered;
    std::optional<SeasonPassSegmentsData> ladder = ladderOf(_season.progress.typeId);
    if (!ladder) return;
    _season.change(std::move(*ladder));
    _hasNewLadder = true;
}

/// What the last season still owes waits for the player to see it.
void SeasonPassFeatureManager::begin(int iteration, const std::string& typeId) {
    if (!_season.progress.completedSegments.empty()) {
        if (_lastSeason) {  // two have ended since he was here
            settle(*_lastSeason);
            closeLastSeason();
        }
        _lastSeason = _season;
    }
    _season.progress = {};
    _season.progress.typeId = typeId;
    _season.progress.iteration = iteration;
    takeAvatarsBack();
    seasonClosed.dispatch();
}

void SeasonPassFeatureManager::closeLastSeason() {
    seasonPassSettled = std::max(seasonPassSettled, _lastSeason->progress.iteration);
    _lastSeason.reset();
    save();
}

void SeasonPassFeatureManager::takeAvatarsBack() {
    constexpr int LENT[] = {AvatarType::CHINESE_SEASON_PASS, AvatarType::SEASON_PASS};
    bool hadOne = false;
    for (const int avatar : LENT) {
        if (!app()->avatarsManager->avatarOpened(avatar)) continue;
        hadOne = true;
        AvatarDataProvidersStorage::getInstance()->getDataProviderByAvatarType(avatar)->removeAvatarReward();
        if (data().selectedAvatarId == avatar) data().selectedAvatarId = AvatarType::SANTA;
    }
    if (!hadOne) return;
    if (LevelPack* map = LevelPack::current()) map->updateUserPicture();
    AvatarsCloudService::updateCloudAvatars();
    AvatarsCloudService::save();
}

/// A season that was running, and isn't any more, closes all that shows it: also when only the clock was put
/// right.
void SeasonPassFeatureManager::restartCountdown() {
    _countdown = free(_countdown);
    const bool runs = isReady() && !isOver();
    if (runs && isTimeKnown()) {
        _countdown = make<TickTimer>(timeLeft() + 1);
        _countdown->TimerExpiredEvent.addListener(on<&SeasonPassFeatureManager::onCountdownOver>(this));
        _countdown->start();
    }
    if (std::exchange(_wasRunning, runs) && !runs) seasonClosed.dispatch();
}

void SeasonPassFeatureManager::onCountdownOver() {
    _wasRunning = false;
    seasonClosed.dispatch();
    showOnMap();
}

Season* SeasonPassFeatureManager::seasonBy(int iteration) {
    if (!_season.progress.typeId.empty() && _season.progress.iteration == iteration) return &_season;
    return _lastSeason && _lastSeason->progress.iteration == iteration ? &*_lastSeason : nullptr;
}

// ---- its art

std::string SeasonPassFeatureManager::titleOf(const PassLook& look) const {
    const auto& titles = _config.titleLocalizations;
    const size_t language = static_cast<size_t>(data().currLangNum());
    const bool isNamed = look.typeId == "spring" && language < titles.size() && !titles[language].empty();
    return isNamed ? titles[language] : getText(look.name);
}

std::string SeasonPassFeatureManager::unclaimedTitleOf(const PassLook& look) const {
    return replaceAll(getText(look.unclaimed), "{0}", titleOf(look));
}

EventBundle* SeasonPassFeatureManager::bundleOf(const PassLook& look) {
    Ref<EventBundle>& bundle = _bundles[look.typeId];
    if (!bundle) {
        const std::string name = join(look.typeId, "_ui");
        bundle = make<EventBundle>(
            join("season_pass/", look.typeId),
            EventBundle::Files{join("{0}x/", name, ".png"), join("{0}x/", name, ".xml"),
                               join("2x/", name, ".png"), join("2x/", name, ".xml"), name + ".json"});
    }
    return bundle;
}

ResourceLoadLibrary SeasonPassFeatureManager::artOf(const PassLook& look) {
    const std::string name = join(look.typeId, "_ui");
    ResourceLoadLibrary art = bundleOf(look)->set("", name, name);
    if (!LevelPack::current()) art.atlasPath = replaceAll(art.atlasPath, "{0}x", "2x");
    return art;
}

ResourceLoadLibrary SeasonPassFeatureManager::smallArt(std::string_view set) {
    const PassLook* look = getInstance()->look();
    if (!look) return {};
    const std::string name = join(look->typeId, "_", set);
    return ResourceMapper::createInstalledLibrary(name);
}

// ---- levels

bool SeasonPassFeatureManager::countsAtLevel(int levelNum) const {
    const OwnLevels* own = OwnLevels::of();
    const bool isNew = own ? !own->isNew || own->isNew(levelNum) : levelNum > data().maxDoneLevel();
    return isNew && data().arePlayableLevel && _season.progress.welcomeShown && _season.takesPoints() &&
           isRunning();
}

int SeasonPassFeatureManager::pointsOfThisTry() const {
    const int losses = getLoseCount() - 1;  // this try is among them until it is won
    return _season.table.pointsAfter(losses);
}

Value SeasonPassFeatureManager::noteWin(bool isNewLevel) const {
    if (!isNewLevel || !IsEventReady()) return {};
    return Value::record({{"season", _season.progress.iteration}, {"points", pointsOfThisTry()}});
}

/// Perhaps at the next start, in another season.
void SeasonPassFeatureManager::bookWin(const Value& note) {
    lastReceivedPoints = 0;
    _bookedWin.reset();
    Season* season = seasonBy(note["season"].integer());
    if (!season) return;
    const int points = note["points"].integer(), inBank = season->progress.bonusBankPoints;
    if (season == &_season && season->progress.welcomeShown && season->takesPoints())
        _bookedWin = {{segmentBar(*season), bankBar(*season)}, points};
    season->addPoints(points);
    lastReceivedPoints = season->progress.bonusBankPoints - inBank;
    save();
}

int SeasonPassFeatureManager::getCurrentSegment() const {
    const bool isPlayed = isRunning() && _season.progress.welcomeShown;
    return isPlayed && !_season.isEverythingCollected() ? _season.lastCompletedSegment() : -1;
}

// ---- coins

void SeasonPassFeatureManager::addCoins(int amount) {
    seasonPassCoins = MathUtils::addUpToLimit(seasonPassCoins, amount);
    seasonPassCoins = _season.addPoints(seasonPassCoins);
    seasonPassCoinsPendingUpdate = true;
    save();
    data().write();
}

void SeasonPassFeatureManager::applyCollectedCoins() {
    if (seasonPassCoins == 0) return;
    _season.completeFirstSegment();
    addCoins(0);
}

// ---- the lesson

bool SeasonPassFeatureManager::tutorialCompleted() const {
    return seasonPassTutorialShown || _season.progress.lastTutorialStep == TUTORIAL_STEPS ||
           _season.progress.paidPrizesUnlocked;
}

void SeasonPassFeatureManager::saveTutorialStepCompleted(int step) {
    _season.progress.lastTutorialStep = step;
    seasonPassTutorialShown = step == TUTORIAL_STEPS;
    save();
}

// ---- what was paid for

Value SeasonPassFeatureManager::contents() {
    return Value::record({{"season", getInstance()->_season.progress.iteration}});
}

/// It opens the season in which it was asked for, as long as that isn't settled; or else the first that
/// nobody has paid for.
bool SeasonPassFeatureManager::onPurchased(const PurchaseRequest& request) {
    Season* season = seasonBy(request.contents["season"].integer());
    if (!season || season->progress.paidPrizesUnlocked) season = &_season;
    if (season->progress.typeId.empty() || season->progress.paidPrizesUnlocked) return false;
    season->progress.paidPrizesUnlocked = true;
    save();
    app()->cloudManager->syncPlayerData();
    return true;
}

// ---- the player's other devices

void SeasonPassFeatureManager::merge(const Value& player, Value& update) {
    const Value& pass = player["seasonPass"];
    Value out = Value::record();
    const bool isSeasonToWrite = mergeSeason(pass, out), areCoinsToWrite = mergeCoins(pass, out);
    if (isSeasonToWrite || areCoinsToWrite) update["seasonPass"] = out;
}

bool SeasonPassFeatureManager::mergeSeason(const Value& pass, Value& out) {
    if (countIn(pass["it"], HIGHEST_SEASON) && pass.find("pur")) {
        seasonPassSettled = std::max(seasonPassSettled, countIn(pass["se"], HIGHEST_SEASON).value_or(0));
        follow(fromValue<SeasonInRecord>(pass).progress());
    }
    if (_season.progress.iteration == 0) return false;  // nothing has begun anywhere
    save();
    out = toValue(SeasonInRecord::of(_season.progress));
    out["se"] = seasonPassSettled;
    return true;
}

void SeasonPassFeatureManager::follow(const SeasonPassUserProgressData& elsewhere) {
    const bool isNew = elsewhere.iteration > _season.progress.iteration;
    if (isNew) {
        begin(elsewhere.iteration, elsewhere.typeId);
        _season.table = {};  // it comes with the configuration
        _hasNewLadder = true;
    }
    if (elsewhere.iteration == _season.progress.iteration) {
        const Value before = toValue(SeasonInRecord::of(_season.progress));
        _season.join(elsewhere);
        if (toValue(SeasonInRecord::of(_season.progress)) != before) seasonChanged.dispatch();
    } else {
        followLast(elsewhere);
    }
    if (_lastSeason && _lastSeason->progress.iteration <= seasonPassSettled) _lastSeason.reset();
    if (isNew) refreshEventDataFromConfig();
}

/// Who changes his phone between two seasons finds what the last one owes him.
void SeasonPassFeatureManager::followLast(const SeasonPassUserProgressData& elsewhere) {
    if (_lastSeason && _lastSeason->progress.iteration == elsewhere.iteration)
        return _lastSeason->join(elsewhere);
    if (_lastSeason || elsewhere.iteration <= seasonPassSettled) return;
    Season last{.table = ladderOf(elsewhere.typeId).value_or(SeasonPassSegmentsData()),
                .bank = _config.bonusBankConfig};
    last.progress.iteration = elsewhere.iteration;
    last.progress.typeId = elsewhere.typeId;
    last.join(elsewhere);
    if (!last.owedPrizes().empty()) _lastSeason = std::move(last);
}

bool SeasonPassFeatureManager::mergeCoins(const Value& pass, Value& out) {
    if (seasonPassCoinsPendingUpdate)
        out["co"] = seasonPassCoins;
    else if (const auto coins = countIn(pass["co"]))
        out["co"] = seasonPassCoins = *coins;
    return seasonPassCoinsPendingUpdate;
}

void SeasonPassFeatureManager::onMerged(const Value& update) {
    const Value* coins = update["seasonPass"].find("co");
    if (!seasonPassCoinsPendingUpdate || !coins || *coins != Value(seasonPassCoins)) return;
    seasonPassCoinsPendingUpdate = false;
    data().write();
}

// ---- people who take turns

Value SeasonPassFeatureManager::putAway() const {
    const SeasonPassUserProgressData& progress = _season.progress;
    const bool isPlayed = !progress.completedSegments.empty() || progress.paidPrizesUnlocked;
    if (!isPlayed && !_lastSeason && seasonPassCoins == 0) return {};
    return Value::record({{"season", toValue(_season)},
                          {"last", toValue(_lastSeason)},
                          {"settled", seasonPassSettled},
                          {"coins", seasonPassCoins},
                          {"areCoinsNew", seasonPassCoinsPendingUpdate},
                          {"knowsLesson", seasonPassTutorialShown}});
}

void SeasonPassFeatureManager::takeOut(const Value& kept) {
    SeasonPassUserProgressData unplayed;
    unplayed.typeId = _season.progress.typeId;
    unplayed.iteration = _season.progress.iteration;
    _season.progress = std::move(unplayed);
    readValue(kept["season"], _season);
    _lastSeason.reset();
    readValue(kept["last"], _lastSeason);
    seasonPassSettled = kept["settled"].integer();
    seasonPassCoins = kept["coins"].integer();
    seasonPassCoinsPendingUpdate = kept["areCoinsNew"].flag();
    seasonPassTutorialShown = kept["knowsLesson"].flag();
    _bookedWin.reset();
    _takenLadder = {};
    _hasNewLadder = true;
    save();
    seasonClosed.dispatch();
}

}  // namespace game
