#include <set>

#include "core/DateText.h"
#include "game/app/GamePlayConfig.h"
#include "game/events/collection/CollectionFeatureManager.h"
#include "game/events/collection/rewards/CollectionPrizes.h"
#include "game/events/common/SpecialEventsManager.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/seasonPass/SeasonPassFeatureManager.h"
#include "game/events/seasonPass/season/SeasonPassPrizes.h"
#include "game/rewards/Bonus.h"
#include "game/shop/purchase/PurchaseManager.h"
#include "tests/game/cloud/RoughRide.h"
#include "tests/game/year/EventsOfTheYear.h"
#include "tests/game/year/TakingPart.h"
#include "tests/support/EventTest.h"

namespace game {
namespace {

/// One of those who share a tablet. He notes what he has when he leaves, and looks for it when he is back.
class Sharer {
public:
    Sharer(std::string name, bool isPayer) : account(std::move(name)), _isPayer(isPayer) {}

    void comeBack() {
        for (const auto& [event, note] : _notes)
            if (note.run == runOf(event)) EXPECT_EQ(stateOf(event), note.state) << account << "'s " << event;
        EXPECT_EQ(appData()->wasAnyPurchase, _isPayer && _hasPaid) << account;
        EXPECT_EQ(Config::CONFIG().paid, appData()->wasAnyPurchase) << "There are adverts for " << account;
        settleRace();
    }

    void playAll(TestGame& game) {
        if (_isPayer) buyPass(game);
        climbOn();
        raceOn();
        findItems();
        for (const EventOfTheYear& event : eventsOfTheYear())
            if (event.name == "build" && !event.run().empty()) event.play(game);
        for (const char* event : {"seasonPass", "competition", "collection", "build"})
            _notes[event] = {runOf(event), stateOf(event)};
    }

    /// Each race that he was in has paid him out, but for the one that runs.
    void expectAllRacesPaid() const {
        for (const int race : _races)
            EXPECT_TRUE(_settled.contains(race) || race == *_races.rbegin()) << account << "'s race " << race;
        EXPECT_GT(_races.size(), 1);
    }

    const std::string account;

private:
    static std::string runOf(std::string_view name) {
        for (const EventOfTheYear& event : eventsOfTheYear())
            if (event.name == name) return event.run();
        return "";
    }

    static std::string stateOf(std::string_view event) {
        if (event == "seasonPass") {
            const Season& season = the<SeasonPassFeatureManager>().season();
            return join("paid ", season.progress.paidPrizesUnlocked, " step ", season.lastCompletedSegment(),
                        " points ", season.progress.collectedPoints, " owed ", season.owedPrizes().size());
        }
        if (event == "competition") return join("points ", CompetitionManager::progressData().grabbedCount);
        if (event == "collection") {
            const CollectionAlbum& album = the<CollectionFeatureManager>().album();
            return join("copies ", album.copies(), " crowns ", album.crowns(), " pages paid ",
                        std::ranges::count(album.sets, true, &CollectionSet::rewarded));
        }
        const BuildEventData& fair = the<BuildEventManager>().eventData();
        return join("level ", fair.maxDoneLevel, " things ", fair.upgradeObjects.size(), " lights ",
                    fair.currencyCount);
    }

    void buyPass(TestGame& game) {
        if (the<SeasonPassFeatureManager>().season().progress.paidPrizesUnlocked) return;
        if (!PurchaseManager::tryToPurchaseProduct("seasonpass_goldkey")) return;
        game.wait(0.1);
        game.device.prompt->answer("Buy");
        game.wait(1);
        _hasPaid = true;
    }

    static void climbOn() {
        constexpr int WINS = 3;
        auto& pass = the<SeasonPassFeatureManager>();
        pass.season().progress.welcomeShown = pass.seasons().wasTaught = true;
        for (int win = 0; win < WINS; ++win)
            if (const Value note = pass.noteWin(true); !note.isNone()) pass.bookWin(note);
        if (const auto owed = pass.season().owedPrizes(); owed.size() > 4)
            take(claimAllPrizes(pass.season(), ClaimedBy::PLAYER));
    }

    void raceOn() {
        auto& race = the<CompetitionManager>();
        if (!race.isEventAvailableAndAtlasReady()) return;
        race.refreshAfterWelcome();
        race.addGrabbedResource(CompetitionManager::progressData().currentIterationId, _isPayer ? 70 : 30);
        _races.insert(CompetitionManager::progressData().currentIterationId);
    }

    void settleRace() {
        if (!the<CompetitionManager>().run().isEventEnded()) return;
        _settled.insert(CompetitionManager::progressData().currentIterationId);
        the<CompetitionManager>().settleUnseen();
    }

    static void findItems() {
        the<CollectionFeatureManager>().userData().welcomeShown = true;
        if (the<CollectionFeatureManager>().canGiveItems()) updateBonus(GamePlayConfig::COLLECTION_ITEM, 5);
        for (const std::string& page : the<CollectionFeatureManager>().album().pendingCompletedSets())
            take(CollectionPrizes::paySet(page).gift);
    }

    struct Note {
        std::string run, state;
    };
    std::map<std::string, Note> _notes;
    std::set<int> _races, _settled;
    bool _isPayer, _hasPaid = false;
};

void logOut(TestGame& game) {
    game.play([] {
        app()->cloudManager->disconnectFb();
        appData()->isFacebookConnected = false;
        appData()->facebookUserId.clear();
    });
    game.wait(cloud::UNTIL_QUIET);
}

/// Whose account is also on a phone leaves the tablet to a guest in between.
void shareATablet(bool havePhones) {
    constexpr int DAYS = 40;
    TestGame tablet;
    tablet.useLiveConfiguration();
    tablet.start();
    tablet.playThrough([] { playUpTo(100); });
    Sharer people[] = {{"anna", true}, {"ben", false}};
    if (havePhones)
        for (const Sharer& person : people) {
            TestGame phone{tablet.device.backend};
            cloud::startAndSync(phone);
            cloud::joinAccount(phone, person.account);
        }
    const Sharer* present = nullptr;
    for (int day = 0; day < DAYS && !testing::Test::HasFailure(); ++day) {
        SCOPED_TRACE(join("day ", day));
        Sharer& person = people[day * 2 / 3 % 2];
        tablet.playThrough([&] { stayAway(tablet, 24); });
        if (present && present != &person) logOut(tablet);
        if (std::exchange(present, &person) != &person) cloud::joinAccount(tablet, person.account);
        tablet.playThrough([&] {
            haveJustSeenAnOffer();
            app()->eventsManager->refreshData();
            tablet.wait(10);
            person.comeBack();
            person.playAll(tablet);
            tablet.wait(1);
        });
        cloud::sync(tablet);
    }
    for (const Sharer& person : people) person.expectAllRacesPaid();
}

TEST(TwoPeopleTest, ByTurnsOnOneTabletEachFindsHisOwnAndNothingOfTheOther) {
    for (const bool havePhones : {false, true}) shareATablet(havePhones);
}

}  // namespace
}  // namespace game
