#pragma once
#include <optional>

#include "core/Value.h"
#include "game/app/Framework.h"
#include "game/profile/avatars/AvatarRewardData.h"

namespace game {

/// The server keeps avatars as texts, "id:league:background". Older versions of the game wrote bare ids.
class AvatarsDataConverter {
public:
    AvatarsDataConverter() = delete;

    /// Nothing unless it has three parts; a part that is no number is 0.
    static std::optional<AvatarRewardData> convertToAvatarRewardData(const Value& entry);

    static bool isOldFormatData(const Value::List& list);
    /// Bare ids get a background by chance, and those that everybody has are dropped.
    static void convertOldData(Value::List& list);

    /// Appends the avatars of the list that aren't there yet, and tells whether there were any. What doesn't
    /// read is skipped.
    static bool addNewOnes(std::vector<AvatarRewardData>& avatars, const Value::List& list);
};

}  // namespace game
