/*
 * Turns hits into cones that fly to the goal, a little later than the hit. onHit() gathers them in
 * _conesInHand and starts the movie and the timer anew; throwCones() then collects one for each
 * hit and leaves the hand empty.
 */
#include "game/board/obstacles/ConePlaceTile.h"

#include "frondel/Movie.h"
#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/obstacles/WaitAction.h"
#include "game/board/pieces/names/common.h"

namespace game {

void ConePlaceTile::createImage() {
    _movie = playMovie(common::pine_coneMc);
    if (_movie) _movie->stop();
    if (loc()) loopMovie(common::pine_cone_starMc);
}

void ConePlaceTile::onHit(const Hit& hit) {
    if (hit.match.goesToSock()) return;
    ++_conesInHand;
    if (_movie) {
        layers()->tile->addChild(content());
        _movie->goTo(0)->playOnce();  // it ends as it begins
    }
    // A second hit before the throw cancels the first timer, so both cones leave together, in time
    // with the restarted movie.
    free(_throw);
    _throw = after(game::lengthOf(common::pine_coneMc, "startFlying"), on<&ConePlaceTile::throwCones>(this));
    // Started for every hit, with the length of the whole movie and not just the time to the
    // throw.
    loc()->actionHandler->startAction(make<WaitAction>(lengthOf(common::pine_coneMc)));
}

void ConePlaceTile::throwCones() {
    if (!loc()->countsAtOnce()) loc()->sounds->play(Match_BearForm_Snd);
    for (; _conesInHand > 0; --_conesInHand) loc()->collect(TileBaseCone, pos);
}

}  // namespace game
