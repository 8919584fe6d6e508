/*
 * Feeds level records to the parser as JSON text and compares the fields, the text written back
 * and the messages for broken input. Most cases add a few keys to a sound record, so each shows
 * the effect of just those keys. Errors come as exceptions whose message names the key or the
 * value at fault.
 */
#include <gmock/gmock.h>

#include "core/Json.h"
#include "game/app/Framework.h"
#include "game/levels/JSONtoLevelDataParser.h"

namespace game {
namespace {

using Parser = JSONtoLevelDataParser;

/// A sound record, in which later keys take the place of earlier ones.
LevelData levelWith(std::string_view keys) {
    return Parser::parseOneLevelDataFromJSON(
        join(R"({"c":{"c":[1,2,3],"et":[],"tm":[[4,4],[4,4]],)", keys, "}}"));
}

TEST(JSONtoLevelDataParserTest, ReadsARecordAndWritesItBack) {
    // The text is compared as a whole at the end, so the order of its keys is the order in which
    // the writer puts them.
    const std::string text = R"({"n":7,"i":512,"m":25,"na":2,"c":{"c":[1,2,3,4,5],"et":[[2,30],[5,20]],)"
                             R"("p":[100,115,135],"dc":2,"mi":3,"ma":6,"bms":1,"cat":1,)"
                             R"("t":[[1,0,0,3],[20,1,1,2,1],[4,0,2]],"tm":[[4,4,4],[4,5,4]]}})";
    const LevelData level = Parser::parseOneLevelDataFromJSON(text);
    // The record has no version, and the level gets 1.
    EXPECT_EQ(std::tie(level.num, level.id, level.moves, level.name, level.version),
              std::tuple(7, 512, 25, 2, 1));
    EXPECT_EQ(level.elementTasks, (std::vector<ElementTask>{{2, 30}, {5, 20}}));
    EXPECT_EQ(level.dropDown, (SpawnerData{2, 3, 6, 1}));
    // No key for cookies is given, so their limit stays 0.
    EXPECT_EQ(level.cookies.maxOnStage, 0);
    EXPECT_TRUE(level.cookiesAtTask);
    EXPECT_EQ(level.tileMatrixArray[1][1], 5);
    EXPECT_EQ(toJson(Parser::toJSONLevel(level)), text);
}

TEST(JSONtoLevelDataParserTest, AFlagIsSetByAnythingButZero) {
    const LevelData level = levelWith(R"("snt":-1,"ict":true,"gt":0)");
    EXPECT_EQ(std::tie(level.snowTask, level.iceTask, level.garlandTask), std::tuple(true, true, false));
}

TEST(JSONtoLevelDataParserTest, EachPlacedPieceTakesItsOwnNumbers) {
    using enum PlacedType;
    // After the kind and the two numbers of the place, the meaning depends on the kind. A
    // snowman's 2 also sets a flag that 0 leaves off, the fourth number of a garland's head and
    // tail goes to different fields, and the 5 after a rock is dropped.
    const std::pair<const char*, OtherTileData> cases[] = {
        {"[15,3,4,0]", {SNOWMAN_PLACE, 3, 4}},
        {"[15,3,4,2]", {SNOWMAN_PLACE, 3, 4, 0, 2, true}},
        {"[20,4,7,2,1]", {GIFT, 4, 7, 2, 1}},
        {"[24,4,0,4,6]", {GARLAND_HEAD, 4, 0, 4, 0, false, 6}},
        {"[25,5,1,1,6]", {GARLAND_TAIL, 5, 1, 0, 0, false, 6, 1}},
        {"[8,2,0,5]", {ROCK1, 2, 0}}};
    for (const auto& [entry, piece] : cases)
        EXPECT_EQ(levelWith(join(R"("t":[)", entry, "]")).otherTilesData, std::vector{piece}) << entry;
}

TEST(JSONtoLevelDataParserTest, SaysWhatIsBroken) {
    // Three equal colours count as one. 1e30 fits no int, so the range has to be checked before
    // the conversion. The last entry breaks off inside a list, so it fails as JSON before a key is
    // looked at.
    const std::pair<const char*, const char*> cases[] = {
        {R"("tm":[[4,4],[4]])", "\"tm\" has rows of different lengths"},
        {R"("tm":[])", "\"tm\" is too short"},
        {R"("tm":[[4,"4"]])", "\"tm\" needs whole numbers"},
        {R"("c":[])", "\"c\" is too short"},
        {R"("c":[1,8])", "8, which is no colour"},
        {R"("c":[2])", "\"c\" has a single colour"},
        {R"("c":[2,2,2])", "\"c\" has a single colour"},
        {R"("et":null)", "\"et\" needs a list"},
        {R"("et":[[1]])", "\"et\" needs whole numbers"},
        {R"("p":[1,2])", "\"p\" needs whole numbers"},
        {R"("dc":-1)", "\"dc\" has -1 out of range"},
        {R"("bc":1e30)", "out of range"},
        {R"("t":[[27,0,0]])", "27 out of range"},
        {R"("t":[[14,0,0,3]])", "3 out of range"},
        {R"("t":[[1,0,0,29]])", "fixes a piece of kind 29"},
        {R"("t":[[1,0)", "Broken level: "}};
    for (const auto& [keys, problem] : cases)
        EXPECT_THAT([keys = keys] { levelWith(keys); },
                    testing::ThrowsMessage<Error>(testing::HasSubstr(problem)))
            << keys;
}

}  // namespace
}  // namespace game
