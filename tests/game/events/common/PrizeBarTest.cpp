/*
 * Checks that a prize bar runs to a new value, reports its arrival and the prize it reached, and
 * opens one bubble at a time on taps.
 */
#include "game/events/common/PrizeBar.h"
#include "tests/game/map/MapTest.h"

namespace game {
namespace {

MAP_TEST(PrizeBarTest, RunsOnceForEachChangeAndTellsWhatItReached) {
    enter();
    std::vector<double> shown;
    int arrivals = 0, opened = 0;
    const auto gift = [] { return Ref<Node>(make<Group>()); };
    PrizeBarLook look{.body = make<Group>(), .fill = [&](double value) { shown.push_back(value); }};
    look.number = PrizeBarLook::outOf(9);
    // The prizes add 1 and 10, so the sum tells which were reached and how often: 10 means the
    // second once and the first not at all.
    const Ref<PrizeBar> bar = map()->addChild(make<PrizeBar>(
        look, std::vector<Prize>{{.value = 3, .view = gift(), .onReached = always([&] { opened += 1; })},
                                 {.value = 5, .view = gift(), .onReached = always([&] { opened += 10; })}}));
    bar->arrived.addListener(always([&] { ++arrivals; }));
    bar->show(3);
    // The bar already stands at 3, so there is no run, no arrival and no prize.
    bar->run(3);
    game.wait(1);
    EXPECT_EQ(arrivals, 0);
    EXPECT_EQ(opened, 0);

    bar->run(5);
    game.wait(0.3);
    EXPECT_TRUE(game->sees("4/9"));
    game.wait(0.5);
    EXPECT_TRUE(game->sees("5/9"));
    // Has to be checked before show(1) below, which takes the bar back.
    EXPECT_TRUE(std::ranges::is_sorted(shown));
    EXPECT_EQ(arrivals, 1);
    EXPECT_EQ(opened, 10);

    bar->run(9);
    // Breaks off the run to 9, which must then report no arrival.
    bar->show(1);  // another state has come
    game.wait(1);
    EXPECT_TRUE(game->sees("1/9"));
    EXPECT_EQ(arrivals, 1);
}

MAP_TEST(PrizeBarTest, OneBubbleAtATimeTellsWhatAPrizeHolds) {
    enter();
    const Ref<Node> views[] = {make<Group>(), make<Group>()};
    views[1]->setX(900);
    const Ref<PrizeBar> bar = map()->addChild(make<PrizeBar>(
        PrizeBarLook{.body = make<Group>()},
        std::vector<Prize>{{1, {{"diamonds", 11}}, views[0]}, {2, {{"diamonds", 22}}, views[1]}}));
    bar->setPosition({200, 1200});
    game->tap("prize 1");
    EXPECT_TRUE(game->sees("11"));
    game->tap("prize 2");
    EXPECT_TRUE(game->sees("22") && !game->sees("11"));
    // A second tap on the same prize closes its bubble.
    game->tap("prize 2");
    EXPECT_FALSE(game->sees("22"));

    game->tap("prize 1");
    game.wait(0.5);
    game->tap("bubble");
    game.wait(0.5);
    EXPECT_FALSE(game->sees("11")) << "It lies on what the player wants to see or touch";
}

}  // namespace
}  // namespace game
