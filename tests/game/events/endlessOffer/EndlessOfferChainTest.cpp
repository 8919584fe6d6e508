#include <gmock/gmock.h>
#include <random>

#include "tests/game/events/endlessOffer/EndlessOfferPlayer.h"

namespace game {
namespace {

EndlessOfferConfig chainOf(const std::vector<int>& bolts, int firstRepeated,
                           const std::vector<std::pair<int, bool>>& boxes) {
    EndlessOfferConfig config;
    for (const int amount : bolts) {
        const int id = static_cast<int>(config.offers.size()) + 1;
        config.offers.push_back({id, {{"bomb1", 1}}, "Free", amount, id >= firstRepeated});
    }
    for (const auto& [capacity, isRepeated] : boxes)
        config.extraBonuses.push_back(
            {static_cast<int>(config.extraBonuses.size()) + 1, isRepeated, capacity, {{"bomb1", 1}}});
    return config;
}

TEST(EndlessOfferChainTest, FourteenStepsInARow) {
    const EndlessOfferConfig config =
        chainOf({0, 5, 0, 5, 10, 5, 0, 10}, 4, {{10, false}, {15, true}, {20, true}});
    EndlessOfferUserData player;
    EndlessOfferChain chain{config, player};
    std::vector<std::string> told;
    for (int turn = 0; turn < 14; ++turn) {
        const auto visible = chain.getVisibleOffers();
        const auto* box = chain.take(visible.front());
        told.push_back(join(visible[0].id, visible[1].id, visible[2].id, " loop ", player.loop, " box ",
                            box ? box->id : 0, " ", player.extraBonusProgress, "/",
                            chain.getExtraBonusData().maxCapacity, " stage ", chain.stageOf(visible[0].id)));
    }
    EXPECT_THAT(told,
                testing::ElementsAre("123 loop 0 box 0 0/10 stage 1", "234 loop 0 box 0 5/10 stage 2",
                                     "345 loop 0 box 0 5/10 stage 3", "456 loop 0 box 1 0/15 stage 4",
                                     "567 loop 0 box 0 10/15 stage 5", "678 loop 1 box 2 0/20 stage 6",
                                     "784 loop 1 box 0 0/20 stage 7", "845 loop 1 box 0 10/20 stage 8",
                                     "456 loop 1 box 0 15/20 stage 9", "567 loop 1 box 3 5/15 stage 10",
                                     "678 loop 2 box 0 10/15 stage 11", "784 loop 2 box 0 10/15 stage 12",
                                     "845 loop 2 box 2 5/20 stage 13", "456 loop 2 box 0 10/20 stage 14"));
}

TEST(EndlessOfferChainTest, NoBoltIsLostInTenThousandRuns) {
    std::mt19937 chance{31};
    const auto random = [&](int from, int to) { return std::uniform_int_distribution(from, to)(chance); };
    std::map<int, int> boxesOpened;
    for (int run = 0; run < 10'000; ++run) {
        std::vector<int> bolts(random(4, 12));
        for (int& amount : bolts) amount = random(0, 12);
        const int count = static_cast<int>(bolts.size());
        const EndlessOfferConfig config =
            chainOf(bolts, random(1, count - 1), {{random(1, 9), random(0, 1) == 1}, {random(5, 30), true}});
        EndlessOfferUserData player;
        EndlessOfferChain chain{config, player};
        int collected = 0, spent = 0;
        for (int turn = 0; turn < 40; ++turn) {
            const EndlessOfferItemData step = chain.getVisibleOffers().front();
            ASSERT_NE(step.id, player.lastPurchasedOfferId);
            collected += step.extraBonus;
            if (const auto* box = chain.take(step)) {
                spent += box->maxCapacity;
                ++boxesOpened[box->id];
            }
        }
        ASSERT_EQ(collected, spent + player.extraBonusProgress);
    }
    for (const auto& [box, times] : boxesOpened) RecordProperty(join("box ", box), times);
}

/// A player can always go on for nothing until he has paid once in a round, and never runs in a circle of
/// presents.
TEST(EndlessOfferChainTest, ThePublishedMachinePaysForItself) {
    TestGame game;
    const EndlessOfferConfig config = EndlessOfferConfig::read(machineConfig(game));
    int paid = 0;
    for (const EndlessOfferItemData& step : config.offers) {
        EXPECT_LE(step.gifts.size(), 3) << step.id;
        paid += step.repeat && !step.isFree();
    }
    EXPECT_GT(paid, 0);
}

TEST(EndlessOfferChainTest, WhatWouldStrandAPlayerIsRefused) {
    TestGame game;
    const auto fault = [&](const std::function<void(Value&)>& change) -> std::string {
        Value config = machineConfig(game);
        change(config);
        try {
            EndlessOfferConfig::read(config);
        } catch (const Error& error) {
            return error.what();
        }
        return "";
    };
    using testing::HasSubstr;
    EXPECT_EQ(fault([](Value&) {}), "");
    EXPECT_THAT(fault([](Value& config) {
                    config = Value::record({{"enabled", false}});
                }),
                HasSubstr("name"));
    EXPECT_THAT(fault([](Value& config) { config["offers"].list()[3]["id"] = 5; }), HasSubstr("offers"));
    EXPECT_THAT(fault([](Value& config) { config["offers"].list().resize(3); }), HasSubstr("offers"));
    EXPECT_THAT(fault([](Value& config) { config["offers"].list()[2]["product"] = "kvl_newpack1"; }),
                HasSubstr("offers"));
    EXPECT_THAT(fault([](Value& config) { config["offers"].list()[2]["gifts"].list().clear(); }),
                HasSubstr("offers"));
    EXPECT_THAT(fault([](Value& config) {
                    for (Value& box : config["extraBonuses"].list()) box["repeat"] = false;
                }),
                HasSubstr("extraBonuses"));
    EXPECT_THAT(fault([](Value& config) { config["endDate"] = "soon"; }), HasSubstr("endDate"));
}

}  // namespace
}  // namespace game
