#include "game/events/expedition/map/ExpeditionOnMap.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/calendar/EventMap.h"
#include "game/events/common/EventIcon.h"
#include "game/events/common/RewardOnMap.h"
#include "game/events/expedition/ExpeditionManager.h"
#include "game/events/expedition/level/ExpeditionLevels.h"
#include "game/events/expedition/map/ExpeditionGreetings.h"
#include "game/events/expedition/names/levelMap.h"

namespace game {

namespace {

class ExpeditionIcon : public EventIcon {
public:
    ExpeditionIcon() : EventIcon("expedition") {}

private:
    /// Who has waited for the pictures is invited as soon as they are there.
    void build() override {
        EventIcon::build();
        listen(theExpedition()->artChanged, [this] {
            refresh();
            EventMap::get().ask("expedition");
        });
    }

    EventFace face() const override {
        EventFace face{.picture = expedition::expedition_squirrel};
        const ExpeditionRun run = theExpedition()->run();
        if (!run.isActive() && !theExpedition()->isAvailableByLevel()) {
            face.state = EventFace::LOCKED;
            face.level = theExpedition()->config().openingLevel();
        } else if (!theExpedition()->bundles()->areThere()) {
            face.state = EventFace::LOADING;
            face.progress = theExpedition()->bundles()->progress();
        } else if (run.isActive()) {
            face.end = run.end();
            face.news = theExpedition()->lives()->count() > 0 ? IconRedNotificationCounter::EXCLAMATION : 0;
        } else if (run.canBeginNext()) {
            face.news = IconRedNotificationCounter::EXCLAMATION;
        }
        return face;
    }

    void onTap() override { ExpeditionLevels::open(OwnLevels::ARRIVING); }

    void onExpired() override { EventMap::get().ask("expedition"); }
};

}  // namespace

QuickView* ExpeditionOnMap::createIcon(IconColumn&) {
    const bool isDue = theExpedition()->isEventAvailable() && appData()->maxDoneLevel() >= 1;
    return isDue ? make<ExpeditionIcon>() : nullptr;
}

bool ExpeditionOnMap::tryToShowDialog(Owner& map) {
    if (const Ref<BoostersModel> reward = theExpedition()->settle()) {
        map.run(make<RewardOnMap>(reward));
        return true;
    }
    return theExpedition()->canShowWelcomeDialog() && showDialog<ExpeditionWelcomeDialog>(&map);
}

void ExpeditionOnMap::tellWhyItIsClosed() {
    if (!theExpedition()->bundles()->areThere()) return tellThatItIsLoading();
    showDialog<ExpeditionLockedDialog>(app(), theExpedition()->isAvailableByLevel()
                                                  ? ExpeditionLockedDialog::BY_TIME
                                                  : ExpeditionLockedDialog::BY_LEVEL);
}

}  // namespace game
