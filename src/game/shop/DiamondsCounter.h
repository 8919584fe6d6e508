#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

class SmartTextField;

/// How many diamonds the player has, above all ordinary dialogs. With a plus it leads to the shop.
class DiamondsCounter : public QuickView {
public:
    static constexpr double DEFAULT_X = 968;
    /// Of the row of counters at the top of the screen.
    static double rowY();

    explicit DiamondsCounter(bool withButton) : _withButton(withButton) {}

    /// Below the dialogs, or back above them.
    void moveInto(Group* layer);
    /// Not built yet: tells on the plus that an offer waits.
    void updateOfferMark() {}

    void slideIn(double y = rowY());
    void slideTo(double y) { slide(y, "easeInOut"); }
    /// From now on it takes no taps.
    void slideOut();

protected:
    void build() override;

private:
    void createPlus();
    void showCount();
    void slide(double y, std::string_view easing);
    void sparkle();
    void pop(Node* object, double scale);
    void playDecrease();

    bool _withButton;
    Ref<SmartTextField> _txt;
    Ref<Movie> _diamond, _decrease;
    Ref<Group> _plus;  // the button, and the area beside it
    Ref<Group> _plusButton;
};

}  // namespace game
