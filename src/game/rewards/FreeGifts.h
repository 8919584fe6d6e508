#pragma once
#include <string_view>
#include <vector>

#include "game/rewards/GiftData.h"

/// Gifts that come from outside the levels: from the studio, by a push, for a login.
namespace game {

/// Tells the player of boosters that were granted already.
void rewardUserWithBonus(const std::vector<GiftData>& gifts);
/// For the first social login.
void rewardUserForFacebook();
void onPushNotificationReceived(std::string_view rewardItem, int rewardAmount);

}  // namespace game
