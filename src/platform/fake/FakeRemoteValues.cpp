#include "platform/fake/FakeRemoteValues.h"

#include "core/Json.h"
#include "platform/fake/Calendar.h"

namespace platform {

FakeRemoteValues::Values FakeRemoteValues::valuesNow() const {
    Values all = values;
    const auto calendar = values.find("calendar");
    if (calendar == values.end()) return all;
    Value dated;
    Calendar(core::parseJson(calendar->second).value()).addTo(dated, "service", _time->now());
    for (const auto& [key, value] : dated.members()) all[key] = core::toJson(value);
    return all;
}

}  // namespace platform
