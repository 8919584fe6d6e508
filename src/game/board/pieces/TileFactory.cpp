#include "game/board/pieces/TileFactory.h"

#include "game/board/GameLocation.h"
#include "game/board/effects/names/common.h"
#include "game/board/obstacles/BagTile.h"
#include "game/board/obstacles/CandleTile.h"
#include "game/board/obstacles/ConePlaceTile.h"
#include "game/board/obstacles/CookiesTile.h"
#include "game/board/obstacles/CupTile.h"
#include "game/board/obstacles/IceWallTile.h"
#include "game/board/obstacles/large/ApplePieTile.h"
#include "game/board/obstacles/large/BasketTile.h"
#include "game/board/obstacles/large/FirecrackerTile.h"
#include "game/board/obstacles/large/GarlandTile.h"
#include "game/board/obstacles/large/PropagatorTile.h"
#include "game/board/obstacles/large/SnowmanPlace.h"
#include "game/board/obstacles/large/SockTile.h"
#include "game/board/pieces/BombTile.h"
#include "game/board/pieces/names/common.h"
#include "game/names/common.h"

namespace game {

namespace {

template <typename Piece>
Ref<Tile> as(const TileSetup& setup) {
    return make<Piece>(setup);
}

using enum TileTraits::Flag;
using enum HitBy;
constexpr int BREAKS = FIXED | ACT_ON_BONUS, LASTS = BREAKS | STAYS;

// clang-format off
constexpr TileTraits KINDS[] = {
    {TileBubble, as<Tile>, {}},

    {TileBaseHat, as<Tile>, common::tile1, common::ice_tile1},
    {TileBaseBell, as<Tile>, common::tile2, common::ice_tile2},
    {TileBaseTree, as<Tile>, common::tile3, common::ice_tile3},
    {TileBaseSnowflake, as<Tile>, common::tile4, common::ice_tile4},
    {TileBaseBall, as<Tile>, common::tile5, common::ice_tile5},
    {TileBaseCookie, as<Tile>, common::tile6, common::ice_tile6},
    {TileBaseBow, as<Tile>, common::tile7, common::ice_tile7},

    {TileBomb1, as<BombTile>, common::bomb1, {}, UNMATCHABLE},
    {TileBomb2, as<BombTile>, common::bomb2, {}, UNMATCHABLE},
    {TileBomb3, as<BombTile>, common::bomb3, {}, UNMATCHABLE},

    {TileEmpty, as<Tile>, {}, {}, FIXED},
    {TileMarshmallow, as<Tile>, common::marshmallow, {}, BREAKS},

    {TileCup, as<CupTile>, common::cup},
    {TileDropDown1, as<Tile>, common::dropDown1, {}, DROP_DOWN | UNMATCHABLE},
    {TileDropDown2, as<Tile>, common::dropDown2, {}, DROP_DOWN | UNMATCHABLE},
    {TileConePlace, as<ConePlaceTile>, {}, {}, LASTS, NEIGHBOURS, TileBaseCone},
    {TileIceWall1, as<IceWallTile>, common::rock1, {}, BREAKS, NEIGHBOURS, TileIceWall3},
    {TileIceWall2, as<IceWallTile>, common::rock2, {}, BREAKS, NEIGHBOURS, TileIceWall3},
    {TileIceWall3, as<IceWallTile>, common::rock3, {}, BREAKS, NEIGHBOURS},
    {TileIceWall4, as<IceWallTile>, common::rock4, {}, BREAKS, NEIGHBOURS, TileIceWall3},
    {TileIceWall5, as<IceWallTile>, common::rock5, {}, BREAKS, NEIGHBOURS, TileIceWall3},
    {TileFirstCookiesId, as<CookiesTile>, common::tile_coockies_el1, {}, ACT_ON_BONUS | UNMATCHABLE, NEIGHBOURS_AND_RAYS},
    {TileSecondCookiesId, as<CookiesTile>, common::tile_coockies_el2, {}, ACT_ON_BONUS | UNMATCHABLE, NEIGHBOURS_AND_RAYS,
     TileFirstCookiesId},
    {TilePropagator, as<PropagatorTile>, common::propagator, {}, LASTS, NEIGHBOURS},
    {TileMinion, as<MinionTile>, common::minion, {}, BREAKS, NEIGHBOURS},
    {TileApplePie, as<ApplePieTile>, common::pie_el2, {}, BREAKS, EDGE, TileApplePie, 2, 2},
    {TileGarlandHead, as<GarlandHeadTile>, common::Garland_skein5, {}, BREAKS, EDGE},
    {TileGarlandTail, as<GarlandTailTile>, common::Garland_rope_p2, {}, BREAKS, EDGE, TileGarlandHead},

    // The panel shows these goals in this order.
    {TileBasket, as<BasketTile>, {}, {}, FIXED | GOAL, CONTAINER},
    {TileSock1, as<SockTile>, common::sock3, {}, FIXED | GOAL, CONTAINER},
    {TileSock2, as<SockTile>, common::sock3, {}, FIXED, CONTAINER, TileSock1, 2, 2},
    {TileSock3, as<SockTile>, common::sock3, {}, FIXED, CONTAINER, TileSock1, 3, 2},
    {TileCandle, as<CandleTile>, common::candle, {}, LASTS | GOAL, NEIGHBOURS},
    {TileFirecracker1, as<FirecrackerTile>, common::firecracker, {}, BREAKS | GOAL, NEIGHBOURS},
    {TileFirecracker2, as<FirecrackerTile>, common::firecracker, {}, BREAKS, NEIGHBOURS, TileFirecracker1},
    {TileFirecracker3, as<FirecrackerTile>, common::firecracker, {}, BREAKS, NEIGHBOURS, TileFirecracker1},
    {TileFirecracker4, as<FirecrackerTile>, common::firecracker, {}, BREAKS, NEIGHBOURS, TileFirecracker1},
    {TileBag, as<BagTile>, common::bag, {}, BREAKS | GOAL, NEIGHBOURS},
    {TileGift, nullptr, common::gift22, {}, GOAL},
    {TileSnowmanPlace, as<SnowmanPlace>, common::snowmanPlace, {}, FIXED | STAYS | GOAL, NEIGHBOURS},

    {TileBaseCone, nullptr, common::cone},
    {TileChocolate, nullptr, common::chocolate},
    {TileCardEventResource, nullptr, {}},
    {TileBackSnowTask, nullptr, common::match2Back},
    {TileLockIceTask, nullptr, common::lock3},
};
// clang-format on

constexpr TileTraits NO_KIND{0, nullptr, {}};

constexpr auto BY_KIND = [] {
    std::array<const TileTraits*, TileLockIceTask - TileBubble + 1> rows{};
    rows.fill(&NO_KIND);
    for (const TileTraits& row : KINDS) {
        const TileTraits*& place = rows.at(row.kind - TileBubble);
        if (place->kind != 0) throw "Two kinds have one number: take a free one below 80 in TileKind.h";
        place = &row;
    }
    return rows;
}();

/// Empty unless the build event has a piece of its own for that kind.
std::string_view eventElementFor(int kind) {
    const GameLocation* board = loc();
    return board && board->setup.eventElementId == kind ? board->setup.eventElementName : std::string_view();
}

}  // namespace

std::span<const TileTraits> TileFactory::kinds() { return KINDS; }

const TileTraits& TileFactory::traitsOf(int kind) {
    return kind >= TileBubble && kind <= TileLockIceTask ? *BY_KIND[kind - TileBubble] : NO_KIND;
}

Tile* TileFactory::create(const TileSetup& setup) {
    const TileTraits& traits = traitsOf(setup.tileNum);
    if (!traits.make) throw ArgumentError(join("No piece is of kind ", setup.tileNum));
    return traits.make(setup);
}

PictureName TileFactory::getTileStrByNum(int tileId, bool skipBuildOverride) {
    const std::string_view element = skipBuildOverride ? "" : eventElementFor(tileId);
    return element.empty() ? traitsOf(tileId).image : PictureName::composed(element);
}

PictureName TileFactory::getIceImageByNum(int tileId) {
    const std::string_view element = eventElementFor(tileId);
    return element.empty() ? traitsOf(tileId).iceImage : PictureName::composed(join(element, "_ice"));
}

bool TileFactory::isObstacleTile(int tileNum) {
    return !(tileNum >= TileBaseHat && tileNum <= TileCup) && tileNum != TileBomb1 && tileNum != TileBomb2;
}

}  // namespace game
