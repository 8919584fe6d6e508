#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

class SmartTextField;

/// How much of the event's currency the player can spend, and all that flies in and out.
class BuildEventCurrencyCounter : public QuickView {
public:
    /// What the last level has paid comes out of the middle of the screen, and is counted bit by bit.
    void countArriving(Callback<> done);
    /// The price has gone already: the number falls, and its lights fly to a place on the stage.
    void pay(Point target, Callback<> done);

private:
    void build() override;
    void show(int count);
    void pop();
    void playDecrease();
    void launch(Point target, const Callback<>& done);

    Ref<SmartTextField> _number;
    Ref<Image> _icon;
    int _shown = 0;
};

}  // namespace game
