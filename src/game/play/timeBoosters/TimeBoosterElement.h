#pragma once
#include "game/kit/views/QuickView.h"
#include "game/wallet/TimeBooster.h"

namespace game {

class TickTimer;

/// The slot of a booster, around 0 0: how many there are, how long it is free, or a plus that sells some.
class TimeBoosterElement : public QuickView {
public:
    enum Use { SHOWN, SELECTABLE };
    TimeBoosterElement(TimeBooster::Id type, Use use) : _type(type), _use(use) {}

    /// All three side by side, around a point of a view.
    static std::vector<Ref<TimeBoosterElement>> createRow(View* parent, Point middle, Use use);

    void updateView();
    bool isSelected() const { return _isSelected; }
    bool isTimeMode() const { return state() == UNLIMITED; }

    void showTutorialArrow();
    void disposeTutorialArrow() { _hand = free(_hand); }
    /// A finger has left it, after a tap or not.
    EventSender<> touchEnded{this};

protected:
    void build() override;

private:
    enum State { UNLIMITED, PLUS, COUNT };
    State state() const;

    void createButton();
    void createBadge();
    void startCountdown();
    void onTimeIsOver();
    void onTap();
    void onPurchaseClosed();
    void setSelected(bool isSelected);
    void scaleTo(Node* object, double scale, double seconds);
    void bumpBadge();

    TimeBooster::Id _type;
    Use _use;
    bool _isSelected = false;
    Ref<Node> _back, _glow, _booster, _checkMark, _hand;
    Ref<Group> _badge, _countdown;
    Ref<TickTimer> _timer;
};

}  // namespace game
