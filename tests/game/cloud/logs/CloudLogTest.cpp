#include "core/DateText.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/app/saves/GiftData.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/cloud/logs/OfflineLogController.h"
#include "game/cloud/logs/ParsePostTask.h"
#include "tests/game/cloud/server/ServerTest.h"

namespace game {
namespace {

using testing::ElementsAre;

class CloudLogTest : public ServerTest {
protected:
    void logVictory(int level) {
        ask([=] { CloudLog::logVictory(Value::record({{"levelNum", level}})); });
    }
    std::vector<Value> column(const char* className, const char* name) {
        std::vector<Value> cells;
        for (const Value& row : server->rows(className)) cells.push_back(row[name]);
        return cells;
    }
    size_t waiting() {
        return game.play([] { return appData()->parseTasksList->size(); });
    }
};

TEST_F(CloudLogTest, ARowThatWaitsForTheNetworkSaysWhatWasTrueWhenItWasWritten) {
    game.device.device->setReachable(false);
    logVictory(1);
    game.play([] { appData()->wasAnyPurchase = true; });
    logVictory(2);
    EXPECT_EQ(waiting(), 2);
    ask([&] { game.device.device->setReachable(true); });
    EXPECT_THAT(column("Victories", "isPaid"), ElementsAre(false, true));
    EXPECT_EQ(server->rows("Victories").at(0)["playerId"]["objectId"], player()["objectId"]);
    EXPECT_EQ(waiting(), 0);
    EXPECT_FALSE(game.device.device->isWatched);
}

TEST_F(CloudLogTest, ARowThatTheEndOfTheProgramHasCaughtIsSentAgain) {
    server->isSilent = true;
    logVictory(1);
    server->isSilent = false;
    game.killAndLaunch();
    game.waitForFirstScreen();
    logVictory(2);
    EXPECT_THAT(column("Victories", "levelNum"), ElementsAre(1, 2));
    EXPECT_EQ(waiting(), 0);
}

TEST_F(CloudLogTest, OfRowsThatLeaveTogetherOnlyTheLostOneIsSentAgain) {
    game.device.device->setReachable(false);
    for (const int level : {1, 2, 3}) logVictory(level);
    server->interfere = [](const Call& call) {
        return call.body["levelNum"] == 3 ? std::optional(platform::Reply{.problem = "No route"})
                                          : std::nullopt;
    };
    ask([&] { game.device.device->setReachable(true); });
    server->interfere = {};
    game.killAndLaunch();
    game.waitForFirstScreen();
    EXPECT_THAT(column("Victories", "levelNum"), ElementsAre(1, 2, 3));
}

TEST_F(CloudLogTest, OnlyRefusalsCountAsTries) {
    int tries = 0;
    platform::Reply reply{.problem = "No route"};
    server->interfere = [&](const Call&) { return ++tries, reply; };
    logVictory(1);
    game.wait(160);
    EXPECT_EQ(std::exchange(tries, 0), 6) << "one every half minute";
    EXPECT_EQ(waiting(), 1);
    reply = {400, R"({"code": 119, "error": "Not allowed"})"};
    game.wait(100);
    EXPECT_EQ(tries, OfflineLogController::ERROR_LIMIT);
    EXPECT_EQ(waiting(), 0);
}

TEST_F(CloudLogTest, MonthsWithoutANetworkKeepTheNewestRows) {
    game.device.device->setReachable(false);
    game.play([] {
        for (int level = 1; level <= 1005; ++level)
            CloudLog::logVictory(Value::record({{"levelNum", level}}));
        EXPECT_EQ(appData()->parseTasksList->front().data["levelNum"], 6);
    });
}

TEST_F(CloudLogTest, TheStudioChoosesWhichDialogsItHearsOf) {
    const std::pair<const char*, bool> cases[] = {
        {"null", true},
        {R"({"dialogsLogging": true, "dialogTypesToLog": ["StarterPack"]})", false},
        {R"({"dialogTypesToLog": ["StarterPack", "BoostersSale"]})", true},
        {R"({"dialogsLogging": false, "dialogTypesToLog": ["BoostersSale"]})", false}};
    for (const auto& row : cases) {
        server->requests.clear();
        ask([&] {
            RemoteConfigSlots::instance().REMOTE_CONFIG = json(row.first);
            EXPECT_EQ(CloudLog::logDialogsShowing("Sale", "BoostersSale").isRecord(), row.second)
                << row.first;
        });
        EXPECT_EQ(server->requestsLike("POST classes/DialogsShowing").size(), row.second) << row.first;
    }
}

TEST_F(CloudLogTest, AReminderTellsItsTime) {
    ask([] { CloudLog::logSentNotification(320, parseDateText("2024-03-05T07:08:09Z")); });
    const Value row = server->requestsLike("POST classes/DialogsShowing").at(0).body;
    EXPECT_EQ(row["dialogName"], "320");
    EXPECT_EQ(row["pushTime"]["iso"], "2024-03-05T07:08:09-00:00");
}

TEST_F(CloudLogTest, PurchasesAndCandiesAlsoCountInThePlayersRecord) {
    const int candies = player()["collectibles"].integer();
    ask([] {
        CloudLog::logIAP(json(R"({"price": 4.99})"));
        CloudLog::logCollectibles(-3, 7);
        CloudLog::logGameEconomySpentItemTypeToBuy({{"bomb2", 1}, {"diamonds", 5}, {"candyIcon", 2}}, 3, 6,
                                                   "map", 7);
    });
    EXPECT_EQ(player()["IAPs"], 1);
    EXPECT_EQ(player()["totalRevenue"], 4.99);
    EXPECT_EQ(player()["collectibles"], candies - 3);
    EXPECT_EQ(game.play([] { return appData()->iapsCounter; }), 1);
    EXPECT_THAT(column("GameEconomy", "itemPType"), ElementsAre(3, 1, 0));
    EXPECT_THAT(column("IAPs", "diamondsLeft"), ElementsAre(AppData::START_DIAMOND_COUNT));
}

}  // namespace
}  // namespace game
