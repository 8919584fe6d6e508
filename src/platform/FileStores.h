#pragma once
#include "platform/FileStore.h"
#include "platform/Secrets.h"

namespace platform {

/// Stores as files in the storage folder. The folder may be a fake one, which a test makes fail.
class FileStores : public Stores {
public:
    FileStores(Files* files, Time* time) : _files(files), _time(time), _secrets(files) {}

    Store* open(std::string_view name) override;
    Store* preferences() override { return open("preferences"); }

    std::optional<Value> secret(std::string_view key) override { return _secrets.find(key); }
    bool setSecret(std::string_view key, const Value& value) override { return _secrets.set(key, value); }
    void eraseSecret(std::string_view key) override { _secrets.erase(key); }

private:
    const core::Ref<Files> _files;
    const core::Ref<Time> _time;
    std::map<std::string, core::Ref<Store>, std::less<>> _stores;
    Secrets _secrets;
};

}  // namespace platform
