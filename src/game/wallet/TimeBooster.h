#pragma once
#include "game/app/GamePlayConfig.h"
#include "game/names/TextKey.h"
#include "game/wallet/names/ui.h"

namespace game {

/// One of the three boosters that are taken into a level.
struct TimeBooster {
    /// The first three are the types. A level's choice has the others for what is free for a time.
    enum Id { HORIZONTAL, VERTICAL, MOVES, HORIZONTAL_TIME = 10, VERTICAL_TIME, MOVES_TIME };
    static constexpr Id TYPES[] = {HORIZONTAL, VERTICAL, MOVES};

    static constexpr bool isUnlimitedBooster(Id id) { return id >= HORIZONTAL_TIME; }
    static constexpr Id typeOf(Id id) { return Id(id % HORIZONTAL_TIME); }
    static constexpr Id unlimited(Id type) { return Id(type + HORIZONTAL_TIME); }
    static const TimeBooster& of(Id id);

    std::string_view boosterName;
    MovieName movieName;
    double degrees;  // by which its movies are turned
    StaticMovieName purchaseFrame;
    TextKey description;
};

inline const TimeBooster& TimeBooster::of(Id id) {
    static constexpr TimeBooster ALL[] = {
        {GamePlayConfig::BONUS_HORIZONTAL, ui::horizontal_time_booster_idle_Mc, 0,
         ui::new_dialog_boosters_time_bg1, "pre_level_buy_boost_descr2"_text},
        {GamePlayConfig::BONUS_VERTICAL, ui::horizontal_time_booster_idle_Mc, -90,
         ui::new_dialog_boosters_time_bg2, "pre_level_buy_boost_descr3"_text},
        {GamePlayConfig::BONUS_MOVES, ui::movement_yellow_arrow_idle_mc, 0, ui::new_dialog_boosters_time_bg3,
         "pre_level_buy_boost_descr1"_text}};
    return ALL[typeOf(id)];
}

}  // namespace game
