/*
 * Checks how gifts are read from configuration and how an event can take over a gift. TicketEvent
 * registers a card of callbacks for "vertical"; granting, drawing and the steps after a reward
 * then run through that card and leave their traces in the event's counters. Once the event stops
 * running, the same gift turns into the substitute that the card names.
 */
#include <gmock/gmock.h>

#include "core/Json.h"
#include "game/app/AppData.h"
#include "game/calendar/Events.h"
#include "game/rewards/Bonus.h"
#include "game/rewards/GiftConfig.h"
#include "game/rewards/effect/SimplePresent.h"
#include "game/rewards/names/levelMap.h"
#include "tests/game/rewards/Gifts.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

using testing::ElementsAre;

TEST(GiftConfigTest, IsReadInTheOrderInWhichGiftsAreShown) {
    // The order of the result is fixed and doesn't follow the JSON: bomb1 comes before diamonds
    // although written after it. Old names are translated, "3" is read as a number and 2.9 is cut
    // to 2. Two names for one gift stay two entries. Zero, negative, boolean, unreadable and
    // unknown entries vanish, except that avatar is kept with 0.
    const std::pair<const char*, std::vector<GiftData>> cases[] = {
        {R"({"diamond": 10, "bomb1": 2})", {{"bomb1", 2}, {"diamonds", 10}}},
        {R"({"candyIcon": 1, "candy": "3", "moves_time": 2.9})",
         {{"moves_time", 2}, {"candyIcon", 3}, {"candyIcon", 1}}},
        {R"({"bomb2": 0, "mitten": -1, "bomb1": true, "bomb3": "many", "moves": null, "house": 3})", {}},
        {R"({"avatar": 0})", {{"avatar", 0}}},
        {R"({"avatar": null})", {{"avatar", 0}}},
        {"[5]", {}},
        {"null", {}},
    };
    for (const auto& [json, gifts] : cases) {
        const auto items = parseGiftFromConfig(parseJson(json).value());
        EXPECT_EQ(std::vector<GiftData>(items.begin(), items.end()), gifts) << json;
    }
}

/// An event that counts a gift itself, as long as it runs, and shows another present.
struct TicketEvent : Object {
    int tickets = 0, picturesMade = 0, stepsAdded = 0;
    bool isRunning = true;

    // The card's callbacks capture nothing, so they reach the counters through this single
    // instance, the same one that the test reads.
    static TicketEvent* getInstance() { return singleton<TicketEvent>(); }
    static Event card() {
        return {
            .name = "tickets",
            .bonuses = {{.name = "vertical",
                         .add = [](int amount) { getInstance()->tickets += amount; },
                         .isUsable = [] { return getInstance()->isRunning; },
                         .otherwise = "mitten",
                         .createIcon = [](int count) -> Node* {
                             getInstance()->picturesMade += count;
                             return make<Group>();
                         }}},
            .afterReward = [](RewardEffectController&, const BoostersModel&) { ++getInstance()->stepsAdded; },
            .presents =
                [] {
                    return std::vector<PresentLook>{
                        {.type = BoostersModel::COMPETITION_EMPTY, .open = levelMap::present1_open}};
                }};
    }
};

TEST(EventGiftsTest, AreCountedShownAndReplacedByTheirEvent) {
    TestGame game;
    game.start();
    game.settle();
    game.playThrough([&] {
        // The card has to be known before the reward is built, since building it already decides
        // whether "vertical" is kept or replaced.
        addEvent(TicketEvent::card());
        auto* event = TicketEvent::getInstance();
        const Ref<BoostersModel> gift = rewardOf({{"vertical", 3}});
        // Adding and showing are separate: addReward counts the tickets, while showReward draws
        // them and runs the steps that follow.
        gift->addReward();
        showReward(gift);
        game.wait(3);
        EXPECT_EQ(event->tickets, 3);
        // createIcon adds the count it is given, so 3 is the sum over all icons, however many were
        // made.
        EXPECT_EQ(event->picturesMade, 3);
        EXPECT_EQ(event->stepsAdded, 1);
        EXPECT_EQ(PresentLook::of(BoostersModel::COMPETITION_EMPTY).open, levelMap::present1_open);

        event->isRunning = false;
        const int mittens = appData()->mittenCount();
        // isUsable now answers false, so the two go to the mittens and the tickets stay at 3. A
        // reward built now holds the substitute from the start.
        grant({{"vertical", 2}}, {});
        EXPECT_EQ(event->tickets, 3);
        EXPECT_EQ(appData()->mittenCount(), mittens + 2);
        EXPECT_THAT(rewardOf({{"vertical", 2}})->items, ElementsAre(GiftData{"mitten", 2}));
    });
}

}  // namespace
}  // namespace game
