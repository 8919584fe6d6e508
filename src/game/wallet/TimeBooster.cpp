/*
 * Holds the looks and texts of the three boosters, in the order of the first three ids.
 */
#include "game/wallet/TimeBooster.h"

#include "game/app/GamePlayConfig.h"
#include "game/wallet/names/ui.h"

namespace game {

const TimeBooster& TimeBooster::of(Id id) {
    static constexpr TimeBooster ALL[] = {
        {GamePlayConfig::BONUS_HORIZONTAL, ui::horizontal_time_booster_idle_Mc, 0,
         ui::new_dialog_boosters_time_bg1, "pre_level_buy_boost_descr2"_text},
        {GamePlayConfig::BONUS_VERTICAL, ui::horizontal_time_booster_idle_Mc, -90,
         ui::new_dialog_boosters_time_bg2, "pre_level_buy_boost_descr3"_text},
        {GamePlayConfig::BONUS_MOVES, ui::movement_yellow_arrow_idle_mc, 0, ui::new_dialog_boosters_time_bg3,
         "pre_level_buy_boost_descr1"_text}};
    // A free variant shares the row of its type: VERTICAL_TIME is 11, and 11 % 10 gives index 1.
    return ALL[typeOf(id)];
}

}  // namespace game
