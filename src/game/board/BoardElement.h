#pragma once
#include "game/board/RunningBoard.h"
#include "game/kit/views/View.h"
#include "game/names/ArtName.h"

namespace frondel {
class StaticMovie;
}

namespace game {

/// Where a picture or a movie stands in an element, in the units of art that is drawn for a cell of 160.
struct Spot {
    double x = 0, y = 0, scale = 1, rotation = 0;  // in degrees
};

/// What lives on a board: a piece, a back cell, an effect. The board keeps it until it is destroyed, and its
/// tweens and delayed calls run on the board's clock.
///
/// The rules never wait for a movie or a decoration, only for their length:
///     playMovie(common::minion_s3);
///     after(lengthOf(common::minion_s3), on<&MinionTile::leave>(this));
/// So they go on when it is missing, and the game is the same without the show.
///
/// It ends by `destroy()`, at any moment. Only one that steps is asked for its `shouldDestroy`.
class BoardElement : public View {
protected:
    void build() override;
    Clock* defaultClock() const override { return levelClock(); }

    static bool hasShow() { return game::hasShow(); }
    static double lengthOf(MovieName name) { return game::lengthOf(name); }

    /// Centred, and as large as the board's cells make it. Without the show, or a name, it is blank.
    Image* addPicture(PictureName name, const Spot& spot = {});
    /// The same, stretched to one cell.
    Image* addCellPicture(PictureName name);
    /// By its own 0 0, as a movie. Only with the show.
    StaticMovie* addBaked(StaticMovieName name, const Spot& spot = {});
    /// One that is played once stays on its last frame. Nothing without the show.
    Movie* playMovie(MovieName name, const Spot& spot = {});
    Movie* loopMovie(MovieName name, const Spot& spot = {});

    /// From now on `step` is called 60 times a second. Most elements never need it.
    void startStepping();

private:
    Movie* addMovie(Movie* movie, const Spot& spot);
};

/// Starts an effect that is only seen, unless the show is off: show<FlyingScore>(points, place).
template <typename Effect, typename... Arguments>
void show(Arguments&&... arguments) {
    if (hasShow()) make<Effect>(std::forward<Arguments>(arguments)...);
}

}  // namespace game
