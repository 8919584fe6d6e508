/*
 * Provides the squirrel avatar and keeps the expedition's saved flag in step with it: adding or
 * removing the avatar first saves the flag, then leaves the rest to the base class.
 */
#include "game/events/expedition/ExpeditionAvatarDataProvider.h"

#include "game/events/expedition/ExpeditionManager.h"
#include "game/names/avatars.h"

namespace game {

namespace {

void noteThatItIsCollected(bool isSo) {
    theExpedition()->saved.avatar.avatarCollected = isSo;
    theExpedition()->save();
}

}  // namespace

AvatarRewardData ExpeditionAvatarDataProvider::createAvatarRewardData() const {
    // The background is drawn by lot on each call, so two calls can differ.
    return {avatarType(), 0, AvatarsFactory::randomBackground()};
}

Node* ExpeditionAvatarDataProvider::createAvatar() const {
    return AvatarsFactory::createOnDisc(avatars::icon_squirrel_s1, wonOrNew().backgroundId);
}

void ExpeditionAvatarDataProvider::addAvatarReward(const AvatarRewardData& avatar) {
    noteThatItIsCollected(true);
    AvatarDataProvider::addAvatarReward(avatar);
}

void ExpeditionAvatarDataProvider::removeAvatarReward() {
    noteThatItIsCollected(false);
    AvatarDataProvider::removeAvatarReward();
}

}  // namespace game
