/*
 * Plays long sessions of the game and looks at what they log. One story, doAllThatIsLogged, serves
 * two tests: against the real server it shows that rows of many kinds are accepted, and against
 * the fake backend that no token or key gets into logs, requests or telemetry. A further test wins
 * a level offline and expects its row after a restart. On the real server rows are looked up by
 * the player's own id or account, since other tests leave theirs there too.
 */
#include "core/Json.h"
#include "core/Log.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/cloud/friends/FbManager.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/cloud/logs/ParsePostTask.h"
#include "game/cloud/server/ParseDB.h"
#include "game/levels/booking/FailuresDataCalculator.h"
#include "game/mobile/ads/RewardedAdsManager.h"
#include "game/play/dialogs/CompleteDialog.h"
#include "game/shop/pot/GoldenPotManager.h"
#include "game/shop/products/Products.h"
#include "game/shop/purchase/PurchaseManager.h"
#include "tests/backend/RealServer.h"
#include "tests/game/mobile/AdPlayer.h"
#include "tests/game/play/LevelPlayer.h"
#include "tests/game/shop/offers/OfferPlayer.h"
#include "tests/support/Experiments.h"
#include "tools/levels/Touches.h"

namespace game {
namespace {

// Returns only when the dialog of the win is open, so callers can go on from a finished level.
void win(TestGame& game, const std::string& level) {
    LevelPlayer{game}.start(level);
    levels::playByTouches(*game, levels::Bot(1), INT_MAX);
    LevelPlayer{game}.waitUntil(LevelPlayer::isOpen<CompleteDialog>, "the win");
    game.wait(1);
}

/// Only an old save still holds a pack whose showing and buying are logged.
void buyRaisedPack(TestGame& game) {
    playUpTo(27);
    haveJustSeenAnOffer();
    raisePack(R"({"view": "blue offer", "cross": 12})");
    game.show<LevelPack>();
    game.wait(2);
    // Closes the topmost dialog first and looks again after a second, so one that opens in the
    // meantime is closed as well. The offer can then be tapped on the bare map.
    for (LevelPack* map = LevelPack::current(); !map->dialogs().empty(); game.wait(1))
        map->dialogs().back()->forceClose();
    game->tap("specialOffer");
    game.wait(2.5);
    game->tap("buy");
    game.wait(3);
}

/// What has no feature yet to write it, or only a rare one.
void writeRareRows() {
    ParseDB& server = *app()->parseDB;
    // The made-up tokens and keys in these addresses are what SecretsTest searches for afterwards.
    // The rest of the address is expected to survive in the log.
    server.saveErrorData({.message = "Lost https://example.org/me?access_token=token-of-me", .id = 7});
    // The message is the constant for native crashes, as the test expects rows under
    // "NativeCrashes" as well as under "Errors".
    server.saveErrorData({.message = ParseDB::NATIVE_CRASH,
                          .description = "Bad https://example.org/?key=secret-3",
                          .stacktrace = "at main"});
    server.saveWarning("No picture at https://example.org/me?access_token=token-of-me", "Test");
    server.saveLevelUpData(Value::record({{"stage", 1}}));
    CloudLog::logDecorationEvent(Value::record({{"stage", 1}}));
    // Raises the event instead of writing the row, so that the listener is tested too.
    app()->privacyManager->consentResponseLogEvent.dispatch(true);
    CloudLog::logSentNotification(320, {1'709'622'489'000});
    CloudLog::logCollectibles(1, 60);
}

/// A long evening: the player connects, wins, loses, watches and buys. A row that the server refuses for its
/// names or types is an error, which fails the test.
void doAllThatIsLogged(TestGame& game, const std::string& account) {
    // The configuration has to be in place before the game starts.
    game.useLiveConfiguration();
    game.start();
    game.playThrough([&] {
        game.wait(3);
        // Accounts and answers are laid out before connecting, which uses them. The second account
        // is the friend behind the single "Friendship" row that the test expects.
        game.device.social->accounts = {{.id = account, .firstName = "Zoë"},
                                        {.id = "friend", .firstName = "Bo"}};
        game.device.prompt->answers = {{"Test network", "Zoë"}, {"Test store", "Buy"}};
        app()->fbManager->connectFacebook();
        game.wait(5);
        joinExperiment("any", 1);

        win(game, "level 60 moves 10 goals 1:3");
        // Started but not played: the failure is written directly, for the level that has just
        // begun.
        LevelPlayer{game}.start("level 61 moves 5 goals 1:99");
        FailuresDataCalculator::calculateAndWriteData(0);
        buyRaisedPack(game);

        // Adverts are allowed only now, so the steps before this run without them.
        allowAdverts();
        app()->rewardedAdsManager->watchForDiamond(RewardedAdsManager::Ad_Placement_RewardedAds_Icon,
                                                   "levelMap");
        endAdvert(game, "Reward");
        // Fills the pot before the shopping, in which each product is bought once.
        GoldenPotManager::addDiamonds(GoldenPotManager::maxDiamonds);
        for (const std::string& product : productIds()) {
            PurchaseManager::tryToPurchaseProduct(product);
            game.wait(1);
        }

        writeRareRows();
        // Leaves time for the last rows to be sent; one test expects that no task is left waiting.
        game.wait(3);
    });
}

class LogRowsTest : public RealServerTest {
protected:
    // The id is read within the game's own play, because appData belongs to the running game.
    Value::List myRows(std::string_view className) {
        return rows(className,
                    Value::record({{"playerId", game.play([] { return appData()->playerId(); })}}));
    }

    TestGame game;
};

TEST_F(LogRowsTest, TheRealServerTakesEveryKindOfRow) {
    // Has to come before the start, which happens inside the story.
    connect(game);
    doAllThatIsLogged(game, "rows");
    for (const char* kind : {"Device",
                             "Victories",
                             "Failures",
                             "GameEconomy",
                             "DialogsShowing",
                             "IAPs",
                             "FreeBonus",
                             "FbUsers",
                             "AdsRewards",
                             "Collectibles",
                             "BankAccumulation",
                             "BankPurchase",
                             "DecorationEvent",
                             "LevelUpSegmentation",
                             "LevelDataShort",
                             "AppWarning",
                             "Errors",
                             "NativeCrashes",
                             "abTestsSegmentations",
                             "Consent",
                             "AdaptiveSystemResults"})
        EXPECT_FALSE(myRows(kind).empty()) << kind;
    // The same offer leaves two rows, one for being shown and one for being bought.
    EXPECT_EQ(myRows("OffersShow").size(), 2) << "shown, and bought";
    // Searched by the account given to the story above, "rows", which no other test may use, or
    // the count would be off.
    EXPECT_EQ(rows("Friendship", Value::record({{"playerFbId", "rows"}})).size(), 1);
    // Rows wait in this list until they are sent, so an empty one means that nothing is stuck.
    EXPECT_TRUE(game.play([] { return appData()->parseTasksList->empty(); }));
}

TEST_F(LogRowsTest, RowsLoggedOfflineArriveAfterARestart) {
    connect(game);
    // Starts while still connected, so that the player exists on the server before the connection
    // goes.
    game.start();
    game.wait(2);
    game.device.device->setReachable(false);
    game.playThrough([&] { win(game, "level 20 moves 10 goals 1:3"); });
    // The query has a connection of its own and works although the game's device is offline.
    // Finding nothing here proves that the row below came after the restart.
    EXPECT_TRUE(myRows("Victories").empty());

    game.killAndLaunch();
    game.waitForFirstScreen();
    game.wait(2);
    const Value::List victories = myRows("Victories");
    // Exactly one: the row must be neither lost nor sent twice.
    ASSERT_EQ(victories.size(), 1);
    EXPECT_EQ(victories[0]["levelNum"], 20);
}

TEST(SecretsTest, NoTokenOrKeyReachesALog) {
    TestGame game;
    std::string logs;
    // The writer refers to the local text, so it has to be taken out again before the test ends.
    setLogWriter([&](Level, const std::string& line) { logs += line; });
    // Put there before the game starts. The values are markers that share the prefix "secret-"
    // with the key in writeRareRows.
    game.device.files->put(platform::Root::INSTALL, "settings.json",
                           R"({"backendApplicationId": "secret-1", "attributionKey": "secret-2"})");
    doAllThatIsLogged(game, "me");
    // Taken before the refusals below are set up; from then on only what the log writer hears is
    // added.
    for (const auto& call : game.device.backend->requests) logs += call.path + toJson(call.body);
    logs += toJson(game.device.telemetry->sent);

    // Refuses every further request, so that the logging of failures is searched for the markers
    // too.
    game.device.backend->interfere = [](const auto&) {
        return platform::Reply{403, R"({"error": "unauthorized"})"};
    };
    game.goAway(600);
    game.wait(2);
    setLogWriter({});
    // Without this the test would also pass if nothing had been logged. It asks for an address
    // whose token was cut off, and so proves that the messages arrived.
    ASSERT_THAT(logs, testing::HasSubstr("https://example.org/me"));
    for (const char* secret : {"token-of-", "secret-"}) EXPECT_EQ(logs.find(secret), logs.npos) << secret;
}

}  // namespace
}  // namespace game
