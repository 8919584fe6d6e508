#pragma once
#include "game/names/avatars.h"
#include "game/profile/avatars/AvatarDataProvider.h"

namespace game {

/// The hare of the spring pass.
class SeasonPassAvatarDataProvider : public AvatarDataProvider {
public:
    SeasonPassAvatarDataProvider() : AvatarDataProvider(AvatarType::SEASON_PASS, SEASON_PASS) {}
    Node* createAvatar() const override {
        return AvatarsFactory::createPicture(avatars::icon_season_pass_s1);
    }
};

/// The dragon of the lantern pass.
class ChineseSeasonPassAvatarDataProvider : public AvatarDataProvider {
public:
    ChineseSeasonPassAvatarDataProvider()
        : AvatarDataProvider(AvatarType::CHINESE_SEASON_PASS, CHINESE_SEASON_PASS) {}
    Node* createAvatar() const override {
        return AvatarsFactory::createPicture(avatars::icon_season_pass_s2);
    }
};

}  // namespace game
