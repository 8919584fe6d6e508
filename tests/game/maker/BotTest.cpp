#include <gmock/gmock.h>

#include "game/board/GameLocation.h"
#include "game/levels/lessons/TipFactory.h"
#include "tests/support/Places.h"
#include "tests/support/ScreenForBoards.h"
#include "tests/support/TestGame.h"
#include "tools/levels/Terrain.h"
#include "tools/levels/Touches.h"
#include "tools/levels/maker/Lessons.h"
#include "tools/levels/maker/Proof.h"
#include "tools/levels/maker/Templates.h"
#include "tools/levels/maker/Trial.h"

namespace levels {
namespace {

class BotTest : public testing::Test {
protected:
    BotTest() {
        _game.start();
        _game.show<ScreenForBoards>();
        _inGame.emplace(*_game.play([] { return &Context::current(); }));
    }

    static LevelData field(const std::string& head) {
        return readLevel(head +
                         "\n ooooooo \n ooooooo \n ooooooo \n ooooooo \n ooooooo \n ooooooo \n ooooooo");
    }

private:
    TestGame _game;
    std::optional<Context::Entry> _inGame;
};

TEST_F(BotTest, TakesTheMoveThatServesTheGoals) {
    // A line of hats on the left, one of bells on the right.
    const Move hats{{0, 2}, {1, 2}}, bells{{0, 4}, {1, 4}};
    const std::pair<const char*, Move> cases[] = {
        {"goals 1:9 \n 113.322 \n 451.254", hats},
        {"goals 2:9 \n 113.322 \n 451.254", bells},
        {"goals 1:9 snow \n 113.322 .....11 \n 451.254", bells},
        {"goals 2:9 \n 113.322 \n CC1.254", hats},
        {"goals 1:9 \n 113.322 \n 451.2^^", bells},
        {"goals 1:9 \n 113.322 \n 451.2vv", hats},
        {"goals 1:9 garlands \n 113.322 \n 451.2Gr \n G = garland 2", bells},
        {"goals 1:9 garlands \n 113.322 \n 451.2Gr \n G = garland 3", hats}};
    for (const auto& [text, best] : cases) {
        Table table(readLevel(text), 1);
        EXPECT_EQ(Bot(1, Bot::FLAWLESS).choose(*table), best) << text;
    }
}

TEST_F(BotTest, CarriesAnItemOffALedgeAndNotOntoOne) {
    const auto choiceOn = [](const char* text) {
        Table table(readLevel(text), 1);
        return Bot(1, Bot::FLAWLESS).choose(*table);
    };
    EXPECT_EQ(choiceOn("goals 2:9 \n 134.322 \n 145.254 \n D13.435 \n .54.543"), (Move{{2, 0}, {2, 1}}));
    EXPECT_EQ(choiceOn("goals 1:9 \n 134.322 \n 145.254 \n D13.435 \n 5.4.543"), (Move{{0, 4}, {1, 4}}));
}

TEST_F(BotTest, PlaysTheSameGameWhateverTheLimit) {
    const LevelData level = field("goals 1:30");
    const Play generous = play(level, 7, {.moves = 45});
    ASSERT_TRUE(generous.isWon);
    EXPECT_EQ(play(level, 7, {.moves = generous.moves}).score, generous.score);
    EXPECT_FALSE(play(level, 7, {.moves = generous.moves - 1}).isWon);
}

TEST_F(BotTest, AFittedLevelIsWonAsOftenAsMeantAndItsStarsAreEarned) {
    Trial trial(field("goals 1:45 2:45"), 60);
    trial.playUpTo(150);
    const LevelData level = trial.finish();
    int wins[4] = {};
    for (int tryNum = 1000; tryNum < 1200; ++tryNum) {
        const Play fresh =
            play(level, tryNum, {.moves = level.moves, .endPhaseMoves = PlayRules::THOSE_LEFT});
        wins[0] += fresh.isWon;
        for (int star = 0; star < 3; ++star)
            wins[star + 1] += fresh.isWon && fresh.score + fresh.endPhaseScore >= level.percents[star];
    }
    EXPECT_NEAR(wins[0], 120, 24);
    EXPECT_EQ(wins[1], wins[0]);
    EXPECT_NEAR(1.0 * wins[2] / wins[0], 0.85, 0.15);
    EXPECT_NEAR(1.0 * wins[3] / wins[0], 0.3, 0.2);
}

TEST_F(BotTest, GravityFillsJustTheCellsThatTheChecksExpect) {
    std::vector<Layout> layouts{Layout(readLevel("ooooo \n oIIIo \n ooooo")),
                                Layout(readLevel("ooooo \n oI.Io \n ooooo"))};
    for (const auto& [name, sizes] : Templates(test::inSources("content/levels")).shapes)
        for (const Shape& shape : sizes) layouts.push_back(shape.layout);
    for (Layout layout : layouts) {
        for (Cell cell : layout.cells())
            if (layout[cell].kind == ANY_COLOR) layout[cell].kind = NO_PIECE;
        LevelData level = field("colours 1 2 3 4 5 6 goals 1:9999");
        layout.layInto(level);
        Table table(level, 1);
        table.settle();
        const Terrain terrain(layout, Terrain::WHEN_CLEARED);
        for (Cell cell : layout.cells())
            ASSERT_EQ(terrain.isOpen(cell) && table->tileMatrix.getValue(cell), terrain.isFed(cell))
                << toText(layout);
    }
}

TEST_F(BotTest, ALessonThatDoesNotFitItsBoardIsFoundOut) {
    const TipScript& first = *TipFactory::scriptOf(1);
    const auto stepsOn = [&](const std::string& goals, const std::string& row) {
        const std::string grid = "\n 3453453 \n 4534534 \n 5341345 \n 3415153 \n 2235434 \n" + row;
        return rehearse(readLevel(goals + grid), first, 1).stepsDone;
    };
    EXPECT_EQ(stepsOn("goals 1:99", "4524345"), 2);
    EXPECT_EQ(stepsOn("goals 1:99", "4514345"), 1);
    EXPECT_EQ(stepsOn("goals 1:3", "4524345"), 1);
}

TEST_F(BotTest, TheProofFailsForWhatCannotBeShipped) {
    const std::pair<const char*, const char*> cases[] = {
        {"level 28 stars 1 2 3 goals 6:9", "never falls"},
        {"level 1 stars 1 2 3 goals 1:9", "of its lesson"},
        {"level 28 stars 1 2 3 goals 1:900 moves 2", "doesn't win"},
        {"level 28 stars 900000 900001 900002 goals 1:3", "with a star"}};
    for (auto [head, fault] : cases) {
        LevelData level = field(head);
        level.levelPackName = CAMPAIGN;
        EXPECT_THAT([&] { prove(level); }, testing::ThrowsMessage<std::exception>(testing::HasSubstr(fault)));
    }
    EXPECT_NO_THROW(prove(field("level 28 stars 1 2 3 goals 1:9")));
}

TEST(BotOnScreen, FollowsTheLessonAndWinsByTouches) {
    TestGame game;
    game.start();
    game.startLevel(3);
    game.playThrough([&] {
        playByTouches(*game, Bot(1), 2);
        EXPECT_EQ(loc()->moves->moveNum, 2);
        EXPECT_EQ(loc()->statistics.explodedBombs.size(), 1u);
        playByTouches(*game, Bot(1), 99);
        EXPECT_TRUE(loc()->outcome.isCompleted);
    });
}

}  // namespace
}  // namespace levels
