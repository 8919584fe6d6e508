#pragma once

namespace game {

/// Also the side from which an obstacle is hit; ALL is a hit on its own cell.
enum class Direction { UP, RIGHT, DOWN, LEFT, ALL };

/// A place on the board: row `i` from the top, column `j` from the left.
struct Cell {
    int i = 0, j = 0;

    constexpr Cell operator+(Cell offset) const { return {i + offset.i, j + offset.j}; }
    constexpr Cell towards(Direction direction) const {
        constexpr Cell STEPS[] = {{-1, 0}, {0, 1}, {1, 0}, {0, -1}, {0, 0}};
        return *this + STEPS[static_cast<int>(direction)];
    }
    constexpr bool isNextTo(Cell other) const {
        return (i - other.i) * (i - other.i) + (j - other.j) * (j - other.j) == 1;
    }
    constexpr bool operator==(const Cell&) const = default;
};

}  // namespace game
