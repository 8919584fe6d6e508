#pragma once
#include <array>

#include "game/kit/views/View.h"
#include "game/names/ArtName.h"

namespace game {

class SmartTextField;

/// Not built yet: as long as pieces can't be swapped, the player takes those of one colour: a tap, a piece, a
/// move.
class TapBoard : public View {
public:
    /// Shows what has changed.
    void refresh();

protected:
    void build() override;

private:
    static constexpr int SIZE = 7;
    struct Cell {
        int color = 0;
        Ref<Image> piece;
    };

    void createCells();
    void putPiece(Cell& cell, Point place);
    void createPlate(StaticMovieName name, double x);
    SmartTextField* createNumber(Point place, double size);
    void onTouched(Object* sender, const Touch& touch);
    void take(Cell& cell);

    std::array<Cell, SIZE * SIZE> _cells;
    int _leftToTake = 6;
    Ref<SmartTextField> _moves, _goal;
};

}  // namespace game
