/*
 * Plays the arrival of the chosen boosters over a darkened board and changes the level as they
 * land. Once the overlay is dark, place() starts all boosters together, and one common timer leads
 * to end(), which reports completion. Extra moves are added after their flight, while a line
 * booster hits its piece and sends two rockets in the middle of its movie. All of this has to fit
 * into RUN_TIME, as end() does not ask whether the parts are finished.
 */
#include "game/play/timeBoosters/TimeBoosterEffect.h"

#include "game/app/AppLayers.h"
#include "game/board/GameLocation.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/actions/bombs/ArrowAction.h"
#include "game/board/actions/bombs/RandomBombCreator.h"
#include "game/board/pieces/Tile.h"
#include "game/board/turn/HintManager.h"
#include "game/board/turn/TileChanger.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/views/Lift.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"
#include "game/play/timeBoosters/names/ui.h"

namespace game {

namespace {

// RUN_TIME has to outlast the slowest part. The moves land 1 + 0.9 = 1.9 seconds after place(),
// and their counter still has to bump; rockets leave at 1.24.
constexpr double DARKENING_TIME = 0.4, RUN_TIME = 3.5;
constexpr double MOVES_SHOW_TIME = 1, FLIGHT_TIME = 0.9, BUMP_TIME = 0.2;
constexpr double ROCKETS_START = 1.24;  // of their movie

}  // namespace

void TimeBoosterEffect::build() {
    QuickView::build();
    _jugglerDefault = levelClock();
    appLayers()->dialog->addChild(content());
    loc()->hintManager->hideHints();
    _overlay = drawGraphics(ui::blackBack, {.touchable = true});
    _overlay->setSize(DeviceInfo::stageWidth(), DeviceInfo::stageHeight());
    _overlay->setAlpha(0);
    tween(_overlay, DARKENING_TIME).to(ALPHA, 1).onComplete(on<&TimeBoosterEffect::place>(this));
}

void TimeBoosterEffect::place() {
    bool isAnyRunning = false;
    for (const TimeBooster::Id id : _boosters) {
        const bool isMoves = TimeBooster::typeOf(id) == TimeBooster::MOVES;
        if (isMoves) startMoves();
        // A line counts as running only if it found a piece. When nothing runs, the delay is 0 and
        // the level goes on without the wait.
        if (isMoves || startLine(id)) isAnyRunning = true;
    }
    after(isAnyRunning ? RUN_TIME : 0, on<&TimeBoosterEffect::end>(this));
}

void TimeBoosterEffect::end() {
    free(this);
    _onComplete();
}

// ---- two more moves

void TimeBoosterEffect::startMoves() {
    Node* counter = loc()->panels->movesCounter();
    _lift = own(make<Lift>(counter, content()));
    const Point start{DeviceInfo::stageWidth() / 2, DeviceInfo::stageHeight() / 2};
    Movie* moves = drawAni(ui::Add_movement_time_booster_Mc, ONCE);
    moves->setPosition(start);
    // Measured in the coordinates of content(), where the movie flies too. A counter at x 100 with
    // a width of 80 gives 140 as the end of the path.
    const Rectangle target = counter->bounds(content());
    const auto land = [this, moves, counter] {
        moves->setVisible(false);
        onMovesLanded(counter);
    };
    tween(moves, FLIGHT_TIME)
        .along(Path({start + Point{-200, 200}, {target.x + target.width / 2, target.y + target.height / 2}}))
        .to(SCALE, 0.5)
        .delay(MOVES_SHOW_TIME)
        .ease("easeIn")
        .onComplete(tied(land));
}

void TimeBoosterEffect::onMovesLanded(Node* counter) {
    tween(_overlay, 0.6).to(ALPHA, 0);
    tween(counter, BUMP_TIME).to(Y, counter->y() - 16).repeat(2, true).onComplete(tied([this] {
        // The counter comes down from its lift before the moves are added, and both wait for the
        // bump to end.
        _lift = free(_lift);
        loc()->moves->addExtra(EXTRA_MOVES);
    }));
}

// ---- a row or a column

bool TimeBoosterEffect::startLine(TimeBooster::Id id) {
    Tile* tile = RandomBombCreator::getRandomTile(RandomBombCreator::Neighbours::NO_BOMBS);
    if (!tile) return false;
    // One movie serves rows and columns: the booster's degrees turn it.
    drawAni(ui::Add_horizontal_time_booster_Mc, ONCE)
        ->setPosition(loc()->toScreen(loc()->centerOf(tile->cell)));
    rotate(TimeBooster::of(id).degrees);
    const bool isVertical = TimeBooster::typeOf(id) == TimeBooster::VERTICAL;
    // The piece can disappear before the rockets start, so it is held weakly. The cell is copied
    // now, because the rockets need it even then.
    after(ROCKETS_START, [this, tile = Weak<Tile>(tile), cell = tile->cell, isVertical] {
        fireLine(tile, cell, isVertical);
    });
    return true;
}

/// Both boosters may start from one piece: then the second finds it gone.
void TimeBoosterEffect::fireLine(Tile* tile, Cell cell, bool isVertical) {
    tween(_overlay, 0.8).to(ALPHA, 0);
    loc()->tileChanger->nullFirstTile();
    if (tile && !tile->isDisposed() && !tile->isRemoving)
        loc()->actionHandler->hit(tile, {.matchType = MatchType::BY_ARROW});
    // The rockets leave from the cell whether or not the piece was still there to be hit, so a
    // second booster on the same cell still clears its line.
    for (const Direction direction : isVertical ? std::array{Direction::UP, Direction::DOWN}
                                                : std::array{Direction::LEFT, Direction::RIGHT})
        ArrowAction::send({.from = cell,
                           .direction = direction,
                           .matchType = MatchType::BY_ARROW,
                           .glidesFrom = loc()->centerOf(cell)});
    playSound(PutBonusS);
}

}  // namespace game
