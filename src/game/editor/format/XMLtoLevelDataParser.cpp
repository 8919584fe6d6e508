/*
 * Reads a level's XML into LevelData and writes it back. forEachAttribute and
 * forEachAttributeOfPlaced pair attribute names with fields once, and the read and textOf
 * overloads, picked by the field's type, do the converting each way. Reading takes attributes,
 * rows and tiles first and cleans up last, in dropNonsense, since the check of a tile takes the
 * whole level. Writing sorts the placed pieces, moves starting bombs into the matrix and repeats
 * attributes it doesn't know.
 */
#include "game/editor/format/XMLtoLevelDataParser.h"

#include <algorithm>
#include <climits>
#include <map>
#include <ranges>
#include <set>

#include "game/board/building/LevelLayout.h"
#include "game/editor/format/XMLtoJSONParser.h"
#include "game/levels/JSONtoLevelDataParser.h"

namespace game {

namespace {

constexpr int MOST_OF_ANYTHING = 1'000'000;  // sums of such counts still fit a number

// clang-format off
constexpr PlacedWord PLACED_WORDS[] = {
    {"bubble"}, {"fixedTile", {"colorNum"}}, {"dropDown2"}, {"basket", {"count"}}, {"dropDown"}, {"candle"}, {"conePlace"},
    {"bag"}, {"rock1"}, {"rock2"}, {"rock3"}, {"sock1", {"count"}}, {"sock2", {"count"}}, {"sock3", {"count"}},
    {"firecracker", {"colorNum"}}, {"snowmanPlace", {"count", "hasSnowman"}}, {"propagator", {"count"}}, {"rock4"}, {"rock5"},
    {"emptyTile"}, {"gift", {"colorNum", "count"}}, {"cookies"}, {"cookies2"}, {"pie_el2", {"count"}},
    {"Garland_skein5", {"gIndex", "colorNum"}}, {"Garland_rope_p2", {"gIndex", "pIndex"}}, {"minion_fix"}};
// clang-format on

// ---- which attribute holds what, for both ways

void forEachAttribute(auto& level, auto visit) {
    // The names must come in the order count, min moves, max moves, max on stage.
    const auto spawner = [&](auto& data, std::array<std::string_view, 4> names) {
        visit(names[0], data.count);
        visit(names[1], data.minMoves);
        visit(names[2], data.maxMoves);
        visit(names[3], data.maxOnStage);
    };
    // The order of these calls is also the order of the attributes in the written text.
    visit("num", level.num);
    visit("name", level.name);
    visit("moveCount", level.moves);
    visit("colors", level.colors);
    visit("percents", level.percents);
    visit("elementTasks", level.elementTasks);
    visit("abTest", level.abTest);
    spawner(level.bubble, {"bubbleCount", "bubbleMinMoves", "bubbleMaxMoves", "bubbleMaxOnStage"});
    spawner(level.cookies, {"cookiesCount", "cookiesMinMoves", "cookiesMaxMoves", "cookiesMaxOnStage"});
    visit("cookiesAtTask", level.cookiesAtTask);
    spawner(level.dropDown, {"dropDownCount", "minMoves", "maxMoves", "maxOnStage"});
    spawner(level.dropDown2, {"dropDownCount2", "minMoves2", "maxMoves2", "maxOnStage2"});
    visit("applePieTask", level.applePieTask);
    visit("garlandTask", level.garlandTask);
    visit("snowTask", level.snowTask);
    visit("iceTask", level.iceTask);
    visit("iceWallTask", level.iceWallTask);
    visit("starsScoreLevel", level.starsScoreLevel);
}

/// Older documents have these, and the editor doesn't write them.
void forEachOldAttribute(LevelData& level, auto visit) {
    // As forEachAttribute doesn't name these, traceEditorMatrix writes them only if the received
    // element has them, with the received values.
    visit("version", level.version);
    visit("tournamentCount", level.tournamentItem.count);
    visit("tournamentMinMoves", level.tournamentItem.minMoves);
    visit("tournamentMaxMoves", level.tournamentItem.maxMoves);
    visit("tournamentMaxOnStage", level.tournamentItem.maxOnStage);
}

void forEachAttributeOfPlaced(auto& entry, auto visit) {
    visit("colorNum", entry.colorNum);
    visit("count", entry.sockCount);
    visit("hasSnowman", entry.hasSnowman);
    visit("gIndex", entry.garlandIndex);
    visit("pIndex", entry.positionIndex);
}

// ---- reading

void read(std::string_view text, int& number, int most = MOST_OF_ANYTHING) {
    // Tested before the cast, since casting a double that doesn't fit an int is undefined. 2.7
    // gives 2, -1 stays, and 2000000 gives 0 unless `most` is raised.
    const double value = toNumber(text);
    number = value >= -1 && value <= most ? static_cast<int>(value) : 0;
}

void read(std::string_view text, bool& flag) { flag = text == "1" || text == "true"; }

// A piece out of range still takes its place as 0, so that the later cells of a row don't shift.
void read(std::string_view text, std::vector<int>& numbers) {
    for (const std::string_view piece : split(text, ",")) read(piece, numbers.emplace_back());
}

void read(std::string_view text, std::array<int, 3>& stars) {
    // Anything but three pieces leaves all stars at 0. The limit is raised because scores may pass
    // a million.
    const auto pieces = split(text, ",");
    stars = {};
    for (size_t star = 0; pieces.size() == stars.size() && star < stars.size(); ++star)
        read(pieces[star], stars[star], INT_MAX);
}

void read(std::string_view text, std::vector<ElementTask>& goals) {
    for (const std::string_view pair : split(text, ",")) {
        ElementTask goal;
        // Without a colon the whole piece is the color and the count's text is empty; both calls
        // of min keep substr within the text. "3:20" splits at 1 into "3" and "20".
        const size_t colon = std::min(pair.find(':'), pair.size());
        read(pair.substr(0, colon), goal.colorNum);
        read(pair.substr(std::min(colon + 1, pair.size())), goal.count);
        if (goal.count >= 0 && TileFactory::traitsOf(goal.colorNum).kind) goals.push_back(goal);
    }
}

// Holds the element by reference, so the result mustn't outlive it.
auto readingFrom(const XmlElement& element) {
    return [&element](std::string_view name, auto& field) { read(element.attribute(name), field); };
}

std::vector<std::vector<int>> readRows(const XmlElement& level) {
    constexpr size_t MOST = XMLtoLevelDataParser::MOST_CELLS_A_SIDE;
    std::vector<std::vector<int>> rows;
    size_t width = 0;
    for (const XmlElement* row : level.childrenNamed("row")) {
        if (rows.size() == MOST) break;
        read(trim(row->text), rows.emplace_back());
        // The widest row so far, but at most nine: rows of 3, 5 and 12 cells give 3, 5, 9.
        width = std::clamp(rows.back().size(), width, MOST);
    }
    // Makes the matrix rectangular: short rows get zeros at the end, long ones are cut.
    for (auto& row : rows) row.resize(width);
    return rows;
}

/// Nothing for an unknown type.
std::optional<OtherTileData> readPlaced(const XmlElement& tile) {
    const auto word = std::ranges::find(PLACED_WORDS, tile.attribute("type"), &PlacedWord::type);
    if (word == std::end(PLACED_WORDS)) return {};
    // The index in PLACED_WORDS is cast to PlacedType, so the two must keep the same order. A tile
    // without i or j keeps -1 there.
    OtherTileData entry{.tType = PlacedType(word - PLACED_WORDS), .i = -1, .j = -1};
    if (tile.hasAttribute("i")) read(tile.attribute("i"), entry.i);
    if (tile.hasAttribute("j")) read(tile.attribute("j"), entry.j);
    forEachAttributeOfPlaced(entry, readingFrom(tile));
    return entry;
}

// Works in two passes because a rope may come before its head in the document.
void dropRopesWithoutHeads(std::vector<OtherTileData>& placed) {
    std::set<int> heads;
    for (const OtherTileData& entry : placed)
        if (entry.tType == PlacedType::GARLAND_HEAD) heads.insert(entry.garlandIndex);
    std::erase_if(placed, [&](const OtherTileData& entry) {
        return entry.tType == PlacedType::GARLAND_TAIL && !heads.contains(entry.garlandIndex);
    });
}

/// A piece needs something to stand on.
void fillHolesUnder(const OtherTileData& entry, LevelData& level) {
    constexpr int PLAIN_WITH_PIECE = 4;
    // The piece spans traits.rows by traits.columns cells from its place on: 2 by 2 at row 3,
    // column 4 covers rows 3 and 4, columns 4 and 5. The indexing is unchecked, so the caller must
    // have dropped what doesn't fit.
    const TileTraits& traits = TileFactory::traitsOf(setupOf(entry).tileNum);
    if (traits.kind == 0) return;
    for (int i = entry.i; i < entry.i + traits.rows; ++i)
        for (int j = entry.j; j < entry.j + traits.columns; ++j)
            if (int& code = level.tileMatrixArray[i][j]; code <= 0) code = PLAIN_WITH_PIECE;
}

// The order matters: a head that isUsable rejects takes its ropes along, and holes are filled only
// under what remains.
void dropNonsense(LevelData& level) {
    std::erase_if(level.colors, [](int color) { return !isColorOrCup(color); });
    std::erase_if(level.otherTilesData, [&](const OtherTileData& entry) { return !isUsable(entry, level); });
    dropRopesWithoutHeads(level.otherTilesData);
    for (const OtherTileData& entry : level.otherTilesData) fillHolesUnder(entry, level);
}

// ---- writing

std::string textOf(int number) { return std::to_string(number); }
std::string textOf(bool flag) { return flag ? "1" : "0"; }
std::string textOf(const ElementTask& goal) { return join(goal.colorNum, ':', goal.count); }

template <typename List>
std::string textOf(const List& list) {
    std::string text;
    for (const auto& piece : list) text += (text.empty() ? "" : ",") + textOf(piece);
    return text;
}

std::string textOf(const std::vector<ElementTask>& goals) {
    std::vector<ElementTask> written;
    std::ranges::copy_if(goals, std::back_inserter(written), [](const ElementTask& goal) {
        return goal.count > 0 && goal.colorNum != TileFirstCookiesId;
    });
    // The span picks the list template; the vector itself would call this function again without
    // end.
    return textOf(std::span(written));
}

// Doesn't escape the value, so text from outside must be escaped by the caller.
std::string attributeText(std::string_view name, std::string_view value) {
    return join(' ', name, "=\"", value, '"');
}

std::string textOf(const OtherTileData& entry) {
    const PlacedWord& word = PLACED_WORDS[static_cast<int>(entry.tType)];
    std::string text = attributeText("type", word.type) + attributeText("i", textOf(entry.i)) +
                       attributeText("j", textOf(entry.j));
    // Follows the word's own list, so a gift gets colorNum and then count, and a candle gets
    // neither.
    for (const std::string_view wanted : word.attributes)
        forEachAttributeOfPlaced(entry, [&]<typename T>(std::string_view name, const T& value) {
            if (name != wanted) return;
            if constexpr (std::is_same_v<T, bool>)
                text += attributeText(name, value ? "true" : "false");
            else
                text += attributeText(name, textOf(value));
        });
    return text;
}

// The ampersand is replaced first, or those that the later replacements bring in would be escaped
// a second time.
std::string unknownAttributes(const XmlElement& received, const LevelData& level) {
    std::set<std::string_view> known;
    forEachAttribute(level, [&](std::string_view name, const auto&) { known.insert(name); });
    std::string text;
    for (const auto& [name, value] : received.attributes)
        if (!known.contains(name))
            text += attributeText(
                name, replaceAll(replaceAll(replaceAll(value, "&", "&amp;"), "<", "&lt;"), "\"", "&quot;"));
    return text;
}

bool isStartBomb(const OtherTileData& entry) {
    return entry.tType == PlacedType::FIXED_TILE && isBomb(entry.colorNum);
}

/// Cell by cell, a bubble before its piece; then the gifts.
std::vector<OtherTileData> inOrder(const std::vector<OtherTileData>& placed) {
    // False sorts before true, so a bubble at row 1, column 2 has (false,1,2,false) and its piece
    // (false,1,2,true). All gifts share one key, and a multimap keeps equal keys in the order of
    // insertion.
    std::multimap<std::tuple<bool, int, int, bool>, OtherTileData> order;
    for (const OtherTileData& entry : placed) {
        const bool isGift = entry.tType == PlacedType::GIFT;
        order.emplace(
            std::tuple(isGift, isGift ? 0 : entry.i, isGift ? 0 : entry.j, entry.tType != PlacedType::BUBBLE),
            entry);
    }
    const auto entries = std::views::values(order);
    return {entries.begin(), entries.end()};
}

}  // namespace

std::span<const PlacedWord> placedWords() { return PLACED_WORDS; }

LevelData XMLtoLevelDataParser::parseOneLevelDataFromXML(const XmlElement& element) {
    LevelData level;
    forEachAttribute(level, readingFrom(element));
    forEachOldAttribute(level, readingFrom(element));
    level.tileMatrixArray = readRows(element);
    for (const XmlElement* tile : element.childrenNamed("tile"))
        if (const auto entry = readPlaced(*tile)) level.otherTilesData.push_back(*entry);
    dropNonsense(level);
    return level;
}

// Bypasses readRows, readPlaced and dropNonsense: what becomes of odd data is up to the JSON
// reader.
LevelData XMLtoLevelDataParser::convertXML2JSON2LevelData(const XmlElement& level) {
    return JSONtoLevelDataParser::parseOneLevelDataFromJSON(XMLtoJSONParser::oneLevelXMLtoJSON(level));
}

std::string XMLtoLevelDataParser::traceEditorMatrix(const LevelData& level,
                                                    const std::optional<XmlElement>& received) {
    // A copy, so that writing bombs into it leaves the level alone.
    auto rows = level.tileMatrixArray;
    const std::vector<OtherTileData> placed = inOrder(level.otherTilesData);
    // A starting bomb is saved as its cell's code and gets no tile element. at() throws if it
    // stands off the matrix.
    for (const OtherTileData& entry : placed)
        if (isStartBomb(entry)) rows.at(entry.i).at(entry.j) = entry.colorNum;  // whatever lies under it

    std::string text = "<level";
    forEachAttribute(
        level, [&](std::string_view name, const auto& value) { text += attributeText(name, textOf(value)); });
    if (received) text += unknownAttributes(*received, level);
    text += ">\n";
    for (const auto& row : rows) text += join("\t<row>", textOf(row), "</row>\n");
    for (const OtherTileData& entry : placed)
        if (!isStartBomb(entry)) text += join("\t<tile", textOf(entry), "/>\n");
    return text + "</level>";
}

}  // namespace game
