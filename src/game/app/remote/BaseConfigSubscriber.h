#pragma once
#include "game/app/Framework.h"
#include "game/app/remote/TypedConfig.h"

namespace game {

/// A feature's ear for one source of configuration. Listen to `updatedEvent`, hand the subscriber to
/// `ConfigManager::addedSubscriber`, and look at `getRawConfig` whenever it calls.
class BaseConfigSubscriber : public Object {
public:
    explicit BaseConfigSubscriber(ConfigType type) : _config(make<TypedConfig>(type)) {}

    ConfigType configType() const { return _config->configType; }
    /// The last configuration that came; none before the first.
    const Value& getRawConfig() const { return _config->data(); }

    /// Something was published; none after a failure. The listeners are told in any case.
    virtual void update(const Value& data) {
        _config->setData(data);
        updatedEvent.dispatch();
    }

    EventSender<> updatedEvent{this};

private:
    const Ref<TypedConfig> _config;
};

/// Hears the configuration service. Its record has a member for each feature; take only your own, when it is
/// there.
class FirebaseRemoteConfigSubscriber : public BaseConfigSubscriber {
public:
    FirebaseRemoteConfigSubscriber() : BaseConfigSubscriber(ConfigType::FB_REMOTE) {}
};

}  // namespace game
