#include "tests/game/economy/SteadyPlayer.h"

#include <fstream>
#include <sstream>

#include "game/app/remote/RemoteConfigSlots.h"
#include "game/events/collection/CollectionFeatureManager.h"
#include "game/events/collection/rewards/CollectionPrizes.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/competition/race/RaceRules.h"
#include "game/events/endlessOffer/EndlessOfferFeatureManager.h"
#include "game/events/expedition/ExpeditionManager.h"
#include "game/events/expedition/run/ExpeditionPrizes.h"
#include "game/events/levelUp/LevelUpManager.h"
#include "game/events/seasonPass/SeasonPassFeatureManager.h"
#include "game/events/seasonPass/season/SeasonPassPrizes.h"
#include "game/events/storySale/StorySaleEventManager.h"
#include "game/events/streak/StreakEventManager.h"
#include "game/events/travel/TravelEventManager.h"
#include "game/levels/CollectiblesManager.h"
#include "game/levels/OpenLevelAtOnce.h"
#include "game/levels/booking/LevelModes.h"
#include "game/rewards/Bonus.h"
#include "game/shop/candies/CollectiblesConfig.h"
#include "tests/game/map/MapVisit.h"
#include "tests/game/year/TakingPart.h"
#include "tests/support/EventTest.h"
#include "tests/support/Places.h"

namespace game {

namespace {

constexpr const char* FIRST_EVENING = "2026-03-08T18:00:00.000Z";  // two fairs of two weeks come
constexpr int FIRST_LEVEL = 100;

/// How often the bot wins that level.
double chanceOf(const std::string& pack, int level) {
    static std::map<std::string, std::map<int, double>> packs;
    auto& chances = packs[pack];
    if (chances.empty()) {
        std::ifstream ledger(test::inSources("content/levels/ledgers/" + pack + ".tsv"));
        std::string line;
        std::getline(ledger, line);
        for (int number = 0, aim = 0, rate = 0; std::getline(ledger, line); chances[number] = rate / 100.0)
            std::istringstream(line) >> number >> aim >> rate;
    }
    return chances.at(level);
}

}  // namespace

SteadyPlayer::SteadyPlayer(double levelsADay) : _levelsADay(levelsADay) {
    constexpr size_t MOST_ROWS = 500;  // of each class on the server, which keeps logs, too
    setClock(_game, FIRST_EVENING);
    _game.useLiveConfiguration();
    _game.device.backend->keepsRequests = false;
    _game.device.backend->data.mostRows = MOST_ROWS;
    _game.start();
    _game.settle();
    _game.play([] { playUpTo(FIRST_LEVEL); });
    _game.device.telemetry->sent.clear();
}

void SteadyPlayer::playDay() {
    ++_day;
    const int defeatsBefore = defeats;
    come();
    _game.playThrough([&] {
        _game.wait(20);  // while he looks around, all arrives that events show
        visitMap(_game);
        takePart();
        for (; _newLevels >= 1; --_newLevels) winNewLevel();
        for (; _eventLevels >= 1; --_eventLevels)
            if (!winLevelOfEvent()) break;
        takePresents();
        countVideos(defeats - defeatsBefore);
    });
    readLogs();
}

/// About the same time each evening, and the program starts anew. On Sundays he has twice as much of it.
void SteadyPlayer::come() {
    constexpr int DAYS = 7;
    const double today = _levelsADay * DAYS / (DAYS + 1) * (_day % DAYS == 0 ? 2 : 1);
    _newLevels += today;
    _eventLevels = std::fmod(_eventLevels, 1) + std::max(0.5, 2 / _levelsADay) * today;
    const double late = std::uniform_real_distribution(0.0, 1.0)(_chance);
    const double evening = parseDateText(FIRST_EVENING).milliseconds + TimeUtils::hoursToMS(24 * _day + late);
    _game.wait(0.5);  // until all is saved
    _game.device.time->setNow(evening);
    _game.killAndLaunch();
    _game.waitForFirstScreen();
    _game.settle();
}

void SteadyPlayer::takePart() {
    if (the<CompetitionManager>().isEventAvailableAndAtlasReady())
        the<CompetitionManager>().refreshAfterWelcome();
    the<StreakEventManager>().onIconShown();
    the<SeasonPassFeatureManager>().season().completeFirstSegment();
}

// ---- levels

bool SteadyPlayer::tryLevel(double chance) {
    constexpr double MINUTES = 3;
    _game.device.time->setNow(_game.device.time->now() + TimeUtils::hoursToMS(MINUTES / 60));
    const bool isWon = std::uniform_real_distribution()(_chance) < chance;
    defeats += !isWon;
    return isWon;
}

void SteadyPlayer::winNewLevel() {
    const int level = appData()->levelNum = appData()->maxDoneLevel() + 1;
    auto& streak = the<StreakEventManager>();
    int losses = 0;
    for (bool isWon = false; !isWon; losses += !isWon) {
        const bool isStreak = streak.isRunning();
        if (isStreak) {
            incomes["streak"].boosters += static_cast<int>(streak.currentStreakBoosters().size());
            streak.parkVictories();
        }
        isWon = tryLevel(chanceOf("MLP", level));
        if (isStreak) isWon ? streak.bookResult(streak.victoriesAfterWin()) : streak.bookLoss();
    }
    auto& chest = the<LevelUpManager>();
    if (const Value note = chest.noteWin(true); !note.isNone()) chest.bookWin(note);
    book(losses, GameMode::NORMAL);
    if (CollectiblesManager::isHaveCollectibleOnLevel(level)) CollectiblesManager::takeCandy(level);
    winLevels({.first = level, .last = level, .winsToday = 1});
    using enum LevelUpData::State;
    constexpr int SILENT[] = {CHEST, KEY, KEY_LOST, WAITING};
    if (!std::ranges::count(SILENT, chest.state())) visitMap(_game);  // the chest has something to tell
}

/// What any win brings for the season pass and the race.
void SteadyPlayer::book(int losses, GameMode::Mode mode) {
    constexpr int PIECES = 42, COINS = 12;  // that the bot collects
    auto& pass = the<SeasonPassFeatureManager>();
    if (Value note = pass.noteWin(true); !note.isNone()) {
        note["points"] = pass.season().table.pointsAfter(losses);
        pass.bookWin(note);
    }
    auto& race = the<CompetitionManager>();
    if (!race.isEventAvailableAndAtlasReady()) return;
    const bool isNew = mode == GameMode::NORMAL;
    const LevelForRace level{.mode = mode,
                             .isNext = isNew,
                             .wasStarted = losses > 0,
                             .wasLost = losses > 0,
                             .isHard = isNew && isLevelHard(appData()->levelNum)};
    race.addGrabbedResource(race.progressData().currentIterationId,
                            race.run().isCollectingCoins() ? COINS * getMultiplierOfCoins(level)
                                                           : PIECES * getMultiplierOfPieces(level));
}

// ---- levels of events

/// First of what ends first.
bool SteadyPlayer::winLevelOfEvent() { return travel() || build() || explore(); }

bool SteadyPlayer::travel() {
    for (const TravelStay& stay : journey()->offered()) {
        journey()->arrive(stay);
        const int level = journey()->progressIn(stay).nextLevel();
        for (int losses = 0; level > 0 && journey()->lives()->reserve(); ++losses) {
            if (!tryLevel(chanceOf(stay.pack, stay.offset + level))) {
                journey()->lives()->onLost();
                continue;
            }
            journey()->book({stay.code, stay.week, level});
            book(losses, GameMode::TRAVEL_EVENT);
            note("travel", join(stay.code, stay.week), level, OneLocationSavableData::MAX_LEVELS_COUNT);
            take(journey()->takeGift(stay));
            return true;
        }
    }
    return false;
}

bool SteadyPlayer::build() {
    constexpr int LIGHTS = 44, KEYS = 10;  // that the bot earns
    auto& event = the<BuildEventManager>();
    if (!event.canShowBuildEventIcon() || !event.isAvailableByLevel()) return false;
    event.setEventStart();
    const BuildEventConfig& config = event.config();
    for (int losses = 0; event.canPlayLevel() && event.lives()->reserve(); ++losses) {
        if (!tryLevel(chanceOf(config.levelPack, event.nextLevel()))) {
            event.lives()->onLost();
            continue;
        }
        BuildLevels::book({config.name, config.startTime.milliseconds, event.nextLevel(),
                           config.isCard() ? config.startCurrency + KEYS : LIGHTS});
        buildPurse()->onArrived();
        book(losses, GameMode::BUILD_EVENT);
        buyUpgrades(event);
        note(config.isCard() ? "cards" : "fair", join(config.startTime.milliseconds),
             event.upgrades().count(), event.content().presents.gifts.back().progress);
        return true;
    }
    return false;
}

bool SteadyPlayer::explore() {
    auto& house = the<ExpeditionManager>();
    if (!house.canPlay() || !house.enter()) return false;
    if (house.run().isOver()) house.change(&ExpeditionRun::finish);  // he is seen off
    if (!house.run().isActive()) return false;
    const std::string run = join(house.saved.progress.runsBegun);
    for (int losses = 0; !house.run().grid().isClear() && house.lives()->reserve(); ++losses) {
        const auto& difficulties = house.run().house()->complexityMap;
        const ExpeditionGrid grid = house.run().grid();
        const int block = grid.isOpen(ExpeditionGrid::CHEST)
                              ? grid.easiestBlock(difficulties, -1)
                              : grid.blocksBefore(ExpeditionGrid::CHEST).front();
        if (!tryLevel(1 - difficulties.at(block))) {
            house.lives()->onLost();
            continue;
        }
        house.book({house.saved.progress.runsBegun, block});
        take(expeditionPrizes::payBlock());
        book(losses, GameMode::EXPEDITION_EVENT);
        note("expedition", run, house.run().grid().openBlocks(), ExpeditionGrid::BLOCKS);
        take(expeditionPrizes::payAcorn());
        return true;
    }
    return false;
}

void SteadyPlayer::note(const std::string& event, const std::string& run, int done, int all) {
    Way& way = ways[event][run];
    if (way.all == 0) way = {.all = all, .firstDay = _day};
    if (done <= way.done) return;
    way.done = done;
    way.days = _day - way.firstDay + 1;
}

// ---- presents

void SteadyPlayer::takePresents() {
    Season& season = the<SeasonPassFeatureManager>().season();
    note("season pass", join(season.progress.iteration), season.lastCompletedSegment(),
         season.table.segments.back().id);
    take(claimAllPrizes(season, ClaimedBy::PLAYER));
    take(the<LevelUpManager>().open());
    takeFreeSpins();

    constexpr int BEST = 2, PRICE = CollectiblesConfig::PRICE_COUNT[BEST];
    for (; appData()->collectibleCount() >= PRICE;
         appData()->setCollectibleCount(appData()->collectibleCount() - PRICE))
        grant(CollectiblesConfig::getGiftsData(BEST), {.location = "candy_prize"});

    constexpr int CHEST_OF_ITEMS = 1;
    auto& album = the<CollectionFeatureManager>();
    while (const auto chest = CollectionPrizes::buyChest(CHEST_OF_ITEMS)) take(chest);
    if (album.eventAvailable()) {
        const std::vector<CollectionSet>& pages = album.album().sets;
        note(album.album().isSimple() ? "album" : "golden album", join(album.userData().iteration),
             static_cast<int>(std::ranges::count_if(pages, &CollectionSet::isSetCompleted)),
             static_cast<int>(pages.size()));
    }
    for (const std::string& page : album.album().pendingCompletedSets())
        take(CollectionPrizes::paySet(page).gift);
    take(CollectionPrizes::payMainPrize());

    if (auto& sale = the<StorySaleEventManager>(); sale.isOffered()) sale.takeFreePack();
    if (auto& machine = the<EndlessOfferFeatureManager>(); machine.isOffered())
        while (machine.chain().getVisibleOffers().front().product == "Free")
            machine.purchaseOffer(machine.chain().getVisibleOffers().front());
}

void SteadyPlayer::countVideos(int defeatsToday) {
    const Value& config = RemoteConfigSlots::instance().REMOTE_CONFIG;
    videos += config["rvAttemptsLevelMap"].integer();
    if (defeatsToday > 0) videos += config["rvAttemptsPreDefeat"].integer();
}

void SteadyPlayer::readLogs() {
    for (const Value& record : std::exchange(_game.device.telemetry->sent, {})) {
        const std::string event = record["analytics"].text();
        const Value& details = record["parameters"];
        const std::string source = details["source"].text(), item = details["item_id"].text();
        const int amount = details["item_amount"].integer();
        if (!event.ends_with("_earned") || source == "fortuneWheel_prize") continue;
        Income& income = incomes[source];
        if (item.starts_with("diamond"))
            income.diamonds += amount;
        else if (item.ends_with("_time"))
            income.hours += amount / 60.0;
        else if (item == "gold_ticket")
            income.add(_game.play([] { return turnOf(FortuneWheelData::GOLD); }), amount);
        else if (event == "booster_earned")
            income.boosters += amount;
    }
    incomes["fortuneWheel_prize"].add(_game.play([] { return turnOf(FortuneWheelData::WOOD); }));
}

/// On average, and with the turns that it wins. A hundred diamonds, which come twice a year, would make all
/// years differ.
SteadyPlayer::Income SteadyPlayer::turnOf(int wheel) {
    const auto& prizes = the<FortuneWheelManager>().config().prizesOf(wheel);
    double all = 0;
    for (const FortuneWheelPrize& prize : prizes) all += prize.chance;
    Income income;
    for (const FortuneWheelPrize& prize : prizes) {
        const GiftBoosterData gift = prize.gift();
        const bool isBooster = Bonus::find(gift.bonusName)->family != Bonus::CURRENCY;
        const double count = gift.count * prize.chance / all;
        if (prize.ticketFor() > 0)
            income.add(turnOf(prize.ticketFor()), prize.chance / all);
        else if (gift.bonusName == GamePlayConfig::BONUS_DIAMONDS)
            income.diamonds += count;
        else if (isBooster)
            income.boosters += count;
    }
    return income;
}

}  // namespace game
