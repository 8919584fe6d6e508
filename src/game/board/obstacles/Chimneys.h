#pragma once
#include "game/board/BoardElement.h"

namespace game {

/// The row of chimneys below a board that has drop-down items, or will have some. They are only seen.
class Chimneys : public BoardElement {
public:
    void animate(int column, bool isSanta);

private:
    void build() override;
    Movie* put(int column, MovieName name);

    std::vector<Weak<Movie>> _movies;  // by column
};

}  // namespace game
