#include "game/app/remote/ConfigManager.h"

#include "game/app/remote/FirebaseRemoteConfigGetter.h"
#include "game/kit/tools/Log.h"
#include "platform/Reports.h"

namespace game {

ConfigManager::ConfigManager() {
    if (global<ConfigManager>()) throw Error("Use ConfigManager.instance");
}

void ConfigManager::initManager(BaseConfigSubscriber* first, Ref<BaseConfigGetter> server,
                                std::vector<const char*> eventKeys) {
    addedSubscriber(first);
    add(std::move(server));
    const auto* service = global<platform::RemoteValues>();
    if (service && service->isSupported())
        add(make<FirebaseRemoteConfigGetter>(std::move(eventKeys)));
    else
        Log::dev("There is no configuration service on this device");
}

void ConfigManager::add(Ref<BaseConfigGetter> getter) {
    BaseConfigGetter* source = _getters.emplace_back(std::move(getter));
    const ConfigType type = source->configType;
    _publisher.addTypedData(type);
    source->fetchSuccessEvent.addListener(
        on(this, [this, source, type] { _publisher.setData(source->getData(), type); }));
    source->fetchErrorEvent.addListener(on(this, [this, type] { _publisher.setData(nullptr, type); }));
    _publisher.setData(source->getData(), type);
}

void ConfigManager::fetchConfigs() {
    for (const auto& getter : _getters) getter->fetchData();
}

}  // namespace game
