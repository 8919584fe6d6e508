#pragma once
#include "engine/scene/Geometry.h"
#include "game/app/Framework.h"
#include "game/names/ArtName.h"

namespace game {

struct IAPData;

/// Which goods a window shows of its offer, whatever their counts.
struct ShownGoods {
    enum Boosters { NONE, AREA_BOMB, COLOR_BOMB, LARGEST, THREE_BOMBS, ALL_FOUR };

    bool hasDiamonds = true;
    Boosters boosters = NONE;
};

struct OfferWindow {
    StaticMovieName frame;
    ShownGoods goods;
};

struct OfferMascot {
    MovieName entrance, idle;
};

/// How a starter pack or a special offer looks in its three windows. Its colour decides.
struct OfferLook {
    OfferWindow dialog, strip, shop;
    Point badge;  // in the dialog
    OfferMascot mascot;

    static OfferLook of(const IAPData& offer);
};

}  // namespace game
