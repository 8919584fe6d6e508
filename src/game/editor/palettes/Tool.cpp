/*
 * Holds the table of all tools and looks them up. A row follows the order of the fields of Tool,
 * and what it leaves out takes the defaults there: the cell is emptied, lock, bubble and mark are
 * dropped, and the floor stays. At the first use the table is copied and extended by the obstacles
 * that TileFactory knows and no row names; from then on Tool::all and Tool::of serve that one
 * list. The numbers of the OTHER rows must agree with OtherTool, because BoardPainter tells its
 * special tools apart by number alone.
 */
#include "game/editor/palettes/Tool.h"

#include <algorithm>

#include "core/Error.h"
#include "game/board/effects/names/common.h"
#include "game/board/pieces/names/common.h"
#include "game/names/common.h"
#include "game/names/editor.h"
#include "game/names/ui.h"

namespace game {

namespace {

using enum Palette;
using enum Tool::Piece;
using enum Tool::Keeps;
using namespace common;

// PLAIN is a floor and replaces the one on the board, while a bare {} in the floor column of a row
// means no floor and leaves the old one. The two look alike but must not be exchanged.
constexpr Floor PLAIN = {}, SNOW = {.matchNum = 1}, DEEP_SNOW = {.matchNum = 2},
                GENERATOR = {.matchNum = Floor::BUBBLE_GENERATOR}, CHOCOLATE = {.hasChocolate = true},
                CHIMNEY = {.hasDropDownPlace = true};

// The mark isEditors makes PartCell take the picture from the editor's atlas; without it the name
// is looked for in the common one.
constexpr Tool::Face ownPicture(PictureName name) { return {.picture = name, .isEditors = true}; }

// clang-format off
constexpr Tool TOOLS[] = {
    {FIXED, 1, {tile1}, TileBaseHat, KEEPS_LOCK | KEEPS_BUBBLE},
    {FIXED, 2, {tile2}, TileBaseBell, KEEPS_LOCK | KEEPS_BUBBLE},
    {FIXED, 3, {tile3}, TileBaseTree, KEEPS_LOCK | KEEPS_BUBBLE},
    {FIXED, 4, {tile4}, TileBaseSnowflake, KEEPS_LOCK | KEEPS_BUBBLE},
    {FIXED, 5, {tile5}, TileBaseBall, KEEPS_LOCK | KEEPS_BUBBLE},
    {FIXED, 6, {tile6}, TileBaseCookie, KEEPS_LOCK | KEEPS_BUBBLE},
    {FIXED, 7, {tile7}, TileBaseBow, KEEPS_LOCK | KEEPS_BUBBLE},
    {FIXED, 9, {cup}, TileCup, KEEPS_LOCK | KEEPS_BUBBLE},

    {BACK, 0, ownPicture(editorArt::emptyElem)},
    {BACK, 1, {bg_tile_2}, EMPTY, 0, PLAIN},
    {BACK, 2, {match1Back}, EMPTY, 0, SNOW, TileBackSnowTask},
    {BACK, 3, {match2Back}, EMPTY, 0, DEEP_SNOW, TileBackSnowTask},
    {BACK, 4, {tile1}, KEPT_COLOR, KEEPS_LOCK, PLAIN},
    {BACK, 5, ownPicture(editorArt::editor_elem1), KEPT_COLOR, KEEPS_LOCK, SNOW, TileBackSnowTask},
    {BACK, 6, ownPicture(editorArt::editor_elem2), KEPT_COLOR, KEEPS_LOCK, DEEP_SNOW, TileBackSnowTask},
    {BACK, 7, ownPicture(editorArt::babble_place), EMPTY, 0, GENERATOR},
    {BACK, 8, ownPicture(editorArt::bubble_place_2), KEPT_COLOR, KEEPS_LOCK, GENERATOR},
    {BACK, 9, {chocolate}, KEPT_COLOR, KEEPS_LOCK, CHOCOLATE},
    {BACK, 10, ownPicture(editorArt::emptyChocolate), EMPTY, 0, CHOCOLATE},
    {BACK, 11, {.picture = chimneyMc_static, .above = tile1}, KEPT_COLOR, KEEPS_LOCK, CHIMNEY},
    {BACK, 12, {chimneyMc_static}, EMPTY, 0, CHIMNEY},

    {LOCK, 0, {tile1}, KEPT, KEEPS_MARK},
    {LOCK, 1, {.picture = lock1, .sign = "1"}, KEPT, KEEPS_MARK},
    {LOCK, 2, {.picture = lock2, .sign = "2"}, KEPT, KEEPS_MARK},
    {LOCK, 3, {.picture = lock3, .sign = "3"}, KEPT, KEEPS_MARK},

    {BOMB, 0, {tile1}, RANDOM_COLOR, KEEPS_LOCK},
    {BOMB, 1, {bomb1}, TileBomb1},
    {BOMB, 2, {bomb2}, TileBomb2},
    {BOMB, 3, {bomb3}, TileBomb3},

    {GIFT, 0, ownPicture(editorArt::emptyElem)},
    {GIFT, 1, {violet_gift_box_c1}},
    {GIFT, 2, {green_gift_box_c1}},
    {GIFT, 3, {red_gift_box_c1}},
    {GIFT, 4, {orange_gift_box_static_c1}},

    {OTHER, 0, {tile1}, RANDOM_COLOR, KEEPS_LOCK},
    {OTHER, 1, {dropDown1}, TileDropDown1},
    {OTHER, 2, {candle}, TileCandle},
    {OTHER, 3, {bag1_new}, TileBag},
    {OTHER, 4, {rock1}, TileIceWall1, 0, {}, TileIceWall3},
    {OTHER, 5, {rock2}, TileIceWall2, 0, {}, TileIceWall3},
    {OTHER, 6, {rock3}, TileIceWall3, 0, {}, TileIceWall3},
    {OTHER, 7, {rock4}, TileIceWall4, 0, {}, TileIceWall3},
    {OTHER, 8, {rock5}, TileIceWall5, 0, {}, TileIceWall3},
    {OTHER, OtherTool::SOCK, {.picture = sock3, .sign = "s"}, TileSock1, 0, {}, 0, 10},
    {OTHER, OtherTool::BIG_SOCK, {.picture = sock3, .sign = "m"}, TileSock2, 0, {}, 0, 20},
    {OTHER, OtherTool::TALL_SOCK, {.picture = sock3, .sign = "l"}, TileSock3, 0, {}, 0, 30},
    {OTHER, 12, {firecracker}, TileFirecracker1},
    {OTHER, 13, {firecracker, 90}, TileFirecracker2},
    {OTHER, 14, {firecracker, 180}, TileFirecracker3},
    {OTHER, 15, {firecracker, -90}, TileFirecracker4},
    {OTHER, 16, {snowmanPlace}, TileSnowmanPlace},
    {OTHER, OtherTool::SNOWMAN, {snowman1_e1}, TileSnowmanPlace, 0, {}, 0, 3},
    {OTHER, 18, {propagator}, TilePropagator},
    {OTHER, 19, {pine_coneMc}, TileConePlace},
    {OTHER, OtherTool::BUBBLE, {bubble}, KEPT, KEEPS_MARK},
    {OTHER, OtherTool::BASKET, {basket_mc1}, TileBasket, 0, {}, 0, 10},
    {OTHER, 22, {dropDown2}, TileDropDown2},
    {OTHER, 23, {tile_coockies_el1}, TileFirstCookiesId},
    {OTHER, 24, {tile_coockies_animation2}, TileSecondCookiesId},
    {OTHER, 25, {pie_el2}, TileApplePie, 0, {}, TileApplePie},
    {OTHER, OtherTool::GARLAND_HEAD, {Garland_skein5}, TileGarlandHead, 0, {}, TileGarlandHead},
    {OTHER, OtherTool::GARLAND_TAIL, {Garland_rope_p2}, TileGarlandTail},
    {OTHER, 28, {minion}, TileMinion},
};
// clang-format on

/// A new obstacle comes to the other elements by itself.
std::vector<Tool> withNewObstacles() {
    // Kinds that the factory can make but that get no cell of their own. Add a kind here to keep
    // it out of the palette.
    constexpr int NOT_FOR_LEVELS[] = {TileEmpty, TileMarshmallow};
    std::vector<Tool> tools(std::begin(TOOLS), std::end(TOOLS));
    // A kind gets a cell if it can be made, isn't excluded above and is the piece of no row in any
    // palette. Its number is one more than that of the last row, so the first newcomer after 28
    // gets 29. This relies on the table ending with the highest number of OTHER; a row added after
    // it with a lower number could make two cells share one.
    for (const TileTraits& traits : TileFactory::kinds())
        if (traits.make && !std::ranges::count(NOT_FOR_LEVELS, traits.kind) &&
            !std::ranges::count(TOOLS, traits.kind, &Tool::piece))
            tools.push_back({OTHER, tools.back().num + 1, {traits.image}, traits.kind});
    // Newcomers have only a picture and a kind: they switch on no goal and start with a count of
    // 0.
    return tools;
}

}  // namespace

std::span<const Tool> Tool::all() {
    // Built once and never changed, so pointers to its rows stay valid. ToolBox, BigPanel and the
    // cells all keep such pointers or references.
    static const std::vector<Tool> tools = withNewObstacles();
    return tools;
}

const Tool& Tool::of(Palette palette, int num) {
    // The number alone isn't enough, as it starts anew in each palette: 1 is a fixed piece, a
    // floor, a lock and more.
    const auto tool = std::ranges::find_if(
        all(), [&](const Tool& row) { return row.palette == palette && row.num == num; });
    // Numbers may have gaps, such as 8 among the fixed pieces, and asking for one of those ends
    // here.
    if (tool == all().end()) throw core::ArgumentError("No palette has that cell");
    return *tool;
}

}  // namespace game
