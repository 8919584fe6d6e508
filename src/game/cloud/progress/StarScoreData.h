#pragma once
#include <string>
#include <vector>

#include "core/Record.h"

namespace game {

/// The best that a player has reached in one level. The names are short, for the server keeps thousands.
struct StarScoreData {
    int sc = 0;  // score
    int st = 0;  // stars
    int l = 0;   // level, from 0

    /// From the server. A score or a number of stars that can't be one is 0, and a level that isn't one -1.
    static StarScoreData formObject(const core::Value& item);
    static StarScoreData formOldDataObject(const core::Value& record);
    /// Whether it is of a level that has been done, or of the last ones, which developers may fill.
    bool isAccepted(int maxDoneLevel) const;

    bool operator==(const StarScoreData&) const = default;
    static constexpr auto fields = core::record<&StarScoreData::sc, &StarScoreData::st, &StarScoreData::l>();
};

using LevelsProgress = std::vector<StarScoreData>;

/// At once, for by way of a value the thousands of a late player would cost a frame.
void appendJson(std::string& text, const LevelsProgress& levels);

}  // namespace game
