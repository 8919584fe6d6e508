/*
 * Turns a level's JSON record into `LevelData` and back. Both ways walk the same tables,
 * `forEachHeadKey`, `forEachSettingKey` and `extraNumbersOf`, with a reading or a writing visitor,
 * so a key added there works in both. Reading is strict: the first value of a wrong kind, shape or
 * range throws, and the caller gets no half-read level. Writing leaves out settings that have
 * their usual value.
 */
#include "game/levels/JSONtoLevelDataParser.h"

#include <climits>
#include <cmath>

#include "core/Json.h"
#include "game/app/Framework.h"
#include "game/board/building/LevelLayout.h"

namespace game {

namespace {

// Two thousand of them make 2,000,000,000, just under the 2,147,483,647 of an `int`.
constexpr int MOST_OF_ANYTHING = 1'000'000;  // sums of such counts still fit a number

// ---- which key holds what, for both ways

void forEachHeadKey(auto& level, auto visit) {
    // The last argument is the usual value. Writing skips a field that has it, and reading ignores
    // it and leaves an absent field as `LevelData` made it. The two must agree, or a level changes
    // when it is written and read again.
    visit("n", level.num, 0);
    visit("i", level.id, 0);
    visit("m", level.moves, 0);
    visit("na", level.name, 0);
    visit("a", level.abTest, 0);
    visit("v", level.version, 1);
}

void forEachSettingKey(auto& level, auto visit) {
    // The keys come in the order count, fewest moves, most moves, most on stage.
    const auto spawner = [&](auto& data, std::array<std::string_view, 4> keys, int usualOnStage) {
        visit(keys[0], data.count, 0);
        visit(keys[1], data.minMoves, 0);
        visit(keys[2], data.maxMoves, 0);
        visit(keys[3], data.maxOnStage, usualOnStage);
    };
    spawner(level.dropDown, {"dc", "mi", "ma", "ms"}, 1);
    spawner(level.dropDown2, {"dc2", "mi2", "ma2", "ms2"}, 1);
    spawner(level.bubble, {"bc", "bmi", "bma", "bms"}, 0);
    spawner(level.cookies, {"cc", "cmi", "cma", "cms"}, 0);
    spawner(level.tournamentItem, {"tc", "tmi", "tma", "tms"}, 0);
    visit("cat", level.cookiesAtTask, 0);
    visit("apt", level.applePieTask, 0);
    visit("gt", level.garlandTask, 0);
    visit("snt", level.snowTask, 0);
    visit("ict", level.iceTask, 0);
    visit("icwt", level.iceWallTask, 0);
    visit("ssl", level.starsScoreLevel, 0);
}

/// A number that follows a placed piece's row and column.
struct ExtraNumber {
    int OtherTileData::*field;
    // The limits hold for reading; writing doesn't check them.
    int least = 0, most = MOST_OF_ANYTHING;
};

// The order in each list is the order of the numbers in the file, for reading and writing alike.
// Changing it makes stored levels mean something else.
std::vector<ExtraNumber> extraNumbersOf(PlacedType type) {
    using enum PlacedType;
    constexpr auto COLOR = &OtherTileData::colorNum, COUNT = &OtherTileData::sockCount;
    switch (type) {
        case FIXED_TILE:
            return {{COLOR, TileBaseHat, TileLockIceTask}};
        case FIRECRACKER:
            return {{COLOR, TileFirecracker1, TileFirecracker4}};
        case BASKET:
        case SOCK1:
        case SOCK2:
        case SOCK3:
        case SNOWMAN_PLACE:
        case PROPAGATOR:
        case APPLE_PIE:
            return {{COUNT}};
        case GIFT:
            return {{COLOR, 1, 4}, {COUNT, 0, 3}};
        case GARLAND_HEAD:
            // The index may be -1 here, below the usual least of 0.
            return {{COLOR, 0, 4}, {&OtherTileData::garlandIndex, -1}};
        case GARLAND_TAIL:
            return {{&OtherTileData::positionIndex, -1}, {&OtherTileData::garlandIndex, -1}};
        default:
            return {};
    }
}

// ---- reading

[[noreturn]] void refuseLevel(std::string_view key, std::string_view what) {
    throw Error(join("Broken level: \"", key, "\" ", what));
}

int wholeNumber(const Value& value, std::string_view key, int least = 0, int most = MOST_OF_ANYTHING) {
    const double number = value.real();
    // Also refuses what isn't a number at all, since NaN differs from itself.
    if (!value.isNumber() || number != std::trunc(number)) refuseLevel(key, "needs whole numbers");
    // Compared as a `double`, before the conversion: 3,000,000,000 is refused here and doesn't
    // overflow an `int`.
    if (number < least || number > most) refuseLevel(key, join("has ", value.text(), " out of range"));
    return value.integer();
}

const Value::List& listAt(const Value& value, std::string_view key, size_t least = 0) {
    if (!value.isList()) refuseLevel(key, "needs a list");
    if (value.list().size() < least) refuseLevel(key, "is too short");
    return value.list();
}

auto readingFrom(const Value& record) {
    // Holds the record by reference, so the record must outlive the visitor.
    return [&record]<typename T>(std::string_view key, T& field, int) {
        const Value* value = record.find(key);
        // An absent key is no error: the field keeps its default.
        if (!value) return;
        constexpr bool isFlag = std::is_same_v<T, bool>;
        // Flags may be written as true and false or as whole numbers, where 0 is false and others
        // are true. The id, too, may use the whole range of an `int`, negative ones included.
        if (isFlag && value->kind() == Value::Kind::FLAG)
            field = value->flag();
        else if (isFlag || key == "i")
            field = wholeNumber(*value, key, INT_MIN, INT_MAX);
        else
            field = wholeNumber(*value, key);
    };
}

std::vector<int> readColors(const Value& list) {
    std::vector<int> colors;
    // At least one, because `colors[0]` is read below.
    for (const Value& color : listAt(list, "c", 1)) {
        colors.push_back(wholeNumber(color, "c"));
        if (!isColorOrCup(colors.back()))
            refuseLevel("c", join("has ", colors.back(), ", which is no colour"));
    }
    // Compares how often the first colour occurs with the length: 3 of 3 is refused, 2 of 3
    // passes. Repeated colours are otherwise kept.
    if (std::ranges::count(colors, colors[0]) == std::ssize(colors))
        refuseLevel("c", "has a single colour, which would fall into lines for ever");
    return colors;
}

std::vector<std::vector<int>> readCellCodes(const Value& grid) {
    std::vector<std::vector<int>> rows;
    for (const Value& row : listAt(grid, "tm", 1)) {
        auto& codes = rows.emplace_back();
        // Codes may be negative, down to `INT_MIN`, but not above the usual million.
        for (const Value& code : listAt(row, "tm", 1)) codes.push_back(wholeNumber(code, "tm", INT_MIN));
        // With each row as long as the first, the size check below needs to look at `rows[0]`
        // alone.
        if (codes.size() != rows[0].size()) refuseLevel("tm", "has rows of different lengths");
    }
    if (std::max(rows.size(), rows[0].size()) > JSONtoLevelDataParser::MOST_CELLS_A_SIDE)
        refuseLevel("tm", "is too large");
    return rows;
}

ElementTask readGoal(const Value& pair) {
    // First the kind of piece, then how many; a count of 0 is allowed.
    return {wholeNumber(pair[0], "et", TileBubble, TileLockIceTask), wholeNumber(pair[1], "et")};
}

/// Where it stands is the board's to judge, which passes over what lies outside.
OtherTileData readPlacedPiece(const Value& entry) {
    // The range is checked before the cast, so the type is between 0 and `MINION`. Row and column
    // may be negative.
    OtherTileData piece{PlacedType(wholeNumber(entry[0], "t", 0, static_cast<int>(PlacedType::MINION))),
                        wholeNumber(entry[1], "t", -MOST_OF_ANYTHING),
                        wholeNumber(entry[2], "t", -MOST_OF_ANYTHING)};
    // The first three entries are type, row and column; the type says what follows. A gift with 2,
    // 5, 1, 3 after its type stands in row 2, column 5, with colour 1 and count 3.
    size_t next = 3;
    for (const auto& [field, least, most] : extraNumbersOf(piece.tType))
        piece.*field = wholeNumber(entry[next++], "t", least, most);
    // Derived from the count and not written to the file.
    piece.hasSnowman = piece.tType == PlacedType::SNOWMAN_PLACE && piece.sockCount > 0;
    // The range in the table is only a first sieve: it also lets through kinds that can't be
    // placed by number.
    if (piece.tType == PlacedType::FIXED_TILE && !isPlacedByNumber(piece.colorNum))
        refuseLevel("t", join("fixes a piece of kind ", piece.colorNum));
    return piece;
}

// ---- writing

auto writingInto(Value& record) {
    return [&record](std::string_view key, int number, int usual) {
        if (number != usual) record[key] = number;
    };
}

Value::List valuesOf(const auto& numbers) { return {numbers.begin(), numbers.end()}; }

Value writePlacedPiece(const OtherTileData& piece) {
    Value::List entry{static_cast<int>(piece.tType), piece.i, piece.j};
    // Same table as in `readPlacedPiece`, so the numbers land where reading expects them.
    for (const ExtraNumber& extra : extraNumbersOf(piece.tType)) entry.push_back(piece.*extra.field);
    return entry;
}

}  // namespace

LevelData JSONtoLevelDataParser::parseJSONLevel(const Value& levelObject) {
    // The key "c" has two meanings: in the outer record it is the content, inside the content it
    // is the colours.
    const Value& content = levelObject["c"];
    if (!content.isRecord()) refuseLevel("c", "needs the level's content");
    LevelData level;
    forEachHeadKey(level, readingFrom(levelObject));
    forEachSettingKey(level, readingFrom(content));
    // Colours, cells and goals are required, though the list of goals may be empty. Percents and
    // placed pieces may be absent.
    level.colors = readColors(content["c"]);
    level.tileMatrixArray = readCellCodes(content["tm"]);
    for (const Value& pair : listAt(content["et"], "et")) level.elementTasks.push_back(readGoal(pair));
    // If given, there must be a whole number for each star; these may go beyond the usual million.
    if (const Value* percents = content.find("p"))
        for (size_t star = 0; star < level.percents.size(); ++star)
            level.percents[star] = wholeNumber((*percents)[star], "p", 0, INT_MAX);
    if (const Value* pieces = content.find("t"))
        for (const Value& entry : listAt(*pieces, "t"))
            level.otherTilesData.push_back(readPlacedPiece(entry));
    return level;
}

LevelData JSONtoLevelDataParser::parseOneLevelDataFromJSON(std::string_view text) {
    std::string problem;
    const auto record = parseJson(text, JsonForm::PLAIN, &problem);
    // Bad JSON ends in the same kind of error as bad content, so callers need to catch one type.
    if (!record) throw Error("Broken level: " + problem);
    return parseJSONLevel(*record);
}

Value JSONtoLevelDataParser::toJSONLevel(const LevelData& level) {
    // Colours and goals are written even when empty, because reading demands both lists.
    Value record, content = Value::record({{"c", valuesOf(level.colors)}, {"et", Value::List()}});
    for (const ElementTask& goal : level.elementTasks)
        content["et"].list().push_back(Value::List{goal.colorNum, goal.count});
    // Left out when they equal those of a new level, which is what reading starts from.
    if (level.percents != LevelData().percents) content["p"] = valuesOf(level.percents);
    forEachSettingKey(level, writingInto(content));
    for (const OtherTileData& piece : level.otherTilesData)
        content["t"].list().push_back(writePlacedPiece(piece));
    for (const auto& row : level.tileMatrixArray) content["tm"].list().push_back(valuesOf(row));
    forEachHeadKey(level, writingInto(record));
    record["c"] = std::move(content);
    return record;
}

}  // namespace game
