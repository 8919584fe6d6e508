#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

class CandiesCounter;

/// Shows a candy that was won, and is counted already: it breaks out of its ball and flies to a counter that
/// comes for it. Its content is the whole stage. Nobody has to wait for it.
class CandyAward : public QuickView {
public:
    /// Where the ball lies.
    CandyAward(Group* panel, Point place) : _panel(panel), _place(place) {}

protected:
    void build() override;

private:
    void onLabel(Object* movie, const std::string& label);
    void slideCounterIn();
    void fly();
    void onLanded();

    Ref<Group> _panel;
    Point _place;
    Ref<Node> _candy;
    Ref<CandiesCounter> _counter;
};

}  // namespace game
