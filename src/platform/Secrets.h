#pragma once
#include "platform/SafeFile.h"

namespace platform {

using core::Value;

/// Values in a sealed file, whose random key lies in another one: so they reach no copied save and no report.
/// It does not stop other programs of the same user; on a phone the system's own key store takes its place.
class Secrets {
public:
    explicit Secrets(Files* files);

    std::optional<Value> find(std::string_view name);
    /// True when it is on the disk.
    bool set(std::string_view name, const Value& value);
    /// No copy keeps it. When that can't be written, the next call tries again.
    void erase(std::string_view name);

private:
    core::Members& all();
    bool write();
    std::string seal(std::string_view text) const;
    std::optional<Value> open(std::string_view bytes) const;
    bool makeKey();

    SafeFile _file, _keyFile;
    std::optional<core::Members> _all;  // read when the first is asked for
    std::string _key;                   // read with them; empty while there is none
    bool _isWritten = true;
};

}  // namespace platform
