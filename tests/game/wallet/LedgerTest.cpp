/*
 * Lets a monkey play levels and compares what the player really owns with what analytics was told
 * about it. One function reads the purse; the ledger starts from the same amounts, adds and takes
 * away by the recorded events, and throws as soon as the two differ. One ledger serves both runs,
 * from the start of a level and from its last move, so the closing checks show that somewhere
 * bundles were bought and levels continued.
 */
#include <map>
#include <optional>

#include "game/play/dialogs/PreDefeatDialog.h"
#include "game/play/timeBoosters/TimeBoostersDialog.h"
#include "game/wallet/DiamondsProcessor.h"
#include "game/wallet/TimeBoostersManager.h"
#include "tests/game/play/dialogs/InALevel.h"
#include "tests/support/MonkeyRun.h"

namespace game {
namespace {

using Goods = std::map<std::string, int>;  // by their names in analytics

Goods owned() {
    // The keys must equal the item ids in the events, since an event whose id is not found here is
    // passed over as not about goods.
    Goods goods{{"diamonds", appData()->diamondCount},
                {"bomb", appData()->bomb1Count()},
                {"cross_bomb", appData()->bomb2Count()},
                {"color_bomb", appData()->bomb3Count()},
                {"mitten", appData()->mittenCount()}};
    for (const TimeBooster::Id type : TimeBooster::TYPES)
        goods[std::string(TimeBooster::of(type).boosterName)] =
            app()->timeBoostersManager->getBoosterCount(type);
    return goods;
}

/// Follows what analytics is told, which must explain all that the player has, also after a new start.
struct Ledger {
    // The first is the sum of all events so far; the second is what that sum was before it last
    // changed, for a restart that lost the latest save.
    Goods expected, beforeNews;
    int boughtBundles = 0, paidBundles = 0, continues = 0;
    std::string player;  // another account brings its own purse

    void check() {
        auto& telemetry = dynamic_cast<platform::FakeTelemetry&>(*global<platform::Telemetry>());
        const Goods lastSeen = expected;
        std::optional<Goods> saved;  // when the program has ended before it saved what it told last
        // Taking the list away leaves an empty one behind, so each record is counted once.
        for (const Value& record : std::exchange(telemetry.sent, {})) {
            const std::string& event = record["analytics"].text();
            // A login marks a new start, which may have lost unsaved changes. With 50 diamonds at
            // the last check and 10 spent before the login, the saved state may still be 50. If
            // nothing was counted before the login, the loss may concern the news of an earlier
            // check. Later events are counted on both sums.
            if (event == "login") saved = expected == lastSeen ? beforeNews : lastSeen;
            if (saved) count(*saved, event, record["parameters"]);
            if (count(expected, event, record["parameters"])) countShop(event, record["parameters"]);
        }
        // The older state is accepted only if it matches the purse exactly; otherwise the full sum
        // still has to.
        if (saved && owned() == *saved) expected = *saved;
        if (expected != lastSeen) beforeNews = lastSeen;
        const std::string before = std::exchange(player, appData()->playerId());
        // The events do not explain another account's purse, so it is taken as it stands. On the
        // first check no player is known yet, and nothing is taken over.
        if (!before.empty() && player != before) expected = owned();
        if (owned() != expected)
            throw Error(
                join("Has ", testing::PrintToString(owned()), " for ", testing::PrintToString(expected)));
        if (boughtBundles != paidBundles)
            throw Error(join(paidBundles, " bundles paid, ", boughtBundles, " arrived"));
    }

    /// Whether it is about goods.
    static bool count(Goods& goods, std::string_view event, const Value& details) {
        const auto item = goods.find(details["item_id"].text());
        if (item == goods.end()) return false;
        const int amount = details["item_amount"].integer();
        // A used booster counts as one, whatever amount is given. Earning and spending go by the
        // amount: 100 diamonds less 30 spent leave 70.
        if (event == "booster_used") --item->second;
        if (event.ends_with("_earned")) item->second += amount;
        if (event == "currency_spend") item->second -= amount;
        return true;
    }

    void countShop(std::string_view event, const Value& details) {
        // The missing first letter lets both Booster and booster match. Goods spent from another
        // source count as a continue.
        const bool isShop = details["source"].text().find("ooster") != std::string::npos;
        if (event.ends_with("_earned")) boughtBundles += isShop;
        if (event == "currency_spend") ++(isShop ? paidBundles : continues);
    }
};

TEST(LedgerTest, WhateverTheMonkeyDoesDiamondsAndBoostersAddUp) {
    Ledger ledger;
    const auto prepare = [&](TestGame& game) {
        game.start();
        game.play([&] {
            DiamondsProcessor::getInstance()->addDiamonds(5000);
            appData()->setBomb1Count(0), appData()->setMittenCount(0);
            app()->timeBoostersManager->cheatsClearAll();
            app()->timeBoostersManager->announcementDialogShown();
            // Read last, so that the ledger begins with exactly what the preparation leaves.
            ledger.expected = owned();
        });
        game.startLevel(smallLevel(28, "1:900", 1));
    };
    runMonkey(prepare, [&] { ledger.check(); });
    // Goes on from the first preparation up to the offer to continue, so that the second run
    // begins there and need not find it by chance.
    const auto prepareLastMove = [&](TestGame& game) {
        prepare(game);
        waitForDialog<TimeBoostersDialog>(game);
        game->tap("next");
        game.wait(1);
        takeThreeHats(game);
        waitForDialog<PreDefeatDialog>(game);
    };
    runMonkey(prepareLastMove, [&] { ledger.check(); });
    EXPECT_GT(ledger.paidBundles, 0);
    EXPECT_GT(ledger.continues, 0);
}

}  // namespace
}  // namespace game
