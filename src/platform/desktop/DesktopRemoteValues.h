#pragma once
#include "platform/Files.h"
#include "platform/Reports.h"
#include "platform/Time.h"

namespace platform {

/// A file stands in for the configuration service: "remote-values.json" beside the game, a record of all keys
/// with what they hold. Every fetch reads it again, so a change needs no new start.
class DesktopRemoteValues : public RemoteValues {
public:
    DesktopRemoteValues(Files* files, Time* time) : _files(files), _time(time) {}

    bool isSupported() const override { return true; }
    [[nodiscard]] Job fetch(Callback<bool> done) override;

    /// The whole file. The stand-in backend takes "server" and "calendar" from it.
    static Value readAll(const Files& files);

private:
    std::optional<std::string> fetchedText(std::string_view key) const override;
    bool take(const std::optional<Bytes>& bytes);

    const core::Ref<Files> _files;
    const core::Ref<Time> _time;
    Value _values;
};

}  // namespace platform
