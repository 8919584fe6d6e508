#pragma once
#include "game/rewards/GiftBoosterData.h"

namespace game {

/// An event that has an avatar to give.
class IAvatarDataProvider {
public:
    virtual AvatarRewardData createAvatarRewardData() const = 0;

protected:
    ~IAvatarDataProvider() = default;
};

/// A gift of a configuration as an item of a reward. Without a provider an "avatar" gives nothing.
inline GiftBoosterData convertToGiftBoosterData(const GiftData& gift,
                                                const IAvatarDataProvider* provider = nullptr) {
    GiftBoosterData item{gift};
    if (provider && gift.bonusName == "avatar") item.avatarData = provider->createAvatarRewardData();
    return item;
}

}  // namespace game
