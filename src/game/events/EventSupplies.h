#pragma once
#include <map>

#include "game/app/Singleton.h"
#include "game/kit/resources/SpecialResourceManager.h"

namespace game {

class BaseConfigSubscriber;

/// What events need from outside: their configuration, and their pictures while they run.
class EventSupplies : public Singleton {
public:
    /// From then on a new configuration refreshes the events that have one.
    void begin();
    /// After a refresh: fetches the pictures of the events that are ready, on whatever screen.
    void supplyArt();
    EventSender<> artArrived{this};

    /// Nothing until it is there.
    Atlas* atlas(std::string_view event) const;
    const Value& config(std::string_view key) const;

private:
    void onConfigDelivered();
    void freeArtOfEnded();

    Ref<BaseConfigSubscriber> _configs;
    std::map<std::string_view, Ref<SpecialResourceManager>> _art;  // by the event's name
};

}  // namespace game
