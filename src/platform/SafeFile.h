#pragma once
#include <functional>

#include "core/Value.h"
#include "platform/Files.h"

namespace platform {

/// A file that outlives what happens to disks. The copy before it stays beside it, and serves when the newest
/// is damaged. What is damaged is set aside for the studio, and what can't be read is never written over.
class SafeFile {
public:
    SafeFile(Files* files, const Path& path);

    /// The newest copy that `decode` understands; nothing when there is none.
    std::optional<core::Value> read(
        const std::function<std::optional<core::Value>(std::string_view bytes)>& decode);

    /// Writes so that nothing is left of what it held: the copy before holds the new bytes as well.
    bool replace(std::string_view bytes);
    /// Whole or not at all, wherever it is cut off. May be called by any thread.
    bool write(std::string_view bytes);
    /// False once `read` has left a copy in its place that it could make nothing of.
    bool mayWrite() const { return _mayWrite; }

private:
    void setAside(const Path& path);
    void removeOldOnes();

    const core::Ref<Files> _files;
    const Path _path, _before;
    bool _mayWrite = true;
};

/// Throws for a value that could be written as a member of a file's record, but never be read again.
void requireStorable(std::string_view key, const core::Value& value);

}  // namespace platform
