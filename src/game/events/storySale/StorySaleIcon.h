#pragma once
#include "game/calendar/Events.h"
#include "game/events/common/EventIcon.h"
#include "game/events/storySale/StorySaleDialog.h"

namespace game {

class StorySaleIcon : public EventIcon {
public:
    StorySaleIcon() : EventIcon("storySale") {}

private:
    EventFace face() const override {
        StorySaleEventManager* manager = StorySaleEventManager::getInstance();
        const StorySaleEventData sale = manager->sale();
        const Value& place = sale.iconData;
        return {.picture = PictureName::composed(sale.iconName),
                .atlas = eventAtlas(manager->iconSet()),
                .place = {place["x"].integer() - place["width"].integer() / 2.0,
                          place["y"].integer() - place["height"].integer() / 2.0},
                .end = sale.endTime};
    }
    void onTap() override { StorySaleDialog::open(this); }
};

}  // namespace game
