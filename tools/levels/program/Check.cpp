#include <cstdio>

#include "core/Error.h"
#include "core/Text.h"
#include "game/play/tips/TipFactory.h"
#include "tools/levels/Play.h"
#include "tools/levels/Validity.h"
#include "tools/levels/maker/Lessons.h"
#include "tools/levels/maker/Shelf.h"
#include "tools/levels/maker/Workers.h"
#include "tools/levels/program/Commands.h"

namespace levels {

namespace {

constexpr int MOST_TRIES = 200, REHEARSALS = 20;

void checkLesson(const LevelData& level, const TipScript& script) {
    for (int seed = 0; seed < REHEARSALS; ++seed)
        if (const int done = rehearse(level, script, seed).stepsDone; done < std::ssize(script.steps))
            throw core::Error(core::join("Step ", done + 1, " of its lesson can't be done"));
}

/// The end phase only adds to the score, so a star that is lit without it is sure.
void prove(const LevelData& level) {
    for (int tryNum = 0; tryNum < MOST_TRIES; ++tryNum) {
        const Play result = play(level, tryNum, {.moves = level.moves});
        if (result.isWon && result.score >= level.percents[0]) return;
    }
    throw core::Error("The bot doesn't win it with a star");
}

}  // namespace

bool check(const Order& order) {
    const std::map<int, LevelData> shipped = Shelf::shipped(order.folder, order.pack);
    const int count = order.to - order.from + 1;
    const std::vector<Answer> answers = inParallel(count, [&](int index) {
        const auto found = shipped.find(order.from + index);
        if (found == shipped.end()) throw core::Error("It is missing");
        const LevelData& level = found->second;
        if (const auto faults = faultsOf(level); !faults.empty()) throw core::Error(faults[0]);
        if (const TipScript* script = TipFactory::scriptOf(level.num); script && order.pack.isCampaign())
            checkLesson(level, *script);
        prove(level);
        return "";
    });

    int won = 0;
    for (int num = order.from; const Answer& answer : answers) {
        if (answer.isError) std::printf("Level %d: %s\n", num, answer.text.c_str());
        won += !answer.isError;
        ++num;
    }
    std::printf("%d levels, %d won\n", count, won);
    return won == count;
}

}  // namespace levels
