/*
 * Checks the picture card that a player can post: which part of the stage its window frames, and
 * what happens after "Share" is tapped. The window is plain arithmetic in CardWindow::viewOf. The
 * dialog is run once per outcome in a new game whose prompt, network and social abilities are set
 * before it starts; a successful post then goes on to check the picture file that was written.
 */
#include <gmock/gmock.h>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/cloud/friends/FbHelper.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/profile/share/CardWindow.h"
#include "game/profile/share/ShareDialog.h"
#include "tests/support/TestGame.h"

namespace game {

namespace {

TEST(CardWindowTest, FillsTheOpeningFromWhatIsOnTheStage) {
    const Rectangle large{-100, 0, 9000, 9000};
    const auto view = [](const Rectangle& source, std::optional<Rectangle> focus) {
        const auto [x, y, width, height] = CardWindow::viewOf(source, focus, {1536, 2000});
        return join(std::round(x), " ", std::round(y), " ", std::round(width), " ", std::round(height));
    };
    // Without a focus the view takes the largest part of the opening's shape that source and stage
    // share, centred: full width 1536 gives height 1361 and y (2000 - 1361) / 2. A source only 490
    // high limits the height instead, giving width 553.
    EXPECT_EQ(view(large, {}), "0 319 1536 1361");
    EXPECT_EQ(view({0, 0, 1000, 490}, {}), "224 0 553 490");
    // A focus narrows the view to 1106 by 980 around its middle: 750 - 553 = 197 and 950 - 490 =
    // 460. Near an edge the view is pushed back onto the stage, so x stops at 1536 - 1106 = 430
    // and y at 2000 - 980 = 1020.
    EXPECT_EQ(view(large, Rectangle{700, 900, 100, 100}), "197 460 1106 980");
    EXPECT_EQ(view(large, Rectangle{1500, 1990, 10, 10}), "430 1020 1106 980");
    EXPECT_EQ(view(large, Rectangle{0, 0, 10, 10}), "0 0 1106 980");
}

TEST(ShareDialogTest, OnlyAPostThatWasMadeClosesTheCard) {
    using Dialogs = std::vector<std::string>;
    const struct {
        // The dialogs still open afterwards. Only a finished post leaves none; a missing ability
        // or network adds its own dialog above the card.
        const char* answer;
        Dialogs left;
        size_t pagesOpened = 0;
        bool canShare = true, isOnline = true;
    } cases[] = {{"Share", {}},
                 {"Cancel", {"ShareDialog"}},
                 {"Fail", {"ShareDialog"}, 1},
                 {"Share", {"ShareDialog", "FacebookDialog"}, 0, false},
                 {"Share", {"ShareDialog", "NoInternetDialog"}, 0, true, false}};
    for (const auto& test : cases) {
        TestGame game;
        game.device.prompt->answers["Test network"] = test.answer;
        game.device.social->canSharePictures = test.canShare;
        game.device.device->setReachable(test.isOnline);
        game.start();
        game.playThrough([&] {
            Config::CONFIG().socialAppPage = "https://store.example.org/social";
            const Screen* screen = app()->screenManager->currentScreen;
            int shares = 0;
            game.open<ShareDialog>(
                ShareDialogBuilder{.source = screen->content(), .onShare = always([&] { ++shares; })});
            game->tap("Share");
            game.wait(2.5);
            EXPECT_EQ(screen->getDialogClassesNames(), test.left);
            EXPECT_EQ(ShareDialog::isOpened(), !test.left.empty());
            // onShare runs once for an attempt made online, even one that is cancelled or fails,
            // and not at all offline.
            EXPECT_EQ(shares, test.isOnline);
            EXPECT_EQ(game.device.links->opened.size(), test.pagesOpened);
            EXPECT_THAT(game->tree(), testing::Not(testing::HasSubstr("adsLoading")));
            if (!test.left.empty()) return;

            // Reads the file anew at each call, because the second post overwrites it.
            const auto shared = [&] {
                return *measurePicture(*game.device.files->read(platform::Root::STORAGE, "shared.png"));
            };
            EXPECT_EQ(std::pair(shared().width, shared().height), std::pair(1000, 1000));
            app()->fbHelper->postImageToFacebookWall(make<Quad>(6000, 300));
            game.wait(0.1);
            EXPECT_EQ(shared().width, game.device.device->facts().screen.width);
            // The quad is 6000 by 300, so its shape is 20 to 1; the picture is reduced to the
            // screen's width and keeps that shape.
            EXPECT_EQ(shared().height, shared().width / 20);
        });
    }
}

}  // namespace

}  // namespace game
