/*
 * Checks which special offer a paying player gets and when, by telling short stories of purchases
 * and passing hours to the SpecialOffersManager. beginAsPayer wipes the saved state and applies a
 * small configuration, and offersIn plays a story and collects the answers into one string. The
 * answers depend on all that was asked and bought before, since an offer's time starts when the
 * manager is first asked for it. Further tests cover who is entitled to offers, and how a new, a
 * broken or a restored configuration is handled.
 */
#include "game/shop/offers/SpecialOfferSaveData.h"
#include "tests/game/shop/offers/OfferPlayer.h"

namespace game {
namespace {

/// Offers last 10 hours, with 5 between them, and come 2 hours after a purchase.
constexpr auto THREE_GROUPS = R"({
    "config": {"offerDuration": 10, "delay": 5, "hoursFromLastBuy": 2, "fromLevel": 3},
    "groups": [
        {"id": 0, "name": "small", "from": 0, "to": 12, "offers": [
            {"product": "kvl_specialoffer_1", "price": 1.99, "discount": 50, "diamond": 40},
            {"product": "kvl_specialoffer_2", "price": 1.99, "discount": 50}]},
        {"id": 1, "name": "medium", "from": 9, "to": 15, "offers": [
            {"product": "kvl_specialoffer_3", "price": 9.99, "discount": 50},
            {"product": "kvl_specialoffer_4", "price": 9.99, "discount": 50}]},
        {"id": 2, "name": "large", "from": 15, "to": 30, "offers": [
            {"product": "kvl_specialoffer_5", "price": 19.99, "discount": 50}]},
        {"id": 3, "name": "empty", "from": 0, "to": 30}]})";

// A player who just meets the conditions: someone who has paid and whose last level done equals
// the "fromLevel" of 3. The old state is cleared first, so an offer still running can't hold back
// the new configuration.
void beginAsPayer(const Value& config = json(THREE_GROUPS)) {
    *appData()->specialOffers = {};
    appData()->wasAnyPurchase = true;
    appData()->setMaxDoneLevel(3);
    configureSpecialOffers(config);
}

void passHours(TestGame& game, double hours) {
    game.device.time->setNow(game.device.time->now() + TimeUtils::hoursToMS(hours));
}

/// "p2" buys the second pack of diamonds, "o1" the first offer, "+5" lets hours pass. At each "?" the game is
/// asked: the answer has the number of its offer, or "-".
std::string offersIn(TestGame& game, std::string_view story) {
    std::string answers;
    for (const std::string_view step : split(story, " ")) {
        SpecialOffersManager* manager = app()->specialOffersManager;
        if (step[0] == '+') passHours(game, toNumber(step.substr(1)));
        if (step[0] == 'p') manager->saveIAPPurchase(join("kvl_newpack", step.substr(1)));
        if (step[0] == 'o') manager->saveIAPPurchase(join("kvl_specialoffer_", step.substr(1)));
        // Only a question adds to the answers, so the result is as long as the story has question
        // marks.
        if (step[0] != '?') continue;
        const auto offer = manager->getSpecialOfferData();
        answers += offer ? offer->product.back() : '-';
    }
    return answers;
}

MAP_TEST(SpecialOffers, FollowWhatThePlayerBuysAndLetsPass) {
    // The expected strings follow from 10 hours of offer, 5 of pause and 2 of rest after a
    // purchase. In the first story the questions come 0, 1.9 and 2.1 hours after the purchase, and
    // only the last gets offer 1. In the third the offer starts at 2 and ends at 12; a question at
    // 16.9 is still inside the pause, one at 17.1 gets offer 2. In the last story offer 1 ends 10
    // hours after it began and offer 5 follows at once, without the pause.
    const struct {
        const char *rule, *story, *offers;
    } cases[] = {
        {"a rest after a purchase", "p1 ? +1.9 ? +0.2 ?", "--1"},
        {"its time begins with the first question", "p1 +50 ? +9.9 ? +0.2 ?", "11-"},
        {"the pause begins in the very moment of the end", "p1 +2 ? +10 ? +4.9 ? +0.2 ?", "1--2"},
        {"the lowest group begins again", "p1 +2 ? +15 ? +15 ?", "121"},
        {"unbought groups lead down", "p4 +2 ? +15 ? +15 ? +15 ?", "5341"},
        {"the last of two ranges wins", "p3 +2 ?", "3"},
        {"a large purchase lifts at once", "p1 p2 p4 +2 ?", "5"},
        {"a small one lowers by the mean", "p4 p1 +2 ?", "3"},
        {"no range fits", "p5 +2 ?", "1"},
        {"a bought offer goes, and its group begins anew", "p1 +2 ? +15 ? o2 ? +2 ?", "12-1"},
        {"who bought the last offer stays in its group", "p4 +2 ? o5 +2 ? +15 ?", "555"},
        {"another purchase lets it run on", "p1 +2 ? p4 ? +9 ? +1 ?", "1115"},
    };
    for (const auto& [rule, story, offers] : cases) {
        // Each story starts from an empty record; purchases of the one before would change the
        // group.
        beginAsPayer();
        EXPECT_EQ(offersIn(game, story), offers) << rule;
    }
}

MAP_TEST(SpecialOffers, NeedAPayerWhoHasComeFarEnoughAndAWholeTiming) {
    beginAsPayer();
    appData()->wasAnyPurchase = false;
    EXPECT_EQ(offersIn(game, "?"), "-");
    // Restores the payer, so that this time the level is the only reason for the refusal.
    beginAsPayer();
    appData()->setMaxDoneLevel(2);
    EXPECT_EQ(offersIn(game, "?"), "-");
    for (auto* changes : {R"({"config": null})", R"({"groups": []})", R"({"config": {"fromLevel": 0}})",
                          R"({"config": {"hoursFromLastBuy": 0}})"}) {
        beginAsPayer(changed(THREE_GROUPS, changes));
        // 99 hours are far beyond the rest after a purchase, so the dash can only come from the
        // changed configuration.
        EXPECT_EQ(offersIn(game, "p1 +99 ?"), "-") << changes;
    }
}

MAP_TEST(SpecialOffers, TellTheirTimePricesAndGoods) {
    game.wait(1);
    beginAsPayer();
    // The question starts the offer and four of its ten hours pass, which leaves 6 * 60 minutes.
    offersIn(game, "? +4");
    const IAPData offer = offerToShow().value();
    EXPECT_DOUBLE_EQ(offer.timeremaining, 6 * 60);
    EXPECT_EQ(offer.priceNew + " " + offer.priceOld, "$4.99 $9.99");  // the store's word counts
    EXPECT_EQ(offerContents("kvl_specialoffer_1"), IAPItemData{40});
    EXPECT_EQ(specialOfferPrice("kvl_specialoffer_5"), 19.99);
    // An id that isn't in the configuration has no contents at all, which differs from an offer
    // with empty ones.
    EXPECT_FALSE(offerContents("kvl_specialoffer_9"));
}

MAP_TEST(SpecialOffers, ANewConfigurationWaitsForTheRunningOffer) {
    beginAsPayer();
    EXPECT_EQ(offersIn(game, "?"), "1");
    // Offer 1 is running, so the new groups must wait: offer 2, which they no longer contain, is
    // still known.
    configureSpecialOffers(json(replaceAll(THREE_GROUPS, "offer_2", "offer_8")));
    EXPECT_TRUE(offerContents("kvl_specialoffer_2"));
    // 15 hours cover the offer and its pause. Once the waiting groups are applied, the second
    // place of the small group belongs to offer 8.
    passHours(game, 15);
    app()->specialOffersManager->setExternalGroupsConfig();
    EXPECT_EQ(offersIn(game, "?"), "8");
}

MAP_TEST(SpecialOffers, ABrokenConfigurationIsReportedAndLeavesTheLastOne) {
    // Each pair replaces a correct piece of the configuration by a wrong one: a missing or renamed
    // field, a text for a number, a negative or huge value, a wrong type. The last swaps the whole
    // text.
    const std::pair<const char*, const char*> mistakes[] = {{R"("name": "small",)", ""},
                                                            {R"("product")", R"("produce")"},
                                                            {R"("price": 1.99)", R"("price": "low")"},
                                                            {": 50", ": -50"},
                                                            {": 50", ": 1e300"},
                                                            {R"("diamond": 40)", R"("diamond": 2e9)"},
                                                            {R"("delay": 5)", R"("delay": -5)"},
                                                            {R"("groups")", R"("groups": 7, "x")"},
                                                            {THREE_GROUPS, "[1]"}};
    beginAsPayer();
    for (const auto& [right, wrong] : mistakes) {
        configureSpecialOffers(json(replaceAll(THREE_GROUPS, right, wrong)));
        // Taking the errors also clears them, so each mistake must produce exactly one of its own.
        EXPECT_EQ(game.takeErrors().size(), 1u) << wrong;
        EXPECT_EQ(appData()->specialOffers->config, json(THREE_GROUPS)) << wrong;
    }
}

TEST(SpecialOffers, ARunningOneOutlastsARestartAndABrokenSaveStopsNone) {
    TestGame game;
    // Makes a change, writes it to the save, kills the game and returns the first answer after the
    // new launch. Without the write the change would be lost with the process.
    const auto restart = [&](const auto& change) {
        game.playThrough([&] { change(), appData()->write(); });
        game.wait(1);
        game.killAndLaunch();
        game.waitForFirstScreen();
        return game.play([&] { return offersIn(game, "?"); });
    };
    game.start();
    // Offer 1 starts, and 15 hours later offer 2. The same offer must answer after the restart, so
    // what runs is part of the save.
    EXPECT_EQ(restart([&] { beginAsPayer(), offersIn(game, "? +15 ?"); }), "2");
    // The save holds a group without any fields and a state that can't be read. The launch has to
    // succeed all the same, and the player simply gets no offer.
    EXPECT_EQ(restart([] { *appData()->specialOffers = {json(R"({"groups": [{}]})"), "nonsense"}; }), "-");
}

}  // namespace
}  // namespace game
