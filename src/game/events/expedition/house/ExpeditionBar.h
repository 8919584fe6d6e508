#pragma once
#include "game/events/common/PrizeBar.h"

namespace game {

/// How much of the house is open, and at its end the golden acorn for all of it.
class ExpeditionBar : public QuickView {
public:
    static constexpr double HEIGHT = 142;

    explicit ExpeditionBar(double width) : _width(width) {}

    void follow();
    /// The acorn leaves the bar; from that place on the screen.
    Point takeAcorn();

private:
    void build() override;
    PrizeBarLook createBar();
    Group* createAcorn();

    double _width;
    Ref<PrizeBar> _bar;
    Ref<Group> _acorn;
};

}  // namespace game
