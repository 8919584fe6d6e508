#pragma once
#include "game/events/travel/place/Places.h"
#include "game/kit/dialogs/FrondelDialog.h"

/// What a place tells the player, and he can only take note of.
namespace game {

/// All five are won, and there is no postcard to show.
class TravelEventVictoryInfoDialog : public FrondelDialog {
public:
    explicit TravelEventVictoryInfoDialog(const Place& place) : _place(place) {}

private:
    DialogLook look() const override;
    void fill() override;

    const Place& _place;
};

/// The place closes while he is there.
class TravelEventNoHaveTimeDialog : public FrondelDialog {
    DialogLook look() const override;
    void fill() override;
};

/// He wants to try a level again, whose place has closed. It leads there all the same.
class TravelEventTimeOutDialog : public FrondelDialog {
    DialogLook look() const override;
    void fill() override;
    void onRemove() override;
};

}  // namespace game
