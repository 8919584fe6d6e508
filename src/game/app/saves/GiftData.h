#pragma once
#include "core/Record.h"

namespace game {

/// Something to win, by its bonus name. Of what lasts for a time the count is in minutes.
struct GiftData {
    std::string bonusName;
    int count = 0;

    static constexpr auto fields = core::record<&GiftData::bonusName, &GiftData::count>();
    bool operator==(const GiftData&) const = default;
};

}  // namespace game
