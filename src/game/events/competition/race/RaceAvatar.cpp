/*
 * Makes the avatars that the two races award, with a disc that depends on the league, and keeps
 * the one won in the race's progress as well as with the player's avatars.
 */
#include "game/events/competition/race/RaceAvatar.h"

#include "game/events/competition/CompetitionManager.h"
#include "game/names/avatars.h"
#include "game/profile/avatars/AvatarsManager.h"

namespace game {

Ref<IAvatarDataProvider> RaceAvatar::husky() {
    return make<RaceAvatar>(AvatarType::HUSKY, COMPETITION_HUSKY);
}
Ref<IAvatarDataProvider> RaceAvatar::snail() {
    return make<RaceAvatar>(AvatarType::SLIME, COMPETITION_SLIME);
}

AvatarRewardData RaceAvatar::createAvatarRewardData() const {
    constexpr int DISCS[] = {2, 6, 5, 3, 4, 1};
    // Leagues count from 1, the array from 0. League 3 gets disc 5; league 0 is treated as 1 and
    // gets disc 2, and anything above 6 gets disc 1.
    const int league = std::clamp<int>(CompetitionManager::progressData().currentLeague, 1, std::size(DISCS));
    return {avatarType(), league, DISCS[league - 1]};
}

/// The table shows it, with the highest league in which it was won.
void RaceAvatar::addAvatarReward(const AvatarRewardData& avatar) {
    const auto& last = CompetitionManager::progressData().avatarData;
    AvatarRewardData won = avatar;
    // Worked out before the next line overwrites what last refers to. Won earlier in league 4 and
    // now in 2, it stays at 4.
    won.league = std::max(CompetitionManager::progressData().currentLeague, last ? last->league : 0);
    CompetitionManager::progressData().avatarData = won;
    if (AvatarsManager::canUpdateAvatarBack(won)) AvatarsManager::updateSavedData(won);
    AvatarsManager::addAvatarReward(won);
}

Node* RaceAvatar::createAvatar() const {
    const PictureName picture =
        avatarType() == AvatarType::HUSKY ? avatars::h_character_new_icon_c1 : avatars::icon_snail_s1;
    return AvatarsFactory::createOnDisc(picture, wonOrNew().backgroundId);
}

}  // namespace game
