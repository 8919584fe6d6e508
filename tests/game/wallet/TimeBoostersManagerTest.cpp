/*
 * Checks how the time of a booster adds up and runs out, and which configurations of the booster
 * offers are accepted.
 */
#include "core/Json.h"
#include "game/app/Application.h"
#include "game/wallet/TimeBoostersEventConfig.h"
#include "game/wallet/TimeBoostersManager.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

TEST(TimeBoostersManagerTest, TimeIsAddedToWhatIsLeftOfIt) {
    TestGame game;
    game.start();
    const auto minutesAfter = [&](int more) {
        return game.play([=] {
            TimeBoostersManager* boosters = app()->timeBoostersManager;
            boosters->addBoosterTime(TimeBooster::MOVES, more);
            // Rounding to whole minutes hides the moments that pass between adding and reading.
            return std::lround(boosters->getTimeLeft(TimeBooster::MOVES) / 60000);
        });
    };
    EXPECT_EQ(minutesAfter(15), 15);
    game.goAway(5 * 60);
    // Of 15 minutes 5 are gone, and 10 + 15 make 25. The 90 minutes after that outlast them, and
    // the overrun is no debt: the next 15 count in full.
    EXPECT_EQ(minutesAfter(15), 25);
    game.goAway(90 * 60);
    EXPECT_EQ(minutesAfter(15), 15);
}

TEST(TimeBoostersConfigTest, NeedsThreeOffersThatMakeSense) {
    const auto isValid = [](std::string_view third) {
        // The first two offers are sound, so the third alone decides. A price of 0 and a repeated
        // booster type are allowed; a negative price, an amount of 0 or a missing price are not.
        const char* two = R"({"enabled": true, "availableFromLevel": 3, "purchaseData": [
            {"boosterType": 0, "price": 0, "amount": 1}, {"boosterType": 1, "price": 5, "amount": 2}, )";
        return TimeBoostersEventConfig::parse(*parseJson(join(two, third, "]}"))).has_value();
    };
    EXPECT_TRUE(isValid(R"({"boosterType": 0, "price": 7, "amount": 3})"));
    EXPECT_FALSE(isValid(R"({"boosterType": 2, "price": -7, "amount": 3})"));
    EXPECT_FALSE(isValid(R"({"boosterType": 2, "price": 7, "amount": 0})"));
    EXPECT_FALSE(isValid(R"({"boosterType": 2, "amount": 3})"));
}

}  // namespace
}  // namespace game
