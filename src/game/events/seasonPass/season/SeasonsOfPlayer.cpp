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

bool isPlayed(const SeasonPassUserProgressData& progress) {
    return !progress.completedSegments.empty() || progress.paidPrizesUnlocked;
}

}  // namespace

// ---- one season after the other

Season* SeasonsOfPlayer::find(int iteration) {
    if (!running.progress.typeId.empty() && running.progress.iteration == iteration) return &running;
    return isLastDue() && last->progress.iteration == iteration ? &*last : nullptr;
}

void SeasonsOfPlayer::begin(int iteration, const std::string& typeId) {
    if (isLastInTheWay()) closeLast();
    // Bought while the clock was ahead, in a season that never was.
    const bool isPaid = last && last->progress.iteration > iteration && last->progress.paidPrizesUnlocked;
    if (isPlayed(running.progress)) {
        last = running;
        settled = std::min(settled, last->progress.iteration - 1);  // more was so by a wrong clock
    }
    running.progress = unplayedProgress(iteration, typeId);
    running.progress.paidPrizesUnlocked = isPaid;
}

bool SeasonsOfPlayer::isLastInTheWay() const { return isLastDue() && isPlayed(running.progress); }

bool SeasonsOfPlayer::isLastDue() const {
    return last && last->progress.iteration > settled &&
           last->progress.iteration < running.progress.iteration;
}

bool SeasonsOfPlayer::resume(int iteration) {
    if (!last) return false;
    const int kept = last->progress.iteration;
    const bool isOverToo = running.progress.iteration < kept && kept < iteration;
    if (kept != iteration && !isOverToo) return false;
    std::swap(running, *last);
    if (!isPlayed(last->progress)) last.reset();
    isLadderNew = true;
    if (isOverToo) return false;
    running.progress.timerCompletedShown = false;
    settled = std::min(settled, iteration - 1);
    return true;
}

void SeasonsOfPlayer::closeLast() {
    settled = std::max(settled, last->progress.iteration);
    last->table = {};  // it's large, and comes with the configuration
}

void SeasonsOfPlayer::settleUpTo(int iteration) {
    settled = std::max(settled, std::min(iteration, running.progress.iteration - 1));
}

// ---- coins, the lesson, and the golden pass

void SeasonsOfPlayer::addCoins(int amount) {
    coins = running.addPoints(MathUtils::addUpToLimit(coins, amount));
    areCoinsNew = true;
}

void SeasonsOfPlayer::applyCollectedCoins() {
    if (coins == 0) return;
    running.completeFirstSegment();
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

bool SeasonsOfPlayer::unlockPaidPrizes(int iteration) {
    Season* season = find(iteration);
    if (!season || season->progress.paidPrizesUnlocked) season = &running;
    if (season->progress.typeId.empty() || season->progress.paidPrizesUnlocked) return false;
    season->progress.paidPrizesUnlocked = true;
    return true;
}

// ---- the player's other devices

bool SeasonsOfPlayer::join(const SeasonPassUserProgressData& elsewhere, const UnplayedSeason& unplayed) {
    const Value before = toValue(SeasonInRecord::of(running.progress));
    if (elsewhere.iteration == running.progress.iteration)
        running.join(elsewhere);
    else
        joinLast(elsewhere, unplayed);
    return toValue(SeasonInRecord::of(running.progress)) != before;
}

/// Who changes his phone between two seasons finds what the last one owes him.
void SeasonsOfPlayer::joinLast(const SeasonPassUserProgressData& elsewhere, const UnplayedSeason& unplayed) {
    if (last && last->progress.iteration == elsewhere.iteration) return last->join(elsewhere);
    if (isLastDue() || (last && last->progress.iteration > elsewhere.iteration)) return;
    Season played = unplayed(elsewhere.typeId);
    if (played.table.segments.empty()) return;
    played.progress = unplayedProgress(elsewhere.iteration, elsewhere.typeId);
    played.join(elsewhere);
    played.progress.timerCompletedShown = !played.owesAnything();  // nobody needs to hear of that
    last = std::move(played);
}

// ---- people who take turns

Value SeasonsOfPlayer::putAway() const {
    if (!isPlayed(running.progress) && !last && coins == 0) return {};
    return Value::record({{"season", toValue(running)},
                          {"last", toValue(last)},
                          {"settled", settled},
                          {"coins", coins},
                          {"areCoinsNew", areCoinsNew},
                          {"knowsLesson", wasTaught}});
}

void SeasonsOfPlayer::takeOut(const Value& kept) {
    running.progress = unplayedProgress(running.progress.iteration, running.progress.typeId);
    readValue(kept["season"], running);
    last.reset();
    readValue(kept["last"], last);
    settled = kept["settled"].integer();
    coins = kept["coins"].integer();
    areCoinsNew = kept["areCoinsNew"].flag();
    wasTaught = kept["knowsLesson"].flag();
    isLadderNew = true;
}

}  // namespace game
