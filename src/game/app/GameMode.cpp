#include "game/app/GameMode.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/events/build/BuildEventBaseScreen.h"
#include "game/events/common/SpecialEventsManager.h"
#include "game/events/expedition/ExpeditionLocationScreen.h"
#include "game/kit/screens/ScreenManager.h"

namespace game {

namespace {

template <typename T>
bool isShown() {
    return dynamic_cast<const T*>(app()->screenManager->currentScreen.get());
}

}  // namespace

GameMode::Mode GameMode::GetMode() {
    if (appData()->continentName != "Empty") return TRAVEL_EVENT;
    const SpecialEventsManager* events = app()->eventsManager;
    if (!events) return NORMAL;
    if (const BuildEventManager* event = events->buildEvent;
        event && (event->isEventLevelLaunched || isShown<BuildEventBaseScreen>()))
        return event->config.eventClass == "decor" ? BUILD_EVENT : CARD_EVENT;
    if (const ExpeditionManager* event = events->expedition;
        event && (event->progressManager->isEventLevelLaunched || isShown<ExpeditionLocationScreen>()))
        return EXPEDITION_EVENT;
    return NORMAL;
}

bool GameMode::isCompetitionEvent() {
    const SpecialEventsManager* events = app()->eventsManager;
    return events && events->competitions && events->competitions->isEventAvailableAndAtlasReady();
}

}  // namespace game
