#include "game/kit/texts/LanguageData.h"
#include "tests/game/events/endlessOffer/EndlessOfferPlayer.h"
#include "tests/support/Sight.h"

/// What a player sees of the machine.
namespace game {
namespace {

/// Of each card its price, whether it is locked, its gifts and its bolts.
std::string machineSays() {
    return sightOf(openDialog<EndlessOfferMainDialog>()->content(), {"icon_lock", "tick"});
}

void take(TestGame& game, int step) {
    const bool isFree = offer()->chain().getVisibleOffers().front().isFree();
    game->tap(join("step ", step));
    if (!isFree) answerStore(game, "Buy", 0.5);
    collect(game);
}

/// With its fourth step the bar is full, and begins anew.
MAP_TEST(EndlessOfferMachineTest, ShowsThreeStepsAndTheBoltsOnTheWayToABox) {
    constexpr const char* LOOKS[] = {
        "0/10 | Free | 1 | Free | [icon_lock_vfx] | 1 | +3 | $0.99 | [icon_lock_vfx] | 20 | 1 | 2 | +5",
        "0/10 | Free | 1 | +3 | $0.99 | [icon_lock_vfx] | 20 | 1 | 2 | +5 | Free | [icon_lock_vfx] | 1 | +2",
        "3/10 | $0.99 | 20 | 1 | 2 | +5 | Free | [icon_lock_vfx] | 1 | +2 | $2.99 | [icon_lock_vfx] | 60 | 3 "
        "| 3 "
        "| +6",
        "8/10 | Free | 1 | +2 | $2.99 | [icon_lock_vfx] | 60 | 3 | 3 | +6 | Free | [icon_lock_vfx] | 2 | +2",
        "0/20 | $2.99 | 60 | 3 | 3 | +6 | Free | [icon_lock_vfx] | 2 | +2 | $3.99 | [icon_lock_vfx] | 80 | 3 "
        "| 3 "
        "| +8"};
    const std::string title = "Gift Machine | 3 days | ";
    meetTheMachine(game);
    EXPECT_FALSE(EndlessOfferMainDialog::open(app(), EndlessOfferMainDialog::BY_PLAYER)) << "It is open";
    for (int step = 1; step <= 4; ++step) {
        EXPECT_EQ(machineSays(), title + LOOKS[step - 1]);
        take(game, step);
    }
    EXPECT_EQ(machineSays(), title + LOOKS[4]);
    game->tap("step 6");
    EXPECT_TRUE(game->sees(getText("endless_offer_pop_up")));
    game->tap("about bolts");
    EXPECT_TRUE(game->sees(getText("endless_offer_bolts_pop_up")));
    closeMachine(game);
    EXPECT_EQ(sightOf(EventMap::get().icon("endlessOffer")), "3 days");
    openMachine(game);
    EXPECT_EQ(machineSays(), title + LOOKS[4]);
}

MAP_TEST(EndlessOfferMachineTest, FillsTheBarWhileTheNextCardIsStillLocked) {
    meetTheMachine(game);
    take(game, 1);
    game->tap("step 2");
    game->waitFor(getText("tap_to_continue"));
    game->tap(Point{768, 1000});
    const auto frame = [](std::string_view movie) {
        return frameOf(openDialog<EndlessOfferMainDialog>()->content(), movie);
    };
    waitUntil(game, [&] { return frame("tick_vfx") >= 0; });
    game->waitFor("3/10");
    EXPECT_THAT(machineSays(), testing::HasSubstr("3/10 | $0.99 | [icon_lock_vfx]"));
    game.wait(0.4);
    EXPECT_GT(frame("icon_lock_vfx"), 0) << "It opens";
}

MAP_TEST(EndlessOfferMachineTest, AFullBarOpensItsBox) {
    meetTheMachine(game);
    offer()->endlessOfferUserData.extraBonusProgress = 9;
    offer()->endlessOfferUserData.lastPurchasedOfferId = 1;
    offer()->chainChanged.dispatch();
    game->tap("prize 10");
    game.wait(0.5);
    EXPECT_THAT(machineSays(), testing::StartsWith("Gift Machine | 3 days | 9/10 | 5 | 1 | Free"));
    game->tap("step 2");
    game->waitFor(getText("tap_to_continue"));
    game->tap(Point{768, 1000});
    waitUntil(game, [] { return frameOf(global<Display>()->stage(), "gift_box_final_idle_vfx") >= 0; });
}

MAP_TEST(EndlessOfferMachineTest, ANewRunBeginsBeforeThePlayersEyes) {
    appData()->setCurrLangNum(GERMAN);
    meetTheMachine(game);
    take(game, 1);
    Value next = machineConfig(game);
    next["iteration"] = 2;
    next["titleLocalizations"] = Value::List{"Spring", "Frühling"};
    publish(game, "endless_offer_config", next);
    EXPECT_THAT(machineSays(), testing::StartsWith("Geschenkautomat | 3 Tage | 0/10 | Gratis | 1 | Gratis"));
    closeMachine(game);
    openMachine(game);
    EXPECT_THAT(machineSays(), testing::StartsWith("Frühling | 3 Tage | 0/10 |"));
}

}  // namespace
}  // namespace game
