#include "tools/levels/maker/Lessons.h"

#include <algorithm>
#include <map>

#include "core/Error.h"
#include "core/Text.h"
#include "game/board/GameLocation.h"
#include "game/play/tips/TipFactory.h"
#include "tools/levels/Play.h"
#include "tools/levels/Validity.h"

namespace levels {

namespace {

constexpr int FILLS = 120, REHEARSALS_OF_EACH = 12, REHEARSALS_OF_THE_BEST = 1000;
constexpr int MITTEN_BUTTON = 4;

LevelData filledAtRandom(LevelData level, Chance& chance) {
    Layout layout(level);
    for (Cell cell : layout.cells()) {
        if (layout[cell].kind != ANY_COLOR) continue;
        for (int tries = 0; tries == 0 || (isInLine(layout, cell) && tries < 100); ++tries)
            layout[cell].kind = chance.oneOf(level.colors);
    }
    layout.layInto(level);
    return level;
}

/// The surprises of so many rehearsals; nothing when one breaks down.
std::optional<int> surprisesIn(int rehearsals, const LevelData& level, const TipScript& script) {
    int surprises = 0;
    for (int seed = 0; seed < rehearsals; ++seed) {
        const Rehearsal rehearsal = rehearse(level, script, seed);
        if (rehearsal.stepsDone < std::ssize(script.steps)) return {};
        surprises += rehearsal.surprises;
    }
    return surprises;
}

bool takeStep(Table& table, const TipData& step, int booster) {
    if (!step.movingPoints.empty())
        return table.makeMove({step.movingPoints.front(), step.movingPoints.back()});
    if (!step.isOneTap || step.ablePoints.empty()) return true;
    const Cell cell = step.ablePoints[0];
    const bool isDone = booster == MITTEN_BUTTON ? table->strikeWithMitten(cell)
                                                 : table->putBomb(cell, TileBomb1 + booster - 1);
    table.settle();
    return isDone;
}

}  // namespace

Rehearsal rehearse(const LevelData& level, const TipScript& script, uint64_t seed) {
    Table table(level, seed, script.fallingColors);
    table.settle();
    Rehearsal rehearsal;
    int booster = 0;
    for (const TipData& step : script.steps) {
        const int waves = table->turn.actIndex;
        const bool isDue = step.moveNum == table->moves->doneMoveCount() ||
                           step.moveNum == TipData::BY_GOAL ||
                           (step.isBigButton && step.moveNum + 1 == table->moves->doneMoveCount());
        if (table->outcome.isDecided() || !isDue || !takeStep(table, step, booster)) break;
        booster = step.ableBonusNum;
        rehearsal.surprises += std::max(0, table->turn.actIndex - waves - 1);
        ++rehearsal.stepsDone;
    }
    return rehearsal;
}

LevelData fillForLesson(const LevelData& level, const TipScript& script) {
    Chance chance(level.num);
    std::multimap<int, LevelData> fills;
    for (int count = 0; count < FILLS; ++count) {
        const LevelData fill = filledAtRandom(level, chance);
        if (!faultsOf(fill).empty()) continue;
        if (const auto surprises = surprisesIn(REHEARSALS_OF_EACH, fill, script))
            fills.emplace(*surprises, fill);
    }
    for (const auto& [surprises, fill] : fills)
        if (surprisesIn(REHEARSALS_OF_THE_BEST, fill, script)) return fill;
    throw core::Error(core::join("No fill lets the lesson of level ", level.num, " run to its end"));
}

}  // namespace levels
