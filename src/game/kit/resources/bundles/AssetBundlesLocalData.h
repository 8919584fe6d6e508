#pragma once
#include "game/kit/resources/bundles/BundleConfig.h"

namespace game {

/// What is remembered of bundles from run to run.
struct AssetBundlesLocalData {
    std::vector<BundleConfig> bundleConfigs;  // as they were last published
    bool isHadSaveFileErrors = false;         // the studio knows that this device can't save them
    core::Value lastNeeded;                   // a date by each bundle's name

    static constexpr auto fields =
        core::record<&AssetBundlesLocalData::bundleConfigs, &AssetBundlesLocalData::isHadSaveFileErrors,
                     &AssetBundlesLocalData::lastNeeded>();
};

}  // namespace game
