/*
 * Plays one level along three ways of building a board and expects the same final text from each.
 * compare() writes the level as the editor's XML, reads that back both directly and by way of
 * JSON, and also copies the level into a draft for EditingLevelCreator. A bot then plays each
 * board, and its score and layout become the string that is compared. One test feeds in the levels
 * of the campaign, the other takes boards painted at random in the editor.
 */
#include "game/board/GameLocation.h"
#include "game/board/building/LevelLayout.h"
#include "game/editor/format/XMLtoLevelDataParser.h"
#include "game/levels/EditingLevelCreator.h"
#include "tests/game/editor/EditorTest.h"
#include "tests/support/Places.h"
#include "tests/support/ScreenForBoards.h"
#include "tools/levels/Bot.h"

namespace game {
namespace {

/// What is tried out is what players get: the same seed and the same moves end alike in a play-test, from the
/// level's document, and from a pack file.
class ThreeRoadsTest : public EditorTest {
protected:
    static void compare(const LevelData& original) {
        const LevelData level = withoutWhatOnlyPlayTestsHave(original);
        const XmlElement document = parseXml(XMLtoLevelDataParser::traceEditorMatrix(level)).value();
        const std::string end = playedFrom(XMLtoLevelDataParser::parseOneLevelDataFromXML(document));
        EXPECT_EQ(end, playedFrom(XMLtoLevelDataParser::convertXML2JSON2LevelData(document)));
        const Ref<EditingLevelData> draft = make<EditingLevelData>();
        // Assigns only the LevelData part of the draft; what EditingLevelData adds to it keeps its
        // initial values.
        static_cast<LevelData&>(*draft) = level;
        EXPECT_EQ(end,
                  endOf(*EditingLevelCreator::create(*draft, {.level = {}, .seed = 5, .hasShow = false})))
            << levels::toText(level);
        emptyBin();
    }

private:
    static std::string playedFrom(const LevelData& level) {
        return endOf(*GameLocation::createInstance(
            {.level = std::make_shared<LevelData>(level), .seed = 5, .hasShow = false}));
    }

    /// The board after some moves of the bot.
    static std::string endOf(GameLocation& board) {
        // A new bot with a fixed seed for each board, so that its choices don't depend on the
        // boards played before.
        levels::Bot bot(7);
        const auto settle = [&] {
            while (!board.outcome.isDecided() && !board.isWaitingForPlayer()) board.advance();
        };
        settle();
        // Ends before the eighth move when the game is decided or the bot finds nothing to do.
        for (int move = 0; move < 8 && !board.outcome.isDecided(); ++move) {
            const auto choice = bot.choose(board);
            if (!choice) break;
            // A choice that starts and ends in the same cell sets that cell off; otherwise the two
            // cells are swapped.
            choice->from == choice->to ? board.setOff(choice->from) : board.swap(choice->from, choice->to);
            settle();
        }
        // The text has to be built before the instance is destroyed, because board refers to it.
        const std::string end =
            join(board.levelScore(), '\n', levels::toText(levels::Layout(levelOf(board))));
        GameLocation::destroyInstance();
        return end;
    }

    /// Only a play-test begins with a snow machine's minions, and knows what lies under a bomb.
    static LevelData withoutWhatOnlyPlayTestsHave(LevelData level) {
        for (OtherTileData& entry : level.otherTilesData)
            if (entry.tType == PlacedType::PROPAGATOR) entry.sockCount = 0;
        std::erase_if(level.otherTilesData, [](const OtherTileData& entry) {
            return entry.tType == PlacedType::FIXED_TILE && isBomb(entry.colorNum);
        });
        return level;
    }
};

TEST_F(ThreeRoadsTest, LeadToTheSameForDrawnLevels) {
    game.show<ScreenForBoards>();
    game.play([] {
        for (const auto& passage : levels::readPassages(test::inSources("content/levels/campaign")))
            compare(levels::readLevel(passage));
    });
}

TEST_F(ThreeRoadsTest, LeadToTheSameForWhateverIsPainted) {
    constexpr int BOARDS = 300, TOUCHES = 12;
    Chance chance(3);
    const std::span<const Tool> tools = Tool::all();
    // Levels are gathered first and compared afterwards, since painting needs the editor's screen
    // and the boards are played under ScreenForBoards.
    std::vector<LevelData> painted;
    open(
        "colours 1 2 3 4 5 goals 1:999\n ooooooo\n ooooooo\n ooooooo\n ooooooo\n ooooooo\n ooooooo\n "
        "ooooooo");
    for (int board = 0; board < BOARDS; ++board) {
        // The board isn't opened anew in between, so touches pile up: the first level has had 12
        // of them, the second 24, the last 3600.
        for (int touches = 0; touches < TOUCHES; ++touches) {
            game.play([&] { screen->tools()->choose(chance.oneOf(tools)); });
            touch({chance.between(0, 6), chance.between(0, 6)});
        }
        painted.push_back(level());
    }
    game.show<ScreenForBoards>();
    game.play([&] { std::ranges::for_each(painted, compare); });
}

}  // namespace
}  // namespace game
