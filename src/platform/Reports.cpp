/*
 * Looks for a fetched text first, and writes the default as JSON when there is none.
 */
#include "platform/Reports.h"

#include "core/Json.h"

namespace platform {

std::optional<std::string> RemoteValues::text(std::string_view key) const {
    if (auto fetched = fetchedText(key)) return fetched;
    const Value* value = _defaults.find(key);
    return value ? std::optional(core::toJson(*value)) : std::nullopt;
}

}  // namespace platform
