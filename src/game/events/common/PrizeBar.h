#pragma once
#include <functional>

#include "game/app/saves/GiftData.h"
#include "game/kit/views/QuickView.h"

namespace game {

class ExpeditionPrizePopup;
class SmartTextField;

/// How a bar is drawn. What it shows are functions of the value, which are asked for each step of the way.
struct PrizeBarLook {
    Ref<Node> body = {};  // all of it but the number and the prizes
    std::function<void(double value)> fill = {};
    std::function<std::string(double value)> number = {};  // without it none is written
    Point numberPlace = {};
    double numberSize = 62;

    // The usual ones.
    static std::function<void(double)> stretch(Node* filling, double widthOfOne);
    static std::function<std::string(double)> outOf(int total);  // "3/10"
};

/// What can be won on the way.
struct Prize {
    double value = 0;                  // with which it is won
    std::vector<GiftData> gifts = {};  // a tap shows them in a bubble
    Ref<Node> view = {};               // it stands at its own place, with a hint beside it, if there is one
    Callback<> onReached = {};         // the filling has come so far: it may jump, open or go
    Callback<> onTapped = {};          // beside the bubble
};

/// How far the player has got, and what there is to win:
///     _bar = addChild(make<PrizeBar>(PrizeBarLook{.body = track, .fill = PrizeBarLook::stretch(water, 60),
///                                                 .number = PrizeBarLook::outOf(10)},
///                                    std::vector<Prize>{{10, gifts, chest}}));
///     _bar->show(3);
///     _bar->run(5);
class PrizeBar : public QuickView {
public:
    PrizeBar(PrizeBarLook look, std::vector<Prize> prizes)
        : _look(std::move(look)), _prizes(std::move(prizes)) {}

    double value() const { return _value; }
    /// At once, whatever runs.
    void show(double value);
    void run(double value, double seconds = 0.6);
    /// The end of a run. One that has nothing to change doesn't begin.
    EventSender<> arrived{this};

private:
    void build() override;
    void addPrize(const Prize& prize);
    void draw(double value);
    void moveOn(double value);
    void onTapped(const Prize& prize);
    void showBubble(const Prize& prize);

    PrizeBarLook _look;
    std::vector<Prize> _prizes;
    double _value = 0;
    Weak<Tween> _run;
    Ref<SmartTextField> _number;
    Ref<ExpeditionPrizePopup> _bubble;
    const Prize* _inBubble = nullptr;
};

}  // namespace game
