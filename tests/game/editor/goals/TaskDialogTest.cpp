/*
 * Tests the editor's task dialog by tapping its buttons and reading the level that they change.
 * The fixture opens the editor and then the dialog, so each test begins with the dialog in front;
 * to paint, a test has to close it first. Covered are goals and colours, goals ticked by painting,
 * the two ways to earn stars, and the counts of what falls in.
 */
#include "tests/game/editor/EditorTest.h"

namespace game {
namespace {

class TaskDialogTest : public EditorTest {
protected:
    void SetUp() override {
        EditorTest::SetUp();
        screen = game.show<EditorScreen>();
        tap("task");
    }
    void tap(std::string_view button) {
        game->tap(button);
        game.wait(0.2);
    }
};

using testing::ElementsAre;

TEST_F(TaskDialogTest, GoalsAreCountedAndGoWithTheirColour) {
    for (const char* button : {"goal 1 +", "goal 8 +", "goal 8 +", "goal 8 -", "goal 3 +", "goal 7 -"})
        tap(button);
    // In the order of the first taps, not by number. Goal 8 went up twice and down once, and the
    // minus on goal 7, which had no count, adds no entry.
    EXPECT_THAT(level().elementTasks, ElementsAre(ElementTask{1, 1}, ElementTask{8, 1}, ElementTask{3, 1}));
    EXPECT_TRUE(game->sees("count 3"));
    tap("goal 3");
    // Tapping the goal itself switches its colour, so 9 joins the colours without becoming a goal.
    tap("goal 9");
    EXPECT_THAT(level().elementTasks, ElementsAre(ElementTask{1, 1}, ElementTask{8, 1}));
    EXPECT_THAT(level().colors, ElementsAre(1, 2, 4, 5, 6, 9));
    EXPECT_TRUE(game->sees("count 2"));
}

TEST_F(TaskDialogTest, WhatIsPaintedTicksItsGoalForGood) {
    game->tap(Point{20, 1000});  // beside it
    game.wait(0.2);
    use(Palette::BACK, 5, {0, 0});
    use(Palette::LOCK, 1, {0, 1});
    use(Palette::BACK, 4, {0, 1});
    use(Palette::OTHER, 4, {0, 2});
    // Covers what the first stroke left in this cell; the goals ticked so far have to stay
    // nonetheless.
    use(Palette::BACK, 4, {0, 0});
    EXPECT_TRUE(level().snowTask && level().iceTask && level().iceWallTask);
    tap("task");
    EXPECT_TRUE(game->sees("count 2")) << "Stars count obstacles, too";
    tap("goal 80");
    EXPECT_FALSE(level().snowTask);
}

TEST_F(TaskDialogTest, StarsAreEarnedByPercentsOrByScores) {
    EXPECT_THAT(level().percents, ElementsAre(100, 125, 150));
    tap("1 star % -");
    EXPECT_EQ(level().percents[0], 95);
    tap("Stars score");
    EXPECT_TRUE(level().starsScoreLevel);
    // Scores bring their own starting values, and the 95 set above isn't carried over.
    EXPECT_THAT(level().percents, ElementsAre(1000, 2000, 4000));
    tap("2 Star Score +");
    tap("type 3 Star Score");
    game.device.prompt->answer("OK", "-5");
    game.wait(0.2);
    // The plus adds 10 to the second score, and the typed -5 is held at 0.
    EXPECT_THAT(level().percents, ElementsAre(1000, 2010, 0));
    tap("Stars score");
    EXPECT_THAT(level().percents, ElementsAre(100, 125, 150));
}

TEST_F(TaskDialogTest, WhatFallsInIsCountedAlsoWhileAButtonIsHeld) {
    tap("Deer min moves -");
    tap("cookies max on stage +");
    // The minus on a count that is already 0 leaves it there instead of going below.
    EXPECT_EQ(level().dropDown2, (SpawnerData{.maxOnStage = 1}));
    EXPECT_EQ(level().cookies, (SpawnerData{.maxOnStage = 2}));
    const Rectangle button = game.play([] {
        const Node* found = nullptr;
        // Looks the button up among the visible nodes by its name, to get its bounds on the stage
        // for a press at a chosen point.
        player::visitVisible(global<Display>()->stage(), 0, [&](const Node* node, int) {
            if (node->name() == "Santa count +") found = node;
        });
        return found->bounds(nullptr);
    });
    const Point place{button.x + 20, button.y + 20};
    // A drag that ends where it began is a button held down; a count above 5 shows that holding
    // repeats the step.
    game->drag(place, place, 1);
    EXPECT_GT(level().dropDown.count, 5);
}

}  // namespace
}  // namespace game
