#include <gmock/gmock.h>

#include "core/DateText.h"
#include "core/Json.h"
#include "game/events/build/content/BuildContent.h"
#include "game/events/build/progress/BuildEventExtension.h"
#include "game/events/build/progress/BuildEventWindow.h"
#include "game/events/build/progress/BuildUpgrades.h"

namespace game {
namespace {

constexpr double HOUR = 60 * 60 * 1000, DAY = 24 * HOUR;
constexpr double START = 1000 * DAY, END = START + 28 * DAY;

/// Four weeks, of which everybody gets three days.
BuildEventSavedData fair() {
    return {.config = {.enabled = true,
                       .name = "winter_fair",
                       .startTime = {START},
                       .endTime = {END},
                       .minDuration = 72,
                       .extensionEnabled = true}};
}

BuildEventSavedData begun(double at) {
    BuildEventSavedData saved = fair();
    saved.data.isEventStarted = true;
    saved.data.firstStartDate = {at};
    return saved;
}

double endOf(const BuildEventSavedData& saved, double now) {
    return buildWindow::end(saved.config, saved.data, now);
}

TEST(BuildRulesTest, EverybodyGetsThreeDaysAndWhatHeHasBought) {
    EXPECT_EQ(endOf(fair(), START + DAY), END);
    EXPECT_EQ(endOf(fair(), END - 10 * HOUR), END + 62 * HOUR) << "as long as he waits";
    EXPECT_EQ(endOf(begun(END - 10 * HOUR), END), END + 62 * HOUR);
    EXPECT_EQ(endOf(begun(START), END), END);

    const BuildEventExtensionData& offer = BuildEventExtensionData::usual();
    BuildEventSavedData saved = begun(START);
    buildExtension::apply(saved.data, offer, END - DAY);
    EXPECT_EQ(endOf(saved, END), END + 3 * DAY - 1000);
    buildExtension::apply(saved.data, offer, END + 5 * HOUR);
    EXPECT_EQ(endOf(saved, END + 5 * HOUR), END + 5 * HOUR + 3 * DAY);
    saved.data.addCurrency(10);
    EXPECT_EQ(saved.data.currencyCount, 30);
}

TEST(BuildRulesTest, AClassIsInPlayForWhatItHasToShow) {
    using namespace buildWindow;
    const auto claim = [](const BuildEventSavedData& saved, double now) {
        return claimOf(saved, saved.extensionData, now, now);
    };
    EXPECT_EQ(claim({}, START), NOTHING);
    EXPECT_EQ(claim(fair(), START - 1), NOTHING);
    EXPECT_EQ(claim(fair(), START), TO_BE_PLAYED);
    EXPECT_EQ(claim(fair(), END), NOTHING) << "Who never came needs no farewell";

    BuildEventSavedData saved = begun(START);
    EXPECT_EQ(claim(saved, END - 1), TO_BE_PLAYED);
    EXPECT_EQ(claim(saved, END), A_FAREWELL);
    saved.data.isFarewellShowed = true;
    EXPECT_EQ(claim(saved, END + DAY), AN_OFFER);
    EXPECT_EQ(claim(saved, END + 7 * DAY), NOTHING);
    EXPECT_EQ(claim(saved, END - DAY), NOTHING) << "A clock that is put back opens nothing";
    saved.extensionData.offerStartDate = END + HOUR;
    EXPECT_EQ(claim(saved, END + HOUR + 3 * DAY), NOTHING);

    buildExtension::apply(saved.data, BuildEventExtensionData::usual(), END + DAY);
    saved.extensionData.offerBought = true;
    EXPECT_EQ(claim(saved, END + DAY), TO_BE_PLAYED);
    EXPECT_EQ(claim(saved, END + 4 * DAY), A_FAREWELL);

    saved = begun(START);
    saved.data.isEventCompleted = true;
    saved.data.completeEventTime = START + DAY;
    EXPECT_EQ(claim(saved, START + DAY + HOUR), TO_BE_PLAYED);
    EXPECT_EQ(claim(saved, START + DAY + HOUR + 1), A_FAREWELL);
}

TEST(BuildRulesTest, TheOfferComesInTheLastTwoDays) {
    const auto isOffered = [](const BuildEventSavedData& saved, double now) {
        return buildExtension::isOfferedBeforeEnd(saved, saved.extensionData, now, now);
    };
    BuildEventSavedData saved = begun(START);
    EXPECT_FALSE(isOffered(saved, END - 48 * HOUR));
    EXPECT_TRUE(isOffered(saved, END - 47 * HOUR));
    EXPECT_FALSE(isOffered(fair(), END - HOUR));
    for (const auto& change : std::initializer_list<void (*)(BuildEventSavedData&)>{
             [](BuildEventSavedData& data) { data.extensionData.offerBought = true; },
             [](BuildEventSavedData& data) { data.data.isEventCompleted = true; },
             [](BuildEventSavedData& data) { data.data.maxDoneLevel = data.config.totalLevels(); },
             [](BuildEventSavedData& data) { data.config.extensionEnabled = false; }}) {
        BuildEventSavedData other = saved;
        change(other);
        EXPECT_FALSE(isOffered(other, END - HOUR));
    }
}

TEST(BuildRulesTest, TheSameNameAYearLaterIsANewEvent) {
    BuildEventConfig next = fair().config;
    EXPECT_FALSE(buildWindow::isAnother(next, begun(START), START + DAY));
    next.endTime.milliseconds += DAY;
    EXPECT_FALSE(buildWindow::isAnother(next, begun(START), START + DAY));
    next.startTime.milliseconds = END + 300 * DAY;
    next.endTime.milliseconds = END + 328 * DAY;
    EXPECT_TRUE(buildWindow::isAnother(next, begun(START), END + 301 * DAY));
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

BuildContent contentOf(const Files& files) {
    return BuildContent::read("a", [&](const std::string& name) {
        const auto file = files.find(name);
        return file == files.end() ? Value() : parseJson(file->second).value_or(Value());
    });
}

TEST(BuildRulesTest, ThingsAreBoughtOneAfterTheOther) {
    const BuildContent content = contentOf(smallPlace());
    EXPECT_EQ(content.totalUpgrades(), 3);
    EXPECT_EQ(content.presents.gifts.back().progress, 3) << "The last comes with the last thing";
    EXPECT_EQ(content.settings.upgradePriceTextColor, 0x9E590C);
    ASSERT_TRUE(content.find(2)->look(2).transitionIn->subResources);

    BuildEventData data;
    const BuildUpgrades things{content, data};
    EXPECT_EQ(things.priceUpTo(2), 40);
    EXPECT_FALSE(things.isMet(content.find(2)->rules(1).appearanceDependency));
    EXPECT_TRUE(things.isMet(content.find(2)->rules(2).buyButtonDependency));
    std::vector<int> prices;
    while (const auto* next = things.next()) {
        prices.push_back(things.priceOf(next->id));
        data.raise(next->id, things.stateOf(next->id) + 1);
    }
    EXPECT_THAT(prices, testing::ElementsAre(10, 20, 30));
    EXPECT_EQ(things.openedPresents(), 2);
    EXPECT_TRUE(things.areAllDone());
}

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
    phone.addCurrency(40);
    phone.maxDoneLevel = 8;
    buy(phone, 1, 10);
    tablet.addCurrency(10);
    buy(tablet, 1, 10);
    buy(tablet, 2, 25);
    tablet.extensionTime = 1000;

    BuildEventData both = phone;
    both.join(tablet);
    EXPECT_EQ(both.maxDoneLevel, 8);
    EXPECT_EQ(both.upgradeObjects.size(), 2);
    EXPECT_EQ(both.currencyCount, 70 - 35);
    EXPECT_EQ(both.extensionTime, 1000);
    tablet.join(phone);
    EXPECT_EQ(tablet.currencyCount, both.currencyCount);
    both.clearProgress();
    both.join(tablet);
    EXPECT_EQ(both.maxDoneLevel, 0) << "Who has begun anew isn't taken back";
}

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
        if (place != std::string::npos)
            files[file].replace(place, part.size(), instead);
        else
            files[file].resize(files[file].size() / 2);
        EXPECT_THROW(contentOf(files), Error) << part;
    }
    for (const auto& [name, _] : smallPlace()) {
        Files files = smallPlace();
        files.erase(name);
        EXPECT_THROW(contentOf(files), Error) << "without " << name;
    }
}

}  // namespace
}  // namespace game
