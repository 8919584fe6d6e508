#pragma once
#include "core/Record.h"

namespace game {

/// An avatar that the player has won.
struct AvatarRewardData {
    int avatarId = 0, league = 0, backgroundId = 0;

    static constexpr auto fields = core::record<&AvatarRewardData::avatarId, &AvatarRewardData::league,
                                                &AvatarRewardData::backgroundId>();
};

}  // namespace game
