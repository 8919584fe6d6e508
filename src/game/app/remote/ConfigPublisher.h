#pragma once
#include "game/app/remote/BaseConfigSubscriber.h"

namespace game {

/// Hands what a source delivers to all who subscribed to it, in their order.
class ConfigPublisher {
public:
    /// Every source is announced before it publishes.
    void addTypedData(ConfigType type);
    /// None when a source has failed: its last configuration stays, and the subscribers are told.
    void setData(const Value& data, ConfigType type);

    /// Tells the subscriber at once what there is by now.
    void subscribe(BaseConfigSubscriber* observer);

private:
    std::vector<Ref<TypedConfig>> _slots;
    std::vector<Ref<BaseConfigSubscriber>> _observers;
};

}  // namespace game
