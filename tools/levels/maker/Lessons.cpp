#include "tools/levels/maker/Lessons.h"

#include <algorithm>
#include <map>

#include "core/Error.h"
#include "core/Text.h"
#include "game/board/GameLocation.h"
#include "game/board/building/LevelLayout.h"
#include "game/levels/lessons/TipFactory.h"
#include "tools/levels/Play.h"
#include "tools/levels/Validity.h"

namespace levels {

namespace {

constexpr int FILLS = 400, REHEARSALS_OF_EACH = 24, REHEARSALS_OF_THE_BEST = 1000;
constexpr int MITTEN_BUTTON = 4;
constexpr int WRONG_LINE = 10;  // is as bad as so many cascades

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

/// The cells that aren't lit, but would be in a line after the step's swap.
int strayCellsOf(const TipData& step, const GameLocation& board) {
    Layout layout(levelOf(board));
    std::swap(layout[step.movingPoints.front()].kind, layout[step.movingPoints.back()].kind);
    return static_cast<int>(std::ranges::count_if(layout.cells(), [&](Cell cell) {
        return isInLine(layout, cell) && !std::ranges::count(step.ablePoints, cell);
    }));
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
        if (table->outcome.isDecided() || !script.fits(rehearsal.stepsDone, table->tileMatrix)) break;
        const bool makesLine = step.movingPoints.size() == 2 && step.ablePoints.size() > 2;
        if (makesLine && strayCellsOf(step, *table)) rehearsal.surprises += WRONG_LINE;
        const int waves = table->turn.actIndex;
        if (!takeStep(table, step, booster)) break;
        if (makesLine) rehearsal.surprises += table->turn.actIndex - waves - 1;
        booster = step.ableBonusNum;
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
