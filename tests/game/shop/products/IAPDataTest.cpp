/*
 * Checks how an offer is read from JSON, saved and read again, and priced. Cases build their offer
 * with offerOf, which supplies a product and a discount, so that a case states just what differs.
 * The last test needs no offer and compares the product table with the platform's prices.
 */
#include <gtest/gtest.h>

#include "core/Json.h"
#include "game/shop/products/IAPData.h"
#include "game/shop/products/Products.h"
#include "tests/game/shop/Shopper.h"

namespace game {
namespace {

IAPData offerOf(std::string_view members) {
    // The members are pasted in behind the discount, so they have to begin with a comma; an empty
    // string gives the plain offer.
    return IAPData::fromJSON(
        *parseJson(join(R"({"product": "kvl_newstarter_3", "discount": "80")", members, "}")));
}

TEST(IAPDataTest, OfTwoKeysForAFieldTheStrongerCounts) {
    const IAPData offer = offerOf(
        R"(, "view": "a", "packType": "b", "offerID": 1, "id": 2, "startDay": 3, "start": 4, "Group_Num": 5, "group": 6)");
    EXPECT_EQ(std::tuple(offer.packType, offer.id, offer.startDay, offer.group, offer.discount, offer.repeat),
              std::tuple("a", 1, 3, 5, 80.0, -1));
    // Amounts become whole numbers that are not negative: 2.9 gives 2 and -4 gives 0.
    EXPECT_EQ(offerOf(R"(, "diamondCount": 120, "diamond": 100, "cross": 2.9, "mitten": -4)").contents,
              (IAPItemData{120, 0, 2}));
    // A content object replaces the loose amounts altogether, so neither the 120 nor the area adds
    // to the 5.
    EXPECT_EQ(offerOf(R"(, "diamondCount": 120, "area": 3, "content": {"diamond": 5})").contents,
              IAPItemData{5});
    EXPECT_THROW(IAPData::fromJSON(Value::record({{"product", "kvl_newstarter_3"}})), Error);
}

TEST(IAPDataTest, ComesBackFromASaveAlsoWithoutAPrice) {
    const Value saved =
        offerOf(R"(, "color": 3, "view": "a", "triggerID": "win", "logDisplayed": true)").toValue();
    const IAPData read = IAPData::fromJSON(*parseJson(toJson(saved)));
    EXPECT_EQ(read.toValue(), saved);
    EXPECT_EQ(read.contents.bomb3Count, 3);
    // NaN stands for a missing number and equals nothing, not even itself, so it needs isnan.
    EXPECT_TRUE(std::isnan(read.price) && std::isnan(read.startTime));
}

TEST(IAPDataTest, TheCrossedOutPriceIsTheUsualOneOrEndsIn99) {
    TestGame game;
    game.start();
    game.wait(1);
    const auto pricesOf = [&](std::string_view members, std::string normalProduct = "") {
        IAPData offer = offerOf(members);
        offer.normalProduct = std::move(normalProduct);
        game.play([&] { offer.updatePrice(); });
        return join(offer.priceNew, " for ", offer.priceOld);
    };
    // At 80 percent off, 1.99 / 0.2 = 9.95, which is shown as 9.99.
    EXPECT_EQ(pricesOf(""), "$1.99 for $9.99");
    EXPECT_EQ(pricesOf(R"(, "discount": 100)"), "$1.99 for ");
    // With a normal product its own price is crossed out; the discount would have led to 5.99 /
    // 0.2 = 29.95.
    EXPECT_EQ(pricesOf(R"(, "product": "kvl_newpack3_sale")", "kvl_newpack3"), "$5.99 for $9.99");
    EXPECT_EQ(pricesOf(R"(, "product": "unknown", "newprice": "1", "oldprice": "2")"), "1 for 2");
}

TEST(IAPDataTest, TheBooksKnowThePricesThatTheStoreAsks) {
    for (const Product& product : Product::all())
        EXPECT_EQ(product.price, product.family == Product::SPECIAL_OFFER ? 0 : platform::priceOf(product.id))
            << product.id;
}

}  // namespace
}  // namespace game
