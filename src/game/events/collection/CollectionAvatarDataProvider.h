#pragma once
#include "game/profile/avatars/AvatarDataProvider.h"

namespace game {

/// The avatar of a collection that the player has completed. Its league is the collection's number, its
/// background 1 for a grand one.
class CollectionClaimedAvatarDataProvider : public AvatarDataProvider {
public:
    explicit CollectionClaimedAvatarDataProvider(int type = AvatarType::COLLECTION_CLAIMED)
        : AvatarDataProvider(type, COLLECTION_01) {}

    void addAvatarReward(const AvatarRewardData&) override {}
    Node* createAvatar() const override {
        const AvatarRewardData avatar = wonOrNew();
        return AvatarsFactory::createPicture(
            PictureName::composed(join("collectionAvatar_", avatar.league, "_", avatar.backgroundId)));
    }
};

/// Not built yet: the avatar of the running collection; so far that is always the first. Winning it replaces
/// the one that was won before.
class CollectionAvatarDataProvider : public CollectionClaimedAvatarDataProvider {
public:
    CollectionAvatarDataProvider() : CollectionClaimedAvatarDataProvider(AvatarType::COLLECTION_01) {}

    AvatarRewardData createAvatarRewardData() const override { return {avatarType(), 1, 0}; }
    void addAvatarReward(const AvatarRewardData& avatar) override {
        AvatarsManager::removeAvatarReward(AvatarType::COLLECTION_CLAIMED);
        AvatarsManager::addAvatarReward({AvatarType::COLLECTION_CLAIMED, avatar.league, avatar.backgroundId});
    }
};

}  // namespace game
