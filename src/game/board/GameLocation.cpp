/*
 * Brings a level's board to life, runs its time and takes it down again. Building goes in an order
 * where later parts rely on earlier ones. With a screen, the global clock drives the board's clock
 * while step drives the engine; without one, advance drives both. Swaps and bombs pass one check
 * of the turn, the outcome, the moves and the pause before the tile changer gets them.
 */
#include "game/board/GameLocation.h"

#include "engine/Display.h"
#include "game/app/AppData.h"
#include "game/app/AppLayers.h"
#include "game/board/BoardSounds.h"
#include "game/board/LevelLayers.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/building/LevelCreator.h"
#include "game/board/effects/FlyingScore.h"
#include "game/board/turn/HintManager.h"
#include "game/board/turn/ShuffleController.h"
#include "game/board/turn/TileChanger.h"
#include "game/board/turn/TileManager.h"
#include "game/board/turn/TouchManager.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"

namespace game {

namespace {

constexpr double ART_SIZE = 160;  // the cell that pictures are drawn for
constexpr double STEP_TIME = 1.0 / 60;

bool isThereAScreen() { return global<Display>(); }

// Kept free of cells: for the goals and the boosters, which are larger on phones, and for the frame.
double roomAbove() { return DeviceInfo::safeZoneTop() + (DeviceInfo::isPhone() ? 372 : 296); }
double roomBelow() { return DeviceInfo::isPhone() ? 312 : 272; }

}  // namespace

GameLocation* loc() { return global<GameLocation>(); }

// ---- its life

GameLocation* GameLocation::createInstance(BoardSetup setup) {
    destroyInstance();
    const LevelData* level = setup.level.get();
    if (!level || level->colCount() == 0 || level->colors.empty())
        throw Error(join("No level found: ", level ? level->num : 0));
    return make<GameLocation>(std::move(setup));
}

void GameLocation::destroyInstance() { free(loc()); }

// The member setup is declared first, so levelData and the matrices can read it; boardSetup is
// already moved from by then. The inverted seed gives the show a stream of its own, so what it
// draws doesn't shift the game's numbers.
GameLocation::GameLocation(BoardSetup boardSetup)
    : setup(std::move(boardSetup)),
      chance(setup.seed),
      showChance(~setup.seed),
      tileMatrix(levelData.rowCount(), levelData.colCount()),
      backMatrix(levelData.rowCount(), levelData.colCount()),
      pause([this](bool isHeld) { setPaused(isHeld); }) {}

void GameLocation::build() {
    // Comes first because loc() finds the board through it, and what is made below may ask.
    Context::current().set(this);
    engine = make<Engine>();
    gameJuggler = make<Clock>();
    setPaused(false);
    layers = make<LevelLayers>(setup.hasShow ? appLayers()->screen.get() : nullptr);
    sounds = make<BoardSounds>(setup.hasShow ? engine.get() : nullptr);
    goals = make<Goals>(goalsOf(levelData));
    moves = make<Moves>(levelData.moves);
    if (setup.race) race = make<RaceItems>(*setup.race, setup.seed);
    // Needs the goals, which tell whether chimneys add to the height.
    chooseBlockSize();
    alignLayers();
    createManagers();
    LevelCreator(*this).create();
    listen(goals->allTasksCompleted, on<&GameLocation::checkOnLevelFinishing>(this));
    if (appData()) listen(appData()->boosterSpent, on<&GameLocation::registerUserSpendResource>(this));
    tileManager->init();
}

void GameLocation::createManagers() {
    actionHandler = own(make<ActionHandler>());
    tileManager = own(make<TileManager>(this));
    tileChanger = own(make<TileChanger>(this));
    hintManager = own(make<HintManager>(this));
    shuffleController = own(make<ShuffleController>(this));
    // No member points to it: being owned is what keeps it.
    if (setup.hasShow) own(make<TouchManager>(this));
}

/// It is still the running board while its elements end, but tells nobody of what they do then.
void GameLocation::destroy() {
    if (isDisposed()) return;
    silence();
    Controller::destroy();
    engine->destroy();
    gameJuggler->leaveClock();
    // Comes after the elements have ended, so that what they add to the clock while ending is
    // dropped too.
    gameJuggler->clear();
    layers->destroy();
    tileMatrix = {};
    backMatrix = {};
    if (loc() == this) Context::current().set<GameLocation>(nullptr);
}

void GameLocation::silence() {
    for (EventSender<>* signal : {&preCompletedEvent, &completedEvent, &preDefeatedEvent, &defeatEvent,
                                  &turnEndedEvent, &turnFinishedEvent, &scoreChangedEvent})
        signal->destroy();
}

// ---- places

/// With the chimneys below it, if there are items to leave by them.
double GameLocation::heightInCells() const {
    const bool hasChimneys = goals->find(TileDropDown1) || goals->find(TileDropDown2);
    return levelData.rowCount() + (hasChimneys ? 0.7 : 0);
}

// Without a screen the cell stays 160 and the scale 1. On a phone with a stage 1200 wide, nine
// columns give (1200 - 60) / 9 = 126.67, floored to 126 if the height allows as much; the scale is
// then 0.7875.
void GameLocation::chooseBlockSize() {
    blockSize = ART_SIZE;
    if (!isThereAScreen()) return;
    const bool isPhone = DeviceInfo::isPhone();
    const double margin = isPhone ? 30 : 100;
    const double largest = isPhone ? 220 : levelData.num == 5 ? 136 : 190;
    blockSize = std::floor(std::min({(DeviceInfo::stageWidth() - 2 * margin) / levelData.colCount(),
                                     (bannerTop() - roomAbove() - roomBelow()) / heightInCells(), largest}));
    blockScale = blockSize / ART_SIZE;
}

void GameLocation::alignLayers() {
    if (!isThereAScreen()) return;
    const double left = (DeviceInfo::stageWidth() - blockSize * levelData.colCount()) / 2;
    // Centred above the banner, but moved down where that would reach into the room kept at the
    // top.
    const double top = std::max((bannerTop() - blockSize * heightInCells()) / 2, roomAbove());
    layers->placeBoard({std::floor(left), std::floor(top)});
}

Point GameLocation::toScreen(Point onBoard) const {
    return {onBoard.x + layers->tile->x(), onBoard.y + layers->tile->y()};
}

// ---- time

Clock* GameLocation::defaultClock() const { return gameJuggler; }

void GameLocation::setPaused(bool isPaused) {
    // Once the board has ended, a change of the pause mustn't start the engine or put the clock
    // back.
    if (isDisposed()) return;
    if (isPaused) {
        engine->stop();
        gameJuggler->leaveClock();
    } else {
        engine->start();
        if (isThereAScreen()) globalClock()->add(gameJuggler);
    }
}

void GameLocation::step() {
    engine->step();
    // At a pace of 3 the board gets one counted step and two uncounted ones, each of those after a
    // sixtieth on its clock. The engine is asked each time because a step may pause the board.
    for (int done = 1; done < pace && engine->isRunning(); ++done) {
        gameJuggler->advanceTime(STEP_TIME);
        engine->stepAgain();
    }
}

void GameLocation::advance() {
    // Asked here because leaving the global clock doesn't hold back time that is advanced by hand.
    if (pause.isHeld()) return;
    gameJuggler->advanceTime(STEP_TIME);
    engine->step();
}

bool GameLocation::isBusy() const {
    return turn.isRemovingProcess || turn.isFallingProcess || shuffleController->isShufflingProcess();
}

bool GameLocation::isStill() const {
    return !isBusy() && !turn.isChangingProcess && !turn.isHammerProcess && actionHandler->actions().empty();
}

// ---- the player's acts

bool GameLocation::takesTouches() const {
    // Actions still under way don't block touches; isWaitingForPlayer is stricter and rules them
    // out through isStill.
    return !isBusy() && !turn.isChangingProcess && !turn.isHammerProcess && !outcome.isDecided() &&
           moves->leftMoves() > 0 && !pause.isHeld();
}

bool GameLocation::isWaitingForPlayer() const { return takesTouches() && isStill() && turn.burstCount == 0; }

bool GameLocation::swap(Cell from, Cell to) {
    return takesTouches() && tileChanger->swap(tileMatrix.getValue(from), tileMatrix.getValue(to));
}

bool GameLocation::setOff(Cell bomb) {
    return takesTouches() && tileChanger->setOff(tileMatrix.getValue(bomb));
}

// ---- score

void GameLocation::addScore(const MatchData& match, const Cause& cause) {
    const int points = scoreOf(match, cause);
    _levelScore += points;
    scoreChangedEvent.dispatch();
    // The number belongs to the middle of the match: index 2 for five places, and also for four.
    // The match needs at least one place.
    if (!countsAtOnce()) show<FlyingScore>(points, centerOf(match.coordinates[match.coordinates.size() / 2]));
    if (race) race->onScored(match);
}

void GameLocation::addExplodedBomb(int bombNum, BombOrigin howCreated) {
    statistics.explodedBombs.push_back({bombNum, moves->moveNum + 1, howCreated});
}

int GameLocation::getDominateColorOnStage(bool shouldBeFree) const {
    // Colours count from 1, so colour 3 is kept at index 2. On a tie the lowest colour wins, and a
    // board without counted pieces gives 1.
    std::array<int, TileBaseBow> counts = {};
    for (const Tile* tile : tileMatrix.tiles())
        if (isColor(tile->tileNum) && (!shouldBeFree || tile->lockNum() == 0)) ++counts[tile->tileNum - 1];
    return 1 + static_cast<int>(std::ranges::max_element(counts) - counts.begin());
}

}  // namespace game
