/*
 * Moves seasons between `running` and `others`, looking each one up by its number before adding
 * it, so that progress made earlier or elsewhere is continued and not begun twice. goTo and
 * joinOther end in tidy, which sorts the others and drops what is no longer needed. Coins and
 * golden passes are settled here as well: coins are offered to the running season and the rest
 * waits, and a pass bought for a later season can open the running one once.
 */
#include "game/events/seasonPass/season/SeasonsOfPlayer.h"

#include "game/events/seasonPass/season/SeasonInRecord.h"
#include "game/kit/tools/MathUtils.h"

namespace game {

namespace {

SeasonPassUserProgressData unplayedProgress(int iteration, const std::string& typeId) {
    SeasonPassUserProgressData progress;
    progress.iteration = iteration;
    progress.typeId = typeId;
    return progress;
}

// What fails this test isn't worth keeping: goTo lets such a season go, and join adds no entry for
// it.
bool isPlayed(const SeasonPassUserProgressData& progress) {
    return !progress.completedSegments.empty() || progress.paidPrizesUnlocked;
}

/// As far as that can be told without its ladder.
bool mayOwe(const SeasonPassUserProgressData& progress) {
    const bool isPaid = progress.paidPrizesUnlocked;
    const auto isTaken = [=](const SeasonPassUserProgressSegment& step) {
        return step.freePrizeCollected && (step.paidPrizeCollected || !isPaid);
    };
    return !std::ranges::all_of(progress.completedSegments, isTaken) ||
           (isPaid && progress.bonusBankPoints > progress.bonusBankPaid);
}

int numberOf(const Season& season) { return season.progress.iteration; }

}  // namespace

// ---- one season after the other

Season* SeasonsOfPlayer::find(int iteration) {
    // An empty typeId means that no season has begun. The running season is found even after its
    // farewell, the others only before it.
    if (!running.progress.typeId.empty() && numberOf(running) == iteration) return &running;
    const auto other = std::ranges::find(others, iteration, numberOf);
    return other != others.end() && !other->progress.timerCompletedShown ? &*other : nullptr;
}

bool SeasonsOfPlayer::isDue(const Season& season) const {
    const bool isFarewellDue =
        !season.progress.timerCompletedShown && !season.progress.completedSegments.empty();
    // Only seasons with a lower number are over; a higher one was begun by a wrong clock and may
    // still come.
    return numberOf(season) < numberOf(running) && !season.table.segments.empty() &&
           (isFarewellDue || season.owesAnything());
}

// The pointers lead into `others`, so they hold only until goTo, tidy or a join changes that list.
std::vector<Season*> SeasonsOfPlayer::due() {
    std::vector<Season*> seasons;
    for (Season& season : others)
        if (isDue(season)) seasons.push_back(&season);
    return seasons;
}

void SeasonsOfPlayer::goTo(int iteration, const std::string& typeId) {
    // Put away before the search, so that going to the number that already runs finds the same
    // season again with its progress.
    if (isPlayed(running.progress)) others.push_back(running);
    const auto known = std::ranges::find(others, iteration, numberOf);
    if (known == others.end()) {
        // Only the progress starts anew; the ladder and the bank stay as they were until they are
        // set from outside.
        running.progress = unplayedProgress(iteration, typeId);
    } else {
        running = std::move(*known);
        others.erase(known);
        isLadderNew = true;
    }
    tidy();
}

void SeasonsOfPlayer::goOn(bool areClocksAlike) {
    running.progress.bonusBankCollected = false;
    if (areClocksAlike) running.progress.timerCompletedShown = false;
    const bool isNew = !isPlayed(running.progress);  // on some devices the clocks are never alike
    if (areClocksAlike || isNew) takePassOfLaterOne();
}

// With 7 running and 9 paid for, 7 gets the pass and 9 is marked as used, so that no third season
// can draw on it. Season 9 keeps its own pass. The running one is checked on each turn, so it
// takes from one season at most.
void SeasonsOfPlayer::takePassOfLaterOne() {
    for (Season& other : others)
        if (!running.progress.paidPrizesUnlocked && numberOf(other) > numberOf(running) &&
            other.progress.paidPrizesUnlocked && !other.progress.wasPassUsed)
            running.progress.paidPrizesUnlocked = other.progress.wasPassUsed = true;
}

void SeasonsOfPlayer::tidy() {
    constexpr int MOST = 8;
    // Sorted first, since the erase below goes from the front and so drops the oldest.
    std::ranges::sort(others, {}, numberOf);
    for (Season& season : others)
        if (numberOf(season) < numberOf(running) && !isDue(season)) season.table = {};
    int tooMany = static_cast<int>(others.size()) - MOST;
    // Seasons that are due are kept and don't use up the count: of ten with none due, tooMany is 2
    // and the two lowest go. With eight or fewer it starts at zero or below and nothing goes.
    std::erase_if(others, [&](const Season& season) { return !isDue(season) && tooMany-- > 0; });
}

// ---- coins, the lesson, and the golden pass

void SeasonsOfPlayer::addCoins(int amount) {
    // The running season gets the waiting coins together with the new ones, and what addPoints
    // returns goes on waiting.
    coins = running.addPoints(MathUtils::addUpToLimit(coins, amount));
    areCoinsNew = true;
}

void SeasonsOfPlayer::applyCollectedCoins() {
    if (coins == 0) return;
    running.completeFirstSegment();
    // Adding nothing offers the waiting coins once more, now that the first step is complete.
    addCoins(0);
}

bool SeasonsOfPlayer::tutorialCompleted() const {
    return wasTaught || running.progress.lastTutorialStep == TUTORIAL_STEPS ||
           running.progress.paidPrizesUnlocked;
}

void SeasonsOfPlayer::completeTutorialStep(int step) {
    running.progress.lastTutorialStep = step;
    wasTaught = step == TUTORIAL_STEPS;
}

int SeasonsOfPlayer::seasonToPayFor(bool areClocksAlike) {
    for (const Season& other : others)
        if (!areClocksAlike && numberOf(other) > numberOf(running) && !other.progress.paidPrizesUnlocked &&
            !other.progress.timerCompletedShown)
            return numberOf(other);
    return numberOf(running);
}

bool SeasonsOfPlayer::unlockPaidPrizes(int iteration) {
    Season* season = find(iteration);
    // When the season asked for is gone, has said farewell or has its pass already, the payment
    // goes to the running one instead.
    if (!season || season->progress.paidPrizesUnlocked) season = &running;
    if (season->progress.typeId.empty() || season->progress.paidPrizesUnlocked) return false;
    season->progress.paidPrizesUnlocked = true;
    // Paid for 9 while 7 runs, the pass opens 9 and through this call 7 as well.
    takePassOfLaterOne();
    return true;
}

// ---- the player's other devices

bool SeasonsOfPlayer::join(const SeasonPassUserProgressData& elsewhere, const UnplayedSeason& unplayed) {
    if (elsewhere.iteration == numberOf(running)) {
        // Compared in the form of the record, so a difference that isn't sent there doesn't count
        // as a change.
        const Value before = toValue(SeasonInRecord::of(running.progress));
        running.join(elsewhere);
        return toValue(SeasonInRecord::of(running.progress)) != before;
    }
    if (isPlayed(elsewhere)) joinOther(elsewhere, unplayed);
    return false;
}

void SeasonsOfPlayer::joinOther(const SeasonPassUserProgressData& elsewhere, const UnplayedSeason& unplayed) {
    auto season = std::ranges::find(others, elsewhere.iteration, numberOf);
    if (season == others.end()) {
        season = others.insert(season, Season());
        season->progress = unplayedProgress(elsewhere.iteration, elsewhere.typeId);
    }
    season->join(elsewhere);
    // A farewell said on one device counts on all.
    season->progress.timerCompletedShown |= elsewhere.timerCompletedShown;
    // Ladders are large, so one is fetched only for a season that may owe something and has none
    // yet.
    if (season->table.segments.empty() && mayOwe(season->progress)) {
        const Season known = unplayed(elsewhere.typeId);
        season->table = known.table;
        season->bank = known.bank;
    }
    // Must come last: it sorts and erases, after which the iterator `season` is no longer valid.
    tidy();
}

// ---- as they are saved

Value SeasonsOfPlayer::putAway() const {
    if (!isPlayed(running.progress) && others.empty() && coins == 0) return {};
    return Value::record({{"season", toValue(running)},
                          {"others", toValue(others)},
                          {"coins", coins},
                          {"areCoinsNew", areCoinsNew},
                          {"knowsLesson", wasTaught}});
}

void SeasonsOfPlayer::takeOut(const Value& kept) {
    // Cleared before reading, so that nothing of the person before stays behind. The number and
    // the type are kept, as the season runs for whoever holds the device.
    running.progress = unplayedProgress(running.progress.iteration, running.progress.typeId);
    readValue(kept["season"], running);
    readValue(kept["others"], others = {});
    coins = kept["coins"].integer();
    areCoinsNew = kept["areCoinsNew"].flag();
    wasTaught = kept["knowsLesson"].flag();
    isLadderNew = true;
}

}  // namespace game
