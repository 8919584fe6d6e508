/*
 * Sends a Santa or reindeer piece down a chimney and then counts it. The constructor finds the
 * piece through the first cell of the match; doAction claims it and picks the slide or the inner
 * whirl. Both only return a length in seconds, and that length sets when count removes the piece,
 * books the goal and updates the spawner. The action itself ends 0.6 seconds after that.
 */
#include "game/board/obstacles/DropDownAction.h"

#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/obstacles/Chimneys.h"
#include "game/board/pieces/BackTile.h"
#include "game/board/pieces/Tile.h"
#include "game/board/pieces/names/common.h"
#include "game/board/turn/TileManager.h"

namespace game {

DropDownAction::DropDownAction(const MatchData& match)
    : _cell(match.coordinates[0]),
      _isSanta(match.colorNum == TileDropDown1),
      _isInner(match.goesToInnerChimney),
      _item(loc()->tileMatrix.getValue(_cell)) {}

void DropDownAction::doAction() {
    // A piece can get two of these actions. The first sets detonated, so the second ends at once
    // and the piece counts once.
    if (!_item || _item->detonated) return endAfter(0);  // its cell is an exit of both sorts
    _item->detonated = true;
    loc()->sounds->play(SantaChimneyS);
    const double seconds = _isInner ? whirlDownInnerChimney() : slideIntoChimney();
    after(seconds, on<&DropDownAction::count>(this));
    endAfter(seconds + 0.6);
}

double DropDownAction::slideIntoChimney() {
    constexpr double SECONDS = 1 / 6.;
    if (!hasShow()) return SECONDS;
    loc()->gameJuggler->removeTweens(_item->content());  // the bounce of its landing
    tween(_item->content(), SECONDS)
        .to(Y, _item->pos.y + 124 * blockScale())
        .to(SCALE_X, 0.38)
        .to(SCALE_Y, 0.29);
    loc()->chimneys->animate(_cell.j, _isSanta);
    return SECONDS;
}

double DropDownAction::whirlDownInnerChimney() {
    const MovieName movie = _isSanta ? common::chimney_anim3 : common::chimney_anim4;
    if (hasShow()) _item->content()->setVisible(false);
    loc()->backMatrix.getValue(_cell)->playChimney(movie);
    return lengthOf(movie);
}

void DropDownAction::count() {
    // The weak pointer may have emptied while the animation ran; goal and spawner are updated even
    // then.
    if (_item) loc()->tileManager->removeTile(_item, {.withTileEffect = false});
    loc()->goals->addCountToElementTask(_isSanta ? TileDropDown1 : TileDropDown2, Goals::BOTH);
    Spawner& spawner = _isSanta ? loc()->spawners.dropDown : loc()->spawners.dropDown2;
    --spawner.onStageCount;
    spawner.index = 0;
}

}  // namespace game
