#include "game/app/AppLayers.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/PlayerLevelsProgressManager.h"
#include "game/cloud/friends/FbManager.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/IconRedNotificationCounter.h"
#include "game/levels/booking/LevelModes.h"
#include "game/map/strip/LevelPosData.h"
#include "game/profile/avatars/AvatarsManager.h"
#include "tests/game/map/MapTest.h"
#include "tests/game/profile/connect/TestAccount.h"
#include "tests/support/Experiments.h"
#include "tests/support/MonkeyRun.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

std::vector<Node*> visible(std::string_view name) {
    std::vector<Node*> found;
    player::visitVisible(global<Display>()->root(), 0, [&](Node* node, int) {
        if (player::describe(node).find(name) != std::string::npos) found.push_back(node);
    });
    return found;
}

Point avatarPlace() { return visible("avatar_frame").at(0)->parent()->parent()->position(); }

void takeFromServer(int level) {
    appData()->setMaxDoneLevel(level);
    app()->cloudManager->maxDoneLevelUpdatedEvent.dispatch();
}

// ---- the strip

MAP_TEST(LevelPackTest, ShowsWhereThePlayerComesFrom) {
    const struct {
        int done;
        LevelPackInitData data;
        int inTheMiddle;
    } cases[] = {{0, {}, 1},
                 {80, {}, 81},
                 {80, {.fromLevelNum = 37}, 38},
                 {80, {.fromLevelNum = 37, .fromColLvl = true}, 81},
                 {80, {.fromLevelNum = 12301}, 81},
                 {12300, {}, 12300}};
    for (const auto& [done, data, inTheMiddle] : cases) {
        playUpTo(done);
        enter(data);
        ASSERT_TRUE(button(inTheMiddle)) << inTheMiddle;
        EXPECT_NEAR(placeOf(inTheMiddle).x, 768, done == 0 ? 380 : done == 12300 ? 330 : 180) << inTheMiddle;
    }
    EXPECT_FALSE(button(12301));
}

MAP_TEST(LevelPackTest, NoTwoLevelsTouchAndAllLieOnTheScreen) {
    for (int done = 0; done < 50; ++done) {
        const Point place = LevelPosData::getIconPositionByNumber(done);
        EXPECT_GT(place.y, 300);
        EXPECT_LT(place.y, DeviceInfo::stageHeight() - 300);
        for (int other = 0; other < done; ++other)
            EXPECT_GT((place - LevelPosData::getIconPositionByNumber(other)).length(),
                      196 * LevelPosData::buttonScale());
    }
}

MAP_TEST(LevelPackTest, OnlyOpenLevelsAnswerATap) {
    playUpTo(3);
    enter();
    game->tap(placeOf(5));
    game->drag(placeOf(4), placeOf(4) + Point{-150, 0}, 0.5);
    game.wait(2);
    EXPECT_THAT(dialogs(), IsEmpty());
    for (const int level : {2, 4}) {
        game->tap(join("level ", level));
        EXPECT_THAT(dialogs(), ElementsAre("PreLevelDialog"));
        EXPECT_EQ(appData()->levelNum, level);
        closeDialog();
    }
}

MAP_TEST(LevelPackTest, WarnsOfTheNextHardLevelOnly) {
    int hard = 200;
    while (!isLevelHard(hard)) ++hard;
    playUpTo(hard - 1);
    enter();
    const auto state = [](int level) { return map()->own(make<LevelIconView>(level))->state(); };
    EXPECT_EQ(state(hard - 7), LevelIconView::DONE);
    EXPECT_EQ(state(hard), LevelIconView::NEXT_HARD);
    EXPECT_EQ(state(hard + 1), LevelIconView::LOCKED);
    EXPECT_EQ(state(hard + 7), LevelIconView::LOCKED_HARD);
    EXPECT_EQ(state(hard + 14), LevelIconView::LOCKED);
}

MAP_TEST(LevelPackTest, ANewPlayerOfTheExperimentSeesTwentyLevelsAhead) {
    joinExperiment("FTUE1", 1);
    playUpTo(10);
    enter();
    for (int i = 0; i < 4; ++i) game->drag({1400, 1000}, {100, 1000}, 0.2);
    game.wait(3);
    EXPECT_NEAR(placeOf(30).x, 900, 400);
    EXPECT_FALSE(button(31));
}

MAP_TEST(LevelPackTest, NoLevelComesOrGoesBeforeThePlayersEyes) {
    constexpr double GLOW = 245;  // from a level's middle
    enter();
    for (double scrollX = 0; scrollX < 3 * LevelPosData::PART_WIDTH; scrollX += 8) {
        parts()->update(scrollX);
        ASSERT_LE(parts()->viewIndexes().size(), 3u);
        for (int level = 1; level < 100; ++level) {
            const double x = LevelPosData::getIconPositionByNumber(level - 1).x - scrollX;
            if (x > -GLOW && x < 1536 + GLOW) ASSERT_TRUE(button(level)) << level << " at " << x;
        }
    }
}

MAP_TEST(LevelPackTest, ScrollingThereAndBackLeavesNothingBehind) {
    playUpTo(30);
    enter();
    const auto fling = [&](int times, double from, double to) {
        for (int i = 0; i < times; ++i) {
            const double before = map()->scrollElement()->scrollX();
            game->drag({from, 1000}, {to, 1000}, 0.05);
            game.wait(3);
            EXPECT_LE(std::abs(map()->scrollElement()->scrollX() - before), 5000 + std::abs(to - from));
            for (int level = 1; level < 1000; ++level) {
                const double x =
                    LevelPosData::getIconPositionByNumber(level - 1).x - map()->scrollElement()->scrollX();
                if (x > -200 && x < 1736) EXPECT_TRUE(button(level)) << level;
            }
            EXPECT_LE(parts()->viewIndexes().size(), 3u);
        }
    };
    const auto census = [&] {
        fling(8, 1400, 100);
        EXPECT_GT(parts()->viewIndexes().front(), 10);
        fling(10, 100, 1400);
        int count = 0;
        for (const auto& [name, alive] : core::livingObjects())
            count += name == "Tween" || name == "DelayedCall" ? 0 : alive;
        return count;
    };
    EXPECT_EQ(census(), census());
}

// ---- the walk

MAP_TEST(LevelPackTest, WalksToTheNextLevelAndOffersIt) {
    playUpTo(12);
    enter({.moving = true});
    EXPECT_EQ(avatarPlace(), LevelPosData::getFBIconPositionByNumber(11));
    const size_t locks = visible("locked_level_icon").size();
    game->tap(placeOf(12));
    game.wait(2);
    EXPECT_EQ(visible("locked_level_icon").size(), locks - 1);
    EXPECT_THAT(dialogs(), IsEmpty());
    game.wait(0.4);
    EXPECT_EQ(avatarPlace(), LevelPosData::getFBIconPositionByNumber(12));
    EXPECT_THAT(dialogs(), ElementsAre("PreLevelDialog"));
}

MAP_TEST(LevelPackTest, ASyncAtAnyMomentOfTheWalkLeavesNoLock) {
    for (const double moment : {0.0, 0.5, 1.2, 2.0}) {
        playUpTo(12);
        enter({.moving = true});
        game.wait(moment);
        takeFromServer(30);
        game.wait(3);
        EXPECT_EQ(avatarPlace(), LevelPosData::getFBIconPositionByNumber(30));
        EXPECT_EQ(appData()->levelNum, 31);
        EXPECT_THAT(dialogs(), ElementsAre("PreLevelDialog"));
        closeDialog();
        EXPECT_THAT(dialogs(), IsEmpty());
        game->tap("level 31");
        EXPECT_THAT(dialogs(), ElementsAre("PreLevelDialog"));
    }
}

MAP_TEST(LevelPackTest, OnlyASyncThatChangesSomethingRebuildsTheStrip) {
    playUpTo(12);
    enter();
    const Ref<ScrollElement> before = map()->scrollElement();
    takeFromServer(12);
    EXPECT_EQ(map()->scrollElement(), before);

    game->drag({1000, 1000}, {800, 1000}, 1);
    game.wait(2);
    const Point place = placeOf(12);
    ++appData()->stars[1];
    app()->playerProgressManager->starsUpdatedEvent.dispatch();
    game.wait(0.1);
    EXPECT_NE(map()->scrollElement(), before);
    EXPECT_NEAR(placeOf(12).x, place.x, 1);
    EXPECT_TRUE(game->sees(join(appData()->getTotalStarCount(), "/36900")));
}

TEST(LevelPackTest, TheMonkeyFindsNoDeadEndWhileSyncsArrive) {
    const auto prepare = [](TestGame& game) {
        game.start();
        game.play([] {
            playUpTo(41);
            befriend({40, 40, 41, 43});
            appData()->setCollectibleCount(60);
        });
        game.show<LevelPack>(LevelPackInitData{.moving = true});
    };
    runMonkey(prepare, [] {
        if (!LevelPack::current() || MathUtils::random() > 0.1) return;
        takeFromServer(std::min(60, appData()->maxDoneLevel() + MathUtils::getRandomInt(0, 1)));
    });
}

// ---- avatars

MAP_TEST(LevelPackTest, FriendsStandInPilesOfWhichOneOpensAtATime) {
    playUpTo(14);
    befriend({12, 12, 12, 13, 13, 14});
    enter();
    EXPECT_EQ(visible("fb_ui_e5_2Blue").size(), 2u) << "the player's pile has the player's";
    const auto spread = [](int level) {
        const Point anchor = LevelPosData::getFBIconPositionByNumber(level);
        double most = 0;
        for (const Node* frame : visible("friend_frame"))
            if (frame->parent()->x() == anchor.x)
                most = std::max(most, std::abs(frame->parent()->y() - anchor.y));
        return most / visible("friend_frame")[0]->parent()->scale();
    };
    const auto tapPile = [&](int level) {
        game->tap(map()->scrollElement()->scroller()->localToGlobal(
            LevelPosData::getFBIconPositionByNumber(level) + Point{90, 30}));
        game.wait(1);
    };
    tapPile(12);
    EXPECT_NEAR(spread(12), 256, 0.01);
    const auto friendsArrive = [] { app()->friendsManager->friendsAvatarsLoadedEvent.dispatch(); };
    friendsArrive();
    EXPECT_NEAR(spread(12), 256, 0.01) << "it stays open when the friends arrive";
    globalClock()->delayCall(always(friendsArrive), 0.05);  // the finger is still on the pile
    tapPile(13);
    EXPECT_EQ(spread(12), 0);
    EXPECT_NEAR(spread(13), 128, 0.01);

    app()->fbManager->facebookLogoutEvent.dispatch();
    EXPECT_THAT(visible("friend_frame"), IsEmpty());
}

MAP_TEST(LevelPackTest, NoPileTakesTheTapsOfTheNextLevel) {
    for (int done = 12; done < 23; ++done) {
        playUpTo(done);
        app()->friendsManager->fbFriendsData.clear();
        befriend({done - 1, done - 1});
        enter();
        game->tap(placeOf(done + 1));
        EXPECT_THAT(dialogs(), ElementsAre("PreLevelDialog")) << done;
    }
}

MAP_TEST(LevelPackTest, FriendsWhoArriveLeaveABorrowedAvatarWhereItIs) {
    befriend({0, 2});
    enter();
    Node* avatar = visible("avatar_frame").at(0)->parent()->parent();
    Controller::appLayers()->superDialog->addChild(avatar);
    app()->fbManager->facebookConnectedEvent.dispatch();
    app()->friendsManager->friendsAvatarsLoadedEvent.dispatch();
    EXPECT_EQ(avatar->parent(), Controller::appLayers()->superDialog);
}

MAP_TEST(LevelPackTest, WhoIsSignedInIsLedToTheCommunity) {
    playUpTo(5);
    TestAccount::switchOn()->signIn();
    enter();
    EXPECT_EQ(visible("facebook_community_icon_s1").size(), 1u);
}

MAP_TEST(LevelPackTest, ALoginShowsTheSyncUntilTheFriendsAreThere) {
    playUpTo(14);
    enter();
    befriend({12});
    app()->fbManager->facebookConnectedEvent.dispatch();
    game.wait(0.1);
    EXPECT_EQ(visible("restart_icon_btn").size(), 1u);
    EXPECT_THAT(visible("facebookIcon"), IsEmpty());
    app()->friendsManager->friendsAvatarsLoadedEvent.dispatch();
    game.wait(0.1);
    EXPECT_THAT(visible("restart_icon_btn"), IsEmpty());
    EXPECT_EQ(visible("friend_frame").size(), 1u);
}

MAP_TEST(LevelPackTest, TheAvatarTellsOfNewOnesUntilItIsTapped) {
    enter();
    EXPECT_FALSE(game->sees("!"));
    game.wait(1.6);
    EXPECT_TRUE(game->sees("!"));
    EXPECT_FALSE(app()->avatarsManager->areNewAvatarsAchieved());
    game->tap("avatar");
    game.wait(0.4);
    EXPECT_FALSE(game->sees("!"));
    app()->avatarsManager->disposePanel();

    const Ref<Node> before = visible("avatar_frame").at(0);
    app()->avatarsManager->onAvatarNeedsRedraw.dispatch();
    game.wait(2);
    EXPECT_THAT(visible("avatar_frame"), ElementsAre(testing::Ne(before.get())));
    EXPECT_THAT(visible("shine"), IsEmpty());
}

MAP_TEST(LevelPackTest, ABadgeShowsItsCountUnlessThatIsZero) {
    appData()->avatarsSeenIDs = {AvatarType::SANTA, AvatarType::ANIMAL};  // or the avatar has one too
    enter();
    auto* badge =
        map()->addChild(make<IconRedNotificationCounter>(Controller::levelMapAtlas(), Point{500, 500}));
    badge->appear();
    badge->setCounter(0);
    game.wait(2);
    EXPECT_THAT(visible("red_icon_el1"), IsEmpty());
    badge->setCounter(120);
    EXPECT_TRUE(game->sees("120"));
    EXPECT_FALSE(game->sees("!"));

    badge->disappear();
    badge->appear();
    game.wait(2);
    EXPECT_TRUE(game->sees("120"));
    const Ref<IconRedNotificationCounter> kept = badge;
    badge->disappear();
    game.wait(0.4);
    kept->setCounter(5);
    kept->appear();
    game.wait(2);
    EXPECT_THAT(visible("red_icon_el1"), IsEmpty());
}

}  // namespace
}  // namespace game
