#pragma once
#include <optional>
#include <string>
#include <vector>

#include "core/Record.h"
#include "game/app/saves/LongPast.h"

namespace game {

/// A file of a bundle, as it lies on the server.
struct AssetBundleResourceData {
    std::string path{};                // its address; "PARSE_SERVER_URL/" stands for our own server
    std::string localPath{};           // the folder that it goes to, below that of its version
    double fileSize = -1;              // in bytes, where it is known
    std::vector<std::string> files{};  // of an archive: the members to take out

    /// Under which it is stored: the end of its address.
    std::string fileName() const;
    /// All that comes of it, below the folder of its version: the file, or an archive's members.
    std::vector<std::string> places() const;

    static constexpr auto fields =
        core::record<&AssetBundleResourceData::path, &AssetBundleResourceData::localPath,
                     &AssetBundleResourceData::fileSize, &AssetBundleResourceData::files>();
};

/// All files of a bundle for games from a certain version on.
struct AssetsConfig {
    int version = 0;
    core::Date refreshDate = LONG_PAST;  // what was stored earlier is outdated
    std::vector<AssetBundleResourceData> resources;

    /// Leaves only files that the mask names. Folders, in which a mask has "{0}", don't count.
    void filterResourcesByMask(const std::vector<std::string>& mask);

    static constexpr auto fields =
        core::record<&AssetsConfig::version, &AssetsConfig::refreshDate, &AssetsConfig::resources>();
};

/// A set of files that a feature downloads when it needs them: "leaderboard", or "season_pass/spring" in a
/// group.
struct BundleConfig {
    std::string name{};
    std::vector<AssetsConfig> assets{};
    int minIos = 0, minAndroid = 0;  // the oldest game that may have it
    int level = 1;                   // that the player must have done
    std::optional<std::vector<core::Value>> notAllowedVersionsIos{}, notAllowedVersionsAndroid{};

    /// Nothing when there is nothing to download, or when a name would lead out of the bundle's folder.
    static std::optional<BundleConfig> fromObject(const core::Value& object);

    /// Whether no name leads out of the bundle's folder. What is stored and deleted relies on it.
    bool staysInside() const;
    /// Whether it is for the same games. What they download may differ.
    bool isEqual(const BundleConfig& other) const;

    static constexpr auto fields =
        core::record<&BundleConfig::name, &BundleConfig::assets, &BundleConfig::minIos,
                     &BundleConfig::minAndroid, &BundleConfig::level, &BundleConfig::notAllowedVersionsIos,
                     &BundleConfig::notAllowedVersionsAndroid>();
};

/// What the studio publishes as "assetsBundles".
struct AssetBundlesExternalConfig {
    std::vector<BundleConfig> bundles;

    /// Takes what can be read.
    static AssetBundlesExternalConfig fromObject(const core::Value& object);
};

}  // namespace game
