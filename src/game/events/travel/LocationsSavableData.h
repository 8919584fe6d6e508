#pragma once
#include "core/Record.h"

namespace game {

/// How far the player is in each place of the travel event.
struct LocationsSavableData {
    std::vector<core::Value> locations;

    static constexpr auto fields = core::record<&LocationsSavableData::locations>();
};

}  // namespace game
