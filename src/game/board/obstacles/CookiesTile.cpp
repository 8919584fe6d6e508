/*
 * Runs a cookie by its _health: 2 with glaze, 1 without, 0 when it is leaving. A hit takes the
 * glaze or has the tile manager remove the tile, and each counts for the level. The number of
 * cookies on the stage goes down as soon as the crumbling starts, not when it ends.
 */
#include "game/board/obstacles/CookiesTile.h"

#include "frondel/Movie.h"
#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/actions/ActionHandler.h"
#include "game/board/obstacles/WaitAction.h"
#include "game/board/pieces/names/common.h"
#include "game/board/turn/TileManager.h"

namespace game {

namespace {

// Works on a copy, so that Tile is built without a lock whatever the level asks for.
TileSetup withoutLock(TileSetup setup) {
    setup.lockNum = 0;
    return setup;
}

}  // namespace

CookiesTile::CookiesTile(const TileSetup& setup)
    : Tile(withoutLock(setup)), _health(tileNum == TileSecondCookiesId ? 2 : 1) {}

void CookiesTile::createImage() {
    if (hasShow()) _look = addPicture(traits.image);
}

// A glazed cookie adds 2 and a plain one 1, as many as the hits it can take.
void CookiesTile::onLevelCreated() { loc()->hits.cookies.goal += _health; }

TileSetup CookiesTile::describe() const {
    TileSetup setup = Tile::describe();
    // Goes by the health and not by tileNum, so a cookie that has lost its glaze is described as a
    // plain one.
    setup.tileNum = _health == 2 ? TileSecondCookiesId : TileFirstCookiesId;
    return setup;
}

void CookiesTile::onHit(const Hit& hit) {
    // A cookie that is already crumbling takes no more hits, and so isn't collected twice.
    if (_health == 0) return;
    if (hit.side == Direction::ALL) {  // alone of all obstacles, it scores like a piece
        loc()->addScore(hit.match, hit.cause);
        loc()->sounds->matchSound.playSound();
    }
    loc()->sounds->chocolateClearSound.playSound();
    ++loc()->hits.cookies.grabbed;
    loc()->actionHandler->startAction(make<WaitAction>());
    if (_health == 2) {
        _health = 1;
        showBreaking(common::tile_coockies_animation2);
    } else {
        // The health is still 1 here; leaveStage() brings it to 0.
        loc()->tileManager->removeTile(this);
        loc()->collect(TileFirstCookiesId, pos);
    }
}

void CookiesTile::startRemoving(bool, bool) {
    isRemoving = true;
    removeBubble();
    leaveStage();
    showBreaking(common::tile_coockies_animation1);
    after(lengthOf(common::tile_coockies_animation1), [this] { destroy(); });
}

void CookiesTile::showBreaking(MovieName name) {
    free(_look);
    _look = playMovie(name);
    if (_look) content()->setChildIndex(_look, 0);  // in its bubble
}

/// Makes room for the next one that falls in.
void CookiesTile::leaveStage() {
    // Both startRemoving() and destroy() come here. The exchange lets only the first of them lower
    // the count, and a cookie destroyed without crumbling is still counted out.
    if (std::exchange(_health, 0) > 0 && loc()) --loc()->spawners.cookies.onStageCount;
}

void CookiesTile::destroy() {
    leaveStage();
    Tile::destroy();
}

}  // namespace game
