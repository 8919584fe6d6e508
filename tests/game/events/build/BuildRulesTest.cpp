/*
 * Checks the rules of a build event on plain values, with fixed dates and no running game. The
 * first half builds saved data with fair() and begun(), changes a field or buys days through
 * BuildEventExtensionData, and asks windowOf, claimOf or BuildEventOffer what holds at a given
 * moment. The second half reads a small bundle from JSON held in memory and lets BuildUpgrades
 * walk through it over a BuildEventData. Joining the data of several devices is tested in both
 * halves, since neither bought days nor coins may be lost or counted twice.
 */
#include <gmock/gmock.h>

#include "core/Json.h"
#include "game/events/build/content/BuildContent.h"
#include "game/events/build/extension/BuildEventExtension.h"
#include "game/events/build/progress/BuildEventWindow.h"
#include "game/events/build/progress/BuildUpgrades.h"

namespace game {
namespace {

// Times in the tests are offsets from these two, so an expected end can be worked out by adding
// hours and days.
constexpr Date START = Date{0} + days(1000), END = START + days(28);

/// Four weeks, of which everybody gets three days.
BuildEventSavedData fair() {
    // minDuration is in hours: 72 of them are the three days that the tests below add to a late
    // start.
    return {.config = {.enabled = true,
                       .name = "winter_fair",
                       .startTime = START,
                       .endTime = END,
                       .minDuration = 72,
                       .extensionEnabled = true}};
}

// The saved data of a player who came at that time. From then on his three days are counted from
// firstStartDate and no longer from the moment of asking.
BuildEventSavedData begun(Date at) {
    BuildEventSavedData saved = fair();
    saved.data.isEventStarted = true;
    saved.data.firstStartDate = at;
    return saved;
}

// The window ends at the later of the published end and the start plus 72 hours. Ten hours before
// END this gives END - 10h + 72h = END + 62h. Before he has begun, the start is the time that is
// passed in, so the end moves along with it; afterwards it stays, even when asked at END.
TEST(BuildRulesTest, EverybodyGetsThreeDays) {
    EXPECT_EQ(windowOf(fair(), START + days(1)).end(), END);
    EXPECT_EQ(windowOf(fair(), END - 10h).end(), END + 62h) << "as long as he waits";
    EXPECT_EQ(windowOf(begun(END - 10h), END).end(), END + 62h);
    EXPECT_EQ(windowOf(begun(START), END).end(), END);
}

// ---- more days for money

/// When the event is over for somebody who has bought days at these times.
Date endAfterBuying(std::initializer_list<Date> times) {
    // The player began at START, so his guaranteed days are long over and what goes beyond END
    // comes from the purchases alone.
    BuildEventSavedData saved = begun(START);
    for (const Date time : times) BuildEventExtensionData::usual().extend(saved, time);
    return windowOf(saved, START).end();
}

// A purchase while the event runs is added to its end, less one second; one made after the end
// counts from its own time. With both, the second follows the first: END + 3 days - 1s, and three
// more. At END + 5 days the first three are already used up, so the new ones run from there to END
// + 8 days.
TEST(BuildRulesTest, EachPurchaseGivesThreeDays) {
    EXPECT_EQ(endAfterBuying({END - days(1)}), END + days(3) - 1s);
    EXPECT_EQ(endAfterBuying({END + 5h}), END + 5h + days(3));
    EXPECT_EQ(endAfterBuying({END - days(1), END + 5h}), END + days(6) - 1s) << "They follow one another";
    EXPECT_EQ(endAfterBuying({END - days(1), END + days(5)}), END + days(8)) << "The first are over";

    BuildEventSavedData saved = begun(START);
    BuildEventExtensionData::usual().extend(saved, END - days(1));
    // Buying days also triples what is earned from then on, so 10 coins count as 30, in the purse
    // as well as in the total.
    saved.data.addCurrency(10);
    EXPECT_EQ(saved.data.currencyCount, 30);
    EXPECT_EQ(saved.data.totalCurrency, 30);
}

/// Each before it knows of the other, and then again and again.
TEST(BuildRulesTest, DaysThatWereBoughtOnTwoDevicesAddUpOnce) {
    // The second purchase falls before the end, shortly after it, or after the first days have run
    // out, which are the three ways two purchases can combine. Whatever the devices exchange must
    // come to the same end as both purchases made on one device.
    for (const Date second : {END - 5h, END + 5h, END + days(5)}) {
        BuildEventSavedData phone = begun(START), tablet = phone, other = phone;
        BuildEventExtensionData::usual().extend(phone, END - days(1));
        BuildEventExtensionData::usual().extend(tablet, second);
        other.data.join(phone.data, END);
        // The second round joins data that already holds both purchases. A join that added days
        // instead of recognizing them would move the end further here.
        for (int sync = 0; sync < 2; ++sync) {
            tablet.data.join(phone.data, END);
            phone.data.join(tablet.data, END);
            other.data.join(phone.data, END);
        }
        for (const auto* device : {&phone, &tablet, &other})
            EXPECT_EQ(windowOf(*device, START).end(), endAfterBuying({END - days(1), second}));
    }
}

// Walks one player through the states in their order: playing, farewell, offer, nothing. The order
// matters, since saved is carried from one check to the next.
TEST(BuildRulesTest, AClassIsInPlayForWhatItHasToShow) {
    using enum BuildEventClaim;
    const auto claim = [](const BuildEventSavedData& saved, Date now) {
        // The time is given twice, so the two clocks that claimOf takes agree in this test.
        return claimOf({saved, saved.extensionData, now, now});
    };
    EXPECT_EQ(claim({}, START), NOTHING);
    EXPECT_EQ(claim(fair(), START - 1ms), NOTHING);
    // The start belongs to the event and the end doesn't: START is in play, END no longer.
    EXPECT_EQ(claim(fair(), START), TO_BE_PLAYED);
    EXPECT_EQ(claim(fair(), END), NOTHING) << "Who never came needs no farewell";

    BuildEventSavedData saved = begun(START);
    EXPECT_EQ(claim(saved, END - 1ms), TO_BE_PLAYED);
    EXPECT_EQ(claim(saved, END), A_FAREWELL);
    saved.data.isFarewellShowed = true;
    EXPECT_EQ(claim(saved, END + days(1)), AN_OFFER);
    EXPECT_EQ(claim(saved, END + days(7)), NOTHING);
    EXPECT_EQ(claim(saved, END - days(1)), NOTHING) << "A clock that is put back opens nothing";
    // Once the offer has been started it has its own three days, so at END + 1h + 3 days it is
    // gone.
    saved.extensionData.offerStartDate = (END + 1h).milliseconds;
    EXPECT_EQ(claim(saved, END + 1h + days(3)), NOTHING);

    // Days bought at END + 1 day last until END + 4 days. Then a farewell is due again, although
    // the earlier one had been marked as shown.
    BuildEventExtensionData::usual().extend(saved, END + days(1));
    saved.extensionData.offerBought = true;
    EXPECT_EQ(claim(saved, END + days(1)), TO_BE_PLAYED);
    EXPECT_EQ(claim(saved, END + days(4)), A_FAREWELL);

    saved = begun(START);
    saved.data.isEventCompleted = true;
    // After completion he has one hour, its last millisecond included, however many days the event
    // itself still has.
    saved.data.completeEventTime = (START + days(1)).milliseconds;
    EXPECT_EQ(claim(saved, START + days(1) + 1h), TO_BE_PLAYED);
    EXPECT_EQ(claim(saved, START + days(1) + 1h + 1ms), A_FAREWELL);
}

// The offer opens less than 48 hours before the end, for somebody who has begun and still has a
// level to play.
TEST(BuildRulesTest, TheOfferComesInTheLastTwoDays) {
    const auto isOffered = [](const BuildEventSavedData& saved, Date now) {
        return BuildEventOffer{saved, saved.extensionData, now, now}.isOpenBeforeEnd();
    };
    BuildEventSavedData saved = begun(START);
    EXPECT_FALSE(isOffered(saved, END - 48h));
    EXPECT_TRUE(isOffered(saved, END - 47h));
    EXPECT_FALSE(isOffered(fair(), END - 1h));
    // One level short of the last is still enough for an offer. The third change below sets the
    // full number, which closes it.
    saved.data.maxDoneLevel = saved.config.totalLevels() - 1;
    EXPECT_TRUE(isOffered(saved, END - 1h));
    // Each change starts from a fresh copy of a state that is offered, so a refusal can come from
    // that change alone.
    for (const auto& change : std::initializer_list<void (*)(BuildEventSavedData&)>{
             [](BuildEventSavedData& data) { data.extensionData.offerBought = true; },
             [](BuildEventSavedData& data) { data.data.isEventCompleted = true; },
             [](BuildEventSavedData& data) { data.data.maxDoneLevel = data.config.totalLevels(); },
             [](BuildEventSavedData& data) { data.config.extensionEnabled = false; }}) {
        BuildEventSavedData other = saved;
        change(other);
        EXPECT_FALSE(isOffered(other, END - 1h));
    }
}

// A name can return, so it doesn't identify an event. An end moved by one day leaves it the same
// event, while dates that begin 300 days after the old end make it another.
TEST(BuildRulesTest, TheSameNameAYearLaterIsANewEvent) {
    const BuildEventSavedData saved = begun(START);
    BuildEventConfig next = fair().config;
    EXPECT_FALSE(windowOf(saved, START + days(1)).isAnother(next));
    next.endTime = END + days(1);
    EXPECT_FALSE(windowOf(saved, START + days(1)).isAnother(next));
    next.startTime = END + days(300);
    next.endTime = END + days(328);
    EXPECT_TRUE(windowOf(saved, END + days(301)).isAnother(next));
}

// ---- what a bundle holds

using Files = std::map<std::string, std::string>;

/// Two things with two and one states to buy, and presents for the first and the last.
Files smallPlace() {
    return {{"a_upgrades_config_ab_test.json", R"({"upgrades": [
                {"id": 1, "name": "lamp", "statesResources": [
                    {"id": 1, "resource": "l1"}, {"id": 2, "resource": "l2"}, {"id": 3, "resource": "l3"}]},
                {"id": 2, "name": "tree", "statesResources": [
                    {"id": 1, "resource": "t1", "layerIndex": 4}, {"id": 2, "resource": "t2",
                     "transitionIn": {"resource": "t_in", "subResources": []}}]}]})"},
            {"a_states_config_ab_test.json", R"({
                "tutorial": [{"tutorialMainParentId": 1, "tutorialThreeParentId": 2}], "states": [
                {"parentId": 1, "id": 1, "open": true}, {"parentId": 1, "id": 2, "cost": 10},
                {"parentId": 1, "id": 3, "cost": 20},
                {"parentId": 2, "id": 1, "open": true, "appearanceDependency": {"parentId": 1, "id": 2}},
                {"parentId": 2, "id": 2, "cost": 30, "buyButtonDependency": null}]})"},
            {"a_progress_bar_config.json", R"({"gifts": [
                {"progress": 1, "giftsData": [{"bonusName": "diamonds", "count": 5}]},
                {"progress": 9, "giftsData": [{"bonusName": "bomb1", "count": 1}]}]})"},
            {"a_ui_config.json", R"({"generalTextColor": 255})"}};
}

// A file that isn't there and one that can't be parsed both arrive as an empty Value, so it is
// left to BuildContent::read to refuse them.
BuildContent contentOf(const Files& files) {
    return BuildContent::read("a", [&](const std::string& name) {
        const auto file = files.find(name);
        return file == files.end() ? Value() : parseJson(file->second).value_or(Value());
    });
}

// The lamp has two states with a price and the tree has one, which makes three upgrades. The last
// present is written for progress 9, which can't be reached, and is moved to 3. The colour isn't
// in the file, so the default must appear.
TEST(BuildRulesTest, ThingsAreBoughtOneAfterTheOther) {
    const BuildContent content = contentOf(smallPlace());
    EXPECT_EQ(content.totalUpgrades(), 3);
    EXPECT_EQ(content.presents.gifts.back().progress, 3) << "The last comes with the last thing";
    EXPECT_EQ(content.settings.upgradePriceTextColor, 0x9E590C);
    // An empty list must be kept apart from a missing one: subResources is [] in the file and
    // still has to be present.
    ASSERT_TRUE(content.find(2)->look(2).transitionIn->subResources);

    BuildEventData data;
    const BuildUpgrades things{content, data};
    // Both things up to their second state: 10 for the lamp and 30 for the tree. The lamp's third
    // state, at 20, isn't included.
    EXPECT_EQ(things.priceUpTo(2), 40);
    // The tree appears once the lamp is in state 2, and the lamp is still in state 1. The null
    // dependency two lines further counts as met.
    EXPECT_FALSE(things.isMet(content.find(2)->rules(1).appearanceDependency));
    EXPECT_TRUE(things.isMet(content.find(2)->rules(2).buyButtonDependency));
    std::vector<int> prices;
    // The same BuildUpgrades is asked again after each raise, so it has to follow the changes in
    // data; otherwise this loop wouldn't end.
    while (const auto* next = things.next()) {
        prices.push_back(things.priceOf(next->id));
        data.raise(next->id, things.stateOf(next->id) + 1);
    }
    EXPECT_THAT(prices, testing::ElementsAre(10, 20, 30));
    EXPECT_EQ(things.openedPresents(), 2);
    EXPECT_TRUE(things.areAllDone());
}

// The lamp is in its last state and the tree hasn't been touched, as if it had been added later.
// The count alone says two of three, but isEventCompleted outweighs it.
TEST(BuildRulesTest, WhoHasFinishedStaysFinishedWhenAThingIsAdded) {
    BuildEventData data;
    data.raise(1, 3);
    const BuildContent content = contentOf(smallPlace());
    EXPECT_FALSE((BuildUpgrades{content, data}).areAllDone());
    EXPECT_EQ((BuildUpgrades{content, data}).count(), 2) << "The new one waits in its first state";
    data.isEventCompleted = true;
    EXPECT_TRUE((BuildUpgrades{content, data}).areAllDone());
}

/// Two phones that go on from the same evening, and buy the things in their order.
TEST(BuildRulesTest, OfTwoDevicesNothingIsLostAndNothingCountsTwice) {
    BuildEventData phone;
    phone.isEventStarted = true;
    phone.addCurrency(30);
    phone.maxDoneLevel = 3;
    BuildEventData tablet = phone;
    const auto buy = [](BuildEventData& data, int thing, int price) {
        data.raise(thing, 2);
        data.currencyCount -= price;
    };
    // The phone earns 70 in all and spends 10; the tablet earns 40 and spends 35, 10 of it on the
    // same thing.
    phone.addCurrency(40);
    phone.maxDoneLevel = 8;
    buy(phone, 1, 10);
    tablet.addCurrency(10);
    buy(tablet, 1, 10);
    buy(tablet, 2, 25);
    tablet.extensionTime = 1000;
    tablet.completeEventTime = 2000;
    phone.welcomeShown = true;
    phone.raise(1, 3);

    BuildEventData both = phone;
    both.join(tablet, END);
    EXPECT_EQ(both.maxDoneLevel, 8);
    ASSERT_EQ(both.upgradeObjects.size(), 2);
    EXPECT_EQ(both.upgradeObjects[0].openStateId, 3);
    // The larger total less the larger spending. Adding up what both hold would give 60 + 5, and
    // would pay for the first thing twice.
    EXPECT_EQ(both.currencyCount, 70 - 35);
    EXPECT_EQ(both.extensionTime, 1000);
    EXPECT_EQ(both.completeEventTime, 2000);
    tablet.join(phone, END);
    EXPECT_EQ(tablet.currencyCount, both.currencyCount);
    // The welcome survives a new beginning, but progress doesn't, and a join with a device that
    // still has the old progress must not restore it.
    both.clearProgress();
    EXPECT_TRUE(both.welcomeShown);
    both.join(tablet, END);
    EXPECT_EQ(both.maxDoneLevel, 0) << "Who has begun anew isn't taken back";
}

// Each fault damages one place in a bundle that is otherwise complete: ids with a gap, an empty
// picture name, a price of zero, a first state that costs something, references to things or
// states that don't exist, presents out of order.
TEST(BuildRulesTest, ABrokenBundleIsRefused) {
    const std::string states = "a_states_config_ab_test.json", things = "a_upgrades_config_ab_test.json";
    const struct {
        std::string file, part, instead;
    } faults[] = {
        {things, R"("id": 2, "name")", R"("id": 3, "name")"},
        {things, R"({"id": 2, "resource": "l2"}, )", ""},
        {things, R"("resource": "t2")", R"("resource": "")"},
        {things, R"("upgrades")", R"("things")"},
        {things, "]})", "]"},
        {states, R"("cost": 20)", R"("cost": 0)"},
        {states, R"({"parentId": 2, "id": 1, "open": true)", R"({"parentId": 2, "id": 1, "cost": 3)"},
        {states, R"({"parentId": 1, "id": 2, "cost": 10},)", ""},
        {states, R"("parentId": 2, "id": 2, "cost": 30)", R"("parentId": 7, "id": 2, "cost": 30)"},
        {states, R"({"parentId": 1, "id": 2}})", R"({"parentId": 1, "id": 4}})"},
        {states, R"("tutorialThreeParentId": 2)", R"("tutorialThreeParentId": 5)"},
        {"a_progress_bar_config.json", R"("progress": 1)", R"("progress": 3)"},
    };
    for (const auto& [file, part, instead] : faults) {
        Files files = smallPlace();
        const size_t place = files[file].find(part);
        // One part, "]})", is not in the file, because the round bracket belongs to the raw string
        // around it. For this one the file is cut to half its length, so that it is no longer
        // valid JSON.
        if (place != std::string::npos)
            files[file].replace(place, part.size(), instead);
        else
            files[file].resize(files[file].size() / 2);
        EXPECT_THROW(contentOf(files), Error) << part;
    }
    // No file is optional, not even the one that merely holds colours.
    for (const auto& [name, _] : smallPlace()) {
        Files files = smallPlace();
        files.erase(name);
        EXPECT_THROW(contentOf(files), Error) << "without " << name;
    }
}

}  // namespace
}  // namespace game
