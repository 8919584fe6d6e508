/*
 * Opens the game from outside, by a link, by the attribution service's answer to a link, or by a
 * tapped reminder, and checks which screen the player reaches or what telemetry was told. The link
 * is handed to the device before the game starts, so the game has to keep it until it can be
 * followed. The menu is where the player stays when a link names no known event, or when the
 * privacy policy or an account deletion stands in the way.
 */
#include <gmock/gmock.h>

#include "game/app/Application.h"
#include "game/cloud/player/AccountDeletionManager.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/tools/TimeUtils.h"
#include "tests/support/TestGame.h"

/// The game is opened by a link, or by a tap on a reminder.
namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;

/// While there is no build event, its link leads to the map.
constexpr std::string_view EVENT = "LevelPack", MENU = "MainMenu";

std::string screenOf(TestGame& game) {
    game.wait(6);
    return game.play([] { return std::string(app()->screenManager->currentScreen->className()); });
}

TEST(OpeningTest, OnlyALinkToAKnownEventLeadsPastTheMenu) {
    // The address must be event and its first parameter a known one. A further parameter changes
    // nothing, and decor after the address shop does not count.
    const std::pair<const char*, std::string_view> links[] = {{"winterglow://event?decor", EVENT},
                                                              {"winterglow://event?decor?more", EVENT},
                                                              {"winterglow://event?travel", MENU},
                                                              {"winterglow://shop?decor", MENU},
                                                              {"winterglow://", MENU}};
    for (const auto& [link, screen] : links) {
        // Each link gets a new game, since it has to be there before the start.
        TestGame game;
        game.device.app->openLink(link);
        game.start();
        EXPECT_EQ(screenOf(game), screen) << link;
    }
}

TEST(OpeningTest, TheAttributionServiceTellsWhereOtherLinksLead) {
    const std::pair<const char*, std::string_view> answers[] = {
        {R"({"deep_link_value": "event", "deep_link_sub1": "decor"})", EVENT},
        {R"({"deep_link_value": "event"})", MENU}};
    for (const auto& [answer, screen] : answers) {
        TestGame game;
        // This link does not name its target; the answer does. Its value gives the address and
        // sub1 the parameter, so the first answer leads where the event link with decor leads, and
        // without sub1 the menu stays.
        game.device.app->openLink("https://link.example.org/advent");
        game.device.telemetry->answerType = "appOpenAttribution";
        game.device.telemetry->answerData = answer;
        game.start();
        EXPECT_THAT(game.device.telemetry->events("attributionLink"),
                    ElementsAre("https://link.example.org/advent"));
        EXPECT_EQ(screenOf(game), screen) << answer;
    }
}

TEST(OpeningTest, ALinkWaitsForThePrivacyPolicy) {
    TestGame game;
    // The link is opened once only. It is held while the policy is unanswered, and followed after
    // the acceptance without being opened again.
    game.hasAcceptedPolicy = false;
    game.device.app->openLink("winterglow://event?decor");
    game.start();
    EXPECT_EQ(screenOf(game), MENU);
    game.acceptPolicy();
    EXPECT_EQ(screenOf(game), EVENT);
}

TEST(OpeningTest, NoLinkLeadsPastTheDeletionOfTheAccount) {
    for (const int days : {1, AccountDeletionManager::DAYS_BEFORE_CLEAR_DATA}) {
        TestGame game;
        game.start();
        game.play([] { AccountDeletionManager::getInstance()->sendDeletionRequest(); });
        game.wait(1);
        game.device.time->setNow(game.device.time->now() + TimeUtils::daystoMs(days));
        // The link is handed over as part of the relaunch, so that it belongs to the new run and
        // not to the one being killed.
        game.beforeLaunch = [&] { game.device.app->openLink("winterglow://event?decor"); };
        game.killAndLaunch();
        EXPECT_EQ(screenOf(game), MENU) << days;
    }
}

TEST(OpeningTest, EachTappedReminderIsLoggedOnce) {
    TestGame game;
    // Reminder 900 is tapped before the start and so opens the game, while 330 comes to a running
    // one. Id 0 leaves no record, so three taps give two.
    game.device.notifications->tap(900);
    game.start();
    for (const int id : {0, 330}) game.device.notifications->tap(id);
    game.wait(0.1);
    std::vector<int> ids;
    for (const Value& record : game.device.telemetry->sent)
        if (record["analytics"].text() == "notification") ids.push_back(record["parameters"]["id"].integer());
    EXPECT_THAT(ids, ElementsAre(900, 330));
    EXPECT_THAT(game.device.telemetry->events("attribution"), Contains("notification").Times(2));
}

}  // namespace
}  // namespace game
