#pragma once
#include <vector>

#include "game/app/Singleton.h"
#include "game/profile/avatars/IAvatarDataProvider.h"

namespace game {

/// The events that give avatars, in the order in which the panel shows these.
class AvatarDataProvidersStorage : public Singleton {
public:
    static AvatarDataProvidersStorage* getInstance() { return singleton<AvatarDataProvidersStorage>(); }

    void registerAvatarDataProvider(IAvatarDataProvider* provider) { _providers.emplace_back(provider); }
    const std::vector<Ref<IAvatarDataProvider>>& avatarDataProviders() const { return _providers; }

    /// The first that fits, or nothing.
    IAvatarDataProvider* getDataProviderByAvatarType(int type) const;
    IAvatarDataProvider* getDataProviderByAvatarRewardType(int rewardType) const;

protected:
    void build() override;

private:
    std::vector<Ref<IAvatarDataProvider>> _providers;
};

}  // namespace game
