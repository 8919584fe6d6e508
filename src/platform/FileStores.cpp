/*
 * Turns a store's name into a file below "stores/" and keeps each opened store for later calls.
 */
#include "platform/FileStores.h"

#include "core/Error.h"
#include "core/Text.h"

namespace platform {

namespace {

bool isName(std::string_view name) {
    constexpr std::string_view SIGNS = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_-";
    return !name.empty() && name.find_first_not_of(SIGNS) == name.npos;
}

}  // namespace

Store* FileStores::open(std::string_view name) {
    if (!isName(name)) throw core::ArgumentError(core::join("No name for a store: \"", name, "\""));
    const auto found = _stores.find(name);
    // Two objects on one file would each overwrite it with their own entries, unaware of the
    // other's changes.
    if (found != _stores.end()) return found->second;
    const std::string path = core::join("stores/", name, ".json");
    return _stores[std::string(name)] = core::make<FileStore>(_files, _time, path.c_str());
}

}  // namespace platform
