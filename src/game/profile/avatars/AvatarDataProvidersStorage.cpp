#include "game/profile/avatars/AvatarDataProvidersStorage.h"

#include "game/events/collection/CollectionAvatarDataProvider.h"
#include "game/events/expedition/ExpeditionAvatarDataProvider.h"
#include "game/events/seasonPass/SeasonPassAvatarDataProvider.h"

namespace game {

void AvatarDataProvidersStorage::build() {
    Singleton::build();
    registerAvatarDataProvider(make<SeasonPassAvatarDataProvider>());
    registerAvatarDataProvider(make<ExpeditionAvatarDataProvider>());
    registerAvatarDataProvider(make<ChineseSeasonPassAvatarDataProvider>());
    registerAvatarDataProvider(make<CollectionAvatarDataProvider>());
    registerAvatarDataProvider(make<CollectionClaimedAvatarDataProvider>());
}

IAvatarDataProvider* AvatarDataProvidersStorage::getDataProviderByAvatarType(int type) const {
    for (IAvatarDataProvider* provider : _providers)
        if (provider->avatarType() == type) return provider;
    return nullptr;
}

IAvatarDataProvider* AvatarDataProvidersStorage::getDataProviderByAvatarRewardType(int rewardType) const {
    for (IAvatarDataProvider* provider : _providers)
        if (provider->avatarRewardType() == rewardType) return provider;
    return nullptr;
}

}  // namespace game
