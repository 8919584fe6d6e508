#pragma once
#include "game/app/remote/BaseConfigGetter.h"
#include "platform/Reports.h"

namespace game {

/// The configuration service: a JSON text for each feature, made into one record. One feature's broken text
/// costs no other its news, and itself keeps what it had: the error is told, and then the record is
/// published.
class FirebaseRemoteConfigGetter : public BaseConfigGetter {
public:
    /// It reads the list of bundles, and what the events ask for.
    explicit FirebaseRemoteConfigGetter(std::vector<const char*> eventKeys = {})
        : BaseConfigGetter(ConfigType::FB_REMOTE), _keys(std::move(eventKeys)) {
        _keys.insert(_keys.begin(), "assetsBundles");
    }
    void fetchData() override;

private:
    void onFetched(bool isFetched);
    /// False when one is broken.
    bool readKeys();

    std::vector<const char*> _keys;
    platform::Job _fetch;
};

}  // namespace game
