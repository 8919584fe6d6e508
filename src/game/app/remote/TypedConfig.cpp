#include "game/app/remote/TypedConfig.h"

#include <algorithm>

namespace game {

namespace {

bool hasGap(const core::Value& value) {
    return value.isNone() || std::ranges::any_of(value.list(), hasGap) ||
           std::ranges::any_of(value.members(), hasGap, &core::Member::value);
}

}  // namespace

void TypedConfig::setData(const core::Value& data) {
    if (data.isNone() || (data == _data && !hasGap(data))) return;
    _data = data;
    updatedEvent.dispatch();
}

}  // namespace game
