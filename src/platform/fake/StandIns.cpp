#include "platform/fake/StandIns.h"

namespace platform {

void StandIns::simulate(const Value& plan) const {
    core::readValue(plan["notifications"], *notifications);
    core::readValue(plan["ads"], *ads);
    core::readValue(plan["shop"], *shop);
    core::readValue(plan["social"], *social);
    core::readValue(plan["backend"], *backend);
}

StandIns addStandIns(Platform& services, LifecycleApp* app, FakeBackend* backend) {
    const auto& [time, prompt, stores] = std::tie(services.time, services.prompt, services.stores);
    StandIns all;
    all.backend = backend;
    services.notifications = all.notifications = core::make<FakeNotifications>(time, prompt, stores);
    services.ads = all.ads = core::make<FakeAds>(time, prompt, app);
    services.shop = all.shop =
        core::make<FakeShop>(time, prompt, stores, services.device, services.telemetry);
    services.social = all.social = core::make<FakeSocial>(time, prompt, stores, services.files);
    return all;
}

}  // namespace platform
