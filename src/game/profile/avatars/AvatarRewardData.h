#pragma once
#include "core/Record.h"
#include "core/Text.h"

namespace game {

/// An avatar as a gift has its type in place of a count.
enum AvatarRewardType {
    COMPETITION_HUSKY = 1,
    COMPETITION_SLIME,
    SEASON_PASS,
    EXPEDITION,
    CHINESE_SEASON_PASS,
    COLLECTION_01
};

/// An avatar that the player has won.
struct AvatarRewardData {
    int avatarId = 0, league = 0, backgroundId = 0;

    /// As the server keeps it.
    std::string toString() const { return core::join(avatarId, ":", league, ":", backgroundId); }

    static constexpr auto fields = core::record<&AvatarRewardData::avatarId, &AvatarRewardData::league,
                                                &AvatarRewardData::backgroundId>();
};

}  // namespace game
