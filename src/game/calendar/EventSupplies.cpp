#include "game/calendar/EventSupplies.h"

#include "game/app/Application.h"
#include "game/app/remote/BaseConfigSubscriber.h"
#include "game/app/remote/ConfigManager.h"
#include "game/calendar/Events.h"
#include "game/calendar/IEventsManager.h"
#include "game/kit/resources/SharedArt.h"
#include "game/kit/screens/Screen.h"
#include "game/kit/screens/ScreenManager.h"

namespace game {

namespace {

/// An event's own place is neither map nor level, but both are near.
Event::Art::Where placeOf(const Screen& screen) {
    if (screen.name() == ScreenNames::LEVEL_PACK) return Event::Art::MAP;
    return screen.name() == ScreenNames::LEVEL_SCREEN ? Event::Art::LEVELS : Event::Art::BOTH;
}

}  // namespace

void EventSupplies::begin() {
    _configs = make<FirebaseRemoteConfigSubscriber>();
    _configs->updatedEvent.addListener(on<&EventSupplies::onConfigDelivered>(this));
    ConfigManager::instance()->addedSubscriber(_configs);
    app()->screenManager->onChangeEvent.addListener(on<&EventSupplies::onScreenChanging>(this));
}

void EventSupplies::onConfigDelivered() {
    for (const Event& event : events())
        if (event.manager && !event.configs.empty()) event.manager()->refreshEventDataFromConfig();
    supplyArt();
}

const Value& EventSupplies::config(std::string_view key) const {
    static const Value NONE;
    const Value* config = _configs ? _configs->getRawConfig().find(key) : nullptr;
    return config ? *config : NONE;
}

// ---- art

void EventSupplies::supplyArt() {
    for (const Event& event : events())
        if (!event.art.empty() && event.manager()->IsEventReady())
            for (const Event::Art& art : event.art)
                if ((art.where & _place) == _place) guarded([&] { hold(art.set()); });
}

void EventSupplies::hold(const ResourceLoadLibrary& set) {
    if (set.atlasPath.empty()) return;  // of a bundle that isn't there yet
    if (std::ranges::find(_art, SharedArt::find(set), &Ref<SharedArt>::get) != _art.end()) return;
    _art.push_back(SharedArt::of(set));
    _art.back()->changed.addListener(on<&EventSupplies::onArtChanged>(this));
}

/// The next screen's art is chosen before that of the last is let go, so that what both show stays.
void EventSupplies::onScreenChanging(Object*, Screen* incoming) {
    _place = placeOf(*incoming);
    const auto last = std::exchange(_art, {});
    supplyArt();
}

}  // namespace game
