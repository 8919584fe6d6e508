#include "game/events/streak/StreakEventManager.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/board/GameLocation.h"
#include "game/calendar/EventMusic.h"
#include "game/events/streak/StreakPromise.h"
#include "game/events/streak/StreakSaveData.h"
#include "game/kit/tools/Clocks.h"
#include "game/names/Sounds.h"

namespace game {

namespace {

constexpr int BOMBS[] = {TileBomb3, TileBomb1, TileBomb2};
constexpr StreakWindow NO_WINDOW{LONG_PAST, LONG_PAST};

StreakSaveData& state() { return *StreakSaveData::getInstance(); }

auto all(StreakSaveData& data) {
    return std::tie(data.streakEventLastIterationStartTime, data.streakEventLastIterationEndTime,
                    data.streakEventVictoriesCount, data.streakEventLastSeenVictoriesCount,
                    data.streakEventUserSeenWelcomeDialog, data.streakEventUserSeenDialogOrIcon);
}

bool isInSavedWindow(Date moment) {
    return state().streakEventLastIterationStartTime <= moment.milliseconds &&
           moment.milliseconds <= state().streakEventLastIterationEndTime;
}

}  // namespace

std::span<const int> StreakEventManager::boostersByVictories(int count) {
    if (count > maxVictoriesCount) return {};
    return std::span(BOMBS).first(std::ranges::upper_bound(CHECK_POINTS, count) - CHECK_POINTS);
}

// ---- the calendar

void StreakEventManager::build() {
    app()->onActivatedEvent.addListener(on<&StreakEventManager::refreshEventDataFromConfig>(this));
}

void StreakEventManager::refreshEventData() {
    const Value& config = RemoteConfigSlots::instance().StreakEventConfig;
    if (config.isNone()) return;
    _eventData.reset();  // also if the new one is broken
    _eventData = StreakEventData::read(config);
    if (!_eventData) return;
    const auto open = window();
    if (!open || !isInSavedWindow(deviceTime())) resetEventData(open.value_or(NO_WINDOW));
    if (open) fetchMusic(StreakPlayingS);
}

void StreakEventManager::resetEventData(StreakWindow window) {
    _needToShowDialogAgain = true;
    _victoriesCountBackup = 0;
    const std::tuple fresh{window.start.milliseconds, window.end.milliseconds, 0, 0, false, false};
    if (all(state()) == fresh) return;
    all(state()) = fresh;
    appData()->write();
}

bool StreakEventManager::isForPlayer() const {
    return _eventData && _eventData->enabled && appData()->maxDoneLevel() >= _eventData->availableFromLevel;
}

std::optional<StreakWindow> StreakEventManager::window() const {
    return isForPlayer() ? _eventData->windowAt(deviceTime()) : std::nullopt;
}

std::optional<Date> StreakEventManager::getEventStartDate() const {
    return isForPlayer() ? std::optional(_eventData->getEventStartDate(deviceTime())) : std::nullopt;
}

// ---- what the player has seen

bool StreakEventManager::isUserAllowed() const { return state().streakEventUserSeenDialogOrIcon; }

void StreakEventManager::onIconShown() {
    if (!std::exchange(state().streakEventUserSeenDialogOrIcon, true)) appData()->write();
}

void StreakEventManager::onWelcomeShown() {
    onIconShown();
    _needToShowDialogAgain = false;
    if (!std::exchange(state().streakEventUserSeenWelcomeDialog, true)) appData()->write();
}

bool StreakEventManager::isWelcomeDue() const {
    return IsEventReady() && (!state().streakEventUserSeenWelcomeDialog || _needToShowDialogAgain);
}

// ---- the count

int StreakEventManager::victoriesCount() const { return state().streakEventVictoriesCount; }

void StreakEventManager::setVictoriesCount(int count) {
    state().streakEventVictoriesCount = std::min(count, maxVictoriesCount);
    appData()->write();
}

std::span<const int> StreakEventManager::currentStreakBoosters() const {
    return boostersByVictories(std::max(victoriesCount(), _victoriesCountBackup));
}

bool StreakEventManager::isLevelAllowed(int levelNum) const {
    return levelNum > appData()->maxDoneLevel() && isRunning() &&
           !boostersByVictories(victoriesCount()).empty();
}

void StreakEventManager::parkVictories() {
    StreakPromise::getInstance()->resetUserStartLevelBoosters();
    _victoriesCountBackup = victoriesCount();
    setVictoriesCount(0);
}

bool StreakEventManager::isAtStake() const {
    return loc() && loc()->statistics.isStreakOnTheLevel && isRunning() && _victoriesCountBackup > 0;
}

void StreakEventManager::bookResult(int count) {
    if (std::exchange(_victoriesCountBackup, 0) != count) _needToShowDialogAgain = true;
    setVictoriesCount(count);
}

}  // namespace game
