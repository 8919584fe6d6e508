/*
 * Checks the ways into the game from outside and the ways out of it: links that name a screen, the
 * attribution service, the request for a rating, web pages and support mails. The tests act
 * through the simulated device, opening links on it or answering its prompt. They then read the
 * screen name that DeepLinkManager took, or the list of links the device was told to open. Prompts
 * appear and are answered over time, hence the short waits around each answer.
 */
#include "game/kit/screens/ScreenNames.h"
#include "game/mobile/links/DeepLinkManager.h"
#include "game/mobile/links/Pages.h"
#include "game/mobile/links/SupportMail.h"
#include "platform/Http.h"
#include "platform/WebViews.h"
#include "tests/game/map/MapTest.h"
#include "tests/game/mobile/AdPlayer.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

MAP_TEST(DeepLinkTest, ALinkCanOnlyNameAScreenOfTheTable) {
    // The order of the rows matters, because reading the name doesn't clear it: the empty link
    // still yields the name from the row above, and "travel" then has to wipe it. Text after a
    // second question mark does no harm, but a wrong host or an unknown target gives an empty
    // name.
    const std::pair<const char*, bool> links[] = {
        {"winterglow://event", false},
        {"winterglow://event?decor?more", true},
        {"", true},  // no link: the last one holds
        {"winterglow://event?travel", false},
        {"winterglow://event?decor", true},
        {"winterglow://shop?decor", false},
        {"//?", false},
        {"winterglow://event?../../decor", false},
    };
    for (const auto& [link, leadsThere] : links) {
        game.device.app->openLink(link);
        game.wait(0.1);
        EXPECT_EQ(DeepLinkManager::getInstance()->extractEventScreenName(),
                  leadsThere ? ScreenNames::BUILD_EVENT : "")
            << link;
    }
}

MAP_TEST(DeepLinkTest, TheAttributionServiceMustNameKindAndTarget) {
    // The accepted case stands last, since a name once taken can outlive the reading and would
    // blur the refusals.
    const auto screenAfter = [](const char* type, const char* data) {
        DeepLinkManager::getInstance()->appsFlyerAttributionHandler({type, data});
        return DeepLinkManager::getInstance()->extractEventScreenName();
    };
    const char* both = R"({"deep_link_value": "event", "deep_link_sub1": "decor"})";
    // The target is missing here, the next case has both values but the wrong kind, and broken
    // JSON is reported as an error instead of being passed over.
    EXPECT_EQ(screenAfter("appOpenAttribution", R"({"deep_link_value": "event"})"), "");
    EXPECT_EQ(screenAfter("installConversionData", both), "");
    EXPECT_THROW(screenAfter("appOpenAttribution", "{"), Error);
    EXPECT_EQ(screenAfter("appOpenAttribution", both), ScreenNames::BUILD_EVENT);
}

MAP_TEST(PagesTest, ChancesToAskForARatingAreTakenUntilThePlayerRates) {
    std::vector<int> taken;
    // The count runs far beyond 30, so that a question after the rating would show up in the list.
    for (int chance = 1; chance <= 120; ++chance) {
        if (!Pages::tryToShowRatingDialog()) continue;
        taken.push_back(chance);
        game.wait(0.1);
        // Chances 5, 10 and 20 are put off and 30 is accepted, so one link is opened in all.
        game.device.prompt->answer(chance < 30 ? "Later" : "Rate it");
        game.wait(0.1);
    }
    EXPECT_THAT(taken, ElementsAre(5, 10, 20, 30));
    EXPECT_EQ(game.device.links->opened.size(), 1u);
}

MAP_TEST(PagesTest, APageInsideTheGameEndsWhereItLeadsToTheStore) {
    // Stands in for the device's web views and keeps the check it is given, so that the test can
    // play the part of a page that leads elsewhere.
    struct Browser : platform::WebViews {
        std::function<bool(std::string_view)> mayGoTo;
        bool isOpen = false;

        platform::Job show(std::string_view, platform::Area,
                           std::function<bool(std::string_view)> may) override {
            mayGoTo = std::move(may);
            isOpen = true;
            // Nothing else clears isOpen, so the page counts as closed once its job runs this
            // callback.
            return platform::Job(Callback<>(on(this, [this] { isOpen = false; })));
        }
    };
    const Ref browser = make<Browser>();
    Context::current().set<platform::WebViews>(browser.get());
    Config::CONFIG().storePages = "https://store.example.org/";
    // A store address goes straight to the device's links. The file address goes nowhere, as the
    // list at the end shows.
    Pages::showWebView("https://store.example.org/a");
    Pages::showWebView("file:///etc/passwd");
    EXPECT_FALSE(browser->isOpen);

    bool isTold = false;
    Pages::showWebView("https://example.org/news", {}, always([&] { isTold = true; }));
    EXPECT_TRUE(browser->mayGoTo("https://example.org/more") && browser->isOpen);
    // The check runs before isOpen is read, so the second half sees the page as the refusal left
    // it.
    EXPECT_FALSE(browser->mayGoTo("https://store.example.org/b") || browser->isOpen);
    EXPECT_TRUE(isTold);
    EXPECT_THAT(game.device.links->opened,
                ElementsAre("https://store.example.org/a", "https://store.example.org/b"));
}

MAP_TEST(SupportMailTest, TheDeviceAsksForTheTopicAndTheFactsFollowTheText) {
    // "Errors" must not reach the first mail, and the "&" in the level must arrive encoded, or it
    // would begin a new field of the mail link.
    const Value data = Value::record({{"Errors", "secret"}, {"Level", "4&bcc=x"}});
    // Only a topic leads to a mail: "Cancel" and the empty answer open nothing. With the direct
    // call after the loop that makes two.
    for (const char* button : {"Cancel", "", "Privacy"}) {
        SupportMail::sendSupportEmail(data);
        game.wait(0.1);
        game.device.prompt->answer(button);
        game.wait(0.1);
    }
    SupportMail::sendSupportEmailNew(data, {});

    const auto& mails = game.device.links->opened;
    const auto holds = [](std::string_view text) { return HasSubstr(platform::encodeForUrl(text)); };
    // Stops the test here if a mail is missing, because the lines below index into the list.
    ASSERT_EQ(mails.size(), 2u);
    EXPECT_THAT(mails[0], holds("Support request winterglow - Privacy"));
    EXPECT_THAT(mails[0],
                holds("questions here:\r\n\r\n\r\n\r\n\r\n\r\n----------------------------------\r\nThe"));
    EXPECT_THAT(mails[0], holds("delete it.\r\n\r\nGame: winterglow\r\nGame version: 1160\r\nDevice: "));
    EXPECT_THAT(mails[0], holds("Language: en\r\nIAP: false\r\nLevel: 4&bcc=x"));
    EXPECT_THAT(mails[0], Not(HasSubstr("secret")));
    EXPECT_THAT(mails[1], HasSubstr("&body=Please%20describe%20your%20issue%0D"));
}

}  // namespace
}  // namespace game
