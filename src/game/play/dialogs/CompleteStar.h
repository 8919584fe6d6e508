#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// One of the three large stars of a level's dialogs, around 0 0. It is empty until it is lit.
class CompleteStar : public QuickView {
public:
    struct Place {
        Point middle;
        double scale, degrees;
    };
    explicit CompleteStar(const Place& place) : _place(place) {}

    /// Won earlier: it just shines.
    void showLit();
    /// Won now: with a flash, sparks, and the note of the first, second or third star.
    void lightUp(int index);

protected:
    void build() override;

private:
    Group* createHalves(PictureName leftHalf);
    void flash();

    Place _place;
    Ref<Node> _empty;
};

}  // namespace game
