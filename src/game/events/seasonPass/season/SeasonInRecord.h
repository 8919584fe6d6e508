#pragma once
#include "game/events/seasonPass/season/Season.h"

namespace game {

/// A season as the player's record on the server has it, for his other devices.
struct SeasonInRecord {
    int iteration = 0;
    bool isPaid = false;
    std::string typeId = {};
    std::vector<int> reached = {}, freeTaken = {}, paidTaken = {};  // steps
    int points = 0, bank = 0, bankPaid = 0;
    bool isOver = false;  // he has seen its end
    bool wasPassUsed = false;

    static SeasonInRecord of(const SeasonPassUserProgressData& progress);
    SeasonPassUserProgressData progress() const;

    static constexpr auto fields =
        record<Named<"it", &SeasonInRecord::iteration>, Named<"pur", &SeasonInRecord::isPaid>,
               Named<"ty", &SeasonInRecord::typeId>, Named<"st", &SeasonInRecord::reached>,
               Named<"fr", &SeasonInRecord::freeTaken>, Named<"go", &SeasonInRecord::paidTaken>,
               Named<"po", &SeasonInRecord::points>, Named<"ba", &SeasonInRecord::bank>,
               Named<"bp", &SeasonInRecord::bankPaid>, Named<"ov", &SeasonInRecord::isOver>,
               Named<"us", &SeasonInRecord::wasPassUsed>>();
};

}  // namespace game
