#pragma once
#include <cstdint>
#include <vector>

namespace game {

/// Which of a house's twenty rooms are open. They are numbered down its five columns: 0 is the door, which
/// always stands open, and 19 holds the chest. In front of a closed room lies a block, with the same number.
class ExpeditionGrid {
public:
    static constexpr int ROOMS = 20, ROWS = 4, COLUMNS = 5, BLOCKS = ROOMS - 1, CHEST = 19;

    ExpeditionGrid() = default;
    explicit ExpeditionGrid(const std::vector<int>& openBlocks);

    static constexpr int column(int room) { return room / ROWS; }
    static constexpr int row(int room) { return room % ROWS; }
    static constexpr bool isBlock(int room) { return room > 0 && room < ROOMS; }

    bool isOpen(int room) const { return room >= 0 && room < ROOMS && (_open >> room & 1) != 0; }
    /// Without the door.
    int openBlocks() const;
    bool isClear() const { return openBlocks() == BLOCKS; }

    /// It is closed, and a room beside it is open.
    bool isReachable(int block) const;
    /// The least difficult one that can be reached, but for the one that was lost last; 0 when there is none.
    /// What the list lacks is the hardest.
    int easiestBlock(const std::vector<double>& difficulties, int lostBlock) const;

    /// The shortest way through open rooms, from the next one to the goal, which may be a block. Empty when
    /// there is none.
    std::vector<int> wayTo(int goal, int from) const;
    /// The shortest row of blocks to break for that one, which comes last. One of several is left to chance.
    std::vector<int> blocksBefore(int block) const;

private:
    uint32_t _open = 1;
};

}  // namespace game
