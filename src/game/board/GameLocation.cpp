#include "game/board/GameLocation.h"

#include "game/board/TapBoard.h"

namespace game {

namespace {

constexpr int MOVES = 14, MOVES_OF_CONTINUE = 5;

}  // namespace

GameLocation* loc() { return GameLocation::current(); }

Ref<GameLocation> GameLocation::createInstance(bool isCollectible, bool isPlayFromXmasToy) {
    Ref<GameLocation> location = make<GameLocation>();
    location->isCollectible = isCollectible;
    location->isPlayFromXmasToy = isPlayFromXmasToy;
    location->engine = make<Engine>();
    location->moveProgress = make<MoveProgress>();
    location->moveProgress->leftMoves = MOVES;
    location->gameJuggler = make<Clock>();
    globalClock()->add(location->gameJuggler);
    location->gameMenu = make<GameMenu>();
    location->createBoosterIcons();
    location->board = make<TapBoard>();
    location->engine->addElement(location->board);
    return location;
}

void GameLocation::destroyInstance() { free(loc()); }

void GameLocation::createBoosterIcons() {
    for (Ref<BoosterIcon>* icon : {&bomb1Icon, &bomb2Icon, &bomb3Icon})
        *icon = make<BoosterIcon>(on(this, [this] { takenBombNum = NO_BOMB; }));
    mittenIcon = make<BoosterIcon>(on(this, [this] { isTakenMitten = false; }));
}

void GameLocation::onPauseGame(std::string_view sourceCall) {
    pausedBy = sourceCall;
    pausedEvent.dispatch();
}

void GameLocation::continueLevel() {
    ++continuesUsed;
    moveProgress->leftMoves += MOVES_OF_CONTINUE;
    board->refresh();
}

void GameLocation::destroy() {
    if (engine) engine->destroy();
    board = nullptr;
    if (gameJuggler) gameJuggler->leaveClock();
    current() = nullptr;
}

}  // namespace game
