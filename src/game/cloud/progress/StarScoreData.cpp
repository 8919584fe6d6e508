/*
 * Turns the server's records into StarScoreData, and a list of them back into JSON. The two stored
 * forms differ here in their field names, and share itemOf for the checks.
 */
#include "game/cloud/progress/StarScoreData.h"

#include <utility>

#include "core/Text.h"
#include "game/app/Config.h"
#include "game/app/remote/RemoteNumbers.h"

namespace game {

namespace {

constexpr int MOST_STARS = 3, FIRST_ALWAYS_ACCEPTED = 10'000;

StarScoreData itemOf(const core::Value& score, const core::Value& stars, const core::Value& level) {
    // A level of 7 equals its integer part and stays 7; 7.5 doesn't, and becomes -1, as a text
    // does.
    const bool isLevel = level.isNone() || (level.isNumber() && level.real() == level.integer());
    return {countIn(score).value_or(0), countIn(stars, MOST_STARS).value_or(0),
            isLevel ? level.integer() : -1};
}

}  // namespace

StarScoreData StarScoreData::formObject(const core::Value& item) {
    return itemOf(item["sc"], item["st"], item["l"]);
}

StarScoreData StarScoreData::formOldDataObject(const core::Value& record) {
    return itemOf(record["score"], record["stars"], record["num"]);
}

bool StarScoreData::isAccepted(int maxDoneLevel) const {
    // With a maxDoneLevel of 40, level 39 is accepted and level 40 isn't.
    return l <= Config::LEVEL_COUNT && (l < maxDoneLevel || l >= FIRST_ALWAYS_ACCEPTED);
}

void appendJson(std::string& text, const LevelsProgress& levels) {
    constexpr size_t LONGEST = sizeof R"({"sc":1234567890,"st":3,"l":12345},)";
    text.reserve(text.size() + LONGEST * levels.size() + 3);
    const auto append = [&text](auto... parts) { (core::parts::append(text, parts), ...); };
    // The bracket goes before the first item and a comma before each later one, so the end needs
    // just the closing bracket; an empty list has used neither and gets both brackets there.
    char before = '[';
    for (const auto& [score, stars, level] : levels)
        append(std::exchange(before, ','), R"({"sc":)", score, R"(,"st":)", stars, R"(,"l":)", level, '}');
    text += levels.empty() ? "[]" : "]";
}

}  // namespace game
