#include <map>

#include "game/calendar/Events.h"
#include "game/kit/dialogs/InfoDialog.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/map/dialogs/LevelPackDialogPriorityResolver.h"
#include "game/map/dialogs/MapRules.h"
#include "game/map/hud/FacebookIcon.h"
#include "game/map/hud/IconColumn.h"
#include "game/map/hud/LevelPackUIElementsContainer.h"
#include "game/shop/offers/Offers.h"
#include "tests/game/map/MapTest.h"
#include "tests/support/Experiments.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// Every feature is there, and notes when it is asked. The named ones have a dialog to show.
struct MadeUpDialogs {
    explicit MadeUpDialogs(const Names& due = {}) {
        for (MapDialog& row : MapDialogs::all()) {
            row.isDue = nullptr;
            row.canWait = nullptr;
            row.tryToShow = [this, name = row.name, isDue = std::ranges::count(due, row.name)](auto& map) {
                asked.push_back(name);
                return isDue && showDialog<InfoDialog>(&map, std::string(name));
            };
        }
    }
    std::string takeAsked() {
        std::string list;
        for (const std::string_view name : std::exchange(asked, {}))
            list += join(list.empty() ? "" : " ", name);
        return list;
    }
    Names asked;
};

/// Those that have a place at one of these moments, by their ranks there.
std::string ranked(std::initializer_list<int MapDialog::Ranks::*> moments) {
    Names names;
    for (const auto moment : moments) {
        std::map<int, Names> places;
        for (const MapDialog& row : MapDialogs::all())
            if (const int rank = row.ranks.*moment; rank > 0 && !std::ranges::count(names, row.name))
                places[rank].push_back(row.name);
        for (const auto& [rank, rows] : places) names.insert(names.end(), rows.begin(), rows.end());
    }
    std::string list;
    for (const std::string_view name : names) list += join(list.empty() ? "" : " ", name);
    return list;
}

// ---- dialogs

MAP_TEST(MapFeaturesTest, AsksEachOnceInItsOrder) {
    using Ranks = MapDialog::Ranks;
    const std::string entering = ranked({&Ranks::entering, &Ranks::arriving});
    MadeUpDialogs features;
    playUpTo(20);
    enter();
    EXPECT_EQ(features.takeAsked(), entering);
    game.goAway(60);
    EXPECT_EQ(features.takeAsked(), ranked({&Ranks::returning}));

    enter({.moving = true});
    game->tap("settings");
    closeDialog();
    EXPECT_EQ(features.takeAsked(), "") << "the avatar is still on its way";
    enter({.moving = true});
    game.goAway(0.1);
    EXPECT_EQ(features.takeAsked(), "");
    game.wait(3);
    EXPECT_EQ(features.takeAsked(), entering + " preLevel socialConnect");

    for (const char* name : {"levelUpFindKey", "leaderboard"})
        rowOf(MapDialogs::all(), name).isUrgent = [] { return true; };
    enter();
    EXPECT_THAT(features.takeAsked(), testing::StartsWith("levelUpFindKey leaderboard welcomeBack"));
}

MAP_TEST(MapFeaturesTest, ThreeOpenOnAVisitAndTheRestWaitsForTheNext) {
    MadeUpDialogs features({"rateUs", "pot", "seasonPass", "travel", "leaderboard", "preLevel"});
    playUpTo(20);
    const auto expectToSee = [&](std::initializer_list<const char*> names) {
        for (const char* name : names) {
            EXPECT_EQ(dialogs().size(), 1u);
            EXPECT_TRUE(game->sees(name)) << name;
            closeDialog();
        }
        EXPECT_THAT(dialogs(), IsEmpty());
    };
    enter();
    expectToSee({"seasonPass", "leaderboard", "travel"});
    LevelPack::ask("pot");  // something happens
    expectToSee({"pot"});
    map()->forceShowDefaultDialogs();
    game.goAway(60);
    expectToSee({});

    enter({.moving = true});
    game.wait(3);
    expectToSee({"seasonPass", "travel", "preLevel"});  // the race's has a second page
    game.goAway(60 * 60);                               // the next visit, without a race
    expectToSee({"seasonPass", "travel"});

    MadeUpDialogs once({"starterPack", "levelUpWelcome", "levelTutorial"});  // due on a single visit
    enter({.moving = true});
    game.wait(3);
    expectToSee({"starterPack", "levelUpWelcome", "levelTutorial"});
    MadeUpDialogs behind({"pushNotifications", "preLevel", "socialConnect"});
    enter({.moving = true});
    game.wait(3);
    expectToSee({"pushNotifications", "preLevel", "socialConnect"});
}

MAP_TEST(MapFeaturesTest, WhatStandsOpenOnHisReturnIsOneOfTheThree) {
    MadeUpDialogs features({"welcomeBack", "collection", "storySale", "travel"});
    playUpTo(20);
    enter();
    game.goAway(60 * 60);
    for (const char* name : {"welcomeBack", "collection", "storySale"}) {
        EXPECT_TRUE(game->sees(name)) << name;
        closeDialog();
    }
    EXPECT_THAT(dialogs(), IsEmpty());
}

MAP_TEST(MapFeaturesTest, AReminderWaitsForWhoHasAskedForTheNextLevel) {
    MadeUpDialogs features({"travel", "preLevel"});
    MapDialog& travel = rowOf(MapDialogs::all(), "travel");
    travel.canWait = [] { return true; };
    playUpTo(20);
    enter({.moving = true});
    game.wait(3);
    EXPECT_TRUE(game->sees("preLevel"));
    closeDialog();
    EXPECT_THAT(dialogs(), IsEmpty());
    game.goAway(60);
    EXPECT_TRUE(game->sees("travel"));
    closeDialog();

    travel.isUrgent = [] { return true; };  // it has presents
    enter({.moving = true});
    game.wait(3);
    EXPECT_TRUE(game->sees("travel"));
}

MAP_TEST(MapFeaturesTest, ADialogThatIsAskedForComesAfterTheOpenOne) {
    MadeUpDialogs features({"pot"});
    playUpTo(20);
    enter();
    MadeUpDialogs later({"leaderboard", "rateUs"});
    EXPECT_TRUE(game->sees("pot"));
    LevelPack::ask("leaderboard");
    EXPECT_FALSE(game->sees("leaderboard"));
    closeDialog();
    EXPECT_TRUE(game->sees("leaderboard"));
}

MAP_TEST(MapFeaturesTest, AnEventPlaysAtTheArrivalBeforeAllDialogs) {
    static Callback<> done;
    Event& event = const_cast<Event&>(events().back());
    event.onStrip = [](ScrollElement&) -> Ref<View> {
        return make<FacebookIcon>(FacebookIcon::TYPE_CONNECT);
    };
    event.onArrival = [](Owner&, Callback<> then) {
        done = std::move(then);
        return true;
    };
    MadeUpDialogs features({"pot", "preLevel"});
    playUpTo(4);
    enter({.moving = true});
    EXPECT_TRUE(game->tree().find("facebookIcon") != std::string::npos);
    game.wait(4);
    game->tap(placeOf(4));
    EXPECT_THAT(dialogs(), IsEmpty());

    done();
    EXPECT_TRUE(game->sees("pot"));
    closeDialog();
    EXPECT_THAT(dialogs(), IsEmpty()) << "the next level isn't offered";
    game->tap(placeOf(4));
    EXPECT_THAT(dialogs(), ElementsAre("PreLevelDialog"));
    done = {};
}

MAP_TEST(MapFeaturesTest, TheEntranceIsAskedAgainAfterTheCandies) {
    MadeUpDialogs features;
    playUpTo(40);
    enter();
    features.takeAsked();
    game->tap("candies");
    game.goAway(5);  // which makes the icon anew
    closeDialog();
    EXPECT_THAT(features.asked, testing::Contains("forcedUpdate"));
}

MAP_TEST(MapFeaturesTest, AnnouncesTheEndAndTheBoostersOfALevel) {
    for (MapDialog& row : MapDialogs::all())
        if (row.name != "timeBoosters" && row.name != "finalLevel") row.tryToShow = {};
    appData()->setMaxDoneLevel(12300);
    enter({.isFinalLevel = true});
    EXPECT_THAT(dialogs(), ElementsAre("TimeBoosterAnnouncementDialog"));
    enter({.isFinalLevel = true});
    EXPECT_THAT(dialogs(), ElementsAre("AllLevelsDoneDialog"));
    enter();
    EXPECT_THAT(dialogs(), IsEmpty());

    MadeUpDialogs features({"welcomeBack", "collection", "storySale", "finalLevel"});
    appData()->levelNum = 12300;
    enter({.isFinalLevel = true});
    EXPECT_TRUE(game->sees("finalLevel")) << "there is no other visit for it";
}

MAP_TEST(MapFeaturesTest, TheTutorialComesOnceAndOnlyItsButtonLeadsOn) {
    playUpTo(7);
    enter();
    EXPECT_THAT(dialogs(), IsEmpty()) << "outside the experiment";

    joinExperiment("FTUE1", 1);
    enter({.moving = true});
    game.wait(4);
    game->pressBack();
    game->tap(placeOf(7));
    game->tap(Point{1300, 100});  // the diamonds
    game.wait(1);
    EXPECT_THAT(dialogs(), ElementsAre("LevelTutorialDialog"));

    game->tap(placeOf(8));
    game.wait(2);
    EXPECT_THAT(dialogs(), ElementsAre("PreLevelDialog"));
    game->pressBack();
    game.wait(2);
    EXPECT_THAT(dialogs(), IsEmpty());
    enter();
    EXPECT_THAT(dialogs(), IsEmpty());
}

MAP_TEST(MapFeaturesTest, ATutorialWithoutItsButtonEndsAtAnyTap) {
    joinExperiment("FTUE1", 1);
    playUpTo(7);
    enter();
    parts()->update(9000);
    game.wait(1);
    game->tap(Point{700, 1500});
    game.wait(1);
    EXPECT_THAT(dialogs(), IsEmpty());
}

MAP_TEST(MapFeaturesTest, ThePotIsToldOfWhenNewHalfFullAndDailyWhenFull) {
    const struct {
        int level, diamonds, hoursLater;
        bool isTold;
    } visits[] = {{49, 160, 0, false},  {50, 0, 0, true},   {50, 119, 0, false}, {50, 120, 0, true},
                  {50, 159, 24, false}, {50, 160, 0, true}, {50, 160, 1, false}, {50, 160, 24, true}};
    for (const auto& [level, diamonds, hoursLater, isTold] : visits) {
        appData()->setMaxDoneLevel(level);
        appData()->diamondsInPot = diamonds;
        game.device.time->setNow(game.device.time->now() + hoursLater * TimeUtils::HOUR);
        EXPECT_FALSE(MapRules::takePotNotice({.moving = true}));
        EXPECT_EQ(MapRules::takePotNotice({}), isTold) << level << " " << diamonds << " " << hoursLater;
    }
}

MAP_TEST(MapFeaturesTest, OffersAndInvitationsKeepTheirDistance) {
    const double start = game.device.time->now();
    appData()->setMaxDoneLevel(6);
    EXPECT_FALSE(takeOfferTurn(7) || MapRules::isPushPromptDue({}) || MapRules::isSocialInvitationDue({}));
    appData()->setMaxDoneLevel(7);
    EXPECT_TRUE(takeOfferTurn(7) && MapRules::isPushPromptDue({}) && MapRules::isSocialInvitationDue({}));

    appData()->setNextPushNotShown(start + 5.0 * TimeUtils::DAY);
    appData()->wasFBConnected = true;
    game.device.time->setNow(start + 12 * TimeUtils::HOUR);
    EXPECT_FALSE(takeOfferTurn(0) || MapRules::isPushPromptDue({}) || MapRules::isSocialInvitationDue({}));
    game.device.time->setNow(start + 12 * TimeUtils::HOUR + 1);
    EXPECT_TRUE(takeOfferTurn(0));
}

MAP_TEST(MapFeaturesTest, AFeatureThatThrowsCostsNoOtherItsIconOrItsDialog) {
    playUpTo(40);
    rowOf(MapIcons::all(), "competition").create = [](IconColumn&) -> QuickView* { throw Error("No icon"); };
    MadeUpDialogs features({"pot"});
    rowOf(MapDialogs::all(), "travel").tryToShow = [](auto&) -> bool { throw Error("No dialog"); };
    enter();
    EXPECT_TRUE(map()->uiElements()->edge(MapIcon::LEFT)->icon("candies"));
    EXPECT_TRUE(game->sees("pot"));
    EXPECT_EQ(game.takeErrors().size(), 2u);
}

}  // namespace
}  // namespace game
