#pragma once
#include "game/board/pieces/Tile.h"

namespace game {

/// The player's selection and swap. A piece is lit while a finger holds it, and has a star while it waits for
/// its partner. A swap that brings nothing is taken back and costs no move.
class TileChanger : public Controller {
public:
    explicit TileChanger(GameLocation* board) : _board(*board) {}

    // What the finger does.
    void onTouched(Tile* tile);
    void onSwiped(Tile* from, Tile* to);
    void onReleased(Tile* tile);

    // Each tells whether the rules and the lesson allow it.
    bool swap(Tile* first, Tile* second);
    bool setOff(Tile* bomb);

    /// Nothing is selected any more: the board has changed under the player's hand.
    void nullFirstTile();

    // Both are there from the start of a swap until its matches have been handled.
    Tile* fSelectedTile() const { return _first; }
    Tile* sSelectedTile() const { return _second; }
    bool isSwapped(Cell cell) const { return _second && (_first->cell == cell || _second->cell == cell); }

    EventSender<> swipedEvent{this};  // a swap has begun by a swipe, or by a touch on a bomb

private:
    bool isAllowed(std::initializer_list<Cell> cells) const;
    void select(Tile* tile);
    void swapOrSelect(Tile* tile);
    void cross(Tile* top, Tile* below, Callback<> then);
    void exchange();
    void onSwapped();
    bool stillStand() const;
    void endSwap();

    GameLocation& _board;
    Ref<Tile> _first, _second;
    bool _firstTap = true;  // the finger that has selected the piece still holds it
};

}  // namespace game
