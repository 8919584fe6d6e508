#pragma once
#include "game/profile/avatars/AvatarDataProvider.h"

namespace game {

/// The husky and the snail, on the disc of the league in which they are won.
class RaceAvatar : public AvatarDataProvider {
public:
    using AvatarDataProvider::AvatarDataProvider;

    static Ref<IAvatarDataProvider> husky();
    static Ref<IAvatarDataProvider> snail();

    AvatarRewardData createAvatarRewardData() const override;
    void addAvatarReward(const AvatarRewardData& avatar) override;
    Node* createAvatar() const override;
};

}  // namespace game
