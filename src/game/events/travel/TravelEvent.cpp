#include "game/calendar/Event.h"
#include "game/events/travel/TravelEventCheatDialog.h"
#include "game/events/travel/TravelEventManager.h"
#include "game/events/travel/calendar/TravelEventNotificationManager.h"
#include "game/events/travel/level/TravelLevels.h"
#include "game/events/travel/map/TravelOnMap.h"
#include "game/events/travel/names/travel_ui.h"
#include "game/events/travel/place/TravelArt.h"
#include "game/rewards/effect/SimplePresent.h"

namespace game {

namespace {

std::vector<PresentLook> presents() {
    return {{.type = BoostersModel::TRAVEL_PRESENT,
             .library = travelArt::library,
             .open = travel::present3_open,
             .idle = travel::present3_idle,
             .close = travel::present3_ending}};
}

}  // namespace

Event travelEvent() {
    return {.name = "travel",
            .manager = the<TravelEventManager>,
            .saved = {the<LocationsSavableData>},
            .art = {{travelArt::onMap, Event::Art::MAP}},
            .icons = {{"travel", TravelOnMap::createIcon<0>}, {"secondTravel", TravelOnMap::createIcon<1>}},
            .dialogs = {{.place = "travel",
                         .tryToShow = TravelOnMap::tryToShowDialog,
                         .isUrgent = [] { return journey()->hasLateGift(); },
                         .canWait = TravelOnMap::knowsAllPlaces}},
            .aroundLevel = makes<TravelInLevelDialogs>,
            .win = {TravelLevels::noteWin, TravelLevels::bookWin},
            .onLoss = TravelLevels::bookLoss,
            .levels = TravelLevels::card(),
            .presents = presents,
            .reminders = makes<TravelEventNotificationManager>,
            .nameInAnalytics = [] { return std::string(journey()->offered().empty() ? "" : "travel"); },
            .cheats = {{"Travel", makes<TravelEventCheatDialog>}}};
}

}  // namespace game
