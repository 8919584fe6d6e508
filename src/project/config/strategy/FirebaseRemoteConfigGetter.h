#pragma once
#include "platform/Reports.h"
#include "project/config/strategy/BaseConfigGetter.h"

namespace game {

/// The configuration service: a JSON text for each feature, made into one record.
class FirebaseRemoteConfigGetter : public BaseConfigGetter {
public:
    FirebaseRemoteConfigGetter() : BaseConfigGetter(ConfigType::FB_REMOTE) {}
    void fetchData() override;

private:
    void onFetched(bool isFetched);

    platform::Job _fetch;
};

}  // namespace game
