#include "game/events/expedition/run/ExpeditionRun.h"

namespace game {

namespace {

constexpr int LAST_WITHOUT_REPEAT = 4;  // in the queue: beyond it there are only houses that say so
constexpr Span BETWEEN_WELCOMES = 3h;
constexpr int PERCENT_PER_ROOM = 5;

}  // namespace

ExpeditionRun::ExpeditionRun(const ExpeditionExternalConfig& config, ExpeditionProgressSavableData saved,
                             Date now)
    : progress(std::move(saved)), _config(config), _now(now) {
    for (Date* date : {&progress.iterationStartDate, &progress.iterationCompleteDate.completeDate,
                       &progress.welcomeLastDate})
        *date = std::min(*date, now);
    if (hasEverBegun() && progress.idQueue.empty()) clear();
}

// ---- time

Date ExpeditionRun::end() const {
    return progress.isIterationCompleted ? progress.iterationCompleteDate.completeDate
                                         : progress.iterationStartDate + 1h * _config.times.duration;
}

/// What a house says of repeats holds for its place in the list, whichever the queue has there.
bool ExpeditionRun::hasNext() const {
    if (!hasEverBegun()) return !_config.queue().empty();
    const int index = progress.iterationIndex;
    if (index != LAST_WITHOUT_REPEAT && index != std::ssize(progress.idQueue) - 1) return true;
    return index < std::ssize(_config.houses()) && _config.houses()[index].repeat;
}

Date ExpeditionRun::nextStart() const {
    return hasEverBegun() ? end() + 1h * _config.times.delay : LONG_PAST;
}

bool ExpeditionRun::isWelcomeDue() const {
    return (isActive() || canBeginNext()) && _now >= progress.welcomeLastDate + BETWEEN_WELCOMES;
}

// ---- houses

/// After the last place the queue begins anew, or its last house stays.
int ExpeditionRun::nextIndex() const {
    const int next = progress.iterationIndex + 1, length = static_cast<int>(progress.idQueue.size());
    if (next < length) return next;
    const bool beginsAnew = length <= std::ssize(_config.houses()) && _config.houses()[length - 1].repeat;
    return beginsAnew ? 0 : length - 1;
}

const ExpeditionDestinationConfig* ExpeditionRun::house() const {
    return hasEverBegun() ? _config.house(progress.currentIterationId) : nextHouse();
}

const ExpeditionDestinationConfig* ExpeditionRun::nextHouse() const {
    if (isOpen()) return house();
    const std::vector<int>& queue = hasEverBegun() ? progress.idQueue : _config.queue();
    return queue.empty() ? nullptr : _config.house(queue[hasEverBegun() ? nextIndex() : 0]);
}

// ---- rooms

/// The door counts as soon as a room is open.
int ExpeditionRun::percent() const {
    const int open = grid().openBlocks();
    return open > 0 ? (open + 1) * PERCENT_PER_ROOM : 0;
}

int ExpeditionRun::wonBlock() const {
    const int won = progress.levelToComplete;
    return isOpen() && ExpeditionGrid::isBlock(won) && !grid().isOpen(won) ? won : 0;
}

int ExpeditionRun::hint() const {
    if (progress.loseCount < LOSSES_BEFORE_HINT || !house()) return 0;
    return grid().easiestBlock(house()->complexityMap, progress.loseLastLevelNum);
}

// ---- steps

/// The player's queue grows with the studio's, but what he has of it never changes. If houses are taken away,
/// he begins anew.
void ExpeditionRun::follow() {
    if (!hasEverBegun()) return;
    std::vector<int>& mine = progress.idQueue;
    const std::vector<int>& all = _config.queue();
    if (all.size() > mine.size()) mine.insert(mine.end(), all.begin() + std::ssize(mine), all.end());
    if (!isOpen() && (mine.size() > _config.houses().size() || !nextHouse())) clear();
}

void ExpeditionRun::begin() {
    const bool isTaught = progress.isTutorOneShowed;
    clearHouse();
    progress.isTutorOneShowed = isTaught;
    if (!hasEverBegun()) progress.idQueue = _config.queue();
    progress.iterationIndex = nextIndex();
    progress.currentIterationId = progress.idQueue[progress.iterationIndex];
    progress.iterationStartDate = _now;
    ++progress.runsBegun;
}

/// The lesson is for the first house only, and the next welcome needn't wait.
void ExpeditionRun::finish() {
    clearHouse();
    progress.isIterationCompleted = true;
    progress.iterationCompleteDate = {progress.currentIterationId, _now};
    progress.isTutorOneShowed = true;
    progress.welcomeLastDate = LONG_PAST;
}

void ExpeditionRun::clearHouse() {
    const ExpeditionProgressSavableData fresh;
    progress.completedLevels.clear();
    progress.levelToComplete = fresh.levelToComplete;
    progress.isFinalGiftTook = false;
    progress.squirrelLevelPosition = 0;
    progress.loseLastLevelNum = fresh.loseLastLevelNum;
    progress.loseCount = fresh.loseCount;
    progress.tutorOneDefeatShowedCount = 0;
    progress.isTutorOneShowed = false;
    progress.isIterationCompleted = false;
}

void ExpeditionRun::win(int block) {
    progress.levelToComplete = block;
    progress.loseLastLevelNum = progress.loseCount = -1;
    progress.isTutorOneShowed = true;
}

void ExpeditionRun::lose(int block) {
    progress.loseCount = block == progress.loseLastLevelNum ? progress.loseCount + 1 : 1;
    progress.loseLastLevelNum = block;
}

/// Who has needed it knows the game by now.
void ExpeditionRun::onHintGiven() {
    progress.loseLastLevelNum = progress.loseCount = -1;
    progress.isTutorOneShowed = true;
}

void ExpeditionRun::breakWonBlock() {
    const int block = wonBlock();
    if (block == 0) return;
    progress.completedLevels.push_back(block);
    progress.squirrelLevelPosition = block;
    progress.levelToComplete = -1;
}

}  // namespace game
