#pragma once
#include <optional>
#include <vector>

#include "game/app/saves/GiftData.h"
#include "game/profile/avatars/IAvatarDataProvider.h"

namespace game {

/// One item of a reward: a gift, or an avatar.
struct GiftBoosterData : GiftData {
    GiftBoosterData(GiftData gift) : GiftData(std::move(gift)) {}
    GiftBoosterData(std::string_view name, int amount) : GiftData{std::string(name), amount} {}

    std::optional<AvatarRewardData> avatarData;

    /// Only what can be given now.
    static std::vector<GiftData> convertToGiftData(const std::vector<GiftBoosterData>& items);
};

/// A gift of a configuration as an item of a reward. Without a provider an "avatar" gives nothing.
inline GiftBoosterData convertToGiftBoosterData(const GiftData& gift,
                                                const IAvatarDataProvider* provider = nullptr) {
    GiftBoosterData item{gift};
    if (provider && gift.bonusName == "avatar") item.avatarData = provider->createAvatarRewardData();
    return item;
}

}  // namespace game
