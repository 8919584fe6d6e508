/*
 * Decides whether a level counts for the race and what each piece or coin is worth, and writes the
 * result into the board's setup. The multiplier is worked out anew at each call from saved
 * progress and losses, so the moment of asking matters. isAvailableForCompetition joins all the
 * conditions for the dialogs, while prepareLevel tests its own set when a level begins, which asks
 * for a joined race.
 */
#include "game/events/competition/level/CompetitionLevelManager.h"

#include "game/app/Config.h"
#include "game/app/saves/LevelsLoseData.h"
#include "game/board/GameLocation.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/competition/race/RaceRules.h"
#include "game/events/competition/race/RaceSave.h"
#include "game/levels/booking/LevelModes.h"

namespace game {

bool CompetitionLevelManager::isHaveElementToGrab(int levelNum, const LevelData& level) {
    if (levelNum > Config::LEVEL_COUNT) return false;
    const int kind = theRace()->run().getElementId();
    // Coins need nothing from the level. Otherwise the kind must be among the level's colors or
    // its element tasks.
    return CompetitionManager::progressData().eventType == CompetitionEventType::HUSKY ||
           std::ranges::count(level.colors, kind) ||
           std::ranges::count(level.elementTasks, kind, &ElementTask::colorNum);
}

int CompetitionLevelManager::getMultiplier(int levelNum, const LevelData& level) {
    const RaceRun race = theRace()->run();
    const GameMode::Mode mode = GameMode::GetMode();
    // The facts are gathered here and weighed by the rules. hasTarget looks at the colors only, so
    // a level with the kind just in its tasks passes isHaveElementToGrab and still has no target
    // here.
    const LevelForRace facts{
        .mode = mode,
        .isNext = levelNum == appData()->maxDoneLevel() + 1,
        .wasStarted = appData()->maxDonePlayCount > 0,
        .wasLost = appData()->levelsLoseData->getLoseCountForLevel(levelNum, mode) > 0,
        .isHard = isLevelHard(levelNum),
        .hasTarget = std::ranges::count(level.colors, race.getElementId()) > 0,
    };
    return race.isCollectingCoins() ? getMultiplierOfCoins(facts) : getMultiplierOfPieces(facts);
}

bool CompetitionLevelManager::isAvailableForCompetition(int levelNum, const LevelData& level) {
    // The multiplier is asked last, when all else holds. Before the welcome was shown, no level
    // counts.
    return theRace()->isEventAvailableAndAtlasReady() &&
           CompetitionManager::progressData().wasWelcomeDialogShown && isHaveElementToGrab(levelNum, level) &&
           getMultiplier(levelNum, level) > 0;
}

void CompetitionLevelManager::tryToActivateEvent(int levelNum, const LevelData& level) {
    // After the last level, the next number lies beyond LEVEL_COUNT and isHaveElementToGrab would
    // refuse it, so a finished player can activate the race without that test.
    const bool isAllDone = appData()->maxDoneLevel() == Config::LEVEL_COUNT;
    if (theRace()->isEventAvailableAndAtlasReady() && (isAllDone || isHaveElementToGrab(levelNum, level)))
        theRace()->activateIteration();
}

void CompetitionLevelManager::checkLevelStartedAt(int levelIncrement) {
    int& level = CompetitionManager::progressData().levelEventStarted;
    // 0 means not noted yet; a level once noted stays.
    if (level > 0) return;
    // With 41 levels done, an increment of 1 notes level 42, and 0 notes level 41.
    level = appData()->maxDoneLevel() + levelIncrement;
    appData()->write();
}

/// Asked before the start is booked, which raises what the multiplier looks at.
void CompetitionLevelManager::prepareLevel(BoardSetup& setup) {
    int& multiplierOfCoins = RaceSave::getInstance()->lastLevelCompetitionHuskyMultiplier;
    // Cleared before any return, so that a level outside the race does not keep the number of the
    // one before.
    multiplierOfCoins = 0;
    const RaceRun race = theRace()->run();
    const int level = appData()->levelNum;
    if (!race.hasJoined() || !theRace()->isEventAvailableAndAtlasReady() ||
        !isHaveElementToGrab(level, *setup.level))
        return;
    const int multiplier = getMultiplier(level, *setup.level);
    if (!race.isCollectingCoins()) {
        // The race is set even when the multiplier is 0.
        setup.race = RaceSetup{.kind = race.getElementId(), .multiplier = multiplier};
        return;
    }
    setup.race = RaceSetup{.multiplier = multiplier};
    // Coins are laid only when they bring something; with multiplier 0 the setup names the race
    // but carries no coins.
    if (multiplier > 0) setup.race->coins = race.config()->specialTileConfig;
    multiplierOfCoins = multiplier;
}

}  // namespace game
