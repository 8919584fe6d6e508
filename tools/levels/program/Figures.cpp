#include <cmath>
#include <cstdio>
#include <utility>

#include "core/Error.h"
#include "core/Json.h"
#include "core/Text.h"
#include "tools/levels/Play.h"
#include "tools/levels/maker/Shelf.h"
#include "tools/levels/maker/Workers.h"
#include "tools/levels/program/Commands.h"

namespace levels {

namespace {

constexpr int SAMPLES = 200, NEAR = 5, ENDLESS = 500;  // levels, and moves
constexpr int FIRST_FRESH_TRY = 1'000'000;             // the maker has seen none of these
constexpr int LESSONS_END = 66;                        // from here on levels are composed

/// Of the plays of one level, or of many.
struct Tally {
    int plays = 0, wins = 0, nearLosses = 0, shuffles = 0, stuck = 0, thoughtlessPlays = 0,
        thoughtlessWins = 0, deadEnds = 0, earlyStars = 0, starless = 0;

    static constexpr auto fields =
        core::record<&Tally::plays, &Tally::wins, &Tally::nearLosses, &Tally::shuffles, &Tally::stuck,
                     &Tally::thoughtlessPlays, &Tally::thoughtlessWins, &Tally::deadEnds, &Tally::earlyStars,
                     &Tally::starless>();

    void add(const Tally& other) {
        for (auto count : {&Tally::plays, &Tally::wins, &Tally::nearLosses, &Tally::shuffles, &Tally::stuck,
                           &Tally::thoughtlessPlays, &Tally::thoughtlessWins, &Tally::deadEnds,
                           &Tally::earlyStars, &Tally::starless})
            this->*count += other.*count;
    }
};

double percent(double part, double whole) { return 100 * part / std::max(1.0, whole); }

/// The party after the last goal counts, too.
bool earnsNoStar(const LevelData& level, int tryNum) {
    const Play result = play(level, tryNum, {.moves = level.moves, .endPhaseMoves = PlayRules::THOSE_LEFT});
    return result.isWon && result.score + result.endPhaseScore < level.percents[0];
}

Tally measure(const LevelData& level, int plays, bool isHard) {
    Tally tally{.plays = plays, .thoughtlessPlays = isHard ? plays / 4 : 0};
    for (int count = 0; count < plays; ++count) {
        const Play result = play(level, FIRST_FRESH_TRY + count, {.moves = ENDLESS});
        if (result.isWon && result.moves <= level.moves + NEAR)
            ++(result.moves <= level.moves ? tally.wins : tally.nearLosses);
        if (result.isWon && result.moves <= level.moves) {
            tally.earlyStars += result.score >= level.percents[1];
            tally.starless += result.score < level.percents[0] && earnsNoStar(level, FIRST_FRESH_TRY + count);
        }
        tally.deadEnds += !result.isWon && !result.isStuck;
        tally.shuffles += result.shuffles;
        tally.stuck += result.isStuck;
    }
    for (int count = 0; count < tally.thoughtlessPlays; ++count)
        tally.thoughtlessWins +=
            play(level, FIRST_FRESH_TRY + count, {.moves = level.moves, .habits = Bot::THOUGHTLESS}).isWon;
    return tally;
}

void printPlays(const Tally& all, const Tally& hard) {
    std::printf("  %.0f%% of the losses end within %d moves of a win\n",
                percent(all.nearLosses, all.plays - all.wins), NEAR);
    std::printf("  %.2f shuffles a play, %.2f%% lost for lack of a move\n", 1.0 * all.shuffles / all.plays,
                percent(all.stuck, all.plays));
    std::printf("  hard levels and peaks are won in %.0f%%, by random moves in %.0f%%\n",
                percent(hard.wins, hard.plays), percent(hard.thoughtlessWins, hard.thoughtlessPlays));
    std::printf("  the second star is lit before the last goal in %.0f%% of the wins; %d of %d earn none\n",
                percent(all.earlyStars, all.wins), all.starless, all.wins);
}

void printSample(const Shelf& shelf, const Order& order) {
    const int count = std::min(SAMPLES, order.to - order.from + 1);
    const auto sampled = [&](int index) -> const MadeLevel& {
        return shelf.levels.at(order.from + index * (order.to - order.from + 1) / count);
    };
    const auto isHard = [&](int index) {
        const Mood mood = order.pack.moodOf(sampled(index).level.num);
        return mood == Mood::HARD || mood == Mood::PEAK;
    };
    const std::vector<Answer> answers = inParallel(count, [&](int index) {
        return core::toJson(core::toValue(measure(sampled(index).level, order.plays, isHard(index))));
    });

    Tally all, hard;
    int onAim = 0;
    double lowest = 100, meanMiss = 0;
    for (int index = 0; index < count; ++index) {
        if (answers[index].isError) throw core::Error(answers[index].text);
        const auto tally = core::fromValue<Tally>(*core::parseJson(answers[index].text));
        const double rate = percent(tally.wins, tally.plays);
        onAim += std::abs(rate - sampled(index).aim) <= 15;
        meanMiss += (rate - sampled(index).aim) / count;
        lowest = std::min(lowest, rate);
        if (tally.deadEnds)
            std::printf("Level %d: %d plays aren't won even with %d moves\n", sampled(index).level.num,
                        tally.deadEnds, ENDLESS);
        if (tally.starless)
            std::printf("Level %d: %d wins earn no star\n", sampled(index).level.num, tally.starless);
        all.add(tally);
        if (isHard(index)) hard.add(tally);
    }
    std::printf("%d levels, %d fresh plays each\n", count, order.plays);
    std::printf("  %.0f%% within 15 points of their aim, %+.1f on average; the lowest is won in %.0f%%\n",
                percent(onAim, count), meanMiss, lowest);
    printPlays(all, hard);
}

/// One level in seven is marked as hard, and each player has another seventh.
void printRemainders(const Shelf& shelf) {
    double rates[7] = {}, counts[7] = {};
    for (const auto& [num, made] : shelf.levels) {
        rates[num % 7] += made.rate;
        ++counts[num % 7];
    }
    std::printf("Win rates of the seven remainders:");
    for (int remainder = 0; remainder < 7; ++remainder)
        std::printf(" %.1f", rates[remainder] / counts[remainder]);
    std::printf("\n");
}

void printVariety(const Shelf& shelf) {
    std::set<uint64_t> layouts;
    std::map<std::string, int> lastSeen;
    std::vector<int> gaps;
    int mirrored = 0;
    for (const auto& [num, made] : shelf.levels) {
        layouts.insert(fingerprintOf(made.level));
        const Mechanics mechanics = mechanicsOf(made.level);
        for (size_t index = 0; index < mechanics.size(); ++index)
            if (mechanics[index])
                if (const int last = std::exchange(lastSeen[namesOf(Mechanics().set(index))], num))
                    gaps.push_back(num - last);
        mirrored += std::ranges::all_of(made.level.tileMatrixArray, [](const std::vector<int>& row) {
            return std::equal(row.begin(), row.end(), row.rbegin());
        });
    }
    std::printf("%zu layouts in %zu levels, %.0f%% of them mirrored\n", layouts.size(), shelf.levels.size(),
                percent(mirrored, shelf.levels.size()));
    if (gaps.empty()) return;
    std::printf("A mechanic returns within 44 levels in %.1f%% of all cases, at the latest after %d\n",
                percent(std::ranges::count_if(gaps, [](int gap) { return gap <= 44; }), gaps.size()),
                std::ranges::max(gaps));
}

/// How soon a player meets the same again.
void printReturns(const Shelf& shelf) {
    std::map<std::string, int> lastSeen;
    std::vector<int> gaps;
    int levels = 0, alike = 0, blocked = 0;
    Mechanics before;
    for (const auto& [num, made] : shelf.levels) {
        if (num <= LESSONS_END) continue;
        for (const std::string& motif : {made.motif, made.support})
            if (!made.shape.empty() && !motif.empty())
                gaps.push_back(num - std::exchange(lastSeen.try_emplace(motif, -ENDLESS).first->second, num));
        const Mechanics mechanics = mechanicsOf(made.level),
                        shared = std::exchange(before, mechanics) & mechanics;
        alike += countOfMain(shared) > 0;
        blocked +=
            shared[static_cast<size_t>(Mechanic::WALLS)] || shared[static_cast<size_t>(Mechanic::LOCKS)];
        ++levels;
    }
    const auto shareWithin = [&](int farthest) {
        return percent(std::ranges::count_if(gaps, [=](int gap) { return gap <= farthest; }), gaps.size());
    };
    std::printf("A motif comes again within 4 levels in %.1f%% of all cases, within 8 in %.1f%%\n",
                shareWithin(4), shareWithin(8));
    std::printf("%.1f%% of the neighbours share a main mechanic; in %.1f%% it is walls or locks\n",
                percent(alike, levels), percent(blocked, levels));
}

void printColorsAndStars(const Shelf& shelf) {
    std::map<size_t, int> counts;
    std::vector<double> first, second;  // as parts of the third
    for (const auto& [num, made] : shelf.levels) {
        if (num <= LESSONS_END) continue;
        ++counts[std::set(made.level.colors.begin(), made.level.colors.end()).size()];
        const auto [one, two, three] = made.level.percents;
        first.push_back(percent(one, three));
        second.push_back(percent(two, three));
    }
    const auto medianOf = [](std::vector<double>& parts) {
        std::ranges::sort(parts);
        return parts.empty() ? 0 : parts[parts.size() / 2];
    };
    std::printf("Of 4, 5 and 6 colours are %.0f, %.0f and %.0f%% of the levels\n",
                percent(counts[4], first.size()), percent(counts[5], first.size()),
                percent(counts[6], first.size()));
    std::printf("The first star takes %.0f%% of the third, the second %.0f%% (medians)\n", medianOf(first),
                medianOf(second));
}

}  // namespace

bool printFigures(const Order& order) {
    if (!order.pack.isCampaign()) return printBalance(order);
    const Shelf shelf(order.folder, order.pack);
    for (int num = order.from; num <= order.to; ++num)
        if (!shelf.levels.contains(num)) throw core::Error(core::join("Level ", num, " isn't made yet"));
    printRemainders(shelf);
    printVariety(shelf);
    printReturns(shelf);
    printColorsAndStars(shelf);
    printSample(shelf, order);
    return true;
}

}  // namespace levels
