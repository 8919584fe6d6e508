#include "game/events/competition/CompetitionManager.h"

#include "game/analytics/CommonLogger.h"
#include "game/app/Application.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/app/remote/RemoteNumbers.h"
#include "game/calendar/EventBundle.h"
#include "game/calendar/EventMap.h"
#include "game/calendar/EventSupplies.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/cloud/server/ParseDB.h"
#include "game/events/competition/race/CompetitionCloud.h"
#include "game/events/competition/race/CompetitionGlobalTimer.h"
#include "game/events/competition/race/RacePrizes.h"
#include "game/events/competition/race/RaceRules.h"
#include "game/events/competition/race/RaceSave.h"
#include "game/events/competition/table/CompetitionMainDialog.h"
#include "game/kit/screens/GameBlocker.h"
#include "game/kit/screens/Screen.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/tools/Clocks.h"
#include "game/levels/booking/UnbookedWin.h"
#include "game/profile/avatars/AvatarsManager.h"
#include "game/rewards/BoostersModel.h"

namespace game {

namespace {

const EventBundle::Files TABLE{"{0}x/leaderBoard.png", "{0}x/leaderBoard.xml", "libraryLB.json"};

/// Icons come and go, and the small pictures with them.
void tellMap() {
    singleton<EventSupplies>()->supplyArt();
    EventMap::get().updateIcons();
}

}  // namespace

void CompetitionManager::build() {
    _cloud = make<CompetitionCloud>();
    _cloud->racesCame.addListener(on<&CompetitionManager::onRaces>(this));
    _cloud->standingsCame.addListener(on<&CompetitionManager::onStandings>(this));
    _cloud->raceIsUnknown.addListener(on<&CompetitionManager::onRaceUnknown>(this));
    _pieces = make<EventBundle>("leaderboard/slime", TABLE);
    _coins = make<EventBundle>("leaderboard/husky", TABLE);
    for (EventBundle* pictures : {_pieces.get(), _coins.get()})
        pictures->changed.addListener(on(this, [pictures] {
            if (pictures->isThere()) tellMap();
        }));
    CompetitionGlobalTimer::getInstance()->timerExpired.addListener(
        on<&CompetitionManager::onTimeOver>(this));
    app()->onlineTimeManager->onTimeReceivedEvent.addListener(
        on<&CompetitionManager::refreshEventDataFromConfig>(this));
    appData()->onPlayerIdChanged.addListener(on<&CompetitionManager::updateCloudData>(this));
}

// ---- now

const RaceRun CompetitionManager::run() const {
    return {competitionData(), _cloud->races(), PresetTime.value_or(serverTime()),
            PresetTime || isServerTimeKnown()};
}

CompetitionProgressData& CompetitionManager::progressData() { return competitionData().progressData; }

void CompetitionManager::change(const std::function<void(RaceRun&)>& step) {
    RaceRun now = run();
    step(now);
    now.keepIn(competitionData());
    save();
}

/// An avatar that is chosen is noted in the race, too.
void CompetitionManager::save() const {
    app()->avatarsManager->runningRace = std::max(progressData().currentIterationId, 0);
    appData()->write();
}

bool CompetitionManager::isAvailableBySettingsAndLevel() const {
    const CompetitionEventConfig& settings = competitionData().eventConfig;
    return settings.enabled && settings.maxDoneLevel <= appData()->maxDoneLevel();
}

bool CompetitionManager::isEventAvailableAndAtlasReady() const {
    return isAvailableBySettingsAndLevel() && run().config() &&
           !tableArt(run().eventType()).atlasPath.empty();
}

bool CompetitionManager::isReady() const {
    return run().isEventEnded() || (isAvailableBySettingsAndLevel() && run().config());
}

ResourceLoadLibrary CompetitionManager::tableArt(std::string_view eventType) const {
    return (eventType == CompetitionEventType::HUSKY ? _coins : _pieces)->set("", "leaderBoard", "libraryLB");
}

// ---- the calendar

void CompetitionManager::refreshEventData() {
    app()->avatarsManager->runningRace = std::max(progressData().currentIterationId, 0);
    readSettings();
    endRace();
    watchEnd();
    // The list holds the next races, too.
    if (isServerTimeKnown() && (!run().config() || _cloud->races().empty())) _cloud->fetchRaces();
    fetchPictures();
    updateCloudData();
}

void CompetitionManager::readSettings() {
    const Value& external = RemoteConfigSlots::instance().competitionSettings;
    if (external.isNone()) return;
    const auto settings = CompetitionEventConfig::fromObject(external);
    if (toValue(settings) == toValue(competitionData().eventConfig)) return;
    competitionData().eventConfig = settings;
    appData()->write();
}

/// The joined one may have been changed meanwhile.
void CompetitionManager::onRaces() {
    const auto& races = _cloud->races();
    const auto joined =
        std::ranges::find(races, progressData().currentIterationId, &CompetitionIterationConfig::eventId);
    if (run().hasJoined() && joined != races.end()) competitionData().iterationConfig = *joined;
    watchEnd();
    fetchPictures();
    updateCloudData();
    if (run().config()) tellMap();
}

/// Who has no points has nothing to wait for, unless his first ones are being celebrated. All others see the
/// last table, at once if they are on the map.
void CompetitionManager::endRace() {
    const RaceRun now = run();
    if (!now.hasJoined() || !now.isOver() || UnbookedWin::getInstance()->isAwaitedBy("competition")) return;
    if (now.progress.grabbedCount <= 0) return change(&RaceRun::leave);
    if (now.progress.iterationInFinalizationProcess) return;
    change([](RaceRun& run) { run.progress.iterationInFinalizationProcess = true; });
    EventMap::get().ask("leaderboard");
}

void CompetitionManager::watchEnd() {
    const Span left = run().getTimeBeforeEnd();
    CompetitionGlobalTimer::getInstance()->follow(run().config(),
                                                  left > 0s ? std::optional(left) : std::nullopt);
}

/// In a level it goes on until the next map, so that this one still counts.
void CompetitionManager::onTimeOver() {
    if (EventMap::get().screen()) refreshEventDataFromConfig();
}

void CompetitionManager::fetchPictures() {
    if (isReady()) (run().isCollectingCoins() ? _coins : _pieces)->fetch();
}

// ---- taking part

void CompetitionManager::activateIteration() {
    if (!run().canJoin()) return;
    change(&RaceRun::join);
    updateCloudData();
}

/// Who has seen it is in the race, so that the next one has its own welcome; also when this one has ended
/// meanwhile.
void CompetitionManager::refreshAfterWelcome() {
    activateIteration();
    if (!run().hasJoined()) return;
    progressData().wasWelcomeDialogShown = progressData().howToPlayDialogShown = true;
    appData()->write();
    tellMap();
}

void CompetitionManager::addGrabbedResource(int race, int points) {
    if (!run().hasJoined() || race != progressData().currentIterationId) return;
    progressData().grabbedCount += points;
    appData()->write();
    if (!run().isEventEnded())
        _cloud->update(on(this, [](bool hasCome) {
            const CompetitionProgressData& now = progressData();
            if (hasCome)
                CommonLogger::logCompetitionEvent(now.grabbedCount, now.currentPlace, now.currentLeague);
        }));
}

bool CompetitionManager::allowLoggingLastLevel() const {
    return isEventAvailableAndAtlasReady() &&
           (!run().isCollectingCoins() || RaceSave::getInstance()->lastLevelCompetitionHuskyMultiplier > 0);
}

// ---- the server

void CompetitionManager::updateCloudData() {
    askForForgottenRace();
    if (!isEventAvailableAndAtlasReady()) return;
    if (run().hasJoined() && progressData().grabbedCount > 0) return _cloud->update();
    const int race = run().config()->eventId;
    _cloud->getCloudProgress(race,
                             on(this, [=, this](const Value& found) { cloudProgressReceived(race, found); }));
}

/// On a new phone. He may have settled it on the old one: then the player's record tells, at the latest when
/// the table is to be shown.
void CompetitionManager::askForForgottenRace() {
    const auto* last = run().forgottenConfig();
    if (!last || !isAvailableBySettingsAndLevel()) return;
    const std::pair question(appData()->playerId(), last->eventId);
    if (question == _lastAnswered) return;
    _cloud->getCloudProgress(last->eventId, on(this, [=, this, race = *last](const Value& found) {
                                 const int points = countIn(found["collected"]).value_or(0);
                                 if (std::exchange(_lastAnswered, question) == question || points <= 0)
                                     return;
                                 change([&](RaceRun& run) { run.recall(race, points); });
                                 refreshEventDataFromConfig();
                             }));
}

/// He has raced on another device.
void CompetitionManager::cloudProgressReceived(int race, const Value& found) {
    const int collected = countIn(found["collected"]).value_or(0);
    if (collected <= 0 || !run().config() || run().config()->eventId != race) return;
    activateIteration();
    CompetitionProgressData& progress = progressData();
    progress.grabbedCount = std::max(progress.grabbedCount, collected);
    progress.currentLeague = std::max(1, countIn(found["league"]).value_or(progress.currentLeague));
    appData()->write();
}

void CompetitionManager::onStandings() {
    const CompetitionPlayerData* own = ownRowIn(_cloud->leaders().players);
    if (!own || !run().hasJoined()) return;
    needToShowLeadersByPlace |= own->index != progressData().currentPlace;
    change([&](RaceRun& run) { run.follow(*own); });
}

/// Who has still to get his prize gets it. All others begin anew.
void CompetitionManager::onRaceUnknown() {
    if (run().isEventEnded()) return settleUnseen();
    competitionData() = {};
    appData()->write();
}

void CompetitionManager::merge(const Value& player, Value& update) {
    change([&](RaceRun& run) { run.merge(player, update); });
}

void CompetitionManager::onMerged(const Value& update) {
    change([&](RaceRun& run) { run.onMerged(update); });
}

// ---- the table

void CompetitionManager::showMainDialogWithData(Callback<> onFailed) {
    const auto& [race, time, players] = _cloud->leaders();
    const bool isOurs = race == progressData().currentIterationId && ownRowIn(players);
    const bool isFresh = serverTime() - time <= CompetitionSettings::UPDATE_SCORE_DELAY;
    const bool hasEnded = run().isEventEnded();
    if (!isServerTimeKnown() || progressData().grabbedCount <= 0) return onFailed();
    if (isOurs && isFresh && !hasEnded) return CompetitionMainDialog::createDialog();

    app()->gameBlocker->createBlock();
    // What else waits to open by itself would keep the table away.
    const auto turn = make<OwnedHold>(app()->screenManager->currentScreen->dialogsQueueLock.hold());
    const auto onAnswer = on(this, [=, this](bool hasCome) {
        turn->dispose();
        app()->gameBlocker->destroyBlock();
        // The blocker gives up sooner than the server, and the player may have opened something else.
        const Screen* screen = app()->screenManager->currentScreen;
        if (screen && screen->isHaveActiveDialogs()) return;
        if (hasCome && !tableArt(run().eventType()).atlasPath.empty())
            return CompetitionMainDialog::createDialog();
        if (hasCome && run().isEventEnded()) settleUnseen();
        onFailed();
    });
    hasEnded ? askForLastStandings(onAnswer) : _cloud->update(onAnswer);
}

/// Another device may have settled the race.
void CompetitionManager::askForLastStandings(Callback<bool> done) {
    app()->parseDB->findPlayer(appData()->playerId(), on(this, [=, this](const Lookup<Value>& player) {
                                   Value update;
                                   if (player.isFound()) merge(*player, update);
                                   player.isFound() && run().isEventEnded() ? _cloud->update(done)
                                                                            : done(false);
                               }));
}

// ---- the end

/// By the table that the player has seen.
int CompetitionManager::getCorrectedPlayerPlace() const {
    const CompetitionPlayers sorted = sortedByPlace(_cloud->leaders().players);
    const CompetitionPlayerData* own = ownRowIn(sorted);
    const bool isOurs = _cloud->leaders().race == progressData().currentIterationId;
    return own && isOurs ? own->place - 1 : progressData().currentPlace;
}

CompetitionManager::Outcome CompetitionManager::finishCurrentIteration() {
    if (!run().isEventEnded()) return {};
    const int place = getCorrectedPlayerPlace();
    const Outcome outcome{.chest = CompetitionLeagueRewardConfig::getIndexByPlace(place),
                          .prize = RacePrizes::grant(place)};
    change(&RaceRun::settle);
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

}  // namespace game
