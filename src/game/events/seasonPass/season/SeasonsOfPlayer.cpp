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

}  // namespace

// ---- one season after the other

Season* SeasonsOfPlayer::find(int iteration) {
    if (!running.progress.typeId.empty() && running.progress.iteration == iteration) return &running;
    return last && last->progress.iteration == iteration ? &*last : nullptr;
}

void SeasonsOfPlayer::begin(int iteration, const std::string& typeId) {
    if (isLastInTheWay()) closeLast();
    if (!running.progress.completedSegments.empty()) last = running;
    running.progress = unplayedProgress(iteration, typeId);
}

void SeasonsOfPlayer::closeLast() {
    settled = std::max(settled, last->progress.iteration);
    last.reset();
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
    if (last && last->progress.iteration <= settled) last.reset();
    return toValue(SeasonInRecord::of(running.progress)) != before;
}

/// Who changes his phone between two seasons finds what the last one owes him.
void SeasonsOfPlayer::joinLast(const SeasonPassUserProgressData& elsewhere, const UnplayedSeason& unplayed) {
    if (last && last->progress.iteration == elsewhere.iteration) return last->join(elsewhere);
    if (last || elsewhere.iteration <= settled) return;
    Season played = unplayed(elsewhere.typeId);
    played.progress = unplayedProgress(elsewhere.iteration, elsewhere.typeId);
    played.join(elsewhere);
    if (!played.owedPrizes().empty()) last = std::move(played);
}

// ---- people who take turns

Value SeasonsOfPlayer::putAway() const {
    const SeasonPassUserProgressData& progress = running.progress;
    const bool isPlayed = !progress.completedSegments.empty() || progress.paidPrizesUnlocked;
    if (!isPlayed && !last && coins == 0) return {};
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
