#include "tools/levels/maker/Proof.h"

#include "core/Error.h"
#include "core/Text.h"
#include "game/levels/lessons/TipFactory.h"
#include "tools/levels/Play.h"
#include "tools/levels/Validity.h"
#include "tools/levels/maker/Lessons.h"

namespace levels {

namespace {

constexpr int MOST_TRIES = 200, REHEARSALS_FOR_PROOF = 20, STARTS_FOR_PROOF = 20;

void checkStart(const LevelData& level) {
    for (int seed = 0; seed < STARTS_FOR_PROOF; ++seed) {
        Table table(level, seed);
        table.settle();
        if (table->outcome.noPossibleMoves) throw core::Error("It can be lost before the first move");
    }
}

void checkLesson(const LevelData& level, const TipScript& script) {
    for (int seed = 0; seed < REHEARSALS_FOR_PROOF; ++seed)
        if (const int done = rehearse(level, script, seed).stepsDone; done < std::ssize(script.steps))
            throw core::Error(core::join("Step ", done + 1, " of its lesson can't be done"));
}

/// The end phase only adds to the score, so a star that is lit without it is sure.
void checkWin(const LevelData& level) {
    for (int tryNum = 0; tryNum < MOST_TRIES; ++tryNum) {
        const Play result = play(level, tryNum, {.moves = level.moves});
        if (result.isWon && result.score >= level.percents[0]) return;
    }
    throw core::Error("The bot doesn't win it with a star");
}

}  // namespace

void prove(const LevelData& level) {
    if (const auto faults = faultsOf(level); !faults.empty()) throw core::Error(faults[0]);
    if (const TipScript* script = TipFactory::scriptOf(level.num); script && level.levelPackName == CAMPAIGN)
        checkLesson(level, *script);
    checkStart(level);
    checkWin(level);
}

}  // namespace levels
