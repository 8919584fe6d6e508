#pragma once
#include "game/app/Singleton.h"
#include "game/calendar/Event.h"

namespace game {

class BaseConfigSubscriber;
class Screen;
class SharedArt;

/// What events need from outside: their configuration, and the small sets that their cards name.
class EventSupplies : public Singleton {
public:
    /// From then on a new configuration refreshes the events that have one.
    void begin();
    const Value& config(std::string_view key) const;

    /// After a refresh: fetches what the events that are ready show on this screen. What they have shown
    /// stays until the next curtain has closed.
    void supplyArt();
    EventSender<> artArrived{this};

private:
    void onConfigDelivered();
    void onScreenChanging(Object* sender, Screen* incoming);
    void hold(const ResourceLoadLibrary& set);
    void onArtChanged() { artArrived.dispatch(); }

    Ref<BaseConfigSubscriber> _configs;
    std::vector<Ref<SharedArt>> _art;
    Event::Art::Where _place = Event::Art::BOTH;
};

}  // namespace game
