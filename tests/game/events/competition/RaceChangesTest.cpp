/*
 * Checks how the saved state of a race changes: through a restart, the next race, another person,
 * another device and the answers of the server. The tests write to racer() and competitionData()
 * directly, then let race() or its cloud() work and compare what is left. The fake backend plays
 * the server and can be slowed down, cut off or made to answer wrongly. Further tests cover the
 * dialogs and the icon that follow from that state, the chests and medals, and the order in which
 * levels are offered.
 */
#include "game/calendar/EventMap.h"
#include "game/calendar/Events.h"
#include "game/events/competition/race/RaceAvatar.h"
#include "game/events/competition/race/RacePrizes.h"
#include "game/events/competition/race/RaceSave.h"
#include "game/events/competition/race/Standings.h"
#include "game/profile/avatars/AvatarDataProvidersStorage.h"
#include "platform/fake/backend/FakeBackend.h"
#include "tests/game/events/competition/RacePlayer.h"
#include "tests/support/Sight.h"

namespace game {
namespace {

bool hasIcon() { return EventMap::get().icon("competition") != nullptr; }

/// A member that is missing here stops the compiler, and one that isn't saved the test.
auto all(const CompetitionProgressData& progress) {
    // The binding needs a name for each member, in the order of their declaration. Of the played
    // levels the tuple has just the number, so two lists of equal length pass here; the restart
    // test compares the serialized values as well, which covers their content.
    const auto& [race, isActivated, isToBeSettled, points, kind, group, place, before, rules, leagues,
                 welcome, played, league, placeShown, level, races, isLogged, eventType, avatar, settled,
                 isUnsent] = progress;
    return std::tuple(race, isActivated, isToBeSettled, points, kind, group, place, before, rules, leagues,
                      welcome, played.size(), league, placeShown, level, races, isLogged, eventType,
                      avatar ? avatar->toString() : "", settled, isUnsent);
}

// A progress in which the members have telling values: flags are true, numbers mostly differ. A
// member that gets lost, or is mixed up with its neighbour, then shows in the comparison. A new
// member belongs in here, too.
CompetitionProgressData halfway(int race) {
    return {.currentIterationId = race,
            .iterationActivated = true,
            .iterationInFinalizationProcess = true,
            .grabbedCount = 120,
            .elementId = 4,
            .group = 5,
            .currentPlace = 6,
            .previousPlace = 7,
            .howToPlayDialogShown = true,
            .leaguesDialogShown = true,
            .wasWelcomeDialogShown = true,
            .playedLevelData = {{61, 0, 2}},
            .currentLeague = 3,
            .currentPlaceShown = 8,
            .levelEventStarted = 60,
            .iterationsCounter = 9,
            .wasWelcomeDialogLogged = true,
            .eventType = "Husky",
            .avatarData = AvatarRewardData{3, 4, 5},
            .settledRaces = {1, 2},
            .isResultUnsent = true};
}

TEST(RaceChangesTest, ARestartForgetsNothingOfIt) {
    TestGame game;
    game.start();
    // Lives outside of play, since it has to outlast the program that is killed in between.
    Value saved;
    game.play([&] {
        competitionData().progressData = halfway(77);
        competitionData().iterationConfig = {.eventId = 77,
                                             .eventType = "Husky",
                                             .startAt = {1000},
                                             .endAt = {2000},
                                             .elementType = 3,
                                             .rewardConfig = {{2, {Value::record({{"diamond", 3}})}}},
                                             .specialTileConfig = RaceCoins{1, 2, 3, 4, 5, 6}};
        competitionData().eventConfig = {true, 30, {{1, 30, 20, 10}}};
        // This one is kept by RaceSave beside competitionData(), so it needs a check of its own.
        RaceSave::getInstance()->lastLevelCompetitionHuskyMultiplier = 5;
        saved = toValue(competitionData());
        appData()->write();
    });
    game.wait(0.5);
    game.device.backend->isUnreachable = true;  // it would hear of the result
    game.killAndLaunch();
    game.waitForFirstScreen();
    game.play([&] {
        EXPECT_EQ(all(racer()), all(halfway(77)));
        // Covers what all() leaves out: the settings of the race and of the event, and the content
        // of the played levels.
        EXPECT_EQ(toValue(competitionData()), saved);
        EXPECT_EQ(RaceSave::getInstance()->lastLevelCompetitionHuskyMultiplier, 5);
    });
}

TEST(RaceChangesTest, TheNextRaceBeginsAnewButKeepsWhatIsForGood) {
    CompetitionProgressData progress = halfway(77);
    progress.resetCurrentEventIteration();
    // What isn't named here has to be back at its default: the id, the points, the group, both
    // places, the played levels and the flags of the dialogs he has seen. League, avatar, the
    // count of races and the settled ones stay, the latter so that no race is paid twice.
    CompetitionProgressData expected{.playedLevelData = {},
                                     .currentLeague = 3,
                                     .currentPlaceShown = 8,
                                     .levelEventStarted = 60,
                                     .iterationsCounter = 9,
                                     .wasWelcomeDialogLogged = true,
                                     .eventType = "Husky",
                                     .avatarData = AvatarRewardData{3, 4, 5},
                                     .settledRaces = {1, 2},
                                     .isResultUnsent = true};
    EXPECT_EQ(all(progress), all(expected));
}

MAP_TEST(RaceChangesTest, AnotherPersonOnTheDeviceSeesNothingOfItAndTheFirstFindsItAgain) {
    joinRace(game, HUSKIES, 100);
    const auto card = std::ranges::find(events(), "competition", &Event::name);
    // Both are taken before the data are emptied. The declarators run from left to right, so
    // before is what putAway leaves behind.
    const Value kept = card->personal.putAway(), before = toValue(competitionData());
    // An empty value is what a person without a race brings along. The id falls back to -1, and
    // the table that was fetched goes as well, as it belongs to the other one's group.
    card->personal.takeOut({});
    EXPECT_FALSE(race()->run().hasJoined());
    EXPECT_EQ(competitionData().iterationConfig.eventId, -1);
    EXPECT_TRUE(race()->cloud()->leaders().players.empty());
    card->personal.takeOut(kept);
    EXPECT_EQ(toValue(competitionData()), before);
}

MAP_TEST(RaceChangesTest, HisIconComesWithTheWelcomeAndGoesWithThePrize) {
    beInTheWeekOf(game, HUSKIES);
    beOnAQuietMap(game);
    EXPECT_FALSE(hasIcon());
    // Seeing the welcome is enough for the icon; he need not have points yet. Until he has some, a
    // tap on it brings the welcome again, and afterwards the table.
    game.open<CompetitionWelcomeDialog>();
    game->pressBack();
    game.wait(1);
    EXPECT_TRUE(hasIcon());
    EXPECT_THAT(wordsOnIcon("competition"), testing::ElementsAre("4 days"));

    game->tap("competition");
    waitForDialog<CompetitionWelcomeDialog>(game);
    closeDialog();

    // Points carry the id of the race they were won in. With the id of the next race these 7 are
    // dropped, while the 900,000 with the current id count.
    race()->addGrabbedResource(racer().currentIterationId + 1, 7);
    EXPECT_EQ(racer().grabbedCount, 0) << "Those of another race";
    race()->addGrabbedResource(racer().currentIterationId, 900'000);
    game.wait(1);
    // In the first round the table is asked for twice, by the tap and by the call, and still one
    // dialog may open. The second round shows that a plain tap works after that.
    for (int tap = 0; tap < 2; ++tap) {
        game->tap("competition");
        if (tap == 0) race()->showMainDialogWithData();
        waitForDialog<CompetitionMainDialog>(game);
        EXPECT_EQ(dialogs().size(), 1u);
        closeDialog();
    }
    endRace(game);
    // Read after the end of the race and before the settling, so that the difference is the prize
    // alone.
    const int diamonds = appData()->diamondCount;
    // Pays without a table having been shown. The icon goes at once; the counter on the screen and
    // the message to the server need the wait below.
    race()->settleUnseen();
    EXPECT_GT(appData()->diamondCount, diamonds);
    EXPECT_FALSE(hasIcon());
    game.wait(2);
    EXPECT_THAT(game->texts(), testing::Contains(join(appData()->diamondCount)))
        << "His counter knows of them";
    EXPECT_FALSE(racer().isResultUnsent) << "And so does the server";
}

MAP_TEST(RaceChangesTest, AnotherDeviceGoesOnWithHisPointsAndLeague) {
    joinRace(game, HUSKIES);
    racer().currentLeague = 3;
    race()->addGrabbedResource(racer().currentIterationId, 100);
    game.wait(1);
    // The answer of the server fills the table up to 30 players and gives him a group, which is
    // the sign that his points have arrived there.
    EXPECT_EQ(race()->cloud()->leaders().players.size(), 30u);
    const int group = racer().group;
    EXPECT_GT(group, 0);
    // Empties the progress as on a device that has never seen the race. What comes back after the
    // refresh can thus be from the server alone.
    const auto beginAnew = [&] {
        racer() = {};
        race()->refreshEventDataFromConfig();
    };
    beginAnew();
    game.wait(1);
    EXPECT_TRUE(race()->run().hasJoined());
    EXPECT_EQ(racer().grabbedCount, 100);
    EXPECT_EQ(racer().currentLeague, 3);

    // Now the answer takes a second and knows of 100 points. The 500 are set before it arrives,
    // and the merge must not put the smaller number over them.
    game.device.backend->delayMilliseconds = 1000;
    beginAnew();
    race()->activateIteration();
    racer().grabbedCount = 500;  // won while the server was asked
    game.wait(3);
    EXPECT_EQ(racer().grabbedCount, 500);
}

MAP_TEST(RaceChangesTest, HisRowIsInTheTableThoughTheServerForgetsIt) {
    joinRace(game, HUSKIES);
    // An empty optional lets a call go its usual way. Just the update of the points gets this
    // made-up answer, in which his own row is missing.
    game.device.backend->interfere = [](const auto& call) -> std::optional<platform::Reply> {
        if (!call.is("POST functions/competitionUpdate")) return {};
        return platform::Reply{200,
                               R"({"result": [{"playerId": "ann", "playerName": "Ann", "collected": 5}]})"};
    };
    race()->addGrabbedResource(racer().currentIterationId, 100);
    game.wait(1);
    const CompetitionPlayers players = sortedByPlace(race()->cloud()->leaders().players);
    // Ann from the answer with 5 points and he himself with 100, added on the device and sorted
    // before her.
    ASSERT_EQ(players.size(), 2u);
    EXPECT_TRUE(players[0].isYou);
    EXPECT_EQ(players[0].score, 100);
}

/// In the first two races for pieces.
MAP_TEST(RaceChangesTest, HisFirstWelcomesLeadToTheRules) {
    beInTheWeekOf(game, SNAILS);
    // The counter holds the races before this one: with 0 and 1 the welcome has a second page for
    // the rules, from 2 on it has one.
    for (const auto& [races, pages] : {std::pair{0, 2}, {1, 2}, {2, 1}}) {
        racer().iterationsCounter = races;
        EXPECT_EQ(CompetitionWelcomeDialog::pages(), pages) << races;
    }
    // Back to 0, where there were two pages a moment ago, so that the flag alone makes the
    // difference.
    racer().iterationsCounter = 0;
    racer().howToPlayDialogShown = true;
    EXPECT_EQ(CompetitionWelcomeDialog::pages(), 1) << "He has read them";
}

MAP_TEST(RaceChangesTest, TheStudioMayMoveItsEnd) {
    joinRace(game, HUSKIES);
    const Date end = competitionData().iterationConfig.endAt;
    // The copy on the device is moved, not the server's. Fetching has to put the server's end back
    // in, even for a race that he has joined already.
    competitionData().iterationConfig.endAt = end + 24h;
    race()->cloud()->fetchRaces();
    game.wait(1);
    EXPECT_EQ(competitionData().iterationConfig.endAt, end);
}

MAP_TEST(RaceChangesTest, ItIsThereFromTheLevelThatItsSettingsName) {
    // Switched on, from level 30. The limit itself belongs to it: with 29 levels done there is no
    // race, with 30 there is.
    competitionData().eventConfig = {true, 30, {}};
    for (const int level : {29, 30}) {
        appData()->setMaxDoneLevel(level);
        EXPECT_EQ(race()->isAvailableBySettingsAndLevel(), level == 30);
    }
}

MAP_TEST(RaceChangesTest, ARowOfTheServerIsReadWhole) {
    // The values are chosen so that their order shows in the joined text: p1, f1, Ann, then 12, 3,
    // 4, 5 and 6 make p1f1Ann123456. Two fields read into each other's place would change it. The
    // names differ on both sides: facebookId becomes id, and collected becomes score.
    const auto row = CompetitionPlayerData::fromObject(
        Value::record({{"playerId", "p1"},
                       {"facebookId", "f1"},
                       {"playerName", "Ann"},
                       {"collected", 12},
                       {"group", 3},
                       {"league", 4},
                       {"index", 5},
                       {"avatarSelected", 6},
                       {"avatarData", toValue(AvatarRewardData{3, 4, 5})}}));
    EXPECT_EQ(
        join(row.playerId, row.id, row.name, row.score, row.group, row.league, row.index, row.avatarSelected),
        "p1f1Ann123456");
    ASSERT_TRUE(row.avatarData);
    EXPECT_EQ(row.avatarData->toString(), "3:4:5");
}

MAP_TEST(RaceChangesTest, EachPlaceHasAChestOfItsMetal) {
    joinRace(game, SNAILS);
    // Places count from 0, so 2 is the third and last one with a metal of its own; 9 stands for
    // those behind it.
    for (const auto& [place, present] : {std::pair{0, BoostersModel::COMPETITION_PRIZE_GOLD},
                                         {1, BoostersModel::COMPETITION_PRIZE_SILVER},
                                         {2, BoostersModel::COMPETITION_PRIZE_BRONZE},
                                         {9, BoostersModel::COMPETITION_PRIZE_COPPER}})
        EXPECT_EQ(RacePrizes::grant(place)->presentType, present) << place;
    // So few points put him behind the first three. Chests count from 0 as well: after gold,
    // silver and bronze, 3 is the copper one.
    racer().grabbedCount = 5;
    racer().currentPlace = 7;
    endRace(game);
    EXPECT_EQ(race()->finishCurrentIteration().chest, 3);
}

MAP_TEST(RaceChangesTest, HisAvatarKeepsTheMedalOfHisHighestLeague) {
    // The rounds build on each other through the avatar that racer() keeps. League 4 raises the
    // medal from 2 to 4, and falling to league 1 leaves it at 4.
    for (const auto& [league, medal] : {std::pair{2, 2}, {4, 4}, {1, 4}}) {
        racer().currentLeague = league;
        const auto avatar = RaceAvatar::husky();
        avatar->addAvatarReward(avatar->createAvatarRewardData());
        EXPECT_EQ(racer().avatarData->league, medal);
    }
}

MAP_TEST(RaceChangesTest, TheWayWorthMostIsOfferedLast) {
    // Two made-up events fix what there is to play beside the main levels: the first has its level
    // 5 next, the second answers 0 for its modes, which brings no offer.
    OwnLevels expedition{};
    expedition.modes = {GameMode::EXPEDITION_EVENT};
    expedition.next = [] { return 5; };
    OwnLevels nothing{};
    nothing.modes = {GameMode::BUILD_EVENT, GameMode::CARD_EVENT, GameMode::TRAVEL_EVENT};
    nothing.next = [] { return 0; };
    addEvent({.name = "madeUpHouse", .levels = expedition});
    addEvent({.name = "nothingElseToPlay", .levels = nothing});
    joinRace(game, SNAILS);
    const auto offers = [&] {
        std::string all;
        // The search answers through a callback, perhaps later. So the text is gathered by
        // reference and the wait holds on until something is in it.
        const auto search = app()->screenManager->currentScreen->own(make<LevelOffers>());
        search->find(on(app(), [&](const LevelOffers::Offers& found) {
            for (const auto& offer : found) all += join(offer.levelNum, " x", offer.multiplier, " ");
        }));
        waitUntil(game, [&] { return !all.empty(); });
        return all;
    };
    EXPECT_EQ(offers(), "5 x30 61 x50 ");
    // One try at level 61 takes it from x50 to x14. That is less than the x30 of the expedition,
    // so the two change places and the best offer is the last again.
    appData()->maxDonePlayCount = 1;
    EXPECT_EQ(offers(), "61 x14 5 x30 ") << "He has tried it before";
}

}  // namespace
}  // namespace game
