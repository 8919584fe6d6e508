/*
 * Asks whether free data holds anything that counts as true, and copies single members. When the
 * source lacks the member, the target stays untouched and keeps its own of that name.
 */
#include "game/kit/tools/ObjectUtils.h"

#include <algorithm>

namespace game {

bool ObjectUtils::objectHasProperties(const core::Value& object) {
    return std::ranges::any_of(object.members(),
                               [](const core::Member& member) { return member.value.flag(); });
}

bool ObjectUtils::addProperty(core::Value& data, const core::Value& source, std::string_view prop) {
    const core::Value* value = source.find(prop);
    if (value) data[prop] = core::Value(*value);
    return value;
}

}  // namespace game
