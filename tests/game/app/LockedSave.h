#pragma once
#include "platform/FileStores.h"
#include "platform/fake/FakePlatform.h"

namespace game {

/// The save is there, but the game has no right to read it.
class LockedFiles : public platform::FakeFiles {
public:
    using FakeFiles::FakeFiles;
    std::optional<platform::Bytes> read(platform::Root root, const platform::Path& path) const override {
        return path.text().starts_with("stores/kvl") ? std::nullopt : FakeFiles::read(root, path);
    }
};

/// For a program that is about to start. The next one finds the save as it was.
inline void lockSave(platform::FakePlatform& device) {
    const auto files = core::make<LockedFiles>(device.time);
    files->takeStorageOf(*device.files);
    device.files = files;
    core::Context::current().set<platform::Stores>(core::make<platform::FileStores>(files, device.time));
}

}  // namespace game
