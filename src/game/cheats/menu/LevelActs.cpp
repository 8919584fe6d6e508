/*
 * Acts that end, alter or skip the running level, and others that mark levels as won. The first
 * kind starts with isLevelOpen() and returns false if there is no level to act on. The second kind
 * works on the campaign through winLevels() or on an event's own levels through winNextOf(), and
 * mostly makes the screen again to show the result.
 */
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/board/GameLocation.h"
#include "game/calendar/Events.h"
#include "game/cheats/menu/CheatActs.h"
#include "game/kit/tools/Log.h"
#include "game/levels/LevelDataProvider.h"
#include "game/levels/OpenLevelAtOnce.h"
#include "game/levels/PreLevelPlayResolver.h"
#include "game/levels/booking/AdaptiveSystemComplexManager.h"
#include "game/map/LevelPack.h"
#include "game/play/LevelScreen.h"
#include "game/play/hud/GameMenu.h"
#include "game/play/hud/StarProgress.h"

namespace game::cheats {

namespace {

/// A level runs, and neither is won nor lost.
bool isLevelOpen() {
    // The order keeps loc() from being used while it is null.
    return LevelScreen::current() && loc() && !loc()->outcome.isCompleted && !loc()->outcome.isDefeated;
}

/// An event's own level counts as won in that event alone, with what its win brings.
void winNextOf(const OwnLevels& own) {
    // The event is found by the address of its levels, so own must be the very object that an
    // event in the list holds, not a copy.
    const auto card = std::ranges::find_if(
        events(), [&](const Event& event) { return event.levels && &*event.levels == &own; });
    const int next = own.next();
    if (next == 0 || !card->win.note) return;
    // The win is noted and booked while levelNum names the event's level, and the former choice is
    // back before anything is written. With 12 chosen and 7 next, both calls see 7, and 12 is
    // saved.
    const int chosen = std::exchange(appData()->levelNum, next);
    card->win.book(card->win.note(true));
    appData()->levelNum = chosen;
    appData()->write();
}

// Puts commas between the numbers but none in front: 3, 5 and 8 give "3,5,8", and no numbers give
// an empty text.
std::string listed(const auto& numbers) {
    std::string list;
    for (const int number : numbers) list += join(list.empty() ? "" : ",", number);
    return list;
}

}  // namespace

bool winLevel() {
    // On the map there is no level to win, so the next one is opened instead.
    if (LevelPack::current()) {
        openNext(1);
        return true;
    }
    if (!isLevelOpen()) return false;
    // Set before the checks, so that they already find the win marked as a cheated one.
    loc()->outcome.isCheatedCompleted = true;
    loc()->checkOnComplete();
    loc()->complete();
    return true;
}

bool winThreeStars() {
    if (!isLevelOpen()) return false;
    // The stars are filled first, since winning ends the level; a level without a star bar is just
    // won.
    if (StarProgress* stars = LevelScreen::current()->gameMenu()->starProgress) stars->setThreeStars();
    return winSilently();
}

bool winSilently() {
    if (!isLevelOpen()) return false;
    loc()->outcome.isCheatedCompleted = true;
    loc()->complete();
    return true;
}

bool preComplete() {
    if (!isLevelOpen()) return false;
    loc()->outcome.isCheatedCompleted = true;
    loc()->checkOnComplete();
    return true;
}

bool preDefeat() {
    if (!isLevelOpen()) return false;
    // Leaves exactly one move whatever the count was: with 7 left it adds -6, with none left it
    // adds 1. The move is then reported and the end of the level is checked, so the defeat comes
    // by the usual way.
    loc()->moves->add(1 - loc()->moves->leftMoves());
    loc()->moves->onMove();
    loc()->checkOnLevelFinishing();
    return true;
}

bool loseLevel() {
    if (!isLevelOpen()) return false;
    loc()->defeat();
    return true;
}

bool shuffle() {
    if (!isLevelOpen()) return false;
    loc()->shuffle();
    return true;
}

/// Back to the event's, if the campaign has no such level.
bool playInNormalMode() {
    if (!isLevelOpen()) return false;
    // Read before the switch, because afterwards the mode to go back to would be lost.
    const auto mode = GameMode::GetMode();
    GameMode::set(GameMode::NORMAL);
    make<PreLevelPlayResolver>(always([mode] {
        GameMode::set(mode);
    }))->resolveAction({.levelNum = appData()->levelNum});
    return true;
}

// ---- progress

void openNext(int count, int winsToday) {
    const int done = appData()->maxDoneLevel();
    // Starts after the highest level done: with 12 done and a count of 10, levels 13 to 22 are
    // won.
    winLevels({.first = done + 1, .last = done + count, .winsToday = winsToday});
    recreateScreen();
}

void openAllButOne() {
    winLevels({.first = 1, .last = Config::LEVEL_COUNT - 1});
    recreateScreen();
}

/// Of a journey all levels of one place.
void openAll() {
    constexpr int LEVELS_OF_A_PLACE = 5;
    const OwnLevels* own = OwnLevels::of();
    if (GameMode::isNormal()) winLevels({.first = 1, .last = Config::LEVEL_COUNT});
    // Each round asks for the next level anew, so five rounds win five levels in a row; once none
    // is left, the remaining rounds do nothing.
    for (int level = 0; own && GameMode::isTravelEvent() && level < LEVELS_OF_A_PLACE; ++level)
        winNextOf(*own);
    recreateScreen();
}

bool nextLevel() {
    const OwnLevels* own = OwnLevels::of();
    const int done = appData()->maxDoneLevel();
    if (own)
        winNextOf(*own);
    else
        winLevels({.first = done + 1, .last = done + 1, .stars = 2});
    if (!loc()) {
        recreateScreen();
        return true;
    }
    // Asked after the win, so an event gives the level that follows the one just won, or 0 when
    // there is none. The campaign counts on from the level chosen, not from the highest done, and
    // stops at the last level.
    const int next = own ? own->next() : std::min(appData()->levelNum + 1, Config::LEVEL_COUNT);
    if (next > 0) make<PreLevelPlayResolver>()->resolveAction({.levelNum = next});
    // The false keeps the menu from closing itself here, while on other screens the true above
    // lets it close.
    return false;
}

void tellProgress() {
    if (!loc()) return;
    const GamePlayProgress progress;
    const AdaptiveSystemComplexManager* adaptive = AdaptiveSystemComplexManager::getInstance();
    const auto tell = [](std::string_view what, GoalGrabbed count) {
        Log::dev(join(what, ": ", count.grabbed, " of ", count.goal));
    };
    // Old lines are cleared first, so the log holds this report alone. A line reads like "Candles:
    // 2 of 5".
    Log::clearDevLogs();
    Log::dev("------------------------");
    tell("Colours", progress.calculateSimpleElementsProgress());
    tell("Chests, firecrackers, snowmen", progress.calculateObstacleGroupOneElementsProgress());
    tell("Socks, baskets", progress.calculateObjectsToFillElementsProgress());
    tell("Hidden gifts", progress.calculateHidedPrizeElementsProgress());
    tell("Candles", progress.calculateCandleElementsProgress());
    tell("Bubbles", progress.calculateBubbleGeneratorProgress());
    tell("Falling items", progress.calculateDropDownProgress());
    Log::dev(join("check points:", listed(adaptive->moveCheckPoints()), " Move:", loc()->moves->moveNum,
                  " Progress:", listed(adaptive->totalProgress())));
    Log::dev("------------------------");
}

}  // namespace game::cheats
