#pragma once
#include <optional>
#include <vector>

#include "game/events/competition/AvatarRewardData.h"
#include "game/rewards/GiftData.h"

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

/// One item of a reward: a gift, or an avatar.
struct GiftBoosterData : GiftData {
    GiftBoosterData(GiftData gift) : GiftData(std::move(gift)) {}
    GiftBoosterData(std::string_view name, int amount) : GiftData{std::string(name), amount} {}

    std::optional<AvatarRewardData> avatarData;

    /// Only what can be given now.
    static std::vector<GiftData> convertToGiftData(const std::vector<GiftBoosterData>& items);
};

}  // namespace game
