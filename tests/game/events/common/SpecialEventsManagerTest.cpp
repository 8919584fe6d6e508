/*
 * The events' manager is tested with events that fail, with a month of visits and with a refresh
 * that has nothing to do; a last test asks for a level beyond the last. The tests drive
 * refreshData directly or let the clock run, then compare readiness, dialogs, belongings or writes
 * with what was there before.
 */
#include "game/app/Config.h"
#include "game/events/common/EventLevelsActions.h"
#include "game/events/common/SpecialEventsManager.h"
#include "game/play/dialogs/AllLevelsDoneDialog.h"
#include "tests/game/events/streak/StreakPlayer.h"
#include "tests/game/events/welcomeBack/WelcomeBackPlayer.h"

namespace game {
namespace {

// Always ready by its own account, so when IsEventReady says no, that comes from the failed
// refresh. The count goes up only after the throw, and so tells of completed refreshes.
struct MoodyEvent : Object, IEventsManager {
    bool isReady() const override { return true; }
    void refreshEventData() override {
        if (isBroken) throw Error("Broken");
        ++refreshes;
    }

    bool isBroken = false;
    int refreshes = 0;
};

// The broken event is added first, so the second one's refresh shows that the round goes on after
// a throw. One good refresh is enough to make the first ready again.
MAP_TEST(SpecialEventsManagerTest, AnEventThatThrowsIsNotReadyAndHarmsNoOther) {
    const Ref<MoodyEvent> first = make<MoodyEvent>(), second = make<MoodyEvent>();
    app()->eventsManager->add(first);
    app()->eventsManager->add(second);
    first->isBroken = true;
    app()->eventsManager->refreshData();
    EXPECT_EQ(game.takeErrors().size(), 1u);
    EXPECT_FALSE(first->IsEventReady());
    EXPECT_EQ(second->refreshes, 1);

    first->isBroken = false;
    app()->eventsManager->refreshData();
    EXPECT_TRUE(first->IsEventReady());
}

MAP_TEST(SpecialEventsManagerTest, AMonthAcrossTheChangeToSummerTime) {
    const TimeZone zone{TimeZone::BERLIN};
    setClock(game, "2024-03-15T03:00:00Z");
    appData()->playDate = appData()->prevPlayDate = TimeUtils::now();
    playUpTo(27);
    configureStreak(game, R"({"enabledDays": [3, 6], "duration": 30})");
    configureWelcomeBack(game);
    enter();
    const int bombs = appData()->bomb1Count();
    int welcomes = 0, closings = 0;
    // Four visits a day, six hours apart, for 28 days: from March 15 to April 12, across the
    // change of March 31. Two enabled days a week make 8 openings in four weeks, and as many
    // closings.
    for (int visit = 0; visit < 4 * 28; ++visit) {
        const bool wasOpen = streak()->IsEventReady();
        stayAway(game, 6);
        // Openness is read before and after the absence, so an event is counted as closed once, on
        // the visit that finds it gone.
        closings += wasOpen && !streak()->IsEventReady();
        welcomes += openDialog<StreakEventWelcomeDialog>() != nullptr;
        if (!dialogs().empty()) closeDialog();
    }
    EXPECT_EQ(welcomes, 8);
    EXPECT_EQ(closings, 8);
    EXPECT_EQ(appData()->bomb1Count(), bombs);
}

TEST(SpecialEventsManagerTest, ARefreshThatChangesNothingWritesNothing) {
    for (const char* now : {"2023-12-01T12:00:00Z", "2023-12-02T12:00:00Z"}) {
        TestGame game;
        game.start();
        // The first refresh may change and save things. It is done and waited for here, so that
        // the second one, under the count of writes, has nothing left to change.
        game.playThrough([&] {
            setClock(game, now);
            beOnAStreak(game, 0, 0);
            app()->eventsManager->refreshData();
        });
        game.wait(1);
        game.device.files->writesLeft = 100;
        game.play([] {
            ++appData()->savedSessionsCount;  // any write would take it along
            app()->eventsManager->refreshData();
        });
        game.wait(1);
        EXPECT_EQ(game.device.files->writesLeft, 100) << now;
    }
}

MAP_TEST(EventLevelsActionsTest, BeyondTheLastLevelThereAreOnlyThanks) {
    playUpTo(27);
    enter();
    // One past the end brings thanks in place of a level's dialog, and the number of the current
    // level stays at 28, the one after the 27 that are done.
    EventLevelsActions::showPreLevelDialog(Config::LEVEL_COUNT + 1);
    EXPECT_TRUE(openDialog<AllLevelsDoneDialog>());
    EXPECT_EQ(appData()->levelNum, 28);
}

}  // namespace
}  // namespace game
