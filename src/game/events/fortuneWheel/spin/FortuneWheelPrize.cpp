#include "game/events/fortuneWheel/spin/FortuneWheelPrize.h"

#include "game/kit/tools/TimeUtils.h"
#include "game/rewards/BoosterUtil.h"

namespace game {

namespace {

// clang-format off
constexpr FortuneWheelPrize::Kind KINDS[] = {
    {"mitten",            "mitten",                             1.26,   5, "mitten"},
    {"diamonds",          "diamonds",                           1.17,   1, "diamonds"},
    {"diamond3",          "diamond3",                           1,      1, "diamonds"},
    {"diamond5",          "diamond5",                           1,      1, "diamonds"},
    {"chest1",            "chest1",                             1,      1, "diamonds"},
    {"bomb1",             "bomb1",                              1.2,    2, "bomb1"},
    {"bomb2",             "bomb2",                              1.2,    3, "bomb2"},
    {"bomb3",             "bomb3",                              1.02,   4, "bomb3"},
    {"candy",             "candy",                              1.02,   6, "candyIcon"},
    {"vertical",          "vertical_time_booster_static_mc1",   0.7,  503, "vertical"},
    {"vertical_time",     "vertical_time_booster_static_mc1",   0.7,  513, "vertical_time"},
    {"horizontal",        "horizontal_time_booster_static_mc1", 0.7,  502, "horizontal"},
    {"horizontal_time",   "horizontal_time_booster_static_mc1", 0.7,  512, "horizontal_time"},
    {"moves",             "movement_yellow_arrow_static_mc",    0.7,  501, "moves"},
    {"moves_time",        "movement_yellow_arrow_static_mc",    0.7,  511, "moves_time"},
    {"season_pass_coins", "SeasonPassIcon",                     1.02, 555, "season_pass_coins"},
    {"wood_ticket",       "ticket_1",                           1.26, 556, "wood_ticket",   1},
    {"silver_ticket",     "ticket_2",                           1.26, 557, "silver_ticket", 2},
    {"gold_ticket",       "ticket_3",                           1.26, 558, "gold_ticket",   3},
    {"golden_ticket_t1",  "golden_ticket_t1",                   1.1,    8, "gold_ticket",   3},
};
// clang-format on

}  // namespace

const FortuneWheelPrize::Kind* FortuneWheelPrize::kind() const {
    const Kind* found = std::ranges::find(KINDS, name, &Kind::name);
    return found == std::end(KINDS) ? nullptr : found;
}

GiftData FortuneWheelPrize::gift() const { return {std::string(kind()->bonusName), count}; }

std::string FortuneWheelPrize::label() const {
    return BoosterUtil::isTimeBooster(gift())
               ? TimeUtils::getTimeStringFromSeconds(static_cast<int>(TimeUtils::minutesToSeconds(count)))
               : join(count);
}

}  // namespace game
