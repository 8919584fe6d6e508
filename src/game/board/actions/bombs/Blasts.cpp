/*
 * Carries out the blasts of area and cross bombs, alone or paired. Areas are hit at once through
 * explodeBonus(), while lines are handed to arrows, which run as actions of their own. A bomb must
 * be marked as detonated before anything can reach it, or it would be hit by its own blast;
 * useUp() marks it too, and takes it off the board.
 */
#include "game/board/actions/bombs/Blasts.h"

#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/actions/bombs/ArrowAction.h"
#include "game/board/names/common.h"

namespace game {
namespace {

// clang-format off
/// Five cells by five, from the middle outwards.
constexpr Cell WIDE_BLAST[] = {
    {0, 0},
    {-1, 0}, {1, 0}, {0, -1}, {0, 1}, {-1, -1}, {-1, 1}, {1, -1}, {1, 1},
    {-2, -2}, {-2, -1}, {-2, 0}, {-2, 1}, {-2, 2}, {-1, 2}, {0, 2}, {1, 2},
    {2, 2}, {2, 1}, {2, 0}, {2, -1}, {2, -2}, {1, -2}, {0, -2}, {-1, -2}};
// clang-format on
constexpr std::span<const Cell> SMALL_BLAST{WIDE_BLAST, 9};

void sendCross(Cell from, MatchType matchType) {
    using enum Direction;
    loc()->sounds->bomb2Sound.playSound();
    for (const Direction direction : {DOWN, UP, LEFT, RIGHT}) ArrowAction::send({from, direction, matchType});
}

}  // namespace

void Bomb1Action::detonate() {
    // The blast begins with the bomb's own cell.
    _bomb->detonated = true;
    // Asked once only, because isSeen() counts down.
    const bool isShown = isSeen();
    explodeBonus(_bomb, SMALL_BLAST,
                 {.matchType = MatchType::BY_BOMB1, .withTileEffect = !loc()->outcome.isCompleted});
    useUp(_bomb);
    endAfter();
    if (!isShown) return;
    showExplosion(common::new_bomb1_activation, _bomb);
    loc()->sounds->bomb1Sound.playSound();
}

/// When many moves have become bombs, every second explosion is enough.
bool Bomb1Action::isSeen() {
    Outcome& outcome = loc()->outcome;
    // Up to 5 moves the counter isn't touched. Beyond that, an index of 12 goes to 11, shown, then
    // to 10, hidden.
    return outcome.leftMovesAfterWin <= 5 || --outcome.leftMovesAfterWinIndex % 2 != 0;
}

void Bomb2Action::detonate() {
    useUp(_bomb);
    sendCross(_bomb->cell, MatchType::BY_ARROW);
    showExplosion(common::new_cross_activation, _bomb);
    endAfter();
}

void BigBomb1Action::detonate() {
    // Both are marked before the first blast, as each lies within reach of the other.
    _bomb->detonated = _other->detonated = true;
    for (const Tile* bomb : {_bomb, _other}) explodeBonus(bomb, WIDE_BLAST, {MatchType::BY_DOUBLE_BOMB1});
    useUp(_bomb);
    useUp(_other);
    showExplosion(common::new_bomb1_plus_bomb1, _bomb);
    showExplosion(common::new_bomb1_plus_bomb1, _other, {.rotation = 50});  // its rockets burst elsewhere
    loc()->sounds->bomb1Sound.playSound();
    // 1.25 s, longer than for the other blasts.
    endAfter(2.5 * FINISH_DELAY);
}

void BigBomb2Action::detonate() {
    using enum Direction;
    constexpr double LEAD = 34 / 160.0;
    useUp(_bomb);
    useUp(_other);
    loc()->sounds->bomb2Sound.playSound();
    for (const Direction direction : {UP, DOWN, LEFT, RIGHT})
        for (const int aside : {-1, 0, 1}) {
            // Vertical arrows are set aside by columns, the others by rows, which makes twelve. At
            // the edge of the board some of them have no cells.
            const Cell line = direction == UP || direction == DOWN ? Cell{0, aside} : Cell{aside, 0};
            // All glide out from the first bomb, wherever the second lies.
            ArrowAction::send({_bomb->cell + line, direction, MatchType::BY_DOUBLE_ARROW, _bomb->pos, LEAD});
        }
    showExplosion(common::new_cross_activation, _bomb);
    endAfter();
}

void BombAndArrowAction::detonate() {
    // The pair comes in either order; from here on _bomb is the area bomb and _other the cross.
    beginWith(TileBomb1);
    _bomb->detonated = _other->detonated = true;
    explodeBonus(_bomb, WIDE_BLAST, {MatchType::BY_BOMB1_AND_ARROW});
    showExplosion(common::new_cross_plus_bomb1, _bomb);
    loc()->sounds->bomb1Sound.playSound();
    // The cross is still on the board, but its mark makes the arrows pass over it.
    sendCross(_other->cell, MatchType::BY_BOMB1_AND_ARROW);
    useUp(_bomb);
    useUp(_other);
    endAfter();
}

}  // namespace game
