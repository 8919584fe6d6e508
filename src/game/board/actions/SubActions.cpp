/*
 * Runs two effects that go on beside the queue: a bubble growing around a piece, and the burst of
 * a goal piece. Both plan their finish() by the length of a movie and draw only if there is a
 * show, so the rules work the same unseen.
 */
#include "game/board/actions/SubActions.h"

#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/names/common.h"
#include "game/kit/tools/MathUtils.h"
#include "game/names/common.h"

namespace game {

double BubbleAddingSubAction::length() { return lengthOf(common::washclothAddBubbleMc_2); }

void BubbleAddingSubAction::build() {
    BoardElement::build();
    // Keeps the piece from being removed by its match, or given a second bubble, until finish()
    // clears it.
    _tile->isBubbleAdding = true;
    after(length(), on<&BubbleAddingSubAction::finish>(this));
    if (!hasShow()) return;
    createContent(layers()->tile, _tile->pos);
    playMovie(common::washclothAddBubbleMc_2);
    loc()->sounds->bubbleCreatingSound.playSound();
    _tile->vanish(8 / 60.0, "linear");
    // Comes back just as the vanishing ends, after 8 of 60 frames, about 0.13 s.
    _tile->after(8 / 60.0, [tile = _tile.get()] { tile->reappear(20 / 60.0, 10 / 60.0); });
}

/// The piece may have been replaced or taken meanwhile.
void BubbleAddingSubAction::finish() {
    _tile->isBubbleAdding = false;
    if (!_tile->isDisposed() && !_tile->isRemoving) {
        _tile->createBubble();
        ++loc()->spawners.bubble.onStageCount;
    }
    destroy();
}

void MatchAnimationAndFlyingSubAction::build() {
    BoardElement::build();
    // Here the piece counts without a burst, so burstCount stays untouched and finish() is never
    // planned.
    if (loc()->countsAtOnce()) {
        loc()->goals->addCountToElementTask(_colorNum, Goals::BOTH);
        return destroy();
    }
    ++loc()->turn.burstCount;
    after(lengthOf(common::match_anim_task), on<&MatchAnimationAndFlyingSubAction::finish>(this));
    if (hasShow()) draw();
}

void MatchAnimationAndFlyingSubAction::draw() {
    constexpr double FRAME = 1 / 60.0, TILT = toRadians(10);
    createContent(layers()->tile, _pos);
    // Takes frames, not seconds: from 4 until 7 waits 4/60 s and lasts 3/60 s. Each step begins
    // where the one before it ends.
    const auto swell = [&](Image* picture, int from, int until, double scale) -> Tween& {
        return tween(picture, (until - from) * FRAME).delay(from * FRAME).to(SCALE, scale * blockScale());
    };
    Image* piece = addPicture(TileFactory::getTileStrByNum(_colorNum));
    swell(piece, 0, 4, 1.23).to(ROTATION, TILT);
    swell(piece, 4, 7, 1.14);
    swell(piece, 7, 11, 1.23);
    swell(piece, 11, 21, 1);
    Image* ice = addPicture(TileFactory::getIceImageByNum(_colorNum), {.scale = 2});
    swell(ice, 0, 4, 2.44).to(ROTATION, TILT);
    swell(ice, 4, 17, 3.08).to(ALPHA, 0);
    playMovie(common::match_anim_task);
}

void MatchAnimationAndFlyingSubAction::finish() {
    GameLocation& board = *loc();
    destroy();
    board.collect(_colorNum, _pos, _delay);
    const bool isLossWaiting = board.moves->leftMoves() <= 0 && !board.isBusy();
    // The decrement must stand first, or it would be skipped when no loss is waiting. Of three
    // bursts only the last to finish checks the level.
    if (--board.turn.burstCount == 0 && isLossWaiting) board.checkOnLevelFinishing();
}

}  // namespace game
