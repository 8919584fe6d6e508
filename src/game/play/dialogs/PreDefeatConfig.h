#pragma once
#include <algorithm>
#include <array>

#include "game/names/TextKey.h"

namespace game {

/// What it costs to go on with five more moves, and the bombs that come with them.
struct PreDefeatConfig {
    int price;
    std::array<int, 3> bombs;  // area, cross, colour
    TextKey text;

    /// For the first, second… time in a level; from the fourth on nothing changes.
    static const PreDefeatConfig& of(int number) {
        static constexpr PreDefeatConfig CONTINUES[] = {{9, {0, 0, 0}, "txt_continue1"_text},
                                                        {15, {0, 1, 0}, "txt_continue2"_text},
                                                        {21, {2, 1, 0}, "txt_continue3"_text},
                                                        {28, {2, 1, 1}, "txt_continue3"_text}};
        return CONTINUES[std::clamp<int>(number, 1, std::size(CONTINUES)) - 1];
    }
};

}  // namespace game
