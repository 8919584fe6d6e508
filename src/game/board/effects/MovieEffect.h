#pragma once
#include "game/board/BoardElement.h"

namespace game {

/// A movie that plays once at a place and is gone: an explosion, a burst of snow, the mitten.
///     show<MovieEffect>(common::match_anim, pos, loc()->layers->tile);
class MovieEffect : public BoardElement {
public:
    MovieEffect(MovieName movie, Point place, Group* layer, const Spot& spot = {})
        : _movie(movie), _place(place), _layer(layer), _spot(spot) {}

private:
    void build() override;

    MovieName _movie;
    Point _place;
    Group* _layer;
    Spot _spot;
};

}  // namespace game
