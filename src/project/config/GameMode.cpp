/*
 * Works out the current mode afresh at each call from the app's data, events and screen. The
 * checks run in order and the first match wins: travel, then build or card event, then expedition,
 * then normal.
 */
#include "project/config/GameMode.h"

#include "project/app/AppData.h"
#include "project/app/Application.h"
#include "project/screen/ScreenManager.h"
#include "project/specialEvents/expedition/screen/ExpeditionLocationScreen.h"
#include "project/specialEvents/general/SpecialEventsManager.h"
#include "project/specialEvents/halloween/screen/BuildEventBaseScreen.h"

namespace game {

namespace {

// Subclasses of T count as well, and with no current screen the answer is false.
template <typename T>
bool isShown() {
    return dynamic_cast<const T*>(Application::instance()->screenManager->currentScreen.get());
}

}  // namespace

GameMode::Mode GameMode::GetMode() {
    const Application* app = Application::instance();
    // The word "Empty" stands for no continent; another name outranks the events below.
    if (app->data->continentName != "Empty") return TRAVEL_EVENT;
    const SpecialEventsManager* events = app->eventsManager;
    if (!events) return NORMAL;
    // An existing event isn't enough: its level must be launched or its base screen shown. The
    // class "decor" gives BUILD_EVENT, other classes CARD_EVENT.
    if (const BuildEventManager* event = events->buildEvent;
        event && (event->isEventLevelLaunched || isShown<BuildEventBaseScreen>()))
        return event->config.eventClass == "decor" ? BUILD_EVENT : CARD_EVENT;
    if (const ExpeditionManager* event = events->expedition;
        event && (event->progressManager->isEventLevelLaunched || isShown<ExpeditionLocationScreen>()))
        return EXPEDITION_EVENT;
    return NORMAL;
}

bool GameMode::isCompetitionEvent() {
    const SpecialEventsManager* events = Application::instance()->eventsManager;
    return events && events->competitions && events->competitions->isEventAvailableAndAtlasReady();
}

}  // namespace game
