#include <gmock/gmock.h>
#include <map>
#include <random>

#include "core/Context.h"
#include "game/events/expedition/run/BlockFace.h"
#include "game/events/expedition/run/ExpeditionRun.h"
#include "game/kit/tools/TimeUtils.h"

namespace game {
namespace {

using testing::AnyOf;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr double HOUR = 60.0 * 60 * 1000;
constexpr Date START{1'700'000'000'000};

Date hoursLater(double hours) { return {START.milliseconds + hours * HOUR}; }

ExpeditionDestinationConfig houseOf(int id, bool repeat) {
    ExpeditionDestinationConfig house{.id = id, .repeat = repeat, .name = "frozen", .levelPack = "pack"};
    for (int block = 1; block < ExpeditionGrid::ROOMS; ++block) house.complexityMap.push_back(0.5);
    return house;
}

/// The houses by their ids, each with its word about repeats, and the queue.
ExpeditionExternalConfig configOf(const std::vector<std::pair<int, bool>>& houses, std::vector<int> queue) {
    ExpeditionExternalConfig config{.enabled = true,
                                    .name = "expedition",
                                    .availableFromLevel = 31,
                                    .attemptsRestore = 2,
                                    .times = {72, 24},
                                    .version = 1,
                                    .versionData = {{.version = 1, .idQueue = std::move(queue)}}};
    for (const auto& [id, repeat] : houses) config.versionData[0].destinations.push_back(houseOf(id, repeat));
    return config;
}

// ---- the rooms

TEST(ExpeditionGrid, KnowsWhatCanBeReachedAndTheWayThere) {
    const core::Context context;
    const core::Context::Entry entry{const_cast<core::Context&>(context)};
    const ExpeditionGrid fresh;
    EXPECT_TRUE(fresh.isReachable(1) && fresh.isReachable(4));
    EXPECT_FALSE(fresh.isReachable(5) || fresh.isReachable(0) || fresh.isReachable(20));
    EXPECT_THAT(fresh.wayTo(4, 0), ElementsAre(4));
    EXPECT_THAT(fresh.wayTo(9, 0), IsEmpty());
    for (int i = 0; i < 20; ++i)
        EXPECT_THAT(fresh.blocksBefore(9),
                    AnyOf(ElementsAre(4, 8, 9), ElementsAre(4, 5, 9), ElementsAre(1, 5, 9)));

    const ExpeditionGrid some({1, 4, 5, 5, 99, -1});
    EXPECT_EQ(some.openBlocks(), 3);
    EXPECT_THAT(some.wayTo(5, 0), ElementsAre(4, 5)) << "To the right before down";
    EXPECT_THAT(some.wayTo(9, 0), ElementsAre(4, 5, 9));
    EXPECT_THAT(some.blocksBefore(9), ElementsAre(9));
}

TEST(ExpeditionGrid, FindsTheEasiestBlockButNotTheLostOne) {
    const ExpeditionGrid fresh;
    EXPECT_EQ(fresh.easiestBlock({0, 1, 1, 1, 1}, -1), 4) << "Of two equals the later";
    EXPECT_EQ(fresh.easiestBlock({0, 1, 1, 1, 1}, 4), 1);
    EXPECT_EQ(fresh.easiestBlock({0, 1}, -1), 1) << "What is missing is the hardest";
    EXPECT_EQ(fresh.easiestBlock({}, -1), 0);
    std::vector<int> others;
    for (int block = 1; block < ExpeditionGrid::CHEST; ++block) others.push_back(block);
    EXPECT_EQ(ExpeditionGrid(others).easiestBlock({1}, ExpeditionGrid::CHEST), 0);
}

TEST(BlockFaceTest, ShowsWhatLiesThereAlone) {
    const auto kind = [](int block, std::vector<GiftData> gifts) { return BlockFace::of(block, gifts).kind; };
    EXPECT_EQ(kind(1, {}), BlockFace::BESIDE_DOOR);
    EXPECT_EQ(kind(18, {}), BlockFace::BESIDE_CHEST);
    EXPECT_EQ(kind(9, {}), BlockFace::PLAIN);
    EXPECT_EQ(kind(7, {{"diamonds", 2}}), BlockFace::DIAMONDS);
    EXPECT_EQ(kind(7, {{"unlimited", 30}}), BlockFace::LIVES);
    EXPECT_EQ(kind(7, {{"moves_time", 30}}), BlockFace::PRESENT);
    EXPECT_EQ(kind(7, {{"wood_ticket", 1}}), BlockFace::PLAIN);
    EXPECT_EQ(kind(19, {{"bomb1", 1}, {"bomb2", 1}, {"bomb3", 1}}), BlockFace::CHEST);
    EXPECT_EQ(kind(19, {{"bomb1", 1}}), BlockFace::PRESENT) << "It takes the chest's place";
    EXPECT_EQ(BlockFace::of(7, {{"bomb2", 1}, {"collection_uniq", 1}}).gift->bonusName, "bomb2");
}

// ---- runs

TEST(ExpeditionRunTest, LastsItsTimeAndThenRests) {
    const auto config = configOf({{0, true}}, {0});
    const auto at = [&](const ExpeditionProgressSavableData& progress, double hours) {
        return ExpeditionRun(config, progress, hoursLater(hours));
    };
    ExpeditionRun run = at({}, 0);
    EXPECT_TRUE(run.canBeginNext() && run.isWelcomeDue());
    EXPECT_FALSE(run.isActive() || run.isOver());
    run.progress.welcomeLastDate = hoursLater(0);
    EXPECT_FALSE(at(run.progress, 2.9).isWelcomeDue()) << "Nobody is invited after each level";
    EXPECT_TRUE(at(run.progress, 3).isWelcomeDue());
    run.begin();
    EXPECT_TRUE(run.isActive()) << "From this very moment on";
    EXPECT_TRUE(at(run.progress, 71.9).isActive());
    EXPECT_TRUE(at(run.progress, 72).isOver());
    EXPECT_FALSE(at(run.progress, 72).isActive());

    ExpeditionRun late = at(run.progress, 100);
    late.finish();
    EXPECT_FALSE(at(late.progress, 123.9).canBeginNext()) << "It counts from when the end was noticed";
    EXPECT_TRUE(at(late.progress, 124).canBeginNext());
    EXPECT_TRUE(late.progress.isTutorOneShowed);
}

TEST(ExpeditionRunTest, TheNextHouseHasNothingOfTheLast) {
    const auto config = configOf({{0, true}, {1, true}}, {0, 1});
    ExpeditionRun run(config, {}, START);
    run.begin();
    run.progress.completedLevels = {1, 2};
    run.progress.levelToComplete = 3;
    run.progress.isFinalGiftTook = true;
    run.progress.squirrelLevelPosition = 2;
    run.progress.loseLastLevelNum = run.progress.loseCount = 4;
    run.progress.tutorOneDefeatShowedCount = 1;
    run.progress.welcomeLastDate = START;
    run.finish();
    ExpeditionRun next(config, run.progress, hoursLater(24));
    next.begin();

    ExpeditionProgressSavableData expected;
    expected.idQueue = {0, 1};
    expected.iterationIndex = expected.currentIterationId = 1;
    expected.iterationStartDate = hoursLater(24);
    expected.iterationCompleteDate = {0, START};
    expected.runsBegun = 2;
    expected.isTutorOneShowed = true;
    EXPECT_EQ(toValue(next.progress), toValue(expected));
}

TEST(ExpeditionRunTest, FollowsTheQueueOfHouses) {
    const auto playAll = [](const ExpeditionExternalConfig& config) {
        std::vector<int> houses;
        ExpeditionProgressSavableData progress;
        for (double hours = 0; houses.size() < 8; hours += 100) {
            ExpeditionRun run(config, progress, hoursLater(hours));
            if (!run.canBeginNext()) break;
            const int announced = run.nextHouse()->id;
            run.begin();
            EXPECT_EQ(run.house()->id, announced);
            houses.push_back(announced);
            run.finish();
            progress = run.progress;
        }
        return houses;
    };
    EXPECT_THAT(playAll(configOf({{5, false}, {7, true}}, {5, 7})), ElementsAre(5, 7, 5, 7, 5, 7, 5, 7));
    EXPECT_THAT(playAll(configOf({{7, true}, {5, false}}, {5, 7})), ElementsAre(5, 7))
        << "The list's second house says no";
    const auto seven = [&](bool repeatsAtFifth) {
        std::vector<std::pair<int, bool>> houses;
        for (int id = 0; id < 7; ++id) houses.emplace_back(id, id == 4 && repeatsAtFifth);
        return playAll(configOf(houses, {0, 1, 2, 3, 4, 5, 6}));
    };
    EXPECT_THAT(seven(false), ElementsAre(0, 1, 2, 3, 4));
    EXPECT_THAT(seven(true), ElementsAre(0, 1, 2, 3, 4, 5, 6));
}

TEST(ExpeditionRunTest, GrowsWithTheStudiosQueueAndBeginsAnewWhenHousesAreGone) {
    const auto three = configOf({{1, true}, {2, true}, {3, true}}, {1, 2, 3});
    ExpeditionRun run(three, {}, START);
    run.begin();
    const auto grown = configOf({{1, true}, {2, true}, {3, true}, {4, true}}, {9, 9, 9, 4});
    ExpeditionRun later(grown, run.progress, START);
    later.follow();
    EXPECT_THAT(later.progress.idQueue, ElementsAre(1, 2, 3, 4));

    const auto shrunk = configOf({{1, true}}, {1});
    ExpeditionRun inHouse(shrunk, later.progress, START);
    inHouse.follow();
    EXPECT_TRUE(inHouse.isActive()) << "Not while he is in one";
    inHouse.finish();
    inHouse.follow();
    EXPECT_FALSE(inHouse.hasEverBegun());

    const auto one = configOf({{0, true}}, {0}), another = configOf({{3, true}}, {3});
    ExpeditionRun first(one, {}, START);
    first.begin();
    first.finish();
    ExpeditionRun next(another, first.progress, START);
    next.follow();
    ASSERT_TRUE(next.nextHouse());
    EXPECT_EQ(next.nextHouse()->id, 3);
}

TEST(ExpeditionRunTest, AHintIsForWhoLosesOftenAndHasAChoice) {
    const auto config = configOf({{0, true}}, {0});
    ExpeditionRun run(config, {}, START);
    run.begin();
    for (int i = 0; i < 3; ++i) run.lose(4);
    EXPECT_EQ(run.hint(), 0);
    run.lose(4);
    EXPECT_EQ(run.hint(), 1);
    ExpeditionRun taught = run;
    taught.onHintGiven();
    EXPECT_EQ(taught.hint(), 0) << "It is given once";
    run.lose(1);
    EXPECT_EQ(run.hint(), 0) << "Another block is counted anew";
    for (int i = 0; i < 3; ++i) run.lose(1);
    run.win(4);
    EXPECT_EQ(run.hint(), 0);
}

/// Whatever happens in between, each treasure that was earned is given once, and the next run has nothing of
/// it.
TEST(ExpeditionRunTest, TenThousandRunsPayExactlyWhatWasWon) {
    constexpr int RUNS = 10'000, ACORN = 0;
    const std::vector configs{configOf({{0, true}, {1, true}}, {0, 1}),
                              configOf({{0, true}, {1, true}}, {0, 1}), configOf({{0, true}}, {0})};
    for (int seed = 0; seed < RUNS; ++seed) {
        std::mt19937 chance(seed);
        const auto oneOf = [&](int count) { return static_cast<int>(chance() % count); };
        const ExpeditionExternalConfig* config = &configs[0];
        ExpeditionProgressSavableData saved;
        std::map<std::pair<int, int>, int> earned, given;  // by run and block
        double hours = 0;
        const auto pay = [&](ExpeditionRun& run) {
            if (const int block = run.wonBlock(); block > 0) {
                ++given[{run.progress.runsBegun, block}];
                run.breakWonBlock();
            } else if (run.isAcornOwed()) {
                ++given[{run.progress.runsBegun, ACORN}];
                run.takeAcorn();
            }
        };
        for (int act = 0; act < 120; ++act) {
            ExpeditionRun run(*config, saved, hoursLater(hours));
            const bool wasKilled = oneOf(8) == 0;  // before it was saved
            const auto givenBefore = given;
            const auto earnedBefore = earned;
            const int what = oneOf(20);
            if (what == 0) hours += oneOf(3) == 0 ? -oneOf(9000) : oneOf(200);
            if (what == 1)
                config = &configs[oneOf(3)], ExpeditionRun(*config, saved, hoursLater(hours)).follow();
            if (run.canBeginNext()) {
                run.begin();
            } else if (run.isOver()) {
                while (run.wonBlock() > 0 || run.isAcornOwed()) pay(run);
                run.finish();
            } else if (run.wonBlock() > 0 || run.isAcornOwed()) {
                pay(run);
            } else if (run.isActive()) {
                std::vector<int> blocks;
                for (int block = 1; block < ExpeditionGrid::ROOMS; ++block)
                    if (run.grid().isReachable(block)) blocks.push_back(block);
                ASSERT_FALSE(blocks.empty());
                const int block = blocks[oneOf(static_cast<int>(blocks.size()))];
                if (oneOf(4) == 0) {
                    run.lose(block);
                } else {
                    run.win(block);
                    ++earned[{run.progress.runsBegun, block}];
                    if (run.grid().openBlocks() == ExpeditionGrid::BLOCKS - 1)
                        ++earned[{run.progress.runsBegun, ACORN}];
                }
            }
            if (wasKilled)
                given = givenBefore, earned = earnedBefore;
            else
                saved = run.progress;
        }
        ExpeditionRun last(*config, saved, hoursLater(hours));
        while (last.wonBlock() > 0 || last.isAcornOwed()) pay(last);
        ASSERT_EQ(given, earned) << "Seed " << seed;
        for (const auto& [treasure, times] : given) ASSERT_EQ(times, 1) << "Seed " << seed;
    }
}

// ---- the configuration

TEST(ExpeditionConfigTest, TakesOnlyWhatMakesSense) {
    const auto config = configOf({{0, true}}, {0});
    const auto readChanged = [&](const std::function<void(ExpeditionExternalConfig&)>& change) {
        ExpeditionExternalConfig changed = config;
        change(changed);
        return ExpeditionExternalConfig::read(toValue(changed));
    };
    EXPECT_NO_THROW(readChanged([](auto&) {}));
    EXPECT_NO_THROW(readChanged([](auto& changed) { changed = {}; })) << "Switched off, it may be anything";
    EXPECT_THROW(ExpeditionExternalConfig::read(Value::record()), Error);
    EXPECT_THROW(readChanged([](auto& changed) { changed.name = "other"; }), Error);
    EXPECT_THROW(readChanged([](auto& changed) { changed.version = 2; }), Error);
    EXPECT_THROW(readChanged([](auto& changed) { changed.times.duration = 0; }), Error);
    EXPECT_THROW(readChanged([](auto& changed) { changed.attemptsRestore = 0; }), Error);
    for (const std::vector<int>& queue : std::vector<std::vector<int>>{{}, {1}, {0, 0}})
        EXPECT_THROW(readChanged([&](auto& changed) { changed.versionData[0].idQueue = queue; }), Error);
}

}  // namespace
}  // namespace game
