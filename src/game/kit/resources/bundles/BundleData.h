#pragma once
#include <string>
#include <vector>

#include "core/Record.h"

namespace game {

/// What a feature needs to be downloaded.
struct BundleData {
    std::string name;  // of the bundle
    int version = -1;  // for the feature; the bundle itself chooses the files that fit the game
    std::vector<std::string> assetsList;  // files in the bundle's folder, with "{0}" for the scale factor

    static constexpr auto fields =
        core::record<&BundleData::name, &BundleData::version, &BundleData::assetsList>();
};

}  // namespace game
