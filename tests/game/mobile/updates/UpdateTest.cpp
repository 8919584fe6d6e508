/*
 * Checks how the game learns from remote settings that a newer version or a newer file of levels
 * exists, and what it does then. UpdateCheck compares the versions, and the menu, the map or an
 * alert passes the result on to the player. Level files take another path: they are downloaded and
 * must be on the disk before their version counts. The settings come through configureMobile or
 * directly as parsed JSON.
 */
#include "game/menu/MainMenu.h"
#include "game/mobile/MobileData.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/mobile/updates/CachedFiles.h"
#include "game/mobile/updates/UpdateDialogResolver.h"
#include "tests/game/map/MapTest.h"
#include "tests/game/mobile/AdPlayer.h"

namespace game {
namespace {

using testing::ElementsAre;

// Shows the menu anew each time, because the notice is looked for as the menu comes up.
bool isToldInMenu(TestGame& game) {
    game.show<MainMenu>();
    game.wait(1.5);
    return game->sees("New version!");
}

TEST(UpdateTest, WhatIsDueAndWhatIsAMust) {
    // The game is at 1160, and -1 stands for a version that wasn't given. Force counts only
    // together with a newer "version": at 1150 with "lastversion" 1170 an update is due but no
    // must. A number in quotes is read as a number, while "soon" or a list gives nothing.
    const std::pair<const char*, std::optional<Update>> cases[] = {
        {R"({"version": 1170, "forceupdate": true})", Update{1170, true, -1}},
        {R"({"version": 1170, "lastversion": 1180})", Update{1170, false, 1180}},
        {R"({"version": 1150, "lastversion": 1170, "forceupdate": true})", Update{1150, false, 1170}},
        {R"({"lastversion": "1170", "forceupdate": true})", Update{-1, false, 1170}},
        {R"({"version": 1160, "lastversion": 1160, "forceupdate": true})", {}},
        {R"({"version": {}, "lastversion": "soon", "forceupdate": true})", {}},
        {"[]", {}},
    };
    for (const auto& [remote, update] : cases)
        EXPECT_EQ(UpdateCheck::dueFor(1160, *parseJson(remote)), update) << remote;
}

MAP_TEST(UpdateTest, OneThatIsPutOffStaysAwayUntilANewerOneIsNamed) {
    Config::CONFIG().googleid = "org.example.winterglow";
    configureMobile(R"({"version": 1170})");
    ASSERT_TRUE(isToldInMenu(game));
    game->tap("Update");
    EXPECT_THAT(game.device.links->opened, ElementsAre("market://details?id=org.example.winterglow"));
    // Back puts off 1170 and no other, so the menu is silent about it and speaks up again for
    // 1180.
    game->pressBack();
    EXPECT_FALSE(isToldInMenu(game));
    configureMobile(R"({"version": 1180})");
    EXPECT_TRUE(isToldInMenu(game));
    // 1180 has not been put off with Back. Only the device's system has changed.
    game.device.device->change().osVersion = "4.4";
    EXPECT_FALSE(isToldInMenu(game));
}

MAP_TEST(UpdateTest, OnlyAMustComesOnTheMapAndItStays) {
    configureMobile(R"({"version": 1170})");
    enter();
    EXPECT_TRUE(dialogs().empty());
    configureMobile(R"({"version": 1170, "forceupdate": true})");
    enter();
    game.wait(1);
    // Back can't close a must. It opens the question about leaving on top, and both stay in the
    // list.
    game->pressBack();
    game.wait(1);
    EXPECT_THAT(dialogs(), ElementsAre("UpdatesDialog", "AndroidExitDialog"));
}

MAP_TEST(UpdateTest, WhatHasWaitedForTheSettingsGoesOnUnlessAnAlertBarsTheWay) {
    int wentOn = 0;
    // Returns how often the waiting work went on, so a second run would show as 2. Without a
    // button there is no alert to answer.
    const auto check = [&](const char* remote, const Callback<Update>& handler, const char* button) {
        UpdateCheck::run(*parseJson(remote), handler, always([&] { ++wentOn; }));
        game.wait(0.1);
        if (button) game.device.prompt->answer(button);
        game.wait(0.1);
        return std::exchange(wentOn, 0);
    };
    // A handler takes the update and no alert comes. Without one, "Later" lets the work go on, but
    // agreeing to a must opens the store and holds the work back.
    EXPECT_EQ(check(R"({"version": 1170})", always([] {}), nullptr), 1);
    EXPECT_EQ(check(R"({"version": 1170})", {}, "Later"), 1);
    EXPECT_TRUE(game.device.links->opened.empty());
    EXPECT_EQ(check(R"({"version": 1170, "forceupdate": true})", {}, "Update Now!"), 0);
    EXPECT_EQ(game.device.links->opened.size(), 1u);
}

MAP_TEST(UpdateTest, ANewerFileOfLevelsCountsOnceItIsOnTheDisk) {
    Config::CONFIG().staticHostSuffix = ".example.org";
    int downloads = 0;
    std::string levels = "<levels";
    // Reads the text by reference, so the test can change the reply between two announcements.
    game.device.http->server = [&](const platform::Request& request) {
        downloads += request.url.ends_with("/levels.xml");
        return platform::Reply{200, levels};
    };
    const auto announce = [&](int version) {
        configureMobile(join(R"({"levelsVersion": )", version, "}"));
        game.wait(0.2);
        return std::exchange(downloads, 0);
    };
    EXPECT_EQ(announce(11601), 0);  // switched off
    Config::CONFIG().cachelevelsxml = true;
    EXPECT_EQ(announce(11600), 0);
    // The reply is cut off, so it is fetched but not kept.
    EXPECT_EQ(announce(11601), 1);
    EXPECT_FALSE(CachedFiles::getInstance()->getLevelsXML());

    levels = "<levels/>";
    game.device.files->isReadOnly = true;
    // The file is sound now, but the disk refuses it. The version must not be noted, or the next
    // announcement would fetch nothing.
    EXPECT_EQ(announce(11601), 1);
    game.device.files->isReadOnly = false;
    EXPECT_EQ(announce(11601), 1);
    EXPECT_EQ(MobileData::instance().levelsversion, 11601);
    EXPECT_TRUE(CachedFiles::getInstance()->updatedLevelsAvailable());
    // Taking the levels uses up the news, so the same question is answered with no right after it.
    EXPECT_TRUE(CachedFiles::getInstance()->getLevelsXML());
    EXPECT_FALSE(CachedFiles::getInstance()->updatedLevelsAvailable());
    EXPECT_EQ(announce(11602), 0);  // the file isn't a day old
    // The handler refers to variables of this test and has to go before they do.
    game.device.http->server = {};
}

}  // namespace
}  // namespace game
