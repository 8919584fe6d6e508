#pragma once
#include "game/events/build/location/BuildEventUpgradeElement.h"

namespace game {

class PrizeBar;

/// A card, or a window of the house: it is opened by a tap. What it looks like until then tells whether the
/// player can pay for it and all before it.
class CardEventUpgradeElement : public BuildEventUpgradeElement {
public:
    using BuildEventUpgradeElement::BuildEventUpgradeElement;

    void update() override;
    void change(Callback<> done) override;
    void startFinalAnimation() override;

private:
    enum State {
        NOT_READY,      // in the shade: it costs too much
        READY,          // it would be paid, but others come first
        READY_TO_OPEN,  // it glows
        OPEN
    };

    void build() override;
    State stateNow() const;
    void show(State state);
    void addButton();
    void addPriceLabel();
    void addGift();
    void onTapped();

    State _shown = OPEN;
    Ref<Node> _shade, _glow;
    Ref<Group> _price;
    Ref<PrizeBar> _gift;
};

}  // namespace game
