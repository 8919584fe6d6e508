#include <algorithm>
#include <cstdio>
#include <numeric>

#include "core/Error.h"
#include "core/Json.h"
#include "tools/levels/Play.h"
#include "tools/levels/maker/Shelf.h"
#include "tools/levels/maker/Workers.h"
#include "tools/levels/program/Commands.h"

namespace levels {

namespace {

constexpr int FIRST_UNSEEN_TRY = 2'000'000;  // the maker has fitted the level to others

/// Of the plays of one level.
struct Wins {
    int count = 0, movesLeft = 0, earnings = 0;  // the last two of the median win

    static constexpr auto fields = core::record<&Wins::count, &Wins::movesLeft, &Wins::earnings>();
};

int medianOf(std::vector<int> numbers) {
    std::ranges::sort(numbers);
    return numbers.empty() ? 0 : numbers[numbers.size() / 2];
}

Wins winsOf(const LevelData& level, const Pack& pack, int plays) {
    std::vector<int> left, earnings;
    for (int count = 0; count < plays; ++count) {
        const Play result = play(level, FIRST_UNSEEN_TRY + count,
                                 {.moves = level.moves,
                                  .endPhaseMoves = PlayRules::THOSE_LEFT,
                                  .currency = pack.currency,
                                  .isCardEvent = pack.movesLeft > 0});
        if (!result.isWon) continue;
        left.push_back(level.moves - result.moves);
        earnings.push_back(result.earnings);
    }
    return {static_cast<int>(left.size()), medianOf(left), medianOf(earnings)};
}

}  // namespace

bool printBalance(const Order& order) {
    const Shelf shelf(order.folder, order.pack);
    const std::vector<int> numbers = order.pack.numbers(order.from, order.to);
    const std::vector<Answer> answers = inParallel(static_cast<int>(numbers.size()), [&](int index) {
        const LevelData& level = shelf.levels.at(numbers[index]).level;
        return core::toJson(core::toValue(winsOf(level, order.pack, order.plays)));
    });

    std::printf("level  aim  won of 100  moves  left  earned  so far  drawing\n");
    for (int index = 0, soFar = 0; const Answer& answer : answers) {
        if (answer.isError) throw core::Error(answer.text);
        const auto wins = core::fromValue<Wins>(*core::parseJson(answer.text));
        const MadeLevel& made = shelf.levels.at(numbers[index++]);
        soFar += wins.earnings;
        std::printf("%5d  %3d  %10d  %5d  %4d  %6d  %6d  %s%s%s\n", made.level.num, made.aim,
                    100 * wins.count / order.plays, made.level.moves, wins.movesLeft, wins.earnings, soFar,
                    made.motif.c_str(), made.support.empty() ? "" : " + ", made.support.c_str());
    }
    return true;
}

}  // namespace levels
