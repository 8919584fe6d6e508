/*
 * Gives a piece its picture, lock and bubble, and handles its removal. build() creates the content
 * and draw() fills it from the bottom up: image, lock, bubble. Subclasses replace createImage()
 * and leave the rest of that order alone. Bubbles and locks also report to the goals and spawners
 * shared by the board, so the methods that merely change the look are kept apart from those that
 * count.
 */
#include "game/board/pieces/Tile.h"

#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/effects/Debris.h"
#include "game/board/effects/FlyingBubble.h"
#include "game/board/effects/TileDisappearing.h"
#include "game/board/pieces/names/common.h"
#include "game/kit/texts/TextUtil.h"
#include "game/names/common.h"

namespace game {

Tile::Tile(const TileSetup& setup)
    : tileNum(setup.tileNum),
      traits(TileFactory::traitsOf(setup.tileNum)),
      cell(setup.cell),
      pos(centerOf(setup.cell)),
      isFixedTile(setup.isFixedTile),
      hasBubble(setup.hasBubble),
      _lockNum(setup.lockNum) {}

void Tile::build() {
    BoardElement::build();
    // Content is created even without a show, as placeAt() and startRemoving() use it unchecked.
    createContent(hasShow() && layers() ? layers()->tile : nullptr, pos);
    draw();
}

void Tile::draw() {
    createImage();
    if (!hasShow()) return;
    drawLock();
    drawBubble();
    if (isFixedTile && !loc()) addChild(makeText("f", 40, {.x = -14, .y = -20, .color = 0x000000}));
}

void Tile::createImage() {
    if (!hasShow()) return;
    // describe() is virtual, so a subclass can show another number's picture.
    _image = addCellPicture(TileFactory::getTileStrByNum(describe().tileNum));
    if (traits.rows == 1 && traits.columns == 1) return;
    _image->setSize(blockSize() * traits.columns, blockSize() * traits.rows);
    // The origin is the centre of the first cell, so a piece of 2 columns and 3 rows moves half a
    // block right and one block down.
    _image->setPosition(blockSize() * (traits.columns - 1) / 2, blockSize() * (traits.rows - 1) / 2);
}

void Tile::updateImage() {
    _content->removeChildren(Then::DISPOSE);
    draw();
}

TileSetup Tile::describe() const {
    return {.cell = cell,
            .tileNum = tileNum,
            .lockNum = _lockNum,
            .hasBubble = hasBubble,
            .isFixedTile = isFixedTile};
}

void Tile::placeAt(Cell newCell) {
    cell = newCell;
    pos = centerOf(cell);
    // A movement still running could carry the picture away from its new place.
    _movement = free(_movement);
    _content->setPosition(pos);
}

bool Tile::canBeBlasted() const { return isColorOrCup(tileNum) || isBomb(tileNum) || traits.actOnBonus(); }

bool Tile::canTakeMitten() const {
    return !isBomb(tileNum) && !traits.isDropDown() && traits.hitBy != HitBy::CONTAINER;
}

// ---- lock and bubble

void Tile::drawLock() {
    constexpr PictureName LOCKS[] = {common::lock1, common::lock2, common::lock3};
    _lockImage = free(_lockImage);
    if (_lockNum == 0) return;
    _lockImage = addCellPicture(LOCKS[_lockNum - 1]);
    // Adding the bubble again lifts it above the new lock picture.
    if (_bubbleImage) addChild(_bubbleImage);
}

void Tile::breakLock() {
    if (_lockNum == 0) return;
    --_lockNum;
    if (hasShow()) {
        drawLock();
        Debris::scatter(_lockNum > 0 ? Rubble::LOCK : Rubble::LAST_LOCK, pos);
    }
    loc()->sounds->play(LockBreakingS);
    // Counted once for the whole lock: going from 3 to 2 breaks a layer but adds nothing to the
    // task.
    if (_lockNum == 0) loc()->goals->addCountToElementTask(TileLockIceTask, Goals::BOTH);
}

void Tile::createBubble() {
    hasBubble = true;
    if (hasShow()) drawBubble();
}

void Tile::drawBubble() {
    constexpr double BUBBLE_SCALE = 1.05;
    _bubbleImage = free(_bubbleImage);
    if (!hasBubble) return;
    _bubbleImage = addPicture(common::bubble);
    if (!loc()) return;
    // At a block scale of 1 the size is 1.05 and the wobble 0.0315: one side goes from 1.0185 to
    // 1.0815 while the other goes back. The coin decides which starts wide.
    const double size = BUBBLE_SCALE * blockScale(),
                 wobble = size * (loc()->showChance.coin() ? 0.03 : -0.03);
    _bubbleImage->setScaleX(size - wobble);
    _bubbleImage->setScaleY(size + wobble);
    tween(_bubbleImage, 1)
        .delay(loc()->showChance.between(0, 30) / 1000.0)
        .to(SCALE_X, size + wobble)
        .to(SCALE_Y, size - wobble)
        .repeat(0, true);
}

// Takes the bubble away without counting it; the caller has to settle the spawner's numbers.
void Tile::dropBubble() {
    hasBubble = false;
    _bubbleImage = free(_bubbleImage);
}

void Tile::removeBubble() {
    // Keeps a second call from counting the same bubble twice.
    if (!hasBubble) return;
    dropBubble();
    GameLocation* board = loc();
    if (!board) return;
    show<FlyingBubble>(pos);
    ++board->hits.bubble.grabbed;
    --board->spawners.bubble.onStageCount;
    board->spawners.bubble.index = 0;
    board->sounds->bubbleSound.playSound();
    board->goals->addCountToOtherTask(TileBubble, 1, Goals::BOTH);
}

// ---- its end

void Tile::startRemoving(bool isInTasks, bool withTileEffect) {
    isRemoving = true;
    removeBubble();
    // The piece vanishes at once, though one that isn't a colour lives on for REMOVE_TIME.
    _content->setVisible(false);
    const bool isPlain = !isBomb(tileNum) && !traits.isFixed() && !traits.isDropDown();
    // A piece wanted by the tasks gets this effect just when the board counts at once.
    if (isPlain && withTileEffect && (!isInTasks || loc()->countsAtOnce()))
        show<TileDisappearing>(pos, tileNum);
    // An obstacle may still have something to finish; a colour never has.
    if (isColor(tileNum))
        destroy();
    else
        after(REMOVE_TIME, on<&Tile::destroy>(this));
}

}  // namespace game
