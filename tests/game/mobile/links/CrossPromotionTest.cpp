/*
 * Checks which pictures of promoted games are fetched, kept and shown, and where a tap on one
 * leads. A test builds a PromotionServer, hands it remote settings, and gets back the paths the
 * game asked for. What CrossPromotion then offers, and which files and opened links the device
 * holds, shows how the replies were used. The server must be there before the settings are handed
 * over, as they set off the downloads.
 */
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/links/CrossPromotion.h"
#include "game/mobile/links/MoreGamesDialog.h"
#include "game/mobile/updates/CachedFiles.h"
#include "tests/game/map/MapTest.h"
#include "tests/game/mobile/AdPlayer.h"

namespace game {
namespace {

using platform::Root;
using testing::ElementsAre;
using testing::IsEmpty;

/// The server has pictures of the game "b", and nonsense for all others.
struct PromotionServer {
    explicit PromotionServer(TestGame& game) : _game(game) {
        Config::CONFIG().staticHostSuffix = ".example.org";
        Config::CONFIG().attributionImpressionUrl = "https://look.example.org";
        Config::CONFIG().attributionLinkUrl = "https://link.example.org";
        // The handler keeps a pointer to this object, so the destructor has to take it away before
        // the device can call it again.
        game.device.http->server = [this](const platform::Request& request) {
            // The path starts at the last slash and keeps the query, so a link such as
            // "/two?pid=..." is recorded whole.
            const std::string path = request.url.substr(request.url.rfind('/'));
            if (request.url.find(".example.org/") != std::string::npos) _asked.push_back(path);
            // Nonsense comes with status 200 too, so only the content can tell the game that it is
            // no picture.
            return platform::Reply{200, path.starts_with("/b") ? encodePng(Bitmap(8, 8)) : "<html>"};
        };
    }
    ~PromotionServer() { _game.device.http->server = {}; }

    std::vector<std::string> askedAfter(std::string_view settings) {
        configureMobile(settings);
        _game.wait(0.2);
        // Empties the list as it returns it, so a call also reports what was asked since the call
        // before.
        return std::exchange(_asked, {});
    }

private:
    TestGame& _game;
    std::vector<std::string> _asked;
};

MAP_TEST(CrossPromotionTest, TheGameThatHasAPictureIsShownAndLeadsToTheStore) {
    constexpr const char* LINK = "/two?pid=af_cross_promotion&af_siteid=winterglow&c=winterglow";
    PromotionServer server(game);
    CrossPromotion* promotion = CrossPromotion::getInstance();
    // The repeated "a" is asked for once, and the large pictures of both games come before the
    // small ones.
    EXPECT_THAT(server.askedAfter(R"({"promoGames": ["a", "a", "b"], "promoIDs": ["one", "one", "two"]})"),
                ElementsAre("/a_phone_portrait.jpg", "/b_phone_portrait.jpg", "/a.png", "/b.png"));
    EXPECT_TRUE(CachedFiles::isThere("promo_b_fs.png"));
    EXPECT_FALSE(CachedFiles::isThere("promo_a.png"));
    // No game is chosen before the first getPromoImage. The call to openPromoGame opens nothing,
    // or the list of opened links below would hold two.
    EXPECT_FALSE(promotion->getPromoInterstitial());
    promotion->openPromoGame();

    for (int look = 0; look < 5; ++look)
        EXPECT_TRUE(promotion->getPromoImage() && promotion->sPromoGame() == "b");
    enter();
    game.open<MoreGamesDialog>(promotion->getPromoInterstitial());
    game->tap("game");
    EXPECT_THAT(game.device.links->opened, ElementsAre(join("https://link.example.org", LINK)));
    // The list was last emptied before the five looks, so the six requests cover everything from
    // there to the tap.
    EXPECT_THAT(server.askedAfter("{}"), testing::Contains(LINK).Times(6));
}

MAP_TEST(CrossPromotionTest, PicturesAreKeptForAWeek) {
    PromotionServer server(game);
    // The small picture is eight days old and is fetched again, while the large one, at six days,
    // is left as it is.
    for (const auto& [file, days] : {std::pair{"promo_b.png", 8}, {"promo_b_fs.png", 6}}) {
        game.device.files->put(Root::STORAGE, file, encodePng(Bitmap(4, 4)));
        game.device.files->setModified(Root::STORAGE, file,
                                       TimeUtils::now().milliseconds - TimeUtils::daystoMs(days));
    }
    // A small picture that ships with the game is not downloaded, so "c" needs only its large one.
    game.device.files->put(Root::INSTALL, "assets/c.png", encodePng(Bitmap(4, 4)));
    EXPECT_THAT(server.askedAfter(R"({"promoGames": ["b", "c"], "promoIDs": ["two", "three"]})"),
                ElementsAre("/c_phone_portrait.jpg", "/b.png"));
}

MAP_TEST(CrossPromotionTest, NamesThatCouldLeadElsewhereAndGamesWithoutAnIdAreLeftOut) {
    PromotionServer server(game);
    // The first six names have ids and fail by their spelling alone. "b1" is well spelt but has an
    // empty id, and "b2" has none because the second list is shorter.
    EXPECT_THAT(server.askedAfter(R"({"promoGames": ["b/../../b", "b\\b", "..", "", "b\n", "c:b", "b1", "b2"],
                                      "promoIDs": ["1", "2", "3", "4", "5", "6", ""]})"),
                IsEmpty());
    EXPECT_FALSE(CrossPromotion::getInstance()->getPromoImage());
}

}  // namespace
}  // namespace game
