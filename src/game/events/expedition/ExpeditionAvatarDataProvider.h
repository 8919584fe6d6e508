#pragma once
#include "game/profile/avatars/AvatarDataProvider.h"

namespace game {

/// The squirrel, which can be won and worn.
class ExpeditionAvatarDataProvider : public AvatarDataProvider {
public:
    ExpeditionAvatarDataProvider() : AvatarDataProvider(AvatarType::EXPEDITION, EXPEDITION) {}

    AvatarRewardData createAvatarRewardData() const override;
    Node* createAvatar() const override;
    // The expedition notes for itself that it was collected.
    void addAvatarReward(const AvatarRewardData& avatar) override;
    void removeAvatarReward() override;
};

}  // namespace game
