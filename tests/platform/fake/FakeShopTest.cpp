#include <gmock/gmock.h>

#include "platform/fake/FakePlatform.h"

namespace platform {
namespace {

using core::always;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr const char* PACK = "kvl_newpack2";

class FakeShopTest : public testing::Test {
protected:
    FakeShopTest() : device(makeFakePlatform(context)), shop(device.shop) {
        listen();
        shop->failed.addListener(always(
            [this](core::Object*, const std::string& product) { events.push_back("failed " + product); }));
        shop->cancelled.addListener(always(
            [this](core::Object*, const std::string& product) { events.push_back("cancelled " + product); }));
    }

    void listen() {
        shop->listenToPurchases(always([this](const Purchase& purchase) {
            EXPECT_FALSE(shop->isBusy());
            events.push_back("purchased " + purchase.product);
            last = purchase;
        }));
    }

    void load() {
        shop->load({PACK, "kvl_remove_ads"});
        device.time->advance(1000);
    }

    std::vector<std::string> buy(const char* button) {
        shop->buy(PACK, R"({"type":1})");
        device.time->deliver();
        if (device.prompt->question()) device.prompt->answer(button);
        device.time->deliver();
        return std::exchange(events, {});
    }

    std::vector<std::string> events;
    Purchase last;
    core::Context context;
    const FakePlatform device;
    FakeShop* shop;
};

TEST_F(FakeShopTest, EachPurchaseHasOneAnswer) {
    EXPECT_THAT(buy(""), ElementsAre("failed kvl_newpack2")) << "there are no prices yet";
    load();
    EXPECT_THAT(buy("Cancel"), ElementsAre("cancelled kvl_newpack2"));
    EXPECT_THAT(buy("Fail"), ElementsAre("failed kvl_newpack2"));
    EXPECT_THAT(shop->unfinished(), IsEmpty());
    device.telemetry->startAttribution({});
    EXPECT_THAT(buy("Buy"), ElementsAre("purchased kvl_newpack2"));
    EXPECT_EQ(device.telemetry->sent.back().text(), R"({"attribution":"purchase","parameters":{"type":1}})");

    shop->buy(PACK, "");
    EXPECT_TRUE(shop->isBusy());
    shop->buy("kvl_remove_ads", "");
    device.time->deliver();
    EXPECT_THAT(events, ElementsAre("failed kvl_remove_ads")) << "one after the other";
}

TEST_F(FakeShopTest, WhatIsNotFinishedIsToldAgain) {
    load();
    buy("Buy");
    EXPECT_THAT(shop->unfinished(), ElementsAre(last));
    listen();
    device.time->deliver();
    EXPECT_THAT(events, ElementsAre("purchased kvl_newpack2"));
    shop->finish(last);
    shop->reportUnfinished();
    device.time->deliver();
    EXPECT_EQ(events.size(), 1);
}

TEST_F(FakeShopTest, TakesNoMoneyThatItCannotBook) {
    load();
    device.files->isReadOnly = true;
    EXPECT_THAT(buy("Buy"), ElementsAre("failed kvl_newpack2"));
    EXPECT_THAT(shop->unfinished(), IsEmpty());
}

TEST_F(FakeShopTest, PricesComeLaterAndAreWrittenAsPeopleReadThem) {
    EXPECT_EQ(shop->prices(), nullptr);
    load();
    EXPECT_EQ(shop->prices()->at(PACK).text, "$4.99");
    EXPECT_EQ(shop->prices()->at(PACK).amount, 4.99);
    EXPECT_EQ(shop->format(10), "$10.00");
    device.device->change().languages = {"de-AT", "en"};
    EXPECT_EQ(shop->format(1.09), "1,09 $");
    EXPECT_EQ(priceOf("kvl_starter_mitten_4"), 2.99);
    EXPECT_EQ(priceOf("kvl_newstarter_1"), 2.99);
}

}  // namespace
}  // namespace platform
