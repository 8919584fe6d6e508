/*
 * Keeps the open rooms as bits of one number and finds ways through the grid. `wayTo` and
 * `blocksBefore` share `search` and differ in what is a goal and what may be entered: the first
 * walks through open rooms, the second goes through closed ones, from the wanted block out to a
 * nearest one that can be reached.
 */
#include "game/events/expedition/run/ExpeditionGrid.h"

#include <algorithm>
#include <array>
#include <bit>
#include <functional>
#include <limits>

#include "game/kit/tools/MathUtils.h"

namespace game {

namespace {

using Rooms = std::vector<int>;

/// Left, above, right and below.
Rooms roomsBeside(int room) {
    using Grid = ExpeditionGrid;
    // Numbers run down the columns, so a step sideways is 4 and one up or down is 1: room 5 has 1,
    // 4, 9 and 6. The checks stop a step that would slip into the next column, as from 3 to 4.
    Rooms beside;
    if (Grid::column(room) > 0) beside.push_back(room - Grid::ROWS);
    if (Grid::row(room) > 0) beside.push_back(room - 1);
    if (Grid::column(room) < Grid::COLUMNS - 1) beside.push_back(room + Grid::ROWS);
    if (Grid::row(room) < Grid::ROWS - 1) beside.push_back(room + 1);
    return beside;
}

void shuffle(Rooms& rooms) {
    for (int left = static_cast<int>(rooms.size()); left > 1; --left)
        std::swap(rooms[left - 1], rooms[MathUtils::getRandomInt(0, left - 1)]);
}

/// Looks around in ever wider circles. The answer begins with the goal and leads back to the start, which is
/// left out; it is empty when nothing that may be entered leads there.
Rooms search(int start, const std::function<bool(int)>& isGoal, const std::function<bool(int)>& canEnter,
             const std::function<void(Rooms&)>& order) {
    constexpr int UNSEEN = -1;
    std::array<int, ExpeditionGrid::ROOMS> cameFrom;
    cameFrom.fill(UNSEEN);
    // The start counts as its own origin, so it is never entered again, nor found as a goal: a way
    // from a room to itself is empty.
    cameFrom[start] = start;
    Rooms frontier{start};
    // By index, since the list grows inside the loop and its storage may move. Rooms come up in
    // order of distance, so the first goal met is a nearest one.
    for (size_t next = 0; next < frontier.size(); ++next) {
        Rooms beside = roomsBeside(frontier[next]);
        order(beside);
        for (const int room : beside) {
            if (cameFrom[room] != UNSEEN || (!isGoal(room) && !canEnter(room))) continue;
            cameFrom[room] = frontier[next];
            if (!isGoal(room)) {
                frontier.push_back(room);
                continue;
            }
            Rooms way;
            for (int step = room; step != start; step = cameFrom[step]) way.push_back(step);
            return way;
        }
    }
    return {};
}

}  // namespace

ExpeditionGrid::ExpeditionGrid(const std::vector<int>& openBlocks) {
    // Numbers out of range are dropped before the shift, and repeated ones set the same bit, so
    // `openBlocks` counts each block once.
    for (const int block : openBlocks)
        if (isBlock(block)) _open |= 1u << block;
}

int ExpeditionGrid::openBlocks() const { return std::popcount(_open) - 1; }

bool ExpeditionGrid::isReachable(int block) const {
    if (!isBlock(block) || isOpen(block)) return false;
    return std::ranges::any_of(roomsBeside(block), [this](int room) { return isOpen(room); });
}

int ExpeditionGrid::easiestBlock(const std::vector<double>& difficulties, int lostBlock) const {
    constexpr double HARDEST = std::numeric_limits<double>::max();
    if (difficulties.empty()) return 0;
    const auto difficultyOf = [&](int block) {
        return static_cast<size_t>(block) < difficulties.size() ? difficulties[block] : HARDEST;
    };
    // 0 is the door, so it can stand for none yet. With `<=` the higher number wins a tie: of 1
    // and 4, equally hard, 4 is taken.
    int easiest = 0;
    for (int block = 1; block < ROOMS; ++block)
        if (isReachable(block) && block != lostBlock &&
            (easiest == 0 || difficultyOf(block) <= difficultyOf(easiest)))
            easiest = block;
    return easiest;
}

std::vector<int> ExpeditionGrid::wayTo(int goal, int from) const {
    Rooms way = search(
        from, [=](int room) { return room == goal; }, [this](int room) { return isOpen(room); },
        [](Rooms&) {});
    std::ranges::reverse(way);
    return way;
}

std::vector<int> ExpeditionGrid::blocksBefore(int block) const {
    if (isReachable(block)) return {block};
    // Searched from the far end, the answer already begins with the block to break first. With
    // only the door open, 6 gives {4, 5, 6}, {1, 5, 6} or {1, 2, 6}.
    Rooms row = search(
        block, [this](int room) { return isReachable(room); }, [this](int room) { return !isOpen(room); },
        shuffle);
    row.push_back(block);
    return row;
}

}  // namespace game
