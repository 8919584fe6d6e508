/*
 * Pins down the editor's XML and the JSON made from it, how levels are read back, and the checks
 * made before a level is saved. Levels come from the short text notation, from the game's own
 * files or from handwritten XML. They are mostly compared by writing them out again, so a
 * difference in anything that the format carries shows up as a difference in text. Input that
 * makes no sense is expected to be dropped or replaced by zeros rather than to fail.
 */
#include <fstream>
#include <gmock/gmock.h>

#include "core/Json.h"
#include "game/editor/format/LevelChecks.h"
#include "game/editor/format/XMLtoJSONParser.h"
#include "game/editor/format/XMLtoLevelDataParser.h"
#include "game/levels/JSONtoLevelDataParser.h"
#include "tests/support/Places.h"
#include "tools/levels/LevelText.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

std::string writtenAs(const LevelData& level) { return XMLtoLevelDataParser::traceEditorMatrix(level); }
// Goes through text and the parser, so that the tests read what a stored file would give.
XmlElement documentOf(const LevelData& level) { return parseXml(writtenAs(level)).value(); }
LevelData read(std::string_view document) {
    return XMLtoLevelDataParser::parseOneLevelDataFromXML(parseXml(document).value());
}

// Each line holds three layers of the same four cells. The cell at 0,0 has 3, p and b: the 3
// becomes a fixedTile with colorNum 3, the b a bubble. The four T are one sock2, entered once at
// its upper left cell, i 0 and j 1.
constexpr const char* SMALL_LEVEL =
    "level 7  colours 1 2 3 5  goals 3:20 snow  moves 25  percents 100 125 150  falling bubbles 2 3 4 1\n"
    "3TT.  p...  b...\n"
    "oTT*  ....  2...\n"
    "GrI_  ..c.  ....\n";

TEST(LevelFormat, IsExactToTheLetter) {
    const LevelData level = levels::readLevel(SMALL_LEVEL);
    // Order, tabs and line breaks count here as much as the values, and attributes that are 0 are
    // written, too.
    EXPECT_EQ(writtenAs(level),
              R"(<level num="7" name="0" moveCount="25" colors="1,2,3,5" percents="100,125,150" )"
              R"(elementTasks="3:20" abTest="0" )"
              R"(bubbleCount="2" bubbleMinMoves="3" bubbleMaxMoves="4" bubbleMaxOnStage="1" )"
              R"(cookiesCount="0" cookiesMinMoves="0" cookiesMaxMoves="0" cookiesMaxOnStage="0" )"
              R"(cookiesAtTask="0" dropDownCount="0" minMoves="0" maxMoves="0" maxOnStage="1" )"
              R"(dropDownCount2="0" minMoves2="0" maxMoves2="0" maxOnStage2="1" applePieTask="0" )"
              R"(garlandTask="0" snowTask="1" iceTask="0" iceWallTask="0" starsScoreLevel="0">)"
              "\n\t<row>5,1,1,0</row>\n\t<row>14,1,1,16</row>\n\t<row>1,1,34,1</row>\n"
              "\t<tile type=\"bubble\" i=\"0\" j=\"0\"/>\n"
              "\t<tile type=\"fixedTile\" i=\"0\" j=\"0\" colorNum=\"3\"/>\n"
              "\t<tile type=\"sock2\" i=\"0\" j=\"1\" count=\"18\"/>\n"
              "\t<tile type=\"Garland_skein5\" i=\"2\" j=\"0\" gIndex=\"0\" colorNum=\"4\"/>\n"
              "\t<tile type=\"Garland_rope_p2\" i=\"2\" j=\"1\" gIndex=\"0\" pIndex=\"0\"/>\n"
              "\t<tile type=\"candle\" i=\"2\" j=\"2\"/>\n"
              "\t<tile type=\"gift\" i=\"0\" j=\"0\" colorNum=\"1\" count=\"1\"/>\n"
              "</level>");
    // In the list t each entry begins with a number for the type, followed by i, j and what else
    // it has: the sock2 at 0,1 with count 18 is [12,0,1,18]. The unused spawners, such as the
    // cookies, get no keys.
    EXPECT_EQ(XMLtoJSONParser::oneLevelXMLtoJSON(documentOf(level)),
              "{\n\t\"n\":7,\"i\":0,\"m\":25,\"na\":0,\"a\":0,\n"
              "\t\"c\":{ \"c\":[1,2,3,5],\"et\":[[3,20]],\"bc\":2,\"bmi\":3,\"bma\":4,\"bms\":1,\"snt\":1,"
              "\"t\":[[0,0,0],[1,0,0,3],[12,0,1,18],[24,2,0,4,0],[25,2,1,0,0],[5,2,2],[20,0,0,1,1]],"
              "\"tm\":[[5,1,1,0],[14,1,1,16],[1,1,34,1]]}\n}");
}

TEST(LevelFormat, ABombForgetsTheSnowUnderIt) {
    LevelData level = levels::readLevel("o+o  .1.  ...");
    const std::string document = writtenAs(level);
    // The row has to be followed at once by the closing tag, so the search also fails if a tile
    // element is written for the bomb or for what lay under it.
    EXPECT_NE(document.find("<row>4,17,4</row>\n</level>"), std::string::npos) << document;
}

TEST(LevelFormat, CarriesAllThatLevelsOfTheGameHave) {
    for (const char* file :
         {"mlp/level_mlp_0", "mlp/level_mlp_7", "travel_0", "decoration_0", "expedition_0"}) {
        std::ifstream stream(test::contentFolder() + "/assets/levels/" + file + ".json");
        const std::string text(std::istreambuf_iterator<char>(stream), {});
        const Value packs = parseJson(text).value();
        for (const Member& pack : packs.members())
            for (const Value& record : pack.value.list()) {
                SCOPED_TRACE(join(pack.name, ' ', record["n"].text()));
                const LevelData level = JSONtoLevelDataParser::parseJSONLevel(record);
                const XmlElement document = documentOf(level);
                // The checks have to accept what the game itself ships, or such a level could be
                // opened but not saved.
                EXPECT_THAT(canSaveLevel(level), IsEmpty());
                EXPECT_EQ(writtenAs(XMLtoLevelDataParser::parseOneLevelDataFromXML(document)),
                          writtenAs(level));
                EXPECT_EQ(writtenAs(XMLtoLevelDataParser::convertXML2JSON2LevelData(document)),
                          writtenAs(level));
            }
    }
}

TEST(LevelFormat, WhatMakesNoSenseIsLeftOut) {
    std::string rows;
    // Row 1 is short and the other rows have twelve cells, so both filling up and cutting to 9 are
    // tried.
    for (int row = 0; row < 40; ++row)
        rows += "<row>" + std::string(row == 1 ? "4,4" : "4,4,0,1e30,4,4,4,4,4,4,4,4") + "</row>";
    const LevelData level =
        read(R"(<level num="1e30" moveCount="-5" colors="1,99,2,x" percents="5,6" )"
             R"(elementTasks="1:5,999:3,2:1e30,:,">)" +
             rows +
             R"(<tile type="candle" i="0" j="2"/><tile type="candle" i="8" j="9"/>)"
             R"(<tile type="sock3" i="7" j="0"/><tile type="dragon" i="0" j="0"/>)"
             R"(<tile type="fixedTile" i="0" j="0" colorNum="77"/><tile type="candle"/>)"
             R"(<tile type="Garland_rope_p2" i="0" j="0" gIndex="3" pIndex="0"/></level>)");
    // A number too large for an int and a negative count of moves both end as 0.
    EXPECT_EQ(std::tie(level.num, level.moves), std::tuple(0, 0));
    EXPECT_THAT(level.colors, ElementsAre(1, 2));
    // Two percents instead of three make the whole list invalid, so not even the 5 and the 6 are
    // kept.
    EXPECT_THAT(level.percents, ElementsAre(0, 0, 0));
    // The unknown element 999 and the empty pairs vanish, whereas element 2 stays and only loses
    // its impossible count.
    EXPECT_THAT(level.elementTasks, ElementsAre(ElementTask{1, 5}, ElementTask{2, 0}));
    EXPECT_EQ(level.rowCount(), 9);
    // Column 3 held 1e30 and becomes a hole. Column 2 was a hole as well, but the candle standing
    // there turns it into floor.
    EXPECT_THAT(level.tileMatrixArray[0], ElementsAre(4, 4, 4, 0, 4, 4, 4, 4, 4));  // the candle has a floor
    EXPECT_THAT(level.tileMatrixArray[1], ElementsAre(4, 4, 0, 0, 0, 0, 0, 0, 0));
    // One candle is left: of the others, one has j 9 where the last column is 8, and one has no
    // place at all.
    EXPECT_THAT(level.otherTilesData, ElementsAre(OtherTileData{PlacedType::CANDLE, 0, 2}));
    EXPECT_TRUE(read("<level/>").tileMatrixArray.empty());
}

TEST(LevelChecks, TellWhatIsMissing) {
    // Each text is followed by the fault expected for it, an empty string meaning none. Several
    // cases differ by one step across a limit: six colours pass and seven don't, and four goals
    // pass until a candle on the board adds a fifth. Percents have to rise strictly, so 100 100
    // 150 fails.
    constexpr std::pair<const char*, const char*> CASES[] = {
        {"goals 1:9\n ooo", ""},
        {"goals cookies\n Koo", ""},
        {"\n ooo", "Add task now 0"},
        {"goals 1:0\n ooo", "Add task now 0"},
        {"goals 1:9 2:9 3:9 4:9\n ooo", ""},
        {"goals 1:9 2:9 3:9 4:9\n oIo", "Too much tasks"},
        {"goals 1:9\n oAo", "Add cones to goals"},
        {"goals 8:9\n oAo", ""},
        {"goals 1:9\n ooo .g.", "Add bubbles to goals"},
        {"goals 1:9\n ooo .g. ..b", ""},
        {"goals 1:9  falling bubbles 1 0 0 1\n ooo .g.", ""},
        {"goals 1:9  colours 1 2 3 4 5 6\n ooo", ""},
        {"goals 1:9  colours 1 2 3 4 5 6 7\n ooo", "7 colors can not be available"},
        {"goals 1:9  percents 100 100 150\n ooo", "Start scores values wrong. must be s3 > s2 > s1"},
        {"goals 1:9  stars 1000 2000 4000\n ooo", ""},
    };
    for (const auto& [text, fault] : CASES) {
        const auto faults = canSaveLevel(levels::readLevel(join("level 1 ", text)));
        // ElementsAre with one fault also demands that nothing else is reported beside it.
        EXPECT_THAT(faults,
                    *fault ? testing::Matcher<std::vector<std::string>>(ElementsAre(fault)) : IsEmpty())
            << text;
    }
    LevelData level = levels::readLevel("level 1 goals 1:9\n oooo ...1\n oooo ....");
    // Replaces all other tiles by a single gift in row 0, so the calls don't affect each other.
    // Only column 3 has something under it in the level's second layer, and the turn is stored in
    // sockCount.
    const auto faultsWithGift = [&](int column, int turn) {
        level.otherTilesData = {
            {.tType = PlacedType::GIFT, .i = 0, .j = column, .colorNum = 4, .sockCount = turn}};
        return canSaveLevel(level);
    };
    EXPECT_THAT(faultsWithGift(3, 1), IsEmpty());
    EXPECT_THAT(faultsWithGift(2, 1), ElementsAre("Add snow on gifts"));
    EXPECT_THAT(faultsWithGift(2, 2), IsEmpty());
    // The same colour twice doesn't do for two. The gift left by the last call is a valid one, so
    // this is the only fault.
    level.colors = {3, 3};
    EXPECT_THAT(canSaveLevel(level), ElementsAre("Add colors"));
}

}  // namespace
}  // namespace game
