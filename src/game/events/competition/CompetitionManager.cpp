#include "game/events/competition/CompetitionManager.h"

#include "core/Log.h"
#include "game/analytics/CommonLogger.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/app/remote/RemoteNumbers.h"
#include "game/app/saves/LevelsLoseData.h"
#include "game/board/GameLocation.h"
#include "game/calendar/EventBundle.h"
#include "game/calendar/EventSupplies.h"
#include "game/calendar/TickTimer.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/cloud/server/ParseDB.h"
#include "game/events/competition/CompetitionSaveData.h"
#include "game/events/competition/race/CompetitionCloud.h"
#include "game/events/competition/race/RaceRules.h"
#include "game/events/competition/table/CompetitionMainDialog.h"
#include "game/kit/screens/GameBlocker.h"
#include "game/kit/screens/Screen.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/levels/booking/LevelModes.h"
#include "game/levels/booking/UnbookedWin.h"
#include "game/map/LevelPack.h"
#include "game/profile/avatars/AvatarDataProvidersStorage.h"
#include "game/profile/avatars/AvatarsManager.h"
#include "game/rewards/BoostersModel.h"
#include "game/rewards/GiftConfig.h"

namespace game {

namespace {

constexpr int EVERYBODY = 1000;  // of a league that has no settings
const EventBundle::Files TABLE{"{0}x/leaderBoard.png", "{0}x/leaderBoard.xml", "libraryLB.json"};

bool isHusky(std::string_view eventType) { return eventType == CompetitionEventType::HUSKY; }

}  // namespace

CompetitionSaveData& CompetitionManager::saved() { return *appData()->competitionData; }
CompetitionProgressData& CompetitionManager::progressData() { return saved().progressData; }

void CompetitionManager::build() {
    _cloud = make<CompetitionCloud>();
    _cloud->raceIsUnknown.addListener(on<&CompetitionManager::onRaceUnknown>(this));
    _pieces = make<EventBundle>("leaderboard/slime", TABLE);
    _coins = make<EventBundle>("leaderboard/husky", TABLE);
    for (EventBundle* pictures : {_pieces.get(), _coins.get()})
        pictures->changed.addListener(on(this, [pictures] {
            if (pictures->isThere()) tellMap();
        }));
    app()->onlineTimeManager->onTimeReceivedEvent.addListener(
        on<&CompetitionManager::refreshEventDataFromConfig>(this));
    appData()->onPlayerIdChanged.addListener(on<&CompetitionManager::updateCloudData>(this));
}

// ---- what is on

double CompetitionManager::getNowTime() const {
    return PresetTime >= 0 ? PresetTime : app()->onlineTimeManager->getTimeNow();
}

bool CompetitionManager::isTimeKnown() const {
    return PresetTime >= 0 || app()->onlineTimeManager->isOnlineTimeReceived();
}

bool CompetitionManager::hasJoined() {
    return progressData().iterationActivated && progressData().currentIterationId >= 0;
}

/// Without the server's time it goes on.
bool CompetitionManager::isRaceOver() const {
    return progressData().iterationInFinalizationProcess ||
           (isTimeKnown() && saved().iterationConfig.isOver(getNowTime()));
}

const CompetitionIterationConfig* CompetitionManager::config() const {
    if (hasJoined()) return isRaceOver() ? nullptr : &saved().iterationConfig;
    const auto running = std::ranges::find_if(_races, [now = getNowTime()](const auto& race) {
        return race.isOn(now) && !progressData().hasSettled(race.eventId);
    });
    return running == _races.end() ? nullptr : &*running;
}

const CompetitionIterationConfig* CompetitionManager::nexConfig() const {
    const auto next = std::ranges::find_if(
        _races, [now = getNowTime()](const auto& race) { return race.startAt.milliseconds > now; });
    return next == _races.end() ? nullptr : &*next;
}

bool CompetitionManager::isAvailableBySettingsAndLevel() const {
    const CompetitionEventConfig& settings = saved().eventConfig;
    return settings.enabled && settings.maxDoneLevel <= appData()->maxDoneLevel();
}

bool CompetitionManager::isEventAvailableAndAtlasReady() const {
    return isAvailableBySettingsAndLevel() && config() && !tableArt(eventType()).atlasPath.empty();
}

bool CompetitionManager::isEventEnded() const {
    return hasJoined() && progressData().grabbedCount > 0 && isRaceOver();
}

bool CompetitionManager::isReady() const {
    return isEventEnded() || (isAvailableBySettingsAndLevel() && config());
}

double CompetitionManager::getTimeBeforeEnd() const {
    return config() ? config()->endAt.milliseconds - getNowTime() : 0;
}

std::string CompetitionManager::eventType() const {
    if (hasJoined()) return progressData().eventType;
    return config() ? config()->eventType : std::string(CompetitionEventType::SLIME);
}

ResourceLoadLibrary CompetitionManager::tableArt(std::string_view eventType) const {
    return (isHusky(eventType) ? _coins : _pieces)->set("", "leaderBoard", "libraryLB");
}

// ---- the calendar

void CompetitionManager::refreshEventData() {
    app()->avatarsManager->runningRace = std::max(progressData().currentIterationId, 0);
    readSettings();
    endRace();
    watchEnd();
    if (isTimeKnown() && (!config() || _races.empty())) fetchRaces();
    fetchPictures();
    updateCloudData();
}

void CompetitionManager::readSettings() {
    const Value& external = RemoteConfigSlots::instance().competitionSettings;
    if (external.isNone()) return;
    const auto settings = CompetitionEventConfig::fromObject(external);
    if (toValue(settings) == toValue(saved().eventConfig)) return;
    saved().eventConfig = settings;
    appData()->write();
}

/// The server's list holds the next races, too.
void CompetitionManager::fetchRaces() {
    if (std::exchange(_isFetching, true)) return;
    Parse::Get("CompetitionConfig", {.limit = 1000},
               on(this, [this](const Value& reply) { onRaces(reply["results"]); }),
               on(this, [this] { _isFetching = false; }));
}

void CompetitionManager::onRaces(const Value& rows) {
    _isFetching = false;
    _races = getValidConfigList(rows);
    if (_races.empty() && !rows.list().empty()) log(Level::WARNING, "None of the races can be used");
    for (const CompetitionIterationConfig& race : _races)
        if (hasJoined() && race.eventId == progressData().currentIterationId) saved().iterationConfig = race;
    watchEnd();
    fetchPictures();
    updateCloudData();
    if (config()) tellMap();
}

/// Who has no points has nothing to wait for, unless his first ones are being celebrated. All others see the
/// last table, at once if they are on the map.
void CompetitionManager::endRace() {
    if (!hasJoined() || !isRaceOver() || UnbookedWin::getInstance()->isAwaitedBy("competition")) return;
    if (progressData().grabbedCount <= 0) return dropRace();
    if (std::exchange(progressData().iterationInFinalizationProcess, true)) return;
    appData()->write();
    LevelPack::ask("leaderboard");
}

/// In a level it goes on until the next map, so that this one still counts.
void CompetitionManager::watchEnd() {
    _countdown = free(_countdown);
    const double left = getTimeBeforeEnd();
    if (left <= 0) return;
    _countdown = make<TickTimer>(left + 1);
    _countdown->TimerExpiredEvent.addListener(on(this, [this] {
        if (LevelPack::current()) refreshEventDataFromConfig();
    }));
    _countdown->start();
}

void CompetitionManager::dropRace() {
    progressData().resetCurrentEventIteration();
    saved().iterationConfig = {};
    app()->avatarsManager->runningRace = 0;
    appData()->write();
}

void CompetitionManager::fetchPictures() {
    if (!isReady()) return;
    (isHusky(eventType()) ? _coins : _pieces)->fetch();
}

/// Icons come and go, and the small pictures with them.
void CompetitionManager::tellMap() {
    singleton<EventSupplies>()->supplyArt();
    singleton<EventSupplies>()->artArrived.dispatch();
}

// ---- levels

int CompetitionManager::getElementId() const {
    if (hasJoined() && progressData().elementId > 0) return progressData().elementId;
    return config() ? config()->elementType : 1;
}

bool CompetitionManager::isCollectingCoins() const { return isHusky(eventType()); }

bool CompetitionManager::isHaveElementToGrab(int levelNum, const LevelData& level) const {
    if (levelNum > Config::LEVEL_COUNT) return false;
    const int kind = getElementId();
    return isHusky(progressData().eventType) || std::ranges::count(level.colors, kind) ||
           std::ranges::count(level.elementTasks, kind, &ElementTask::colorNum);
}

int CompetitionManager::getMultiplier(int levelNum, const LevelData& level) const {
    const GameMode::Mode mode = GameMode::GetMode();
    const LevelForRace facts{
        .mode = mode,
        .isNext = levelNum == appData()->maxDoneLevel() + 1,
        .wasStarted = appData()->maxDonePlayCount > 0,
        .wasLost = appData()->levelsLoseData->getLoseCountForLevel(levelNum, mode) > 0,
        .isHard = mode == GameMode::NORMAL && isLevelHard(levelNum),
        .hasTarget = std::ranges::count(level.colors, getElementId()) > 0,
    };
    return isCollectingCoins() ? getMultiplierOfCoins(facts) : getMultiplierOfPieces(facts);
}

bool CompetitionManager::isAvailableForCompetition(int levelNum, const LevelData& level) const {
    return isEventAvailableAndAtlasReady() && progressData().wasWelcomeDialogShown &&
           isHaveElementToGrab(levelNum, level) && getMultiplier(levelNum, level) > 0;
}

void CompetitionManager::tryToActivateEvent(int levelNum, const LevelData& level) {
    const bool isAllDone = appData()->maxDoneLevel() == Config::LEVEL_COUNT;
    if (!hasJoined() && isEventAvailableAndAtlasReady() &&
        (isAllDone || isHaveElementToGrab(levelNum, level)))
        activateIteration();
}

void CompetitionManager::activateIteration() {
    if (hasJoined() || !config()) return;
    const CompetitionIterationConfig race = saved().iterationConfig = *config();
    CompetitionProgressData& progress = progressData();
    progress.currentIterationId = app()->avatarsManager->runningRace = race.eventId;
    progress.iterationActivated = true;
    progress.elementId = race.elementType;
    progress.eventType = race.eventType;
    if (!isHusky(race.eventType)) ++progress.iterationsCounter;
    appData()->write();
    updateCloudData();
}

/// Asked before the start is booked, which raises what the multiplier looks at.
void CompetitionManager::prepareLevel(BoardSetup& setup) const {
    appData()->lastLevelCompetitionHuskyMultiplier = 0;
    const int level = appData()->levelNum;
    if (!hasJoined() || !isEventAvailableAndAtlasReady() || !isHaveElementToGrab(level, *setup.level)) return;
    const int multiplier = getMultiplier(level, *setup.level);
    if (!isCollectingCoins()) {
        setup.race = RaceSetup{.kind = getElementId(), .multiplier = multiplier};
        return;
    }
    setup.race = RaceSetup{.multiplier = multiplier};
    if (multiplier > 0) setup.race->coins = config()->specialTileConfig;
    appData()->lastLevelCompetitionHuskyMultiplier = multiplier;
}

bool CompetitionManager::allowLoggingLastLevel() const {
    return isEventAvailableAndAtlasReady() &&
           (!isCollectingCoins() || appData()->lastLevelCompetitionHuskyMultiplier > 0);
}

void CompetitionManager::addGrabbedResource(int race, int points) {
    if (!hasJoined() || race != progressData().currentIterationId) return;
    progressData().grabbedCount += points;
    appData()->write();
    if (!isEventEnded())
        ask(on(this, [](bool hasCome) {
            const CompetitionProgressData& now = progressData();
            if (hasCome)
                CommonLogger::logCompetitionEvent(now.grabbedCount, now.currentPlace, now.currentLeague);
        }));
}

void CompetitionManager::registerPlayedLevel(int levelNum, int gameMode, bool isLevelWon) {
    auto& played = progressData().playedLevelData;
    auto level = std::ranges::find_if(played, [&](const CompetitionPlayedLevelData& known) {
        return known.levelNum == levelNum && known.gameMode == gameMode;
    });
    if (level == played.end()) {
        if (isLevelWon) return;
        level = played.insert(level, {levelNum, gameMode, 0});
    }
    level->looseCount = isLevelWon ? 0 : level->looseCount + 1;
    appData()->write();
}

int CompetitionManager::getLoseCount(int levelNum) const {
    for (const CompetitionPlayedLevelData& level : progressData().playedLevelData)
        if (level.levelNum == levelNum && level.gameMode == GameMode::NORMAL) return level.looseCount;
    return 0;
}

void CompetitionManager::checkLevelStartedAt(int levelIncrement) {
    if (progressData().levelEventStarted > 0) return;
    progressData().levelEventStarted = appData()->maxDoneLevel() + levelIncrement;
    appData()->write();
}

int CompetitionManager::levelEventStartedAt() {
    checkLevelStartedAt(1);
    return progressData().levelEventStarted;
}

/// Who has seen it is in the race, so that the next one has its own welcome; also when this one has ended
/// meanwhile.
void CompetitionManager::refreshAfterWelcome() {
    activateIteration();
    if (!hasJoined()) return;
    progressData().wasWelcomeDialogShown = progressData().howToPlayDialogShown = true;
    appData()->write();
    tellMap();
}

// ---- the server

void CompetitionManager::ask(Callback<bool> done) {
    const CompetitionLeagueConfig* league = saved().eventConfig.league(progressData().currentLeague);
    _cloud->update(league ? league->groupMaxCount : EVERYBODY, on(this, [this, done](bool hasCome) {
                       if (hasCome) takeStandings();
                       done(hasCome);
                   }));
}

void CompetitionManager::updateCloudData() {
    if (!isEventAvailableAndAtlasReady()) return;
    if (hasJoined() && progressData().grabbedCount > 0) return ask({});
    const int race = config()->eventId;
    _cloud->getCloudProgress(race,
                             on(this, [=, this](const Value& found) { cloudProgressReceived(race, found); }));
}

/// He has raced on another device.
void CompetitionManager::cloudProgressReceived(int race, const Value& found) {
    const int collected = countIn(found["collected"]).value_or(0);
    if (collected <= 0 || !config() || config()->eventId != race) return;
    activateIteration();
    CompetitionProgressData& progress = progressData();
    progress.grabbedCount = std::max(progress.grabbedCount, collected);
    progress.currentLeague = std::max(1, countIn(found["league"]).value_or(progress.currentLeague));
    appData()->write();
}

/// Points never fall: the answer may be older than the last win.
void CompetitionManager::takeStandings() {
    const CompetitionPlayerData* own = ownRowIn(_cloud->leaders().players);
    if (!own || !hasJoined()) return;
    CompetitionProgressData& progress = progressData();
    progress.grabbedCount = std::max(progress.grabbedCount, own->collected);
    progress.currentLeague = std::clamp(own->league, 1, CompetitionSettings::LEAGUES);
    progress.group = own->group;
    progress.previousPlace = progress.currentPlace;
    if (std::exchange(progress.currentPlace, own->index) != own->index) _hasPlaceChanged = true;
    appData()->write();
}

void CompetitionManager::onRaceUnknown() { isEventEnded() ? settleUnseen() : clearAllSave(); }

// ---- the table

bool CompetitionManager::shouldLeaderboardOpen() const {
    if (isEventEnded()) return true;
    const CompetitionProgressData& progress = progressData();
    return isTimeKnown() && isEventAvailableAndAtlasReady() && progress.wasWelcomeDialogShown &&
           progress.grabbedCount > 0 && (_hasPlaceChanged || progress.currentPlace == 0 || _isNewSession);
}

void CompetitionManager::showMainDialogWithData(Callback<> onFailed) {
    const auto& [race, time, players] = _cloud->leaders();
    const bool isOurs = race == progressData().currentIterationId && ownRowIn(players);
    const bool isFresh = getNowTime() - time <= CompetitionSettings::UPDATE_SCORE_DELAY;
    if (!isTimeKnown() || progressData().grabbedCount <= 0) return onFailed();
    if (isOurs && isFresh && !isEventEnded()) return CompetitionMainDialog::createDialog();

    app()->gameBlocker->createBlock();
    // What else waits to open by itself would keep the table away.
    const auto turn = make<OwnedHold>(app()->screenManager->currentScreen->dialogsQueueLock.hold());
    const auto onAnswer = on(this, [=, this](bool hasCome) {
        turn->dispose();
        app()->gameBlocker->destroyBlock();
        // The blocker gives up sooner than the server, and the player may have opened something else.
        const Screen* screen = app()->screenManager->currentScreen;
        if (screen && screen->isHaveActiveDialogs()) return;
        if (hasCome && !tableArt(eventType()).atlasPath.empty()) return CompetitionMainDialog::createDialog();
        if (hasCome && isEventEnded()) settleUnseen();
        onFailed();
    });
    isEventEnded() ? askForLastStandings(onAnswer) : ask(onAnswer);
}

/// Another device may have settled the race.
void CompetitionManager::askForLastStandings(Callback<bool> done) {
    app()->parseDB->findPlayer(appData()->playerId(), on(this, [=, this](const Lookup<Value>& player) {
                                   Value update;
                                   if (player.isFound()) merge(*player, update);
                                   player.isFound() && isEventEnded() ? ask(done) : done(false);
                               }));
}

int CompetitionManager::getCorrectedPlayerPlace() const {
    const auto& [race, time, players] = _cloud->leaders();
    const CompetitionPlayers sorted = sortedByPlace(players);
    const CompetitionPlayerData* own = ownRowIn(sorted);
    return own && race == progressData().currentIterationId ? own->place - 1 : progressData().currentPlace;
}

std::vector<GiftBoosterData> CompetitionManager::getPrizeByPlace(int place) const {
    const CompetitionIterationConfig* race = hasJoined() ? &saved().iterationConfig : config();
    if (!race) return {};
    std::vector<GiftBoosterData> gifts =
        parseGiftFromConfig(race->prizeOf(progressData().currentLeague, place));
    const auto* storage = AvatarDataProvidersStorage::getInstance();
    for (GiftBoosterData& gift : gifts)
        gift = convertToGiftBoosterData(gift, storage->getDataProviderByAvatarRewardType(gift.count));
    return gifts;
}

// ---- the end

CompetitionManager::Outcome CompetitionManager::finishCurrentIteration() {
    constexpr int FIRST_CHEST_IN_LOGS = 14;
    if (!isEventEnded()) return {};
    const int place = getCorrectedPlayerPlace(), race = progressData().currentIterationId;
    Outcome outcome{.chest = CompetitionLeagueRewardConfig::getIndexByPlace(place)};
    const std::vector<GiftBoosterData> gifts = getPrizeByPlace(place);
    if (!gifts.empty())
        guarded([&] {
            const auto chest = static_cast<BoostersModel::PresentType>(BoostersModel::COMPETITION_PRIZE_GOLD -
                                                                       outcome.chest);
            outcome.prize = make<BoostersModel>(gifts, chest, "competition_prize");
            outcome.prize->addReward(false);
            GameEconomyUtil::log({.action = ActionGE::Got,
                                  .itemType = FIRST_CHEST_IN_LOGS + outcome.chest,
                                  .itemAmount = 1,
                                  .location = join("competition", race)});
        });
    CompetitionProgressData& progress = progressData();
    progress.currentLeague = leagueAfter(progress.currentLeague, progress.currentPlace, saved().eventConfig);
    progress.noteSettled(race);
    progress.isResultUnsent = true;
    dropRace();
    Value update;
    merge({}, update);
    app()->parseDB->updatePlayer(update, on(this, [=, this](bool isUpdated) {
                                     if (isUpdated) onMerged(update);
                                 }));
    refreshEventDataFromConfig();
    tellMap();
    return outcome;
}

void CompetitionManager::settleUnseen() {
    if (const Ref<BoostersModel> prize = finishCurrentIteration().prize) prize->updateCounters();
}

void CompetitionManager::updateAvatarReward(const AvatarRewardData& won) {
    AvatarRewardData avatar = won;
    const auto& last = progressData().avatarData;
    avatar.league = std::max(progressData().currentLeague, last ? last->league : 0);
    progressData().avatarData = avatar;
    if (AvatarsManager::canUpdateAvatarBack(avatar)) AvatarsManager::updateSavedData(avatar);
    AvatarsManager::addAvatarReward(avatar);
}

// ---- the player's record

void CompetitionManager::merge(const Value& player, Value& update) {
    CompetitionProgressData& progress = progressData();
    const int before = progress.settledRace();
    if (const Value& settled = player["settledRaces"]; settled.isList())
        for (const Value& race : settled.list())
            if (const auto id = countIn(race)) progress.noteSettled(*id);
    if (hasJoined() && progress.hasSettled(progress.currentIterationId)) dropRace();
    if (progress.isResultUnsent && before == progress.settledRace()) {
        update["leagueId"] = progress.currentLeague;
        update["settledRaces"] = Value::List(progress.settledRaces.begin(), progress.settledRaces.end());
        return;
    }
    if (const auto league = countIn(player["leagueId"], CompetitionSettings::LEAGUES); league && *league > 0)
        progress.currentLeague = *league;
}

void CompetitionManager::onMerged(const Value& update) {
    const Value* settled = update.find("settledRaces");
    if (!settled || settled->list().size() == 0 ||
        settled->list().back().integer() != progressData().settledRace())
        return;
    progressData().isResultUnsent = false;
    appData()->write();
}

Value CompetitionManager::putAway() const {
    const CompetitionProgressData& progress = progressData();
    const bool hasRaced = hasJoined() || !progress.settledRaces.empty() || progress.wasWelcomeDialogShown;
    return hasRaced ? toValue(saved()) : Value();
}

void CompetitionManager::takeOut(const Value& kept) {
    const auto his = fromValue<CompetitionSaveData>(kept);
    saved().progressData = his.progressData;
    saved().iterationConfig = his.iterationConfig;
    app()->avatarsManager->runningRace = std::max(progressData().currentIterationId, 0);
    _cloud->forgetStandings();
    appData()->write();
}

// ---- for developers

void CompetitionManager::clearSave() {
    progressData() = {};
    appData()->write();
}

void CompetitionManager::clearAllSave() {
    saved() = {};
    appData()->write();
}

}  // namespace game
