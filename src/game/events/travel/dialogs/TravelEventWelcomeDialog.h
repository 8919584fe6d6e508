#pragma once
#include "game/events/common/EventDialog.h"
#include "game/events/travel/calendar/TravelEventData.h"
#include "game/events/travel/place/Places.h"

namespace game {

/// The invitation to a place that is open: what it is, how far the player is there, and how long he has.
class TravelEventWelcomeDialog : public EventDialog {
public:
    explicit TravelEventWelcomeDialog(const TravelStay& stay);

private:
    bool isStillDue() const override;
    DialogLook look() const override;
    void fill() override;
    void drawHost();
    void drawFlag();
    void drawLevels();
    void drawTime();
    void onPlay();

    const TravelStay _stay;
    const Place& _place;
};

}  // namespace game
