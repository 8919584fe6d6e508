#pragma once
#include "game/events/travel/calendar/TravelEventData.h"
#include "game/kit/flows/BaseViewController.h"

namespace game {

class PlacePictures;
struct Place;

/// What happens by itself when the player has come to a place: the picture of the last level wakes, and after
/// the fifth he gets his present and a postcard. Until then nobody leaves without them.
class PlaceArrival : public BaseViewController {
public:
    /// `level` is the one whose picture wakes, or 0.
    PlaceArrival(const Place& place, const TravelStay& stay, PlacePictures* pictures, int level);

    bool hasPresent() const { return _hasPresent; }
    bool isWaking() const { return _isWaking; }
    EventSender<> presentOpened{this};

    void dispose() override;

private:
    void onStart() override;
    void wake();
    void onAwake();
    void givePresent();
    void onPresentShown();
    void loadPostcard();
    void onPostcard(Texture* picture);
    void showFarewell();

    const Place& _place;
    const TravelStay _stay;
    Ref<PlacePictures> _pictures;
    const int _level;
    const bool _hasPresent;
    bool _isWaking = false;

    enum { UNDER_WAY, ANSWERED } _postcard = UNDER_WAY;
    Ref<Texture> _postcardPicture;
    Ref<DelayedCall> _wait;  // for it, after the present
};

}  // namespace game
