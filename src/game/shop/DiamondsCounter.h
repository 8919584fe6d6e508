#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

class SmartTextField;

/// How many diamonds the player has, above all ordinary dialogs. One with a plus belongs to a
/// DiamondsCounterController, which leads to the shop.
class DiamondsCounter : public QuickView {
public:
    static constexpr double DEFAULT_X = 968;
    /// Of the row of counters at the top of the screen.
    static double rowY();

    explicit DiamondsCounter(bool withButton) : _withButton(withButton) {}

    /// The plus was tapped, or the counter beside it.
    EventSender<> showDiamondDialogEvent{this};
    void showPlusBtn() { setPlusVisible(true); }
    void hidePlusBtn() { setPlusVisible(false); }
    /// Of the counter that was made last, for those who don't know whose it is.
    static bool isPlusVisible();
    static void showPlus();
    static void hidePlus();

    /// A present hops on the diamond while an offer waits in the shop.
    void updateOfferMark();

    /// Below the dialogs, or back above them.
    void moveInto(Group* layer);
    void slideIn(double y = rowY());
    void slideTo(double y) { slide(y, "easeInOut"); }
    /// From now on it takes no taps.
    void slideOut();
    /// It fades, and takes no taps until it is back.
    void hide();
    void show();

protected:
    void build() override;

private:
    void createPlus();
    void setPlusVisible(bool isVisible);
    void onTap();
    void showCount();
    void slide(double y, std::string_view easing);
    Tween& fade(double alpha);
    void sparkle();
    void pop(Node* object, double scale);
    void playDecrease();

    bool _withButton;
    Ref<SmartTextField> _txt;
    Ref<Movie> _diamond, _offerMark;
    Ref<Group> _plus;  // the button, and the area beside it
    Ref<Group> _plusButton;
};

}  // namespace game
