#include <gmock/gmock.h>

#include "core/Error.h"
#include "tools/levels/LevelText.h"

namespace levels {
namespace {

TEST(LevelText, GivesCodesAndPlacedPieces) {
    const LevelData level =
        readLevel(R"(level 7 "Small"  colours 1 2 3 5  goals 3:20 snow  falling item 2 3 6 1
        .o*3  .2.c  .1..
        _GrS  1...  ....
        ooDo  pp.h  ...b
        S = sock 4)");
    EXPECT_EQ(level.tileMatrixArray,
              (std::vector<std::vector<int>>{{0, 10, 16, 33}, {2, 1, 1, 1}, {5, 5, 1, 35}}));
    EXPECT_THAT(level.otherTilesData, testing::ElementsAre(OtherTileData{PlacedType::FIXED_TILE, 0, 3, 3},
                                                           OtherTileData{PlacedType::GARLAND_HEAD, 1, 1, 4},
                                                           OtherTileData{PlacedType::GARLAND_TAIL, 1, 2},
                                                           OtherTileData{PlacedType::SOCK1, 1, 3, 0, 4},
                                                           OtherTileData{PlacedType::GIFT, 2, 0, 4, 2},
                                                           OtherTileData{PlacedType::DROP_DOWN, 2, 2},
                                                           OtherTileData{PlacedType::BUBBLE, 2, 3}));
    EXPECT_EQ(level.elementTasks, (std::vector<ElementTask>{{3, 20}}));
    EXPECT_EQ(level.dropDown, (SpawnerData{2, 3, 6, 1}));
    EXPECT_TRUE(level.snowTask);
}

TEST(LevelText, WritesBackAllThatItReads) {
    const std::string text =
        "level 9  colours 1 2 9  goals 8:5 ice pie  falling cookies 4 2 5 3  moves 12  stars 10 20 30\n"
        "._o179*+@  .1g2ch...  ..123b..1\n"
        "VWXYZCIAD  .........  .........\n"
        "TTUUPPSaB  ppQQQ....  .........\n"
        "TTUUPPEkK  ppQQQ.r..  ........b\n"
        "MmUU<^>vo  ......r..  ........y\n"
        "Grr0QxlGo  .........  .........\n"
        "oldoooooo  .........  .........\n"
        "a = sock 4\n";
    EXPECT_EQ(toText(readLevel(text)), text);
}

TEST(LevelText, NamesFileAndLineOfAFault) {
    const std::pair<const char*, const char*> cases[] = {
        {"ooo\noo", "a.txt:2: oo isn't 3 cells wide"},
        {"level 1\n\no?o", "a.txt:3: the sign ? can't stand in o?o"},
        {".oo 1..", "a.txt:1: the sign 1 can't stand in 1.."},
        {"level one\nooo", "a.txt:1: a number is expected, not 'one'"},
        {"goals rain\nooo", "a.txt:1: unknown word rain"},
        {"level 1\ncolours 1 2 2\nooo", "a.txt:1: fewer than three colours fall into lines nearly for ever"},
        {"oSo\nS = shoe 3", "a.txt:2: no piece is called shoe"},
        {"PP\nPo", "a.txt:1: a large piece lacks its part at row 1, column 1"},
        {"Gor", "a.txt:1: a rope without a head at row 0, column 2"},
        {"ooo ppp", "a.txt:1: no gift has the size of the one at row 0, column 0"}};
    for (auto [text, message] : cases)
        EXPECT_THAT([text = text] { readLevel(text, "a.txt"); },
                    testing::ThrowsMessage<core::Error>(testing::StrEq(message)));
}

}  // namespace
}  // namespace levels
