#pragma once
#include "game/events/common/EventLives.h"
#include "game/events/common/LivesLook.h"
#include "game/kit/views/QuickView.h"

namespace game {

/// The lives in a corner of an event's screen: how many there are, and when the next one comes. A tap opens
/// the LivesShop.
///     _lives = addChild(make<LivesCounter>(lives, look));
/// Over a dialog, as when a level is lost, it lies on the layer of the diamond counter:
///     auto* counter = own(make<LivesCounter>(lives, look));
///     appLayers()->diamonds->addChild(counter->content());
///     counter->playLoss();
class LivesCounter : public QuickView {
public:
    LivesCounter(EventLives* lives, const LivesLook& look) : _lives(lives), _look(look) {}

    /// Shows a life that has been lost already, and takes it away.
    void playLoss();

protected:
    void build() override;

private:
    void draw(int count);
    void drawStatus();
    void addPlus();
    void dropLife();
    void onChanged();
    void openShop();

    Ref<EventLives> _lives;
    const LivesLook _look;
    Ref<Group> _life, _status;
    int _shownCount = 0;
    bool _isLosing = false;
};

/// The player's lives around 0 0: a picture with a number or the sign of endless ones, or a row. Without the
/// picture where something else holds them.
Group* drawLives(const EventLives* lives, const LivesLook& look, int count, double size, double numberSize,
                 bool isHeld = false);

}  // namespace game
