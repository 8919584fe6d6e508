#pragma once
#include "game/profile/avatars/AvatarDataProvider.h"

namespace game {

/// The avatar of an album that the player has filled: there is one at most, a later one takes its place. Its
/// league is the album's number, its background 1 for a golden one.
class CollectionClaimedAvatarDataProvider : public AvatarDataProvider {
public:
    explicit CollectionClaimedAvatarDataProvider(int type = AvatarType::COLLECTION_CLAIMED)
        : AvatarDataProvider(type, COLLECTION_01) {}

    void addAvatarReward(const AvatarRewardData&) override {}
    Node* createAvatar() const override { return picture(wonOrNew()); }

protected:
    /// Albums go on for ever, pictures don't: by turns they show those of the first two.
    static Node* picture(const AvatarRewardData& avatar);
};

/// The avatar that the running album brings.
class CollectionAvatarDataProvider : public CollectionClaimedAvatarDataProvider {
public:
    CollectionAvatarDataProvider() : CollectionClaimedAvatarDataProvider(AvatarType::COLLECTION_01) {}

    AvatarRewardData createAvatarRewardData() const override;
    Node* createAvatar() const override { return picture(createAvatarRewardData()); }
    void addAvatarReward(const AvatarRewardData& avatar) override;
};

}  // namespace game
