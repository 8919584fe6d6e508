/*
 * Builds a field of seven by seven random pieces and lets the player tap them away. build() lays
 * out the cells, the plates and their counters. A tap goes from onTouched() to take(), which books
 * it, puts a new piece in the same place and may report a win or a loss. The moves left are kept
 * in loc()->moveProgress, the goal pieces left in _leftToTake.
 */
#include "game/board/TapBoard.h"

#include "engine/anim/Tween.h"
#include "engine/input/Touch.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/names/common.h"

namespace game {

namespace {

// Colours count from 1, so a colour's picture is PIECES[color - 1]; the goal is the first one.
constexpr int COLORS = 4, GOAL = 1;
constexpr double PIECE_SIZE = 160;
constexpr double MOVES_X = 588, GOAL_X = 948;
constexpr PictureName PIECES[] = {common::tile1, common::tile2, common::tile3, common::tile4};

}  // namespace

void TapBoard::build() {
    View::build();
    createContent();
    createCells();
    createPlate(common::moveBack, MOVES_X);
    createPlate(common::TaskBack_c1, GOAL_X);
    _moves = createNumber({MOVES_X, 117}, 100);
    _goal = createNumber({GOAL_X, 212}, 72);
    const double goalY = DeviceInfo::safeZoneTop() + 16;
    // This x is the left edge, so half a piece is taken off: 948 - 80 = 868.
    addChild(ImageUtil::createNewImage(commonAtlas(), PIECES[GOAL - 1],
                                       {.x = GOAL_X - PIECE_SIZE / 2, .y = goalY}));
    // Comes last, because it writes to both counters, which must exist by then.
    refresh();
}

void TapBoard::createCells() {
    Group* field = addChild(make<Group>());
    for (int place = 0; place < SIZE * SIZE; ++place) {
        const double x = place % SIZE * PIECE_SIZE, y = place / SIZE * PIECE_SIZE;
        // The parity of place gives a chessboard only because SIZE is odd: row 1 starts at place
        // 7, row 0 at place 0. An even SIZE would give stripes.
        field->addChild(ImageUtil::createNewImage(commonAtlas(),
                                                  place % 2 ? common::bg_tile_1 : common::bg_tile_2,
                                                  {.x = x, .y = y, .touchable = true}));
    }
    field->touched().addListener(on<&TapBoard::onTouched>(this));
    field->alignPivot();
    field->setPosition(DeviceInfo::stageWidth() / 2, DeviceInfo::stageHeight() / 2);
    // Needs the field in its final position, since localToGlobal() converts through it. The pieces
    // are children of the board, not of the field.
    for (int place = 0; place < SIZE * SIZE; ++place) {
        const Point middle{(place % SIZE + 0.5) * PIECE_SIZE, (place / SIZE + 0.5) * PIECE_SIZE};
        putPiece(_cells[place], field->localToGlobal(middle));
    }
}

void TapBoard::putPiece(Cell& cell, Point place) {
    cell.color = MathUtils::getRandomInt(1, COLORS);
    cell.piece = addChild(ImageUtil::createNewImage(commonAtlas(), PIECES[cell.color - 1]));
    cell.piece->alignPivot();
    cell.piece->setPosition(place);
    cell.piece->setScale(0);
    globalClock()->tween(cell.piece, 0.3).to(SCALE, 1).ease("easeOutBack");
}

void TapBoard::createPlate(StaticMovieName name, double x) {
    auto* plate = addChild(ImageUtil::createStaticMovie(name, app()->gameLib, {.x = x}));
    plate->alignPivot(Align::CENTER, Align::START);
    plate->setY(DeviceInfo::safeZoneTop());
}

SmartTextField* TapBoard::createNumber(Point place, double size) {
    SmartTextField* number = addChild(makeText("", size, {.align = Align::CENTER}));
    number->setPosition(place.x, DeviceInfo::safeZoneTop() + place.y);
    return number;
}

void TapBoard::onTouched(Object*, const Touch& touch) {
    if (touch.phase != TouchPhase::ENDED || _leftToTake == 0) return;
    if (!loc()->engine->isRunning() || loc()->moveProgress->leftMoves == 0) return;
    // Half a piece is 80, and middles lie 160 apart, so the circles don't overlap and a tap takes
    // one piece at most. A tap in a cell's corner takes none.
    for (Cell& cell : _cells)
        if ((cell.piece->position() - touch.position).length() < PIECE_SIZE / 2) return take(cell);
}

void TapBoard::take(Cell& cell) {
    app()->snd->playSound(cell.color == GOAL ? Match2S : Match1S);
    if (cell.color == GOAL) --_leftToTake;
    --loc()->moveProgress->leftMoves;
    // Kept aside, because putPiece() overwrites cell.piece while the old picture is still
    // shrinking.
    Image* taken = cell.piece;
    globalClock()->tween(taken, 0.2).to(SCALE, 0).ease("easeInBack").onComplete(on(taken, [taken] {
        free(taken);
    }));
    putPiece(cell, taken->position());
    refresh();
    // The win is asked first: the last goal piece taken with the last move wins.
    if (_leftToTake == 0)
        loc()->completedEvent.dispatch();
    else if (loc()->moveProgress->leftMoves == 0)
        loc()->preDefeatedEvent.dispatch();
}

void TapBoard::refresh() {
    const auto show = [](SmartTextField* counter, int number) {
        counter->setText(toText(number));
        // Aligned anew after each change, as "10" and "9" differ in width.
        counter->alignPrecisely(Align::CENTER, Align::CENTER);
    };
    show(_moves, loc()->moveProgress->leftMoves);
    show(_goal, _leftToTake);
}

}  // namespace game
