#pragma once
#include "game/app/Framework.h"
#include "game/profile/avatars/AvatarRewardData.h"

namespace game {

/// An event that has an avatar to give. AvatarDataProvidersStorage finds it.
class IAvatarDataProvider {
public:
    virtual int avatarType() const = 0;
    /// What configurations call it.
    virtual AvatarRewardType avatarRewardType() const = 0;
    /// Whether the player has it.
    virtual bool avatarAvailable() const = 0;

    virtual AvatarRewardData createAvatarRewardData() const = 0;
    virtual void addAvatarReward(const AvatarRewardData& avatar) = 0;
    virtual void removeAvatarReward() = 0;

    /// Nothing when its picture isn't there.
    virtual Node* createAvatar() const = 0;
    virtual std::string avatarDataToString() const = 0;

protected:
    ~IAvatarDataProvider() = default;
};

}  // namespace game
