#include "game/events/collection/CollectionAvatarDataProvider.h"

#include "core/Log.h"
#include "game/events/collection/CollectionFeatureManager.h"

namespace game {

Node* CollectionClaimedAvatarDataProvider::picture(const AvatarRewardData& avatar) {
    const auto nameOf = [&](int album) {
        return PictureName::composed(join("collectionAvatar_", album, "_", avatar.backgroundId));
    };
    for (const int album : {avatar.league, avatar.league % 2 == 0 ? 2 : 1})
        if (Node* picture = AvatarsFactory::createPicture(nameOf(album))) return picture;
    log(Level::WARNING, "Can't found collection avatar with name: ", nameOf(avatar.league).text());
    return nullptr;
}

AvatarRewardData CollectionAvatarDataProvider::createAvatarRewardData() const {
    const CollectionUserData& record = CollectionFeatureManager::getInstance()->userData();
    return {avatarType(), record.iteration, record.collectionType};
}

void CollectionAvatarDataProvider::addAvatarReward(const AvatarRewardData& avatar) {
    AvatarsManager::removeAvatarReward(AvatarType::COLLECTION_CLAIMED);
    AvatarsManager::addAvatarReward({AvatarType::COLLECTION_CLAIMED, avatar.league, avatar.backgroundId});
    auto* collection = CollectionFeatureManager::getInstance();
    collection->userData().collectedAvatarId = AvatarType::COLLECTION_CLAIMED;
    collection->save();
}

}  // namespace game
