#pragma once
#include <vector>

#include "game/events/expedition/run/BlockFace.h"

namespace game {

/// What the server is told of the expedition, beside what it hears of all levels and prizes.
struct ExpeditionLog {
    /// What was found behind a block.
    static void logBlock(const BlockFace& face, const std::vector<GiftData>& gifts);
    static void logAcorn();

    enum LessonStep { FIRST_BLOCK_SHOWN = 1, BLOCK_TAPPED, PLAY_TAPPED, EASIER_BLOCK_SHOWN };
    static void logLesson(LessonStep step);
    static void logAcornTapped();
    static void logCard(bool isShared, const std::string& house);
};

}  // namespace game
