#include "game/kit/resources/bundles/BundleConfig.h"

#include <algorithm>
#include <charconv>

#include "core/Text.h"
#include "game/app/saves/ObjectMapper.h"
#include "platform/Files.h"

namespace game {

namespace {

std::string_view afterLast(std::string_view text, std::string_view signs) {
    return text.substr(text.find_last_of(signs) + 1);  // all of it when there is none
}

/// "a%20b" as "a b".
std::string decodeFromUrl(std::string_view text) {
    std::string decoded;
    while (!text.empty()) {
        uint8_t sign = 0;
        const bool isCode = text[0] == '%' && text.size() > 2 &&
                            std::from_chars(&text[1], &text[1] + 2, sign, 16).ptr == &text[1] + 2;
        decoded += isCode ? static_cast<char>(sign) : text[0];
        text.remove_prefix(isCode ? 3 : 1);
    }
    return decoded;
}

/// Whether a path that a stranger wrote names something below a folder, and nothing else. An empty name would
/// be the folder itself, and its clean-up would take the neighbours.
bool isInside(std::string_view path) {
    const auto isBad = [](unsigned char sign) { return sign < ' ' || sign == '\\' || sign == 0x7f; };
    const auto isPlace = [](std::string_view name) { return !name.empty() && name != "."; };
    return platform::Path::from(path) && std::ranges::none_of(path, isBad) &&
           std::ranges::all_of(core::split(path, "/"), isPlace);
}

bool isStoredInside(const AssetBundleResourceData& resource) {
    return (resource.localPath.empty() || isInside(resource.localPath)) && isInside(resource.fileName()) &&
           std::ranges::all_of(resource.files, isInside);
}

}  // namespace

std::string AssetBundleResourceData::fileName() const {
    const std::string_view withoutQuery = std::string_view(path).substr(0, path.find_first_of("?#"));
    const std::string place = decodeFromUrl(withoutQuery);
    return std::string(afterLast(place, "/\\"));
}

std::vector<std::string> AssetBundleResourceData::places() const {
    std::vector<std::string> places = files.empty() ? std::vector{fileName()} : files;
    if (!localPath.empty())
        for (std::string& place : places) place = localPath + '/' + place;
    return places;
}

void AssetsConfig::filterResourcesByMask(const std::vector<std::string>& mask) {
    const auto isNamed = [&](const std::string& place) {
        return std::ranges::any_of(
            mask, [&](const std::string& entry) { return afterLast(place, "/") == afterLast(entry, "/"); });
    };
    std::erase_if(resources, [&](const AssetBundleResourceData& resource) {
        return std::ranges::none_of(resource.places(), isNamed);
    });
}

std::optional<BundleConfig> BundleConfig::fromObject(const core::Value& object) {
    auto config = ObjectMapper::map<BundleConfig>(object);
    if (!config || config->assets.empty()) return {};
    for (AssetsConfig& assets : config->assets)
        std::erase_if(assets.resources, [](const auto& resource) { return resource.path.empty(); });
    return config->staysInside() ? config : std::nullopt;
}

bool BundleConfig::staysInside() const {
    const auto isSafe = [](const AssetsConfig& set) {
        return std::ranges::all_of(set.resources, isStoredInside);
    };
    return isInside(name) && std::ranges::all_of(assets, isSafe);
}

bool BundleConfig::isEqual(const BundleConfig& other) const {
    const auto hasLists = [](const BundleConfig& config) {
        return config.notAllowedVersionsIos && config.notAllowedVersionsAndroid;
    };
    return name == other.name && minIos == other.minIos && minAndroid == other.minAndroid &&
           hasLists(*this) && hasLists(other);
}

AssetBundlesExternalConfig AssetBundlesExternalConfig::fromObject(const core::Value& object) {
    AssetBundlesExternalConfig config;
    for (const core::Value& bundle : object["bundles"].list())
        if (auto read = BundleConfig::fromObject(bundle)) config.bundles.push_back(std::move(*read));
    return config;
}

}  // namespace game
