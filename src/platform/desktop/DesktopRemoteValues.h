#pragma once
#include "platform/Files.h"
#include "platform/Reports.h"

namespace platform {

/// A file stands in for the configuration service: "remote-values.json" beside the game, a record of all keys
/// with what they hold. Every fetch reads it again, so a change needs no new start.
class DesktopRemoteValues : public RemoteValues {
public:
    explicit DesktopRemoteValues(Files* files) : _files(files) {}

    bool isSupported() const override { return true; }
    [[nodiscard]] Job fetch(Callback<bool> done) override;

    /// What the file has under "server": the configuration of the stand-in backend.
    static Value readServerPart(const Files& files);

private:
    std::optional<std::string> fetchedText(std::string_view key) const override;
    bool take(const std::optional<Bytes>& bytes);

    const core::Ref<Files> _files;
    Value _values;
};

}  // namespace platform
