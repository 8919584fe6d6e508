#include "frondel/Movie.h"
#include "game/events/build/BuildEventTexts.h"
#include "game/events/build/dialogs/BuildLook.h"
#include "game/events/build/location/BuildEventProgressBar.h"
#include "game/events/build/location/BuildEventUpgradeLocation.h"
#include "game/rewards/BoostersModel.h"
#include "game/shop/window/DiamondsShopDialog.h"
#include "tests/game/events/build/PlacePlayer.h"
#include "tests/support/Sight.h"

/// What a player sees at a build event's place.
namespace game {
namespace {

/// The thing that is mended first, the price of the next, lives, currency, and the presents ahead.
std::string fairSays() {
    return sightOf(buildPlace()->content(),
                   {"Object_1", "bigger_game_el1", "prog_bar_new_gift", "build_present"});
}

constexpr const char *CURRENCY = " | [bigger_game_el1]", *PRESENT = " | [prog_bar_new_gift_c1_idel]",
                     *HERO = " | [build_present_progress_a1]";

int lampsLit() {
    int lit = 0;
    player::visitVisible(buildPlace()->progressBar()->content(), 0, [&](Node* node, int) {
        const auto* lamp = dynamic_cast<const frondel::Movie*>(node);
        lit += lamp && lamp->name().starts_with("progress_bar_el1") && lamp->frame() == lamp->numFrames() - 1;
    });
    return lit;
}

void visit(TestGame& game, int upgrades, int currency) {
    mend(upgrades, currency);
    game.show<BuildEventLocationScreen>();
    game.wait(2);
}

MAP_TEST(PlaceLookTest, TheFairTellsWhatIsMendedAndWhatComesNext) {
    beginBuildEvent(game, "build");
    visit(game, 1, 300);
    EXPECT_EQ(fairSays(),
              join("[Object_1_light_2] | [Object_1_stage_2] | 50 | [bigger_game_el1] | Play | 5 | Full | 300",
                   CURRENCY, PRESENT, PRESENT, PRESENT, HERO));
    EXPECT_EQ(lampsLit(), 1);
    const std::string afterwards =
        join("[Object_1_light_3] | [Object_1_stage_3] | 80 | [bigger_game_el1] | Play | 5 | Full | 250",
             CURRENCY, PRESENT, PRESENT, HERO);
    buyNext(game);
    EXPECT_EQ(fairSays(), afterwards);
    EXPECT_EQ(lampsLit(), 2);
    EXPECT_TRUE(buildManager()->inPlay()->skipTutorial()) << "The next event needn't teach it";
    game->tap("icon_plus");
    waitForDialog<DiamondsShopDialog>(game);
    game->pressBack();
    game.wait(1);
    game.show<BuildEventLocationScreen>();
    game.wait(2);
    EXPECT_EQ(fairSays(), afterwards);
    EXPECT_EQ(lampsLit(), 2);
    game->tap("prize 5");
    game.wait(0.5);
    EXPECT_GT(fairSays().size(), afterwards.size()) << "The bubble says how much is in it";
    visit(game, 10, 5);
    EXPECT_EQ(fairSays(), join("[Object_1_light_3] | [Object_1_stage_3] | 5 | Full | 5", CURRENCY));
}

/// The next card shines if it can be opened. Those that can't be paid yet are in the shade.
MAP_TEST(PlaceLookTest, TheHouseTellsWhichWindowsCanBeOpened) {
    const auto houseSays = [] {
        return replaceAll(sightOf(buildPlace()->content(), {"Object_glow", "Object_0", "Object_4",
                                                            "decoration_tile", "prog_bar_new_gift"}),
                          "Object_0_stage_0", "shade");
    };
    beginBuildEvent(game, "card");
    mend(3);
    const int bothPrices = buildManager()->upgrades().priceUpTo(5);
    const std::string next = "[Object_glow] | [Object_4_stage_1] | [shade] | [shade] | [shade] | [shade]",
                      price = " | 75 | [decoration_tile_element]", rest = " | Play | 5 | Full | ";
    visit(game, 0, bothPrices - 1);
    EXPECT_EQ(houseSays(), join(next, " | [shade]", price, PRESENT, PRESENT, rest, bothPrices - 1));
    visit(game, 0, bothPrices);
    EXPECT_EQ(houseSays(), join(next, price, PRESENT, PRESENT, rest, bothPrices));
    buyNext(game);
    EXPECT_EQ(houseSays(),
              join("[Object_glow] | [shade] | [shade] | [shade] | [shade] | [Object_4_open]", PRESENT,
                   PRESENT, " | 90 | [decoration_tile_element]", rest, bothPrices - 75));
    buildManager()->eventData().currencyCount = 1000;
    buildPlace()->goOn();
    game.wait(2);
    EXPECT_THAT(houseSays(), testing::Not(testing::HasSubstr("shade")));
    game->tap("card 7");
    EXPECT_TRUE(game->sees(buildText(BuildTexts::OPEN_PREVIOUS_CARDS)));
    mend(4, 1000);
    game.show<BuildEventLocationScreen>();
    buyNext(game);
    EXPECT_GE(frameOf(buildPlace()->content(), "final_card_MC"), 0) << "All are open";
}

MAP_TEST(PlaceLookTest, WhoHasTooLittleIsTold) {
    beginBuildEvent(game, "build");
    visit(game, 1, 49);
    game->tap("upgrade");
    game.wait(0.5);
    EXPECT_TRUE(game->sees(buildText(BuildTexts::NOT_ENOUGH_RESOURCES)));
    game.wait(3);
    EXPECT_FALSE(game->sees(buildText(BuildTexts::NOT_ENOUGH_RESOURCES)));
}

MAP_TEST(PlaceLookTest, APhotoWaitsUntilAllIsMended) {
    beginBuildEvent(game, "build");
    mend(6);
    buildManager()->eventData().maxDoneLevel = buildManager()->config().totalLevels() - 1;
    EXPECT_TRUE(buildManager()->canPlayLevel());
    ++buildManager()->eventData().maxDoneLevel;
    EXPECT_FALSE(buildManager()->canPlayLevel());
    game.show<BuildEventLocationScreen>();
    game.wait(2);
    game->tap("photo");
    game.wait(1);
    EXPECT_TRUE(game->sees(buildText(BuildTexts::SHARE_LOCKED)));
}

MAP_TEST(PlaceLookTest, AThingThatIsDoneIsOfferedAsAPhoto) {
    beginBuildEvent(game, "build");
    const auto isShared = [] {
        const auto* next = buildManager()->upgrades().next();
        return next->rules(buildManager()->upgrades().stateOf(next->id) + 1).showShare;
    };
    while (!isShared()) mend(1, 1000);
    game.show<BuildEventLocationScreen>();
    const double scale = buildPlace()->upgradeLocation()->content()->scaleX();
    game->tap("upgrade");
    bool hasPresent = false;
    waitUntil(game, [&] {
        if (game->sees(getText("tap_to_continue"))) {
            hasPresent = true;
            game->tap(Point{768, 700});
        }
        return openDialog<ShareDialog>() != nullptr;
    });
    EXPECT_TRUE(hasPresent);
    game.wait(1);
    game->pressBack();
    game.wait(4);
    EXPECT_EQ(buildPlace()->upgradeLocation()->content()->scaleX(), scale);
    EXPECT_THAT(fairSays(), testing::EndsWith(HERO)) << "The presents are back";
}

MAP_TEST(PlaceLookTest, TheLastPresentIsALargeOne) {
    beginBuildEvent(game, "build");
    mend(11, 1000);
    EXPECT_EQ(buildPurse()->buy(buildManager()->upgrades().next()->id)->present->presentType,
              BoostersModel::BUILD_EVENT_FINAL_PROGRESS_GIFT);
}

/// The third lesson stands beside the place until the player does what it says.
MAP_TEST(PlaceLookTest, ALessonEndsWithWhatItTeaches) {
    beginBuildEvent(game, "card");
    mend(1, 60);
    buildManager()->eventData().maxDoneLevel = 2;
    buildManager()->eventData().isTutorThreeShowed = false;
    game.show<BuildEventLocationScreen>();
    game->waitFor(buildText(BuildTexts::TUTORIAL_3_1));
    game.wait(1);
    const auto hand = [] { return frameOf(global<Display>()->stage(), buildLook().lesson.hand.text()); };
    EXPECT_GE(hand(), 0);
    buyNext(game);
    EXPECT_LT(hand(), 0);
    EXPECT_FALSE(game->sees(buildText(BuildTexts::TUTORIAL_3_1)));
    game.show<BuildEventLocationScreen>();
    game.wait(3);
    EXPECT_FALSE(game->sees(buildText(BuildTexts::TUTORIAL_3_1)));
    game->tap("how to play");
    game.wait(5);
    for (const std::string& rule :
         {getText("decorating_event_rules_step1"), buildText(BuildTexts::HOW_TO_PLAY_2),
          buildText(BuildTexts::HOW_TO_PLAY_3), getText("decorating_event_rules_step4")})
        EXPECT_TRUE(game->sees(rule)) << rule;
}

}  // namespace
}  // namespace game
