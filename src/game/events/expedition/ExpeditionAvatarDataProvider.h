#pragma once
#include "game/names/avatars.h"
#include "game/profile/avatars/AvatarDataProvider.h"

namespace game {

/// Not built yet: the expedition's own note that its squirrel was collected. The squirrel can be won and
/// worn.
class ExpeditionAvatarDataProvider : public AvatarDataProvider {
public:
    ExpeditionAvatarDataProvider() : AvatarDataProvider(AvatarType::EXPEDITION, EXPEDITION) {}

    AvatarRewardData createAvatarRewardData() const override {
        return {avatarType(), 0, AvatarsFactory::randomBackground()};
    }
    Node* createAvatar() const override {
        return AvatarsFactory::createOnDisc(avatars::icon_squirrel_s1, wonOrNew().backgroundId);
    }
};

}  // namespace game
