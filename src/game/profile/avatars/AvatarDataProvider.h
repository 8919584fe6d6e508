#pragma once
#include "game/app/Application.h"
#include "game/profile/avatars/AvatarsFactory.h"
#include "game/profile/avatars/AvatarsManager.h"
#include "game/profile/avatars/IAvatarDataProvider.h"

namespace game {

/// What the avatars of all events have in common: each is a record among the player's prizes.
class AvatarDataProvider : public Object, public IAvatarDataProvider {
public:
    AvatarDataProvider(int type, AvatarRewardType rewardType) : _type(type), _rewardType(rewardType) {}

    int avatarType() const final { return _type; }
    AvatarRewardType avatarRewardType() const final { return _rewardType; }
    bool avatarAvailable() const final { return AvatarsManager::isHasAvatarWithID(_type); }

    AvatarRewardData createAvatarRewardData() const override { return {_type}; }
    void addAvatarReward(const AvatarRewardData& avatar) override { AvatarsManager::addAvatarReward(avatar); }
    void removeAvatarReward() override { AvatarsManager::removeAvatarReward(_type); }
    std::string avatarDataToString() const final { return wonOrNew().toString(); }

protected:
    AvatarRewardData wonOrNew() const {
        const auto won = app()->avatarsManager->openedAvatar(_type);
        return won ? *won : createAvatarRewardData();
    }

private:
    int _type;
    AvatarRewardType _rewardType;
};

}  // namespace game
