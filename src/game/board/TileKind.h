#pragma once

namespace game {

/// The numbers of pieces and of goals, as level files and logs have them.
enum TileKind : int {
    TileBubble = -1,
    TileBaseHat = 1,
    TileBaseBell,
    TileBaseTree,
    TileBaseSnowflake,
    TileBaseBall,
    TileBaseCookie,
    TileBaseBow,
    TileBaseCone,
    TileCup,
    TileChocolate,
    TileBomb1 = 16,  // area
    TileBomb2,       // cross
    TileBomb3,       // colour
    TileDropDown2,
    TileBasket,
    TileDropDown1,
    TileCandle,
    TileConePlace,
    TileBag,
    TileIceWall1,
    TileIceWall2,
    TileIceWall3,
    TileSock1,
    TileSock2,
    TileSock3,
    TileGift,
    TileFirecracker1,
    TileFirecracker2,
    TileFirecracker3,
    TileFirecracker4,
    TileSnowmanPlace,
    TilePropagator,
    TileMinion,
    TileIceWall4,
    TileIceWall5,
    TileEmpty,
    TileMarshmallow,
    TileFirstCookiesId,
    TileSecondCookiesId,
    TileApplePie,
    TileGarlandHead,
    TileGarlandTail,
    TileCardEventResource = 50,
    TileBackSnowTask = 80,
    TileLockIceTask,
};

constexpr bool isColor(int kind) { return kind >= TileBaseHat && kind <= TileBaseBow; }
/// What makes lines, and is shuffled.
constexpr bool isColorOrCup(int kind) { return isColor(kind) || kind == TileCup; }
constexpr bool isBomb(int kind) { return kind >= TileBomb1 && kind <= TileBomb3; }

}  // namespace game
