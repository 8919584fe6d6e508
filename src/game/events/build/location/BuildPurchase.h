#pragma once
#include "game/events/build/progress/BuildEventPurse.h"
#include "game/kit/flows/BaseViewController.h"

namespace game {

class BuildEventLocationScreen;

/// Shows a purchase, from the price to the last effect. The thing, the present and all else are the player's
/// and saved before anything moves, so it may end at any moment. As long as it runs nothing else begins.
class BuildPurchase : public BaseViewController {
public:
    BuildPurchase(BuildEventLocationScreen* place, BoughtUpgrade bought)
        : _place(place), _bought(std::move(bought)) {}

private:
    void onStart() override;
    void onCompleted() override;

    // The steps, in their order. Each calls `next` once.
    void next();
    void payPrice();
    void waitForDialogs();
    void changeThing();
    void fillBar();
    void rest();
    void openPresent();
    void takePhoto();
    void playFinale();

    void gatherLight(const Callback<>& then);
    void sendLight(Point from, Point to, const Callback<>& then);
    void holdTouches(bool isHeld);

    Weak<BuildEventLocationScreen> _place;
    const BoughtUpgrade _bought;
    size_t _step = 0;
    Ref<OwnedHold> _busy, _touches;
};

}  // namespace game
