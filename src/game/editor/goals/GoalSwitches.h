#pragma once
#include "game/board/LevelData.h"
#include "game/board/TileKind.h"

namespace game {

/// What becomes a goal only when the level says so; nothing for other kinds.
inline bool* goalSwitch(LevelData& level, int kind) {
    switch (kind) {
        case TileFirstCookiesId:
            return &level.cookiesAtTask;
        case TileApplePie:
            return &level.applePieTask;
        case TileGarlandHead:
            return &level.garlandTask;
        case TileBackSnowTask:
            return &level.snowTask;
        case TileLockIceTask:
            return &level.iceTask;
        case TileIceWall3:
            return &level.iceWallTask;
        default:
            return nullptr;
    }
}

}  // namespace game
