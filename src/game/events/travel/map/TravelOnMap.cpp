/*
 * Turns the open places of the journey into icons on the map and decides which dialog opens there
 * by itself. The icons, the dialogs and the check of invitations each ask journey() anew, so
 * nothing is remembered here between two calls. An icon keeps a copy of its stay and hands it to
 * the place's screen when tapped.
 */
#include "game/events/travel/map/TravelOnMap.h"

#include "game/app/Application.h"
#include "game/calendar/Events.h"
#include "game/events/common/EventIcon.h"
#include "game/events/common/RewardOnMap.h"
#include "game/events/travel/TravelEventManager.h"
#include "game/events/travel/dialogs/TravelEventWelcomeDialog.h"
#include "game/events/travel/names/travel_icon.h"
#include "game/events/travel/place/TravelArt.h"
#include "game/events/travel/place/TravelEventScreen.h"
#include "game/kit/tools/Clocks.h"

namespace game {

namespace {

/// A place that is open: its flag or the grump, and how many levels are left.
class TravelEventMapIcon : public EventIcon {
public:
    // The code of the stay must be one that Place::find knows, as its answer is dereferenced at
    // once. The end is carried over to the device's clock: if 600 are left by journey()->now(), it
    // lies 600 after deviceTime().
    explicit TravelEventMapIcon(const TravelStay& stay)
        : EventIcon("travel " + stay.code),
          _stay(stay),
          _place(*Place::find(stay.code)),
          _end(deviceTime() + (stay.end - journey()->now())) {}

private:
    static constexpr Point MIDDLE{110, 110};

    void build() override {
        EventIcon::build();
        if (_place.isHill()) return;
        Movie* flag = travelArt::stillMovie(travelIcon::flags_container, face().library, _place.flag);
        // Index 1 puts the flag above the first child and beneath all that follow it.
        constexpr int ABOVE_PICTURE = 1;
        content()->addChildAt(flag, ABOVE_PICTURE);
        flag->setPosition(MIDDLE);
    }

    EventFace face() const override {
        const OneLocationSavableData progress = journey()->progressIn(_stay);
        EventFace face{.atlas = eventAtlas(travelArt::onMap()),
                       .library = eventLibrary(travelArt::onMap()),
                       .end = _end,
                       .news = OneLocationSavableData::MAX_LEVELS_COUNT - progress.maxDoneLevel};
        if (_place.isHill()) {
            face.picture = travelIcon::grinch_icon_a1;
            face.place = MIDDLE;
        } else {
            face.picture = travelIcon::travel_icon_base;
        }
        return face;
    }

    void onTap() override { app()->changeScreen(make<TravelEventScreen>(_stay)); }

    const TravelStay _stay;
    const Place& _place;
    const Date _end;
};

}  // namespace

/// Not before its pictures have come; then the map asks again.
QuickView* TravelOnMap::createIconOf(size_t index) {
    const std::vector<TravelStay> places = journey()->offered();
    // With one place open, index 1 is out of range and gives nullptr.
    const bool isDue = index < places.size() && eventLibrary(travelArt::onMap());
    return isDue ? make<TravelEventMapIcon>(places[index]).get() : nullptr;
}

bool TravelOnMap::tryToShowDialog(Owner& map) {
    // The present goes first and ends the call, so an invitation that is due waits for a later
    // one.
    if (const auto present = journey()->takeLateGift()) {
        map.run(make<RewardOnMap>(present));
        return true;
    }
    for (const TravelStay& stay : journey()->offered())
        if (journey()->isWelcomeDue(stay)) return showDialog<TravelEventWelcomeDialog>(&map, stay);
    return false;
}

// True also when no place is open, as all_of is for an empty list.
bool TravelOnMap::knowsAllPlaces() {
    return std::ranges::all_of(journey()->offered(), [](const TravelStay& stay) {
        return journey()->progressIn(stay).wasWelcomeDialog;
    });
}

}  // namespace game
