#include "game/cloud/progress/StarScoreData.h"

#include "core/Text.h"
#include "game/app/Config.h"
#include "game/app/remote/RemoteNumbers.h"

namespace game {

namespace {

constexpr int MOST_STARS = 3, FIRST_ALWAYS_ACCEPTED = 10'000;

StarScoreData itemOf(const core::Value& score, const core::Value& stars, const core::Value& level) {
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
    return l <= Config::LEVEL_COUNT && (l < maxDoneLevel || l >= FIRST_ALWAYS_ACCEPTED);
}

std::string jsonOf(const LevelsProgress& levels) {
    std::string text;
    for (const auto& [score, stars, level] : levels)
        text += core::join(text.empty() ? '[' : ',', R"({"sc":)", score, R"(,"st":)", stars, R"(,"l":)",
                           level, '}');
    return text.empty() ? "[]" : text + ']';
}

}  // namespace game
