/*
 * Holds a table of the game's events, each described by small functions: which run is on, how to
 * take part, whether the goal is reached and where it takes place. The functions that name a run
 * return an empty text while nothing is on. Those that take part go straight to the managers
 * without playing a board, stay within fixed limits for each call and collect the prizes. Some
 * entries have no function for a step, so a caller has to test for null before calling.
 */
#include "tests/game/year/EventsOfTheYear.h"

#include "game/app/AppData.h"
#include "game/app/GamePlayConfig.h"
#include "game/events/collection/CollectionFeatureManager.h"
#include "game/events/collection/rewards/CollectionPrizes.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/endlessOffer/EndlessOfferFeatureManager.h"
#include "game/events/expedition/ExpeditionManager.h"
#include "game/events/expedition/run/ExpeditionPrizes.h"
#include "game/events/levelUp/LevelUpManager.h"
#include "game/events/seasonPass/SeasonPassFeatureManager.h"
#include "game/events/seasonPass/season/SeasonPassPrizes.h"
#include "game/events/storySale/StorySaleEventManager.h"
#include "game/events/streak/StreakEventManager.h"
#include "game/events/streak/StreakSaveData.h"
#include "game/events/travel/TravelEventManager.h"
#include "game/rewards/Bonus.h"
#include "game/shop/purchase/PurchaseManager.h"
#include "tests/game/year/TakingPart.h"

namespace game {

namespace {

void pay(TestGame& game) {
    game.wait(0.1);
    // A free step brings up no question, and then there is nothing to answer. The waits give the
    // question time to appear and the purchase time to arrive.
    if (game.device.prompt->question()) game.device.prompt->answer("Buy");
    game.wait(0.1);
}

// ---- with levels of their own

std::string buildRun() {
    const auto& event = the<BuildEventManager>();
    const bool isOn = event.canShowBuildEventIcon() && event.isAvailableByLevel();
    // The start time is part of the text, so the same place gives another text when it comes round
    // again.
    return isOn ? join(event.config().name, event.config().startTime.milliseconds) : "";
}

void build(TestGame&) {
    constexpr int LEVELS = 5, LIGHTS = 60;
    auto& event = the<BuildEventManager>();
    event.setEventStart();
    // A life is reserved last in the condition, so none is taken once the five levels are through
    // or no level can be played.
    for (int level = 0; level < LEVELS && event.canPlayLevel() && event.lives()->reserve(); ++level) {
        BuildLevels::book(
            {event.config().name, event.config().startTime.milliseconds, event.nextLevel(), LIGHTS});
        // The lights just booked have to arrive before the upgrades are bought, so that they can
        // be spent in the same round.
        buildPurse()->onArrived();
        buyUpgrades(event);
    }
}

std::string houseRun() {
    const auto& house = the<ExpeditionManager>();
    // Between runs this gives the number of the next one: after two runs with none active it is 3,
    // while during the second it is 2.
    return house.canPlay() ? join(house.saved.progress.runsBegun + !house.run().isActive()) : "";
}

void explore(TestGame&) {
    constexpr int LEVELS = 5;
    auto& house = the<ExpeditionManager>();
    if (!house.enter()) return;
    // A run that is over is only closed on this visit, and no level is booked in it.
    if (house.run().isOver()) return house.change(&ExpeditionRun::finish);  // he is seen off
    for (int level = 0; level < LEVELS && !house.run().grid().isClear() && house.lives()->reserve();
         ++level) {
        const int block = house.run().grid().easiestBlock(house.run().house()->complexityMap, -1);
        house.book({house.saved.progress.runsBegun, block});
        take(expeditionPrizes::payBlock());
    }
    take(expeditionPrizes::payAcorn());
}

std::string journeyRun() {
    const auto places = journey()->offered();
    // The first place stands for the whole offer, and the week tells its visits apart.
    return places.empty() ? "" : join(places.front().code, places.front().week);
}

void travel(TestGame&) {
    constexpr int LEVELS = 3;
    for (const TravelStay& stay : journey()->offered()) {
        journey()->arrive(stay);
        // Without a life the remaining rounds pass and book nothing. The gift is asked for
        // afterwards in any case, whether or not the place is done.
        for (int level = 0; level < LEVELS && !journey()->progressIn(stay).isDone(); ++level)
            if (journey()->lives()->reserve())
                journey()->book({stay.code, stay.week, journey()->progressIn(stay).nextLevel()});
        take(journey()->takeGift(stay));
    }
}

// ---- along the campaign

std::string raceRun() {
    const auto* race = the<CompetitionManager>().run().config();
    // There may be no configuration, so the pointer is tested before its id is read.
    return race && the<CompetitionManager>().isAvailableBySettingsAndLevel() ? join(race->eventId) : "";
}

void race(TestGame&) {
    auto& race = the<CompetitionManager>();
    if (race.isEventAvailableAndAtlasReady() && race.progressData().wasWelcomeDialogShown)
        race.addGrabbedResource(race.progressData().currentIterationId, 100);
}

/// The whole of a season or an album takes more time than he has as a rule. Now and then he takes it.
bool wantsAll(int iteration) { return iteration % 4 == 1; }

void climb(TestGame&) {
    constexpr int MORE_LEVELS = 20;
    auto& pass = the<SeasonPassFeatureManager>();
    Season& season = pass.season();
    // True for iterations 1, 5, 9 and so on; in the others the loop is not entered. A win that
    // yields no note is not booked, but still uses up one of the 20 rounds.
    for (int level = 0; level < MORE_LEVELS && wantsAll(season.progress.iteration); ++level)
        if (const Value note = pass.noteWin(true); !note.isNone()) pass.bookWin(note);
    pass.seasons().wasTaught = true;
    // The first segment is completed before the claim, so that its prizes can be among those
    // taken.
    season.completeFirstSegment();
    take(claimAllPrizes(season, ClaimedBy::PLAYER));
}

void openChest(TestGame&) { take(the<LevelUpManager>().open()); }

/// Its items hide in presents everywhere.
void fillAlbum(TestGame&) {
    constexpr int MORE_ITEMS = 6;
    auto& album = the<CollectionFeatureManager>();
    if (wantsAll(album.userData().iteration)) updateBonus(GamePlayConfig::COLLECTION_ITEM, MORE_ITEMS);
    // Counts 2, 1, 0. The test comes before the decrement because size_t has no negative values,
    // and a condition of at least 0 would never end the loop.
    for (size_t chest = 3; chest-- > 0;) take(CollectionPrizes::buyChest(chest));
}

// ---- offers

void spin(TestGame&) { takeFreeSpins(); }

void takeSteps(TestGame& game) {
    constexpr int STEPS = 4;
    auto& machine = the<EndlessOfferFeatureManager>();
    for (int step = 0; step < STEPS; ++step) {
        // The visible offers are read anew in each round, as a purchase moves the chain on. The
        // list must not be empty, since its front is taken unasked.
        machine.purchaseOffer(machine.chain().getVisibleOffers().front());
        pay(game);
    }
}

void buyPacks(TestGame& game) {
    auto& sale = the<StorySaleEventManager>();
    sale.onShown();
    for (const StoryPack& pack : sale.packs()) {
        // What was bought on an earlier visit is passed over, so a repeated call buys only the
        // rest.
        if (pack.isOwned) continue;
        // An empty product name marks the free pack, which does not go through the store. The
        // others do, and wait for pay to answer.
        if (pack.product.empty()) {
            sale.takeFreePack();
        } else {
            PurchaseManager::tryToPurchaseProduct(pack.product);
            pay(game);
        }
    }
}

// ---- which one is on

std::string chestRun() {
    const int state = the<LevelUpManager>().state();
    // The gift is read only in a state that passes this test, because taking the front needs a
    // list with something in it.
    const bool isOut = state > LevelUpData::NORMAL && state != LevelUpData::WAITING;
    return isOut ? join(the<LevelUpManager>().getGiftData().front().bonusName) : "";
}

std::string seasonRun() {
    auto& pass = the<SeasonPassFeatureManager>();
    return pass.isRunning() ? join("season ", pass.season().progress.iteration) : "";
}

std::string albumRun() {
    auto& collection = the<CollectionFeatureManager>();
    return collection.eventAvailable() ? join(collection.location(), collection.userData().iteration) : "";
}

std::string streakRun() {
    return the<StreakEventManager>().isRunning()
               ? join(StreakSaveData::getInstance()->streakEventLastIterationStartTime)
               : "";
}

std::string wheelRun() {
    const auto& wheel = the<FortuneWheelManager>();
    // The text is the same on every day. It stays while a free spin is left and turns empty once
    // that has been used.
    return wheel.IsEventReady() && wheel.rules().hasFreeSpin() ? "today" : "";
}

std::string machineRun() {
    const auto& machine = the<EndlessOfferFeatureManager>();
    return machine.isOffered() ? join(machine.endlessOfferUserData.iteration) : "";
}

std::string saleRun() {
    const auto& sale = the<StorySaleEventManager>();
    return sale.isOffered() ? join(sale.sale().iteration) : "";
}

// ---- where it is

std::string placeToMend() { return the<BuildEventManager>().config().name; }
std::string house() { return the<ExpeditionManager>().houseName(); }

// ---- whether it is done

bool isFairMended() { return the<BuildEventManager>().eventData().isEventCompleted; }
bool isHouseOpen() { return the<ExpeditionManager>().run().isFinished(); }
// Needs a place on offer, as the front of an empty list must not be read; ask this only while
// journeyRun gives a text.
bool isPlaceAwake() { return journey()->progressIn(journey()->offered().front()).isDone(); }
bool isLadderClimbed() { return the<SeasonPassFeatureManager>().season().areAllSegmentsCompleted(); }
bool isAlbumFull() { return the<CollectionFeatureManager>().album().isAllSetsCompleted(); }
bool isStreakWon() {
    return the<StreakEventManager>().victoriesCount() == StreakEventManager::maxVictoriesCount;
}
bool isSoldOut() { return the<StorySaleEventManager>().areAllOwned(); }

// The order of the values is that of the struct's fields. A nullptr stands where there is nothing
// to call: the streak has no way of its own to take part, and the competition, for one, has no
// test of being done. The last entry gives a name and a source only.
const std::vector<EventOfTheYear> EVENTS{
    {"build", buildRun, build, isFairMended, "decoration_prize", "", placeToMend},
    {"expedition", houseRun, explore, isHouseOpen, "expedition_prize", "", house},
    {"travel", journeyRun, travel, isPlaceAwake, "travel_prize"},
    {"competition", raceRun, race, nullptr, "competition_prize", "CompetitionWelcomeDialog"},
    {"seasonPass", seasonRun, climb, isLadderClimbed, "seasonPass_prize", "SeasonPassWelcomeDialog"},
    {"levelUp", chestRun, openChest, nullptr, "levelUp_prize"},
    {"collection", albumRun, fillAlbum, isAlbumFull, "collection_set", "CollectionWelcomeDialog"},
    {"streak", streakRun, nullptr, isStreakWon},
    {"fortuneWheel", wheelRun, spin, nullptr, "fortuneWheel_prize"},
    {"endlessOffer", machineRun, takeSteps, nullptr, "endless_offer"},
    {"storySale", saleRun, buyPacks, isSoldOut, "story_sale"},
    {.name = "welcomeBack", .source = "welcome_back"},
};

}  // namespace

// Hands out a reference, so nothing is copied. The vector is filled when the program starts, so
// the initialisers of globals in other files must not rely on it.
const std::vector<EventOfTheYear>& eventsOfTheYear() { return EVENTS; }

}  // namespace game
