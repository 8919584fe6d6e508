#include "game/app/remote/ConfigPublisher.h"

namespace game {

void ConfigPublisher::addTypedData(ConfigType type) { _slots.push_back(make<TypedConfig>(type)); }

void ConfigPublisher::setData(const Value& data, ConfigType type) {
    for (const auto& slot : _slots)
        if (slot->configType == type) slot->setData(data);
    // A subscriber may bring another one.
    for (const auto& observer : std::vector(_observers))
        if (observer->configType() == type) guarded([&] { observer->update(data); });
}

void ConfigPublisher::subscribe(BaseConfigSubscriber* observer) {
    _observers.emplace_back(observer);
    for (const auto& slot : _slots)
        if (slot->configType == observer->configType()) observer->update(slot->data());
}

}  // namespace game
