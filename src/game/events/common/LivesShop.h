#pragma once
#include "game/events/common/EventLives.h"
#include "game/events/common/LivesLook.h"
#include "game/shop/DialogWithBuy.h"

namespace game {

/// What an event's lives are like just now: endless for a while, all there, or for sale. When that changes,
/// by a video, by diamonds or with time, it makes room for a new one.
///     if (!lives->reserve()) return showDialog<LivesShop>(this, lives, look), nullptr;
class LivesShop : public DialogWithBuy {
public:
    LivesShop(EventLives* lives, const LivesLook& look) : _lives(lives), _look(look) {}

private:
    void build() override;
    void destroy() override;
    DialogLook look() const override;
    void fill() override;

    const LivesLook::Face& face() const;
    void drawLife();
    void drawCountdown();
    void drawOffers();
    LargeButton* addOffer(LargeButtonKind kind, TextName text, double y, int lives, Callback<> act);
    void watchVideo();
    void refill();
    void showWhatIsNew();

    Ref<EventLives> _lives;
    const LivesLook _look;
    bool _isUnlimited = false;
    int _count = 0;
    Hold _request;
};

}  // namespace game
