#pragma once
#include <vector>

#include "game/board/BoardElement.h"
#include "game/board/Cell.h"

namespace game {

/// Twinkling sparks around a hinted cell, until its owner frees it. Two whose open sides face each other
/// frame a pair to swap.
class HintFrame : public BoardElement {
public:
    /// `Direction::ALL` leaves no side open.
    HintFrame(Cell cell, Direction openSide) : _cell(cell), _openSide(openSide) {}

    void step() override;

private:
    struct Spark {
        Image* image;
        double scale, rotation;  // of its place in the frame
        int phase;
        double time = 0, length = 0;  // within the phase

        void enter(int newPhase);
        void draw() const;
    };

    void build() override;

    Cell _cell;
    Direction _openSide;
    std::vector<Spark> _sparks;
};

}  // namespace game
