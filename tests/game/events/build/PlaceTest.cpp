#include <gmock/gmock.h>

#include "game/events/build/BuildEventTexts.h"
#include "game/events/build/level/BuildLevels.h"
#include "game/events/build/map/BuildGreeting.h"
#include "game/events/common/LivesShop.h"
#include "tests/game/events/build/PlacePlayer.h"

namespace game {
namespace {

/// All that the presents and the purchases of an event have changed.
Value belongings() {
    return Value::record({{"diamonds", appData()->diamondCount},
                          {"bomb1", appData()->bomb1Count()},
                          {"bomb2", appData()->bomb2Count()},
                          {"bomb3", appData()->bomb3Count()},
                          {"mittens", appData()->mittenCount()},
                          {"currency", buildManager()->eventData().currencyCount},
                          {"things", buildManager()->upgrades().count()},
                          {"lives", buildManager()->lives()->areUnlimited()}});
}

void winLevel(int level, int currency) {
    const BuildEventConfig& config = buildManager()->config();
    BuildLevels::book({config.name, config.startTime.milliseconds, level, currency});
}

using testing::ElementsAre;

class PlaceTest : public testing::TestWithParam<const char*> {
protected:
    PlaceTest() {
        game.start();
        game.playThrough([this] { beginBuildEvent(game, GetParam()); });
    }

    void hearTheFirstLesson() {
        game.show<BuildEventLocationScreen>();
        for (int i = 0; i < 2; ++i) hearOut(game);
        game.wait(3);
    }

    void expectToBeLedHome() {
        waitForDialog<BuildGreeting>(game);
        game->pressBack();
        game.wait(4);
        EXPECT_TRUE(LevelPack::current());
    }

    TestGame game;
};
INSTANTIATE_TEST_SUITE_P(BothClasses, PlaceTest, testing::Values("build", "card"));

TEST_P(PlaceTest, AWholeEventIsBoughtThingByThing) {
    game.playThrough([this] {
        mend(0);
        const int before = appData()->diamondCount, price = 1000;
        int won = 0;
        for (int level = 1; !buildManager()->upgrades().areAllDone(); ++level) {
            ASSERT_LE(level, 9) << "They can't be spent";
            winLevel(level, price);
            won += price;
            game.show<BuildEventLocationScreen>();
            game.wait(25);  // they fly in
            EXPECT_EQ(buildPurse()->shown(), buildManager()->eventData().currencyCount);
            while (!buildManager()->upgrades().areAllDone() &&
                   buildPurse()->canBuy(buildManager()->upgrades().next()->id))
                buyNext(game);
        }
        int spent = 0, diamonds = 0;
        for (const auto& object : buildManager()->content().objects)
            for (const auto& state : object.statesData) spent += state.cost;
        for (const auto& gift : buildManager()->content().presents.gifts)
            for (const GiftData& item : gift.giftsData)
                diamonds += item.bonusName == "diamonds" ? item.count : 0;
        EXPECT_EQ(won, spent + buildManager()->eventData().currencyCount);
        EXPECT_EQ(appData()->diamondCount, before + diamonds) << "Each present once";
        EXPECT_TRUE(buildManager()->eventData().isEventCompleted);
        EXPECT_FALSE(buildPlace()->progressBar());
        EXPECT_FALSE(game->sees(getText("play_button")));

        game->tap("photo");
        waitForDialog<ShareDialog>(game);
        game->pressBack();
        game.wait(3);
        game->tap("to the map");
        game.settle();
        ASSERT_TRUE(LevelPack::current());

        stayAway(game, 24 * 11);
        waitForDialog<BuildGreeting>(game);
        game->pressBack();
        game.wait(1);
        beginBuildEvent(game, GetParam());
        buildManager()->setEventStart();
        EXPECT_EQ(buildManager()->upgrades().count(), 0) << "The next one begins anew";
        EXPECT_EQ(buildManager()->eventData().currencyCount, 0);
    });
}

/// He has just seen the currency come, and the window brightens in a moment.
TEST(PlaceWithCardsTest, NobodyHearsThatHeHasTooLittleWhenHeHasEnough) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        beginBuildEvent(game, "card");
        mend(2);
        game.show<BuildEventLocationScreen>();
        game.wait(2);
        const std::string refusal = buildText(BuildTexts::NOT_ENOUGH_RESOURCES);
        game->tap("card 3");
        EXPECT_TRUE(game->sees(refusal));
        game.wait(3);
        buildManager()->eventData().currencyCount = 1000;
        game->tap("card 3");
        EXPECT_FALSE(game->sees(refusal));
    });
}

/// The first without the currency, the second until all is mended.
TEST(PlaceButtonsTest, AreGreyWhileTheyOnlySayWhatIsMissing) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        beginBuildEvent(game, "build");
        const auto isGrey = [&](std::string_view name) {
            std::optional<bool> answer;
            player::visitVisible(buildPlace()->content(), 0, [&](Node* node, int) {
                if (node->name() == name) answer = node->parent()->filter() != nullptr;
            });
            return answer.value();
        };
        const auto come = [&](int upgrades, int currency) {
            mend(upgrades, currency);
            buildManager()->eventData().maxDoneLevel = buildManager()->config().totalLevels();
            game.show<BuildEventLocationScreen>();
            game.wait(2);
        };
        come(0, 0);
        EXPECT_TRUE(isGrey("upgrade"));
        EXPECT_TRUE(isGrey("photo"));
        come(0, 1000);
        EXPECT_FALSE(isGrey("upgrade"));
        come(buildManager()->content().totalUpgrades(), 0);
        EXPECT_FALSE(isGrey("photo"));
    });
}

TEST_P(PlaceTest, WhoIsThereAtTheEndIsLedHome) {
    game.playThrough([this] {
        mend(2);
        game.show<BuildEventLocationScreen>();
        stayAway(game, 24 * 11);
        expectToBeLedHome();
    });
}

TEST_P(PlaceTest, NobodyPlaysOnWhenItsTimeRunsOut) {
    game.playThrough([this] {
        mend(2);
        game.device.time->setNow((buildManager()->window().end() - 3s).milliseconds);
        game.show<BuildEventLocationScreen>();
        game->tap("lives");  // he may be about to buy some
        waitForDialog<LivesShop>(game);
        game.wait(4);
        game->pressBack();
        expectToBeLedHome();
    });
}

TEST_P(PlaceTest, ALevelThatCannotBeLoadedLocksNobodyIn) {
    game.playThrough([this] {
        const_cast<BuildEventConfig&>(buildManager()->config()).levelPack = "NoSuchPack";
        hearTheFirstLesson();
        game->tap("play");
        game->waitFor(getText("level_not_loaded"), 60);
        game.takeErrors();
        game.wait(1);
        game->pressBack();
        game.wait(1);
        EXPECT_FALSE(buildPlace()->isBusy());
        EXPECT_EQ(buildManager()->lives()->count(), 5);
        game->tap("to the map");
        game.settle();
        EXPECT_TRUE(LevelPack::current());
    });
}

TEST_P(PlaceTest, WhoIsKilledOnTheWayHasWhatHeHasPaidFor) {
    const std::string kind = GetParam();
    const int before = kind == "card" ? 2 : 1;  // the next purchase reaches a present
    killedAtEachSave({.prepare =
                          [=](TestGame& killed) {
                              beginBuildEvent(killed, kind);
                              mend(before, 500);
                          },
                      .play =
                          [=](TestGame& killed) {
                              killed.wait(2);
                              if (buildManager()->upgrades().count() > before) return;
                              killed.show<BuildEventLocationScreen>();
                              buyNext(killed);
                          }},
                     belongings);
}

TEST_P(PlaceTest, NothingElseBeginsWhileAThingWakesUp) {
    game.playThrough([this] {
        mend(0, 100);
        game.show<BuildEventLocationScreen>();
        game->tap(GetParam() == std::string("card") ? "card 1" : "upgrade");
        for (int i = 0; i < 12 && buildPlace()->isBusy(); ++i) {
            game->pressBack();
            buildPlace()->buy(1);
            buildPlace()->buy(2);
            game.wait(0.4);
        }
        game.wait(4);
        ASSERT_TRUE(buildPlace()) << "He has left";
        EXPECT_EQ(buildManager()->upgrades().count(), 1);
        game->pressBack();
        game.settle();
        EXPECT_TRUE(LevelPack::current());
    });
}

TEST_P(PlaceTest, WhatALevelHasPaidIsCountedBeforeItIsSpent) {
    game.playThrough([this] {
        mend(0);
        winLevel(1, 60);
        game.show<BuildEventLocationScreen>();
        EXPECT_FALSE(buildPurse()->canBuy(1));
        game.wait(8);
        EXPECT_TRUE(buildPurse()->canBuy(1));
        EXPECT_TRUE(game->sees("60"));
        buyNext(game);
        EXPECT_EQ(buildManager()->upgrades().count(), 1);
    });
}

/// Its presents are counted, and its mark calls who could play.
TEST_P(PlaceTest, ItsIconTellsHowFarThePlayerIs) {
    game.playThrough([this] {
        const auto& presents = buildManager()->content().presents.gifts;
        const auto iconSays = [&] {
            game.show<LevelPack>();
            game.wait(4);
            return wordsOnIcon("buildEvent");
        };
        mend(presents[0].progress - 1);
        EXPECT_THAT(iconSays(), testing::IsSupersetOf({join("0/", presents.size()), std::string("!")}));
        mend(1);
        const auto keepLives = [](int count) {
            while (buildManager()->lives()->count() > count) {
                buildManager()->lives()->reserve();
                buildManager()->lives()->onLost();
            }
        };
        keepLives(1);
        EXPECT_THAT(iconSays(), ElementsAre(join("1/", presents.size()), "!"));
        keepLives(0);
        EXPECT_THAT(iconSays(), ElementsAre(join("1/", presents.size())));
    });
}

TEST_P(PlaceTest, WhoHasNoLifeIsOfferedSome) {
    game.playThrough([this] {
        mend(0);
        while (buildManager()->lives()->count() > 0) {
            buildManager()->lives()->reserve();
            buildManager()->lives()->onLost();
        }
        game.show<BuildEventLocationScreen>(OwnLevels::FOR_LIVES);
        waitForDialog<LivesShop>(game);
        game->pressBack();
        game.wait(1);
        game->tap("play");
        waitForDialog<LivesShop>(game);
    });
}

std::vector<std::string> lessonsInLogs(const TestGame& game) {
    std::vector<std::string> names;
    for (const Value& row : game.device.backend->rows("DialogsShowing"))
        if (row["dialogType"] == Value("DecorTutorial")) names.push_back(row["dialogName"].text());
    return names;
}

/// The lessons are heard once each, and every one leads on.
TEST_P(PlaceTest, ANewPlayerIsShownTheWay) {
    const std::string buy = GetParam() == std::string("card") ? "card 1" : "upgrade";
    game.playThrough([&] {
        hearTheFirstLesson();
        EXPECT_THAT(lessonsInLogs(game), ElementsAre("Tut1Start", "Tut1End"));
        game->tap("play");
        game.settle();
        EXPECT_TRUE(loc());

        winLevel(1, 60);
        game.show<BuildEventLocationScreen>();
        hearOut(game);
        game.wait(3);
        game->tap(buy);
        hearOut(game);
        game.wait(3);
        EXPECT_FALSE(buildPlace()->isBusy());
        EXPECT_TRUE(buildManager()->eventData().isTutorTwoShowed);
        EXPECT_THAT(lessonsInLogs(game), ElementsAre("Tut1Start", "Tut1End", "Tut2Start", "Tut2End"));
    });
}

TEST_P(PlaceTest, WhoHasMendedThingsInAnEarlierEventIsNotTaughtIt) {
    game.playThrough([this] {
        mend(0, 60);
        buildManager()->eventData().maxDoneLevel = 1;
        buildManager()->eventData().isTutorTwoShowed = false;
        appData()->buildEventTutorialSkip = appData()->cardEventTutorialSkip = true;
        game.show<BuildEventLocationScreen>();
        game.wait(5);
        EXPECT_FALSE(game->sees(getText("next_story")));
        EXPECT_FALSE(buildPlace()->isBusy());
    });
}

TEST_P(PlaceTest, BackEndsALesson) {
    game.playThrough([this] {
        hearTheFirstLesson();
        game->pressBack();
        game.settle();
        EXPECT_TRUE(LevelPack::current());
    });
}

}  // namespace
}  // namespace game
