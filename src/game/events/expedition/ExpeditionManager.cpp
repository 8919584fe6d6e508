/*
 * Keeps the expedition's configuration and the player's saved progress, and joins them with the
 * device's time into an ExpeditionRun whenever something is asked. Such a run is a passing copy:
 * steps on it go through change, which writes the progress back, saves it and updates the global
 * timer. A refresh takes in a delivered configuration, lets the run follow it and fetches the art
 * of the next house. Entering settles a late run before it opens a new one.
 */
#include "game/events/expedition/ExpeditionManager.h"

#include "game/analytics/AppsFlyerAggregatedLevelsLogger.h"
#include "game/analytics/AppsFlyerLocation.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/app/saves/LevelsLoseData.h"
#include "game/app/saves/LocalDataService.h"
#include "game/events/expedition/run/ExpeditionGlobalTimer.h"
#include "game/events/expedition/run/ExpeditionPrizes.h"
#include "game/kit/tools/Clocks.h"
#include "game/levels/files/LevelsManager.h"
#include "game/rewards/BoostersModel.h"

namespace game {

namespace {

constexpr int A_LIFE = 13, A_LIFE_FOR_A_VIDEO = 10;  // in economy rows

/// When the time is over none is missing, so none is sold.
double hoursForLife() {
    // Asked anew at each call, so a new configuration counts at once.
    return theExpedition()->run().isLate() ? 0 : theExpedition()->config().attemptsRestore;
}

constexpr LivesRules LIVES{.hours = hoursForLife,
                           .save = [] { theExpedition()->save(); },
                           .source = AppsFlyerLocation::Expedition_Lives,
                           .location = [] { return std::string_view("lives-expedition"); },
                           .itemType = A_LIFE,
                           .videoItemType = A_LIFE_FOR_A_VIDEO};

const LocalDataService* stores() { return singleton<LocalDataService>(); }

// Throws at the first level that is missing. It is called before the configuration is taken over,
// so a failure leaves the old one in force. The levels manager must exist by then; takeConfig sees
// to that.
void checkLevels(const ExpeditionExternalConfig& config) {
    const LevelsConfigVO& levels = app()->levelsManager->configGetter()->config();
    for (const ExpeditionDestinationConfig& house : config.houses())
        for (int block = 1; block <= ExpeditionGrid::BLOCKS; ++block)
            if (!levels.fileOf(house.levelPack, block))
                throw Error(join("The expedition's \"", house.levelPack, "\" has no level ", block));
}

}  // namespace

void ExpeditionManager::build() {
    _config = stores()->loadVOByClass<ExpeditionExternalConfig>();
    saved = stores()->loadVOByClass<ExpeditionSavableData>();
    _bundles = make<ExpeditionBundles>();
    _bundles->changed.addListener(on<&ExpeditionManager::onArtChanged>(this));
}

// ---- configuration

/// Who is there goes on as he has begun. A broken configuration is reported, and the last good one stays.
void ExpeditionManager::refreshEventData() {
    followTime();
    if (GameMode::isExpeditionEvent()) return;
    guarded([this] { takeConfig(); });
    if (!isEventAvailable()) return;
    // The step is tried on a copy first and repeated through change only if it alters the
    // progress, so a refresh that brings nothing new doesn't write the save.
    ExpeditionRun now = run();
    now.follow();
    if (toValue(now.progress) != toValue(saved.progress)) change(&ExpeditionRun::follow);
    fetchArt();
}

void ExpeditionManager::fetchArt() {
    if (const std::string house = nextHouseName(); !house.empty()) _bundles->fetch(house);
}

/// The first one stays, unless a later one says that it takes its place. A run isn't left without its house:
/// another waits until it has ended, and one that switches the event off changes nothing else.
void ExpeditionManager::takeConfig() {
    const Value& delivered = RemoteConfigSlots::instance().expeditionConfig;
    const bool isWanted = _config.name.empty() || delivered["rewrite"].flag();
    const bool areLevelsThere =
        app()->levelsManager && app()->levelsManager->configGetter()->config().isConfigValid();
    if (delivered.isNone() || !isWanted || !areLevelsThere || delivered == _lastDelivered) return;
    // Noted before it is read: a broken one throws below, and would otherwise be read and reported
    // again at each refresh.
    _lastDelivered = delivered;
    auto config = ExpeditionExternalConfig::read(delivered);
    if (config.enabled) checkLevels(config);
    const bool isInHouse = run().isActive() || run().isOver();
    // The old configuration is kept with its houses and times, and just switched off.
    if (isInHouse && !config.enabled) {
        config = _config;
        config.enabled = false;
    } else if (isInHouse && !config.house(saved.progress.currentIterationId)) {
        // Forgotten, so that the same delivery is tried again at the next refresh. A player in
        // house 3 holds back a configuration with houses 0 to 2 until his run has ended.
        _lastDelivered = {};
        return;
    }
    _config = std::move(config);
    stores()->saveVO(_config);
}

void ExpeditionManager::onArtChanged() {
    if (std::exchange(_wasArtThere, _bundles->areThere()) != _wasArtThere) artChanged.dispatch();
}

// ---- now

const ExpeditionRun ExpeditionManager::run() const { return {_config, saved.progress, deviceTime()}; }

/// By a clock that is behind, a run seems to begin only later. It keeps its date, or it would be over as
/// soon as the clock is right.
void ExpeditionManager::change(const std::function<void(ExpeditionRun&)>& step) {
    ExpeditionRun now = run();
    const Date begun = now.progress.iterationStartDate;
    step(now);
    // Without the server's time the clock can't be judged, so it counts as behind. A server 30
    // hours ahead means behind, one 20 hours ahead doesn't.
    const bool mayBeBehind = !isServerTimeKnown() || serverTime() - deviceTime() > 24h;
    const bool isSameRun = now.progress.runsBegun == saved.progress.runsBegun;
    // The saved date is put back only where the step left the run and its date alone. A step that
    // begins a run or sets the date itself has its way.
    if (mayBeBehind && isSameRun && now.progress.iterationStartDate == begun)
        now.progress.iterationStartDate = saved.progress.iterationStartDate;
    saved.progress = std::move(now.progress);
    save();
    followTime();
}

void ExpeditionManager::followTime() const {
    ExpeditionGlobalTimer::getInstance()->follow(run().isActive(), run().end() - deviceTime());
}

void ExpeditionManager::save() const { stores()->saveVO(saved); }

void ExpeditionManager::forget() {
    saved = {};
    save();
}

EventLives* ExpeditionManager::lives() {
    // Made at first use. It gets a way to the record instead of a copy, so it still works on the
    // right one after forget has emptied saved.
    if (!_lives) _lives = make<EventLives>([this]() -> LivesRecord& { return saved.life; }, LIVES);
    return _lives;
}

bool ExpeditionManager::isAvailableByLevel() const {
    return appData()->maxDoneLevel() >= _config.availableFromLevel;
}

bool ExpeditionManager::canShowWelcomeDialog() const {
    return IsEventReady() && isAvailableByLevel() && run().isWelcomeDue();
}

bool ExpeditionManager::canPlay() const {
    // The level counts only for opening a house; a run that is active may be played regardless.
    return IsEventReady() && (run().isActive() || (isAvailableByLevel() && run().canBeginNext()));
}

std::string ExpeditionManager::houseName() const {
    const ExpeditionDestinationConfig* house = run().house();
    return house ? house->name : "";
}

std::string ExpeditionManager::nextHouseName() const {
    const ExpeditionDestinationConfig* house = run().nextHouse();
    return house ? house->name : "";
}

bool ExpeditionManager::enter() {
    // Comes first, because a run whose time is over has to be paid and finished before the next
    // can begin. The prizes aren't shown here, so the counters are updated at once.
    if (const Ref<BoostersModel> unseen = settle()) unseen->updateCounters();
    if (!canPlay()) return false;
    if (!run().isActive()) {
        change(&ExpeditionRun::begin);
        appData()->levelsLoseData->resetLevelsLoseData(GameMode::EXPEDITION_EVENT);
    }
    if (run().isWelcomeDue()) change([](ExpeditionRun& run) { run.progress.welcomeLastDate = deviceTime(); });
    return true;
}

// ---- levels

void ExpeditionManager::book(const Win& win) {
    // The life and the counters below count for a win of an earlier run too, but its block opens
    // no room: a win of run 3 leaves the house of run 4 as it was.
    lives()->onWon();
    change([&](ExpeditionRun& run) {
        if (win.run == run.progress.runsBegun) run.win(win.block);
    });
    ++appData()->expeditionCompletedLevelsCounter;
    AppsFlyerAggregatedLevelsLogger::logTenAggregatedLevelsCompleted();
}

Ref<BoostersModel> ExpeditionManager::settle() {
    if (!run().isLate()) return nullptr;
    // Paid before finish, while the progress still tells what is owed. Null above means that no
    // run was late, not that nothing was owed.
    const Ref<BoostersModel> owed = expeditionPrizes::payAll();
    change(&ExpeditionRun::finish);
    if (isEventAvailable()) fetchArt();
    return owed;
}

}  // namespace game
