#pragma once
#include "game/app/remote/BaseConfigGetter.h"
#include "game/app/remote/ConfigPublisher.h"

namespace game {

/// What the studio changes from afar: gets it from the server and from the configuration service, and hands
/// it to the features. Nothing is saved here.
class ConfigManager : public Object {
public:
    ConfigManager();
    static ConfigManager* instance() { return singleton<ConfigManager>(); }

    /// Once, before anything else, with the server and with the events' keys in the configuration service.
    /// This subscriber hears everything before all others.
    void initManager(BaseConfigSubscriber* first, Ref<BaseConfigGetter> server,
                     std::vector<const char*> eventKeys = {});
    /// Asks all sources. What they answer comes later, each by itself.
    void fetchConfigs();

    /// Who subscribes hears at once what there is by now, and then whatever comes.
    void addedSubscriber(BaseConfigSubscriber* subscriber) { _publisher.subscribe(subscriber); }

private:
    void add(Ref<BaseConfigGetter> getter);

    ConfigPublisher _publisher;
    std::vector<Ref<BaseConfigGetter>> _getters;
};

}  // namespace game
