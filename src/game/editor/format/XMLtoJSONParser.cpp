/*
 * Turns a level's XML element into the compact record of a pack file, and that record into text.
 * createObjectJSON fills the head from the element's attributes and hands the rest to contentOf,
 * which gathers colors, goals, settings, placed tiles and rows under short keys. humanStringify
 * then prints the record without looking at the XML again. The tables of keys decide which
 * attribute goes under which key.
 */
#include "game/editor/format/XMLtoJSONParser.h"

#include <algorithm>

#include "core/Json.h"
#include "game/editor/format/XMLtoLevelDataParser.h"

namespace game {

namespace {

constexpr std::string_view DEFAULT_PERCENTS = "100,125,150";

// `usual` counts only for writeSettings; the numbers of HEAD are written whatever they are.
struct JsonKey {
    std::string_view key, attribute;
    int usual = 0;  // what a reader assumes
};

constexpr JsonKey HEAD[] = {
    {"n", "num"}, {"i", "levelId"}, {"m", "moveCount"}, {"na", "name"}, {"a", "abTest"}};
constexpr JsonKey SETTINGS[] = {
    {"bc", "bubbleCount"},        {"bmi", "bubbleMinMoves"},  {"bma", "bubbleMaxMoves"},
    {"bms", "bubbleMaxOnStage"},  {"dc", "dropDownCount"},    {"mi", "minMoves"},
    {"ma", "maxMoves"},           {"ms", "maxOnStage", 1},    {"dc2", "dropDownCount2"},
    {"mi2", "minMoves2"},         {"ma2", "maxMoves2"},       {"ms2", "maxOnStage2", 1},
    {"cc", "cookiesCount"},       {"cmi", "cookiesMinMoves"}, {"cma", "cookiesMaxMoves"},
    {"cms", "cookiesMaxOnStage"}, {"cat", "cookiesAtTask"},   {"apt", "applePieTask"},
    {"gt", "garlandTask"},        {"snt", "snowTask"},        {"ict", "iceTask"},
    {"icwt", "iceWallTask"}};
constexpr JsonKey LATE_SETTINGS[] = {{"tc", "tournamentCount"},
                                     {"tmi", "tournamentMinMoves"},
                                     {"tma", "tournamentMaxMoves"},
                                     {"tms", "tournamentMaxOnStage"},
                                     {"ssl", "starsScoreLevel"}};

Value::List numbersOf(std::string_view text, std::string_view separator = ",") {
    Value::List numbers;
    for (const std::string_view piece : split(text, separator)) numbers.push_back(toInt32(toNumber(piece)));
    return numbers;
}

// "3:20,5:10" becomes [[3,20],[5,10]]. An empty piece adds no goal.
Value::List goalsIn(std::string_view text) {
    Value::List goals;
    for (const std::string_view pair : split(text, ","))
        if (!pair.empty()) goals.push_back(numbersOf(pair, ":"));
    return goals;
}

/// Nothing for a type that no file has.
std::optional<Value> placedOf(const XmlElement& tile) {
    // The entry begins with the word's place in the shared table, so a candle at i 0, j 2 is
    // [5,0,2]. Reordering that table changes what the entries mean.
    const auto words = placedWords();
    const auto word = std::ranges::find(words, tile.attribute("type"), &PlacedWord::type);
    if (word == words.end()) return {};
    Value::List entry{word - words.begin()};
    // After the place come just the attributes that the tile has, in this fixed order and with no
    // filler for a missing one.
    for (const char* name : {"i", "j"}) entry.push_back(toInt32(tile.number(name)));
    for (const char* name : {"colorNum", "count", "pIndex", "gIndex"})
        if (tile.hasAttribute(name)) entry.push_back(toInt32(tile.number(name)));
    return entry;
}

// A number equal to `usual` is left out: with maxOnStage 1 there is no "ms", while 0 is written.
void writeSettings(Value& content, std::span<const JsonKey> keys, const XmlElement& level) {
    for (const auto& [key, attribute, usual] : keys)
        if (const int number = toInt32(level.number(attribute)); number != usual) content[key] = number;
}

Value contentOf(const XmlElement& level) {
    Value content = Value::record(
        {{"c", numbersOf(level.attribute("colors"))}, {"et", goalsIn(level.attribute("elementTasks"))}});
    if (const std::string& percents = level.attribute("percents"); percents != DEFAULT_PERCENTS)
        content["p"] = numbersOf(percents);
    writeSettings(content, SETTINGS, level);
    for (const XmlElement* tile : level.childrenNamed("tile"))
        if (auto entry = placedOf(*tile)) content["t"].list().push_back(std::move(*entry));
    writeSettings(content, LATE_SETTINGS, level);
    // Set before the rows, so that a level without rows still has an empty "tm"; "t" appears only
    // with the first known tile.
    content["tm"] = Value::List();
    for (const XmlElement* row : level.childrenNamed("row"))
        content["tm"].list().push_back(numbersOf(trim(row->text)));
    return content;
}

std::string pairText(const Member& member) { return join('"', member.name, "\":", toJson(member.value)); }

}  // namespace

Value XMLtoJSONParser::createObjectJSON(const XmlElement& level) {
    Value record = Value::record();
    for (const auto& [key, attribute, usual] : HEAD) record[key] = toInt32(level.number(attribute));
    if (level.hasAttribute("version")) record["v"] = toInt32(level.number("version"));
    record["c"] = contentOf(level);
    return record;
}

// The comma after each head member also parts the head from "c", which is held back to come last
// wherever it stands in the record.
std::string XMLtoJSONParser::humanStringify(const Value& levelObject) {
    std::string head, content;
    for (const Member& member : levelObject.members())
        if (member.name != "c") head += pairText(member) + ',';
    for (const Member& member : levelObject["c"].members())
        content += (content.empty() ? " " : ",") + pairText(member);
    return join("{\n\t", head, "\n\t\"c\":{", content, "}\n}");
}

}  // namespace game
