/*
 * Hands the deal manager altered copies of a configuration and asks which deal is on. The first
 * test sets the clock for each case, the second keeps a running deal and sends configurations that
 * must not replace it.
 */
#include "game/cloud/server/OnlineTimeManager.h"
#include "tests/game/shop/offers/OfferPlayer.h"

namespace game {
namespace {

constexpr auto TWO_DAYS_DEAL = R"({"product": "kvl_newpack2_sale", "discount": 40, "allUsers": true,
                                   "start": "2030-01-01T00:00:00Z", "end": "2030-01-03T00:00:00Z"})";

MAP_TEST(AwesomeDeal, IsOnBetweenItsDatesForThoseItIsMeantFor) {
    const struct {
        const char *changes, *now;
        // Zero stands for no deal. From 01:00 on the first to midnight on the third are 47 hours;
        // at the exact start and end there is none.
        double hoursLeft;
    } cases[] = {
        {"{}", "2030-01-01T00:00", 0},
        {"{}", "2030-01-01T01:00", 47},
        {"{}", "2030-01-03T00:00", 0},
        {"{}", "2030-01-09T00:00", 0},
        {R"({"allUsers": false})", "2030-01-02T00:00", 0},
        {R"({"product": "kvl_newpack2"})", "2030-01-02T00:00", 0},
        {R"({"product": "kvl_newstarter_1_sale"})", "2030-01-02T00:00", 0},
        {R"({"product": null})", "2030-01-02T00:00", 0},
        {R"({"start": null})", "2030-01-02T00:00", 0},
        {R"({"end": "soon"})", "2030-01-02T00:00", 0},
    };
    appData()->wasAnyPurchase = true;
    for (const auto& [changes, now, hoursLeft] : cases) {
        AwesomeDealManager::getInstance()->setExternalConfig(changed(TWO_DAYS_DEAL, changes));
        // Online time can differ from the device's clock, so the difference is taken off to make
        // the online time hit the moment of the case.
        const double ahead = app()->onlineTimeManager->getTimeNow() - TimeUtils::now().milliseconds;
        game.device.time->setNow(parseDateText(now).milliseconds - ahead);
        const auto deal = awesomeDeal();
        // timeremaining is in minutes: 2820 / 60 = 47.
        EXPECT_EQ(deal ? deal->timeremaining / 60 : -1, hoursLeft > 0 ? hoursLeft : -1)
            << changes << " at " << now;
    }
}

MAP_TEST(AwesomeDeal, ABrokenConfigurationLeavesTheLastOne) {
    // Its product is the one that has to stay on after each broken configuration.
    offerDeal();
    for (auto* broken : {"null", "7", R"("deal")", "[]", R"({"discount": -5})", R"({"discount": 1e99})",
                         R"({"discount": "much"})"}) {
        AwesomeDealManager::getInstance()->setExternalConfig(json(broken));
        EXPECT_TRUE(isAwesomeDeal("kvl_newpack3_sale")) << broken;
    }
}

}  // namespace
}  // namespace game
