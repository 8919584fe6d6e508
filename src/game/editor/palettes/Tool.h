#pragma once
#include <optional>
#include <span>

#include "game/board/pieces/BackTile.h"
#include "game/board/pieces/TileFactory.h"

namespace game {

/// From left to right.
enum class Palette { FIXED, BACK, LOCK, BOMB, GIFT, OTHER };

/// A cell of a palette: how it looks, and what a touch makes of a cell of the board while it is chosen.
struct Tool {
    /// Besides the kinds of pieces.
    enum Piece { EMPTY = TileBubble, RANDOM_COLOR = -2, KEPT_COLOR = -3, KEPT = -4 };
    enum Keeps { KEEPS_LOCK = 1, KEEPS_BUBBLE = 2, KEEPS_MARK = 4 };

    struct Face {
        GraphicsName picture = PictureName();
        double rotation = 0;
        std::string_view sign = {};  // a letter in its corner
        PictureName above = {};      // on top of it
        bool isEditors = false;      // the picture is the editor's own, not one of the board's
    };

    Palette palette;
    int num;  // in its palette; a gift's shape; a level of ice
    Face face;
    int piece = EMPTY;
    int keeps = 0;
    std::optional<Floor> floor = {};  // none keeps what is there
    int goal = 0;                     // that the level has from then on
    int count = 0;                    // what it starts with

    bool makesHole() const { return palette == Palette::BACK && num == 0; }

    static std::span<const Tool> all();
    static const Tool& of(Palette palette, int num);
};

/// The numbers of the other elements that also change what stands there already.
struct OtherTool {
    enum {
        SOCK = 9,
        BIG_SOCK,
        TALL_SOCK,
        SNOWMAN = 17,
        BUBBLE = 20,
        BASKET,
        GARLAND_HEAD = 26,
        GARLAND_TAIL
    };
};

}  // namespace game
