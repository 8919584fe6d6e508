#pragma once
#include "game/events/travel/calendar/TravelEventData.h"
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// An advert lets the player pass a level, once in each stay.
class TravelEventSkipLevelDialog : public FrondelDialog {
public:
    TravelEventSkipLevelDialog(const TravelStay& stay, int level) : _stay(stay), _level(level) {}

private:
    DialogLook look() const override;
    void fill() override;
    void watch();

    const TravelStay _stay;
    const int _level;
};

}  // namespace game
