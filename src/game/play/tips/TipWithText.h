#pragma once
#include "game/kit/device/IAndroidBackButtonCaller.h"
#include "game/kit/views/QuickView.h"
#include "game/levels/lessons/TipData.h"

namespace game {

/// A hero at the side of the screen who says something, and a hand that shows how it is done. It comes in as
/// soon as it is made, and needs no board. The back key does nothing while it is there.
class TipWithText : public QuickView, public IAndroidBackButtonCaller {
public:
    static constexpr double TOP_INDENT = 200, BOTTOM_INDENT = 1000;  // the usual places of the bubble

    TipWithText(std::string text, HeroName hero, CornerPlace corner, double top)
        : _text(std::move(text)), _hero(hero), _corner(corner), _top(top) {}

    // Hands, at places of the screen.
    void showSwipe(Point from, Point to);
    void showTap(Point place) { addHand(place, false); }
    /// For what lies at the lower edge.
    void showTapFromAbove(Point place);
    void showDoubleTap(Point place) { addHand(place, true); }

    bool isReceivingBackButton() const override { return false; }

protected:
    void build() override;

    // For those who bring their own hero and bubble. Both draw for a left corner, from the bubble's top.
    virtual Movie* createCharacter();
    virtual Node* createTextBack();
    virtual double wordsWidth() const { return 1020; }
    virtual void playVoice();

private:
    Node* createWords() const;
    Node* addHand(Point place, bool isDoubleTap);
    void swipe(Movie* hand, Point from, Point to);

    std::string _text;
    HeroName _hero;
    CornerPlace _corner;
    double _top;
};

}  // namespace game
