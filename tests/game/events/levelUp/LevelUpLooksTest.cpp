#include "game/analytics/StatisticManager.h"
#include "game/calendar/EventMap.h"
#include "game/events/levelUp/LevelUpSavableData.h"
#include "game/events/levelUp/strip/LevelUpMapButton.h"
#include "game/kit/device/DeviceInfo.h"
#include "tests/game/events/levelUp/LevelUpPlayer.h"
#include "tests/support/Sight.h"

namespace game {
namespace {

using testing::HasSubstr;
using testing::Not;
using State = LevelUpData::State;

MAP_TEST(LevelUpLooksTest, EachStateHasItsDialog) {
    const struct {
        int state;
        std::string_view says;
    } cases[] = {
        {State::NORMAL, "[chest_idle1] | Catch the flying chest! | Off we go!"},
        {State::KEY_TO_FIND,
         "[chest_idle1] | 01:59 | [key_animation2] | Find the key | before the time is over! | "
         "Find it"},
        {State::TO_BE_OPENED, "[chest_idle1] | [key_animation_idle2] | The key fits! | Tap to continue"},
        {State::LOSS_TO_TELL, "Too late! | A new key is coming! | [key_animation] | OK"}};
    for (const auto& [state, says] : cases) {
        SCOPED_TRACE(state);
        meetTheChest(game, state);
        game.wait(1);
        EXPECT_EQ(sightOf(topDialog(), {"chest_idle", "key_animation"}), says);
        closeDialog();
    }
}

/// What stands on the strip of levels: chest, key, its time, a candy.
std::string onTheStrip(std::string_view figure) {
    const Node* area = partCalled(figure);
    return area ? sightOf(area->parent(), {"chest_idle", "key2_key", "CandyIcon"}) : "";
}

MAP_TEST(LevelUpLooksTest, ChestAndKeyStandWhereTheyAreToBeFoundAndTellWhatTheyAre) {
    appData()->collectiblesLevels = {23};
    meetTheChest(game, State::CHEST);
    beOnTheMapAlone(game);
    EXPECT_EQ(onTheStrip("winged chest"), "[chest_idle_for_level_map] | [CandyIconLevelAnim]");
    const auto placeOf = [](std::string_view figure) { return partCalled(figure)->parent()->position(); };
    EXPECT_EQ(placeOf("winged chest"), EventMap::get().placeOfLevel(22));
    for (const char* says : {"1 | 1 | 4", "", "1 | 1 | 4"}) {
        game->tap("winged chest");
        game.wait(0.5);
        EXPECT_EQ(sightOf(bubble()), says);
    }
    setChest(State::KEY, 2);
    game.wait(1);
    EXPECT_EQ(onTheStrip("winged chest"), "");
    EXPECT_EQ(sightOf(bubble()), "") << "It has gone with the chest";
    EXPECT_EQ(onTheStrip("chest key"), "1:59 | [key_time_line_orange_key2_key]");
    EXPECT_EQ(placeOf("chest key"), EventMap::get().placeOfLevel(22));
    for (int tap = 0; tap < 2; ++tap) {
        game->tap("chest key");
        game.wait(0.5);
        EXPECT_EQ(sightOf(bubble()), getText("level_up_pop_up_key_prize")) << "until it has been read";
    }
    game.wait(6);
    for (const char* says : {"1 | 1 | 4", ""}) {
        game->tap(LevelUpMapButton::PLACE);
        game.wait(0.5);
        EXPECT_EQ(sightOf(bubble()), says);
    }
    setChest(State::KEY_LOST);
    game.wait(1);
    for (int tap = 0; tap < 2; ++tap) {
        game->tap(LevelUpMapButton::PLACE);
        game.wait(0.5);
        EXPECT_EQ(sightOf(bubble()), getText("level_up_pop_up_key_is_not"));
        const Rectangle area = partCalled("bubble")->bounds(nullptr);
        EXPECT_TRUE(area.x >= 0 && area.right() <= DeviceInfo::stageWidth());
    }
    setChest(State::KEY, 2);
    game.wait(1);
    setChest(State::KEY_REACHED, 4);
    game.wait(1);
    EXPECT_FALSE(EventMap::get().icon(LevelUpMapButton::PLACE));

    configureChest(game, Value::record({{"enabled", false}, {"minAndroid", 1}}));
    game.wait(1);
    EXPECT_EQ(onTheStrip("chest key"), "") << "It is switched off";
}

MAP_TEST(LevelUpLooksTest, ABubbleNearTheTopHangsBelow) {
    meetTheChest(game, State::CHEST);
    for (const int level : {28, 29, 30}) {
        playUpTo(level);
        setChest(State::CHEST);
        beOnTheMapAlone(game);
        game->tap("winged chest");
        game.wait(0.5);
        EXPECT_GE(partCalled("bubble")->bounds(nullptr).y, 0) << level;
    }
}

/// He is told of the key when its time is over already, or when it would lie behind the last level.
MAP_TEST(LevelUpLooksTest, AKeyThatCantBeFoundHasAnotherDialog) {
    meetTheChest(game, State::KEY_LOST);
    chest()->change([](LevelUpCycle& cycle) {
        cycle.player.chestState = State::KEY_TO_FIND;
        cycle.player.keyShowTime = TimeUtils::now() - 3h;
    });
    enter();
    waitForDialog<LevelUpKeyGoneDialog>(game);
    closeDialog();
    EXPECT_EQ(chest()->state(), State::KEY_LOST);

    playUpTo(Config::LEVEL_COUNT - 2);
    setChest(State::KEY_TO_FIND);
    enter();
    waitForDialog<LevelUpChestOpenDialog>(game);
}

MAP_TEST(LevelUpLooksTest, ThreeChestsTakeTurns) {
    meetTheChest(game, State::CHEST);
    Value config = chestConfig(game);
    for (const char* set : {"giftConfig", "giftConfig2", "giftConfig3"})
        config[set] = Value::record({{"diamond", static_cast<int>(std::string_view(set).size())}});
    config["giftConfig3"] = Value::record({{"mitten", 1}});
    configureChest(game, config);
    std::string all;
    for (int chests = 0; chests < 4; ++chests) {
        all += join(chest()->getGiftData().front().count, " ");
        setChest(State::TO_BE_OPENED);
        chest()->open();
    }
    EXPECT_EQ(all, "10 11 1 10 ");
}

MAP_TEST(LevelUpLooksTest, TheDialogOfTheKeyClosesWithItsTime) {
    meetTheChest(game, State::KEY_TO_FIND);
    waitForDialog<LevelUpFindKeyDialog>(game);
    closeDialog();
    game.wait(1);
    chest()->change([](LevelUpCycle& cycle) {
        cycle.player.chestState = State::KEY_TO_FIND;
        cycle.player.keyShowTime = TimeUtils::now() - 2h + 5s;
    });
    game.open<LevelUpFindKeyDialog>();
    game.wait(6);
    EXPECT_FALSE(openDialog<LevelUpFindKeyDialog>());
    game.wait(2);
    EXPECT_EQ(chest()->state(), State::KEY_LOST) << "and he is told";
}

MAP_TEST(LevelUpLooksTest, TheCounterWaitsForTheFlightOfTheGifts) {
    meetTheChest(game, State::TO_BE_OPENED);
    waitForDialog<LevelUpChestOpenDialog>(game);
    const int before = appData()->diamondCount;
    const Ref<BoostersModel> gifts = chest()->open();
    game.wait(1);
    EXPECT_EQ(appData()->diamondCount, before + 4);
    EXPECT_TRUE(game->sees(join(before)) && !game->sees(join(before + 4)));
    EXPECT_FALSE(chest()->open()) << "It is opened once";
    EXPECT_EQ(appData()->diamondCount, before + 4);
}

MAP_TEST(LevelUpLooksTest, ASecondTapSpoilsNothingOfTheShow) {
    meetTheChest(game, State::TO_BE_OPENED);
    waitForDialog<LevelUpChestOpenDialog>(game);
    game.wait(1);
    game->tap("open chest");
    openChest(game);
    EXPECT_TRUE(openDialog<LevelUpChestOpenDialog>());
    EXPECT_EQ(sightOf(topDialog(), {"chest_", "key_"}), "") << "Only the gifts are to be seen";
}

// ---- the rules

/// A chest's whole way, and what each step leaves behind. Hours are those of the configuration below.
class LevelUpCycleTest : public testing::Test {
protected:
    const LevelUpConfig config{true, "levelUp", 20, 4, 2, 3, 5};  // the last are the key's level, and hours
    LevelUpData player;
    LevelUpCycle cycle{config, player};
    static Date at(double hours) { return Date{1e12} + hours * 1h; }
};

TEST_F(LevelUpCycleTest, EveryLimitIsExact) {
    cycle.startAt(20);
    cycle.reach(21, at(0));
    EXPECT_EQ(player.chestState, State::CHEST);
    cycle.reach(22, at(0));
    EXPECT_EQ(player.chestState, State::CHEST_REACHED);
    cycle.arrive();
    cycle.startKey(at(2));
    EXPECT_EQ(player.chestState, State::LOSS_TO_TELL) << "Its time is over";
    cycle.startKey(at(1.99));
    EXPECT_EQ(player.chestState, State::KEY);
    cycle.wait(24, at(1.99));
    EXPECT_EQ(player.chestState, State::KEY);
    cycle.wait(24, at(2));
    EXPECT_EQ(player.chestState, State::LOSS_TO_TELL);

    cycle.loseKey(at(4));
    cycle.wait(24, at(7));
    EXPECT_EQ(player.chestState, State::KEY_LOST);
    cycle.wait(24, at(7.01));
    EXPECT_EQ(player.chestState, State::KEY_TO_FIND);
    EXPECT_EQ(cycle.getKeyLevelNumber(), 28) << "Ahead of where he is now";
    EXPECT_EQ(cycle.getTimeForKeyEnd(at(7.01)), 2h);

    cycle.startKey(at(8));
    cycle.reach(27, at(9));
    EXPECT_EQ(player.chestState, State::KEY);
    cycle.reach(28, at(9));
    EXPECT_EQ(player.chestState, State::KEY_REACHED);
    cycle.arrive();
    for (const int next : {1, 2, 0}) {
        cycle.open(at(10));
        EXPECT_EQ(player.prizeSetId, next);
    }
    cycle.wait(28, at(15));
    EXPECT_EQ(player.chestState, State::WAITING);
    cycle.wait(28, at(15.01));
    EXPECT_EQ(player.chestState, State::NORMAL);
}

/// A member that is missing here stops the compiler, and one that isn't saved the test.
auto all(const LevelUpData& player) {
    const auto& [state, start, key, opened, shown, lost, segment, day, id, set] = player;
    return std::tuple(state, start, key, opened.milliseconds, shown.milliseconds, lost.milliseconds, segment,
                      day.milliseconds, id, set);
}

TEST(LevelUpLooksTest, ARestartForgetsNothingOfIt) {
    const LevelUpData halfway{State::KEY_LOST, 20, 22, {1000}, {2000}, {3000}, 4, {5000}, "id", 2};
    TestGame game;
    game.start();
    game.play([&] {
        appData()->levelUp->data = toValue(halfway);
        appData()->levelUp->config = "settings";
        appData()->write();
    });
    game.wait(0.5);
    game.killAndLaunch();
    game.waitForFirstScreen();
    game.play([&] {
        EXPECT_EQ(all(fromValue<LevelUpData>(appData()->levelUp->data)), all(halfway));
        EXPECT_EQ(appData()->levelUp->config, Value("settings"));
    });
}

MAP_TEST(LevelUpLooksTest, ItComesWithItsLevelAndOnlyWhereChestAndKeyHaveRoom) {
    meetTheChest(game, State::NORMAL);
    Value config = chestConfig(game);
    const int first = config["availableFromLevel"].integer();
    for (const auto& [level, isWelcome] : {std::pair{first - 1, false},
                                           {first, true},
                                           {Config::LEVEL_COUNT - 8, true},
                                           {Config::LEVEL_COUNT - 7, false}}) {
        appData()->setMaxDoneLevel(level);
        EXPECT_EQ(chest()->canShowWelcomeDialog(), isWelcome) << level;
        EXPECT_EQ(chest()->state() != State::NONE, level >= first) << level;
    }
}

MAP_TEST(LevelUpLooksTest, OnlyNewLevelsFindIt) {
    meetTheChest(game, State::CHEST);
    EXPECT_FALSE(chest()->noteWin(true).isNone());
    EXPECT_TRUE(chest()->noteWin(false).isNone());
    for (const auto& [level, isOnTheWay] : {std::pair{19, false}, {20, true}, {22, true}, {23, false}})
        EXPECT_EQ(chest()->isChestLevel(level), isOnTheWay) << level;
    setChest(State::KEY);
    for (const auto& [level, isOnTheWay] : {std::pair{19, false}, {20, true}, {24, true}, {25, false}})
        EXPECT_EQ(chest()->isKeyLevel(level), isOnTheWay) << level;
}

/// Who wins more levels a day has a longer way, which is chosen each day anew, but never while the key is
/// out.
MAP_TEST(LevelUpLooksTest, TheWayGoesByHowMuchSomebodyPlays) {
    meetTheChest(game, State::CHEST);
    Value config = chestConfig(game);
    config["segmentationEnabled"] = true;
    config["groupsConfig"] = Value::record({{"wins1lvl", Value::record({{"goal", 6}, {"timer", 90}})},
                                            {"wins2lvl", Value::record({{"goal", 9}, {"timer", 30}})}});
    const auto playAs = [&](int segment, int daysAgo) {
        chest()->change([&](LevelUpCycle& cycle) {
            cycle.player.userSegment = segment;
            cycle.player.userSegmentDate = TimeUtils::now() - daysAgo * 24h;
        });
        configureChest(game, config);
        return chest()->levelsFoundKey();
    };
    const auto playForDays = [&](int wins) {
        for (int day = 0; day < 4; ++day) {
            for (int win = 0; win < wins; ++win) app()->statisticManager->onCommonLevelWon();
            stayAway(game, 24);
        }
        configureChest(game, config);
        return chest()->levelsFoundKey();
    };
    EXPECT_EQ(playForDays(1), 6);
    EXPECT_EQ(playForDays(2), 9);
    EXPECT_EQ(playAs(1, 0), 6);
    EXPECT_EQ(playAs(2, 0), 9);
    setChest(State::KEY);
    EXPECT_EQ(chest()->timeForKeyEnd(), 30min);
}

}  // namespace
}  // namespace game
