#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

class SmartTextField;

/// The red badge with which an icon calls the player: a number, or "!" for something new. It is hidden until
/// it appears, and at 0. Once it has ended it can still be told anything.
class IconRedNotificationCounter : public QuickView {
public:
    static constexpr int EXCLAMATION = -1;

    IconRedNotificationCounter(const Atlas* atlas, Point place) : _atlas(atlas), _place(place) {}

    int counter() const { return _count; }
    void setCounter(int count);

    /// After a while, when the eye has found its way around the screen.
    void appear();
    void appearImmediately();
    void hide(Callback<> then = {});
    void disappear() { hide(on<&View::destroy>(this)); }

protected:
    void build() override;

private:
    void setShown(double scale, double alpha);

    Ref<const Atlas> _atlas;
    Point _place;
    int _count = EXCLAMATION;
    Ref<SmartTextField> _number, _exclamation;
};

}  // namespace game
