/*
 * Makes purchases on the map and checks what the server's tables and the attribution service are
 * told of them. The fixture starts a new player with 30 diamonds and two bombs of a kind, and buy
 * goes through the purchase manager and has the store agree. Afterwards rows turns the chosen
 * columns of a table into one line of text per row, which the tests compare in order.
 */
#include "game/shop/purchase/SpecialOfferLogger.h"
#include "tests/game/analytics/Told.h"
#include "tests/game/shop/Shopper.h"
#include "tests/game/shop/offers/OfferPlayer.h"

namespace game {
namespace {

using testing::ElementsAre;

struct IAPLoggerTest : testing::Test {
    TestGame game;

    void SetUp() override {
        game.start();
        game.show<LevelPack>();
        game.wait(2);
    }

    void buy(std::string_view product) {
        game.play([&] { PurchaseManager::tryToPurchaseProduct(product); });
        answerStore(game, "Buy", 5);
    }

    /// A line for each row that the server has.
    std::vector<std::string> rows(std::string_view className, std::initializer_list<const char*> columns) {
        std::vector<std::string> lines;
        for (const Value& row : game.device.backend->rows(className)) {
            std::string& line = lines.emplace_back();
            // The separator depends on the line so far, so an empty value in a later column still
            // leaves its blank at the end.
            for (const char* column : columns) line += join(line.empty() ? "" : " ", row[column].text());
        }
        return lines;
    }
};

TEST_F(IAPLoggerTest, TheServerHearsWhatWasBoughtWhereAndWhatWasThereBefore) {
    game.play([] { offerStarterPack(1); });
    buy("kvl_newstarter_1");
    buy("kvl_pack2_birthday_not_paid");
    buy("kvl_remove_ads");
    // Balances are those before each purchase: 30, then 30 + 100 = 130, then 130 + 30 = 160.
    EXPECT_THAT(rows("IAPs", {"product", "price", "location", "diamondsAmount", "diamondB", "bombB"}),
                ElementsAre("kvl_newstarter_1 2.99 levelMap 100 30 2",
                            "kvl_story_sale_pack2_not_paid 1.99 ss_dialog 30 130 5",
                            "kvl_remove_ads 3.99 levelMap 0 160 6"));
    EXPECT_THAT(rows("GameEconomy", {"action", "itemType", "itemAmount"}),
                ElementsAre("2 1 100", "2 2 3", "2 3 3", "2 4 3", "2 102 1", "2 9 1"));
    // The player has one row that is updated: three purchases, and the final 160 diamonds.
    EXPECT_THAT(rows("Player", {"IAPs", "isPaid", "newDiamonds"}), ElementsAre("3 true 160"));
}

TEST_F(IAPLoggerTest, WithThePurchaseTheStoreTellsWhatThePlayerWillOwn) {
    const auto toldWith = [this](std::string_view product) {
        buy(product);
        return excerpt(told(game, "attribution", "purchase"), {"6", "10", "items_received"});
    };
    EXPECT_EQ(toldWith("kvl_remove_ads"), R"({"6":30,"10":2,"items_received":null})");
    game.play([] { appData()->diamondsInPot = 130; });
    // Here the balance already includes the goods, 30 + 130 = 160, unlike the columns of the IAPs
    // table.
    EXPECT_EQ(toldWith("kvl_golden_pot"), R"({"6":160,"10":2,"items_received":["130_diamonds"]})");
}

TEST_F(IAPLoggerTest, ARaisedStarterPackIsToldOfOnceAndWithTheFirstPurchase) {
    game.play([] {
        raisePack(R"({"area": 3})");
        // The offer is logged twice, but one displayed row is expected.
        for (int showing = 0; showing < 2; ++showing)
            SpecialOfferLogger::logOffersAction("kvl_starter_bomb_3", SpecialOfferLoggerAction::DISPLAYED);
    });
    // Two packs are bought and just the first leaves a purchased row. It names the raised pack as
    // the available offer, though another product was bought.
    buy("kvl_newpack1");
    buy("kvl_newpack2");
    EXPECT_THAT(rows("OffersShow", {"action", "productId", "offerAvailable", "diamondB"}),
                ElementsAre("displayed kvl_starter_bomb_3 kvl_starter_bomb_3 ",
                            "purchased kvl_newpack1 kvl_starter_bomb_3 30"));
}

}  // namespace
}  // namespace game
