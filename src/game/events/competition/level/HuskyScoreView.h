#pragma once
#include "game/kit/resources/ResourceLoadLibrary.h"
#include "game/kit/views/QuickView.h"

namespace game {

class SmartTextField;

/// The coins of a level that is won are counted, and then multiplied. It leaves by itself, or by a tap.
class HuskyScoreView : public QuickView {
public:
    HuskyScoreView(int coins, int multiplier) : _coins(coins), _multiplier(multiplier) {}

    static ResourceLoadLibrary art();
    /// How coins count three or five times. Nothing for any other number.
    static Movie* createMultiplier(int multiplier);

    /// Only its shade still lingers.
    EventSender<> left{this};

private:
    void build() override;
    void createHost();
    void createPlate();
    void multiply();
    void leave();

    int _coins, _multiplier;
    Ref<Group> _scene;
    Ref<Node> _shadow, _host, _tap;
    Ref<SmartTextField> _number;
};

}  // namespace game
