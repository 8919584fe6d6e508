#pragma once
#include <memory>

#include "game/app/Framework.h"
#include "game/board/LevelData.h"

namespace game {

/// Which level is wanted.
struct PackLevelLoadVO {
    std::string levelPackName;
    int levelNum = 0;  // within the pack
};

/// Why a level can't be had.
struct MemoryLoaderError {
    enum Code {
        NONE,
        CANT_FIND_LEVEL,  // or it is broken
        CANT_FIND_PACK_NAME,
        FAILED_LOAD_TO_MEMORY = 4,
        EXPECTED_PACK_NAME_EMPTY,
    };

    Code code = NONE;
    std::string message = {};
    std::string expectedPackName = {};
    int expectedLevelNum = 0;
    std::vector<std::string> actualPackNames = {};  // of the file, where its content is at fault
};

/// Throws for a level that is well-formed, but can't be won or lost: one without moves or goals.
void requirePlayable(const LevelData& level);

/// A level, or else an error.
struct LevelAnswer {
    std::shared_ptr<const LevelData> level = {};
    MemoryLoaderError error = {};
};

}  // namespace game
