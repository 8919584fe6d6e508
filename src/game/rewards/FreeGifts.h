#pragma once
#include <string_view>
#include <vector>

#include "game/app/saves/GiftData.h"
#include "game/app/saves/SavedSlice.h"

/// Gifts that come from outside the levels: from the studio, by a push, for a login.
namespace game {

/// Tells the player of boosters that were granted already.
void rewardUserWithBonus(const std::vector<GiftData>& gifts);
/// For the first social login.
void rewardUserForFacebook();
void onPushNotificationReceived(std::string_view rewardItem, int rewardAmount);

/// Gifts of pushes that were opened before the game could show them. It may be ended before it can.
class PushGifts : public SavedSlice<PushGifts> {
public:
    PushGifts() : SavedSlice({field<&PushGifts::_pushGifts>()}) {}
    static PushGifts* getInstance() { return singleton<PushGifts>(); }

    void keep(const std::string& rewardItem, int rewardAmount);
    bool areWaiting() const { return !_pushGifts.empty(); }
    void give();

private:
    std::vector<GiftData> _pushGifts;  // by the names that pushes have for them
};

}  // namespace game
