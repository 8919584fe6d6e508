#pragma once
#include "game/kit/resources/bundles/AssetBundlesManager.h"

namespace game {

class FirebaseRemoteConfigSubscriber;

/// The bundles of this game: those that were saved are there at once, and change when the studio publishes
/// others.
class BundlesManager : public AssetBundlesManager {
public:
    void initConfigSubscriber();
    void onFilesSaved(bool isSaved) override;

protected:
    void build() override;

private:
    void onConfigUpdated();

    Ref<FirebaseRemoteConfigSubscriber> _configSubscriber;
};

}  // namespace game
