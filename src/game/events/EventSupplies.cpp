/*
 * Supplies events with their configuration and their pictures. A delivered configuration refreshes
 * the managers and then leads to `supplyArt`, which loads the art of ready events that have none
 * yet. When a screen is added, `freeArtOfEnded` drops the art of events that are no longer ready.
 * `_art` holds, by event name, what is loaded or still loading.
 */
#include "game/events/EventSupplies.h"

#include "game/app/Application.h"
#include "game/app/remote/BaseConfigSubscriber.h"
#include "game/app/remote/ConfigManager.h"
#include "game/events/Events.h"
#include "game/events/IEventsManager.h"
#include "game/kit/screens/ScreenManager.h"

namespace game {

void EventSupplies::begin() {
    _configs = make<FirebaseRemoteConfigSubscriber>();
    // Listens before the subscriber is handed over, in case a configuration is delivered at once.
    _configs->updatedEvent.addListener(on<&EventSupplies::onConfigDelivered>(this));
    ConfigManager::instance()->addedSubscriber(_configs);
    app()->screenManager->screenAdded.addListener(on<&EventSupplies::freeArtOfEnded>(this));
}

void EventSupplies::onConfigDelivered() {
    for (const Event& event : events())
        if (event.manager && !event.configs.empty()) event.manager()->refreshEventDataFromConfig();
    supplyArt();
}

void EventSupplies::supplyArt() {
    for (const Event& event : events()) {
        if (event.art.empty() || !event.manager()->IsEventReady() || _art.contains(event.name)) continue;
        // The entry is made before the load begins, so another call in the meantime doesn't start
        // it twice.
        SpecialResourceManager* art = _art[event.name] = make<SpecialResourceManager>();
        for (const Event::Art& wanted : event.art) art->resourceLibrary.push_back(wanted.set());
        art->completeResourcesLoadEvent.addListener(on(this, [this] { artArrived.dispatch(); }));
        art->loadResources();
    }
}

/// The last screen that may have shown them is gone.
void EventSupplies::freeArtOfEnded() {
    // Runs over the events and not over `_art`, so erasing doesn't disturb the loop. An event that
    // is ready again later is loaded anew by `supplyArt`.
    for (const Event& event : events())
        if (const auto art = _art.find(event.name); art != _art.end() && !event.manager()->IsEventReady()) {
            art->second->destroy();
            _art.erase(art);
        }
}

Atlas* EventSupplies::atlas(std::string_view event) const {
    const auto art = _art.find(event);
    // The atlas is looked up under the event's own name, so its art has to contain one that is
    // called the same.
    return art == _art.end() ? nullptr : art->second->assetManager()->atlas(event);
}

const Value& EventSupplies::config(std::string_view key) const {
    // Stands in for an unknown key, and for every key before `begin`; being static, it can be
    // returned by reference.
    static const Value NONE;
    const Value* config = _configs ? _configs->getRawConfig().find(key) : nullptr;
    return config ? *config : NONE;
}

}  // namespace game
