/*
 * Checks when reminders are planned, what they say, which are logged, and when the player is asked
 * to allow them. Time is moved by hand: a stay in the background both plans reminders and lets
 * planned ones fall due. The results are read from the device's notes, its prompt and the recorded
 * telemetry.
 */
#include "game/app/Config.h"
#include "game/kit/device/DeviceServices.h"
#include "game/kit/texts/Language.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/reminders/PushNotificationsDialog.h"
#include "game/mobile/reminders/Reminders.h"
#include "tests/game/map/MapTest.h"

namespace game {
namespace {

using testing::ElementsAre;

// For goAway, which counts in seconds, while the clock's advance takes milliseconds.
constexpr double SECONDS_OF_DAY = 24 * 3600;

/// The ids in the analytics events of that name.
std::vector<int> logged(const TestGame& game, std::string_view event) {
    std::vector<int> ids;
    // Keeps the order of sending and any repeats, so an event logged twice is seen as such.
    for (const Value& record : game.device.telemetry->sent)
        if (record["analytics"].text() == event) ids.push_back(record["parameters"]["id"].integer());
    return ids;
}

TEST(RemindersTest, EveryDeparturePlansThemAnewInThePlayersLanguage) {
    TestGame game;
    game.start();
    // This departure leaves a plan in the first language. The second one must replace it, or there
    // would be more than nine notes and some with the old text.
    game.goAway(SECONDS_OF_DAY);
    game.play([] { appData()->setCurrLangNum(GERMAN); });
    game.goAway(0);
    game.play([&] {
        std::vector<int> days;
        for (const auto& note : game.device.notifications->notes()) {
            // The size of the list is the index of the note: the first three have ids 900, 901 and
            // 902 and texts 2, 3 and 4, and the fourth begins again with text 2.
            EXPECT_EQ(note.id, 900 + std::ssize(days));
            EXPECT_EQ(note.title, "Komm zurück!");
            EXPECT_EQ(note.text, getText(TextKey::composed(join("local_notif_", 2 + days.size() % 3))));
            // A reminder comes at the time of day at which the player left.
            EXPECT_EQ(TimeUtils::wallTime({note.at}).minutes, TimeUtils::wallTime(TimeUtils::now()).minutes);
            days.push_back(TimeUtils::getDaysBetween(TimeUtils::now(), {note.at}));
        }
        EXPECT_THAT(days, ElementsAre(2, 4, 7, 10, 14, 18, 23, 30, 40));
    });
}

MAP_TEST(RemindersTest, ADayWithoutATextHasNoReminder) {
    Reminders::cancelAllNotifications();
    // With two texts left only the first two days can be planned, instead of nine.
    Config::CONFIG().notifications.texts.resize(2);
    Reminders::scheduleNotifications();
    EXPECT_EQ(game.device.notifications->notes().size(), 2u);
}

TEST(RemindersTest, TheTappedOneAndThoseThatWereShownAreLoggedOnce) {
    TestGame game;
    // Tapped before the game runs, as when a reminder is what starts it.
    game.device.notifications->tap(903);
    game.start();
    // Five days let 900 (day 2) and 901 (day 4) fall due, but not 902 (day 7).
    game.goAway(5 * SECONDS_OF_DAY);
    // The id 0 belongs to no reminder and must leave no event.
    game.device.notifications->tap(0);
    game.device.notifications->tap(901);
    game.wait(1);
    // A new plan begins on its second day, so nothing falls due in this one, and the events from
    // before must not be sent again.
    game.goAway(SECONDS_OF_DAY);
    EXPECT_THAT(logged(game, "notification"), ElementsAre(903, 901));
    EXPECT_THAT(logged(game, "notificationSend"), ElementsAre(901, 900));
}

TEST(RemindersTest, TheMapAsksEveryFiveDaysUntilThePlayerAllowsIt) {
    MapTest test;
    TestGame& game = test.game;
    game.isAskedQuestions = true;
    // Closes the dialogs that come first until the one about notifications is there or none is
    // left, so any dialog that remains means that the player is asked.
    const auto isAskedAfter = [&](double days) {
        game.device.time->advance(TimeUtils::daystoMs(days));
        test.enter();
        game.wait(1.5);
        while (!test.dialogs().empty() && !test.map()->isHaveDialogByClass<PushNotificationsDialog>())
            test.closeDialog();
        return !test.dialogs().empty();
    };
    // Agrees in the game's own dialog, then checks which window the device shows and answers that.
    const auto answer = [&](const char* window, const char* button) {
        game->tap("Yes, please");
        game.wait(1);
        EXPECT_EQ(game.device.prompt->question()->title, window);
        game.device.prompt->answer(button);
        game.wait(1);
    };
    game.playThrough([&] {
        playUpTo(6);
        EXPECT_FALSE(isAskedAfter(0));
        playUpTo(8);
        ASSERT_TRUE(isAskedAfter(0));
        answer("Notifications", "Don't allow");
        // The days add up: 4.9 after the refusal is too early, and 0.2 more makes 5.1.
        EXPECT_FALSE(isAskedAfter(4.9));
        ASSERT_TRUE(isAskedAfter(0.2));
        EXPECT_EQ(Reminders::getPushDeviceToken(), "");
        // After a refusal the device leads to its settings instead of asking again, and the token
        // is there only once they allow it.
        answer("Settings of notifications", "Allow");
        EXPECT_NE(Reminders::getPushDeviceToken(), "");
        EXPECT_FALSE(isAskedAfter(6));
    });
}

TEST(RemindersTest, TheDeviceAsksByItselfAtTheSecondStart) {
    TestGame game;
    game.isAskedQuestions = true;
    game.hasAcceptedPolicy = false;
    game.start();
    game.acceptPolicy();
    game.wait(2);
    // At the first start the player has just dealt with the privacy notice, so the question waits
    // for the next launch.
    EXPECT_FALSE(game.device.prompt->question());
    game.killAndLaunch();
    game.waitForFirstScreen();
    EXPECT_TRUE(game.device.prompt->question());
}

TEST(RemindersTest, ADeviceWithoutThemIsLeftAlone) {
    TestGame game;
    game.device.notifications->isThere = game.device.notifications->isPushThere = false;
    game.start();
    game.goAway(1);
    game.play([&] {
        // Even a direct request must neither fail nor raise a question on such a device.
        Reminders::registerForNotifications();
        EXPECT_EQ(DeviceServices::notificationStatus(), "unknown");
        EXPECT_TRUE(game.device.notifications->notes().empty());
    });
    EXPECT_FALSE(game.device.prompt->question());
}

}  // namespace
}  // namespace game
