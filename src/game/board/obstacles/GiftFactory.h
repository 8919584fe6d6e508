#pragma once
#include "game/names/ArtName.h"

namespace game {

/// One of the four shapes of gifts, as it stands upright.
struct GiftShape {
    int columns, rows;
    double scale;
    StaticMovieName still, firstTimeStill;
    MovieName reveal, flight;
};

class GiftFactory {
public:
    static bool isKind(int kind) { return kind >= 1 && kind <= 4; }
    /// Throws for what is none.
    static const GiftShape& shapeOf(int kind);
};

}  // namespace game
