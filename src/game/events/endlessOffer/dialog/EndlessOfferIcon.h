/*
 * Puts the endless offer on the map as an icon: its picture, icon set and end date come from the
 * feature manager, and a tap opens the dialog.
 */
#pragma once
#include "game/calendar/Events.h"
#include "game/events/common/EventIcon.h"
#include "game/events/endlessOffer/EndlessOfferFeatureManager.h"
#include "game/events/endlessOffer/dialog/EndlessOfferMainDialog.h"
#include "game/events/endlessOffer/names/icon.h"

namespace game {

class EndlessOfferIcon : public EventIcon {
public:
    EndlessOfferIcon() : EventIcon("endlessOffer") {}

private:
    EventFace face() const override {
        const EndlessOfferFeatureManager* offer = EndlessOfferFeatureManager::getInstance();
        return {.picture = endlessOffer::endless_offers_icon,
                .library = eventLibrary(offer->iconSet()),
                .place = {110, 110},
                .end = offer->getEndDate()};
    }
    // BY_PLAYER keeps the dialog's fill() from calling onAutoOpened(), which is only for
    // BY_ITSELF.
    void onTap() override { EndlessOfferMainDialog::open(this, EndlessOfferMainDialog::BY_PLAYER); }
};

}  // namespace game
