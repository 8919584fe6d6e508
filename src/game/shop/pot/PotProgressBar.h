#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// How full the pot is, from where on it can be bought, and how much is saved there and at the end. The bar
/// itself is 720 by 72 from its 0 0.
class PotProgressBar : public QuickView {
public:
    explicit PotProgressBar(int diamonds) : _diamonds(diamonds) {}

    /// From 0 to 99.
    static int frameFor(int diamonds);

private:
    void build() override;
    void createMark();
    void createDiscount(int percent, double x);

    int _diamonds;
};

}  // namespace game
