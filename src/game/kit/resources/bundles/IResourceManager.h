#pragma once
#include <string_view>

namespace game {

/// Gives a feature what it has to download.
class IResourceManager {
public:
    /// Of an event or a variant; nothing happens when it is loaded or being loaded.
    virtual void loadBundles(std::string_view resourceName) = 0;
    /// Whether its files are on the device.
    virtual bool isBundlesLoaded() const = 0;
    /// Whether its atlases and libraries are in memory.
    virtual bool isAssetsReady() const = 0;

protected:
    ~IResourceManager() = default;
};

}  // namespace game
