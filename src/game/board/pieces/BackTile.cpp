/*
 * Draws a cell's floor and takes away its snow and chocolate when a match is made on it. The Floor
 * fields hold the state and change even without a show; the pictures follow them. In a level, snow
 * and highlights go to a cover group on the tile layer, while the rest stays on the layer behind.
 */
#include "game/board/pieces/BackTile.h"

#include "frondel/Movie.h"
#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/effects/Debris.h"
#include "game/board/pieces/names/common.h"
#include "game/board/turn/TileManager.h"
#include "game/names/common.h"

namespace game {

void BackTile::build() {
    BoardElement::build();
    if (!hasShow()) return;
    createContent(layers() ? layers()->tileBack : nullptr, centerOf(cell));
    addCellPicture((cell.i + cell.j) % 2 == 0 ? common::bg_tile_2 : common::bg_tile_1);
    drawSnow();
    if (isBubbleGenerator()) drawGenerator();
    if (hasChocolate) _chocolate = addPicture(common::chocolate);
    if (hasDropDownPlace) drawChimney();
}

void BackTile::drawSnow() {
    _snow = free(_snow);
    if (!hasSnow() || !hasShow()) return;
    _snow = addCover(matchNum == 1 ? common::match1Back : common::match2Back);
    // In a level this puts snow at the bottom of the cover, under a highlight. In the editor it
    // shares the content with the floor picture, which keeps index 0.
    _snow->parent()->setChildIndex(_snow, loc() ? 0 : 1);
}

void BackTile::drawGenerator() {
    Movie* generator = loopMovie(common::babble_macker);
    // A random first frame keeps neighbouring generators out of step.
    if (loc())
        generator->goTo(loc()->showChance.between(0, generator->numFrames() - 1));
    else
        generator->stop();
}

void BackTile::drawChimney() {
    free(_chimney);
    _chimney = loopMovie(common::chimneyMc_static);
}

Image* BackTile::addCover(PictureName name) {
    Image* picture = addCellPicture(name);
    if (!loc()) return picture;
    if (!_cover) {
        _cover = own(make<Group>());
        _cover->setPosition(centerOf(cell));
        layers()->tile->addChildAt(_cover, 0);
    }
    return _cover->addChild(picture);
}

void BackTile::makeMatch() {
    const bool hadSnow = hasSnow();
    if (hadSnow) takeSnow();
    if (hasChocolate) takeChocolate();
    // Runs just when the last layer goes: 2 to 1 doesn't check the gifts, 1 to 0 does. A
    // generator's 3 isn't snow and is left alone.
    if (hadSnow && !hasSnow()) loc()->tileManager->checkOnGifts();
}

void BackTile::takeSnow() {
    --matchNum;
    drawSnow();
    Debris::scatter(Rubble::SNOW, centerOf(cell));
    // A cell counts once, however many layers it had.
    if (!hasSnow()) loc()->goals->addCountToElementTask(TileBackSnowTask, Goals::BOTH);
}

void BackTile::takeChocolate() {
    loc()->sounds->chocolateClearSound.playSound();
    destroyAChocolate();
    loc()->goals->addCountToElementTask(TileChocolate, Goals::BOTH);
    Debris::scatter(Rubble::CHOCOLATE, centerOf(cell));
}

void BackTile::putAChocolate() {
    if (!std::exchange(hasChocolate, true) && hasShow()) _chocolate = addPicture(common::chocolate);
}

void BackTile::destroyAChocolate() {
    hasChocolate = false;
    _chocolate = free(_chocolate);
}

void BackTile::playChimney(MovieName exit) {
    if (!hasShow()) return;
    free(_chimney);
    // Without this, the rest due after an earlier exit would cut the new movie short.
    free(_chimneyRest);
    _chimney = playMovie(exit);
    _chimneyRest = after(lengthOf(exit), on<&BackTile::drawChimney>(this));
}

void BackTile::showBoosterArea() {
    if (!hasShow()) return;
    free(_highlight);
    _highlight = addCover(common::bomb_tile_eff);
    _highlight->setAlpha(0);
    tween(_highlight, 0.2).delay(0.1).to(ALPHA, 0.6).ease("easeInOut").repeat(2, true, 0.2);
}

}  // namespace game
