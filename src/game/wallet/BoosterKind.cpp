/*
 * Ties each booster below the board to its piece, its first level, its art and the members that
 * count it. The table holds pointers to members instead of numbers, so it can be constant while
 * every question about a count goes to the current AppData.
 */
#include "game/wallet/BoosterKind.h"

#include "game/app/AppData.h"
#include "game/app/GameMode.h"
#include "game/app/GamePlayConfig.h"
#include "game/board/BoardState.h"
#include "game/board/TileKind.h"
#include "game/names/ui.h"
#include "game/wallet/names/ui.h"

namespace game {

std::span<const BoosterKind> BoosterKind::all() {
    using Rules = GamePlayConfig;
    // The order matters: of(number) takes the row at number - 1, so the mitten, number 4, must
    // stay at index 3. Its piece 0 is what isMitten() tests.
    static constexpr BoosterKind KINDS[] = {
        {1, Rules::BONUS_BOMB1, TileBomb1, Rules::BOMB_IAP_FROM_LEVEL, ui::bomb1, ui::new_bomb1_5moves,
         &AppData::bomb1Count, &AppData::setBomb1Count, &AppData::bomb1Changed, &LevelStatistics::bomb1Used},
        {2, Rules::BONUS_BOMB2, TileBomb2, Rules::CROSS_BOMB_IAP_FROM_LEVEL, ui::bomb2,
         ui::new_cross_idle_5moves, &AppData::bomb2Count, &AppData::setBomb2Count, &AppData::bomb2Changed,
         &LevelStatistics::bomb2Used},
        {3, Rules::BONUS_BOMB3, TileBomb3, Rules::COLOR_BOMB_IAP_FROM_LEVEL, ui::bomb3,
         ui::new_color_idle_5moves, &AppData::bomb3Count, &AppData::setBomb3Count, &AppData::bomb3Changed,
         &LevelStatistics::bomb3Used},
        {4, Rules::BONUS_MITTEN, 0, Rules::MITTEN_IAP_FROM_LEVEL, ui::mitten, ui::new_new_mitten_5moves,
         &AppData::mittenCount, &AppData::setMittenCount, &AppData::mittenChanged,
         &LevelStatistics::mittenUsed},
    };
    return KINDS;
}

const BoosterKind* BoosterKind::find(std::string_view name) {
    const auto found = std::ranges::find(all(), name, &BoosterKind::name);
    // Both calls of all() view the same static array, so their iterators can be compared and the
    // pointer stays valid after the return.
    return found == all().end() ? nullptr : &*found;
}

bool BoosterKind::isUnlocked() const { return GameMode::hasFromLevel(startLevel); }

int BoosterKind::owned() const { return (appData()->*savedCount)(); }

}  // namespace game
