/*
 * Builds the record with which a player is created: progress, purchase mark and platform from this
 * device, the purse as it describes itself, and counters and flags at their starting values.
 * getDataWithFB() lays an account over that default, so whatever the account doesn't set stays as
 * it was.
 */
#include "game/cloud/player/PlayerDataCreator.h"

#include "game/app/Config.h"
#include "game/cloud/player/Purse.h"
#include "game/cloud/player/UserSegmentsManager.h"

namespace game {

Value PlayerDataCreator::createDefault() {
    constexpr int BEFORE_THE_FIRST_STEP = -10;
    UserSegmentsManager::getInstance()->setPlatformSegment(Config::IS_IOS ? UserSegmentsData::IOS
                                                                          : UserSegmentsData::ANDROID);
    const AppData& data = *appData();
    Value player = Value::record({
        {"maxDoneLevel", data.maxDoneLevel()},
        {"isPaid", data.wasAnyPurchase && data.playerId().empty()},  // else it was who leaves the device
        {"version", Config::CONFIG().version},
        {"iOS", Config::IS_IOS},
        {"android", Config::IS_ANDROID},
        {"segments", Value::record({{"level", 1}, {"lifetime", 1}, {"paid", -1}, {"tier", ""}})},
        {"initStep", BEFORE_THE_FIRST_STEP},
    });
    Purse::getInstance()->describeTo(player);
    for (const char* count :
         {"extraB1", "extraB2", "extraB3", "extraB4", "invitesSent", "totalAdsWatched", "totalRevenue",
          "sessionsCount", "collectibles", "totalSessionLength", "IAPs", "daysActive"})
        player[count] = 0;
    for (const char* flag : {"appleActive", "fbActive", "isTest"}) player[flag] = false;
    return player;
}

Value PlayerDataCreator::getDataWithFB(const Value& fbProfileData, std::string_view fbId, bool fbActive) {
    Value player = createDefault();
    // Without a profile the id and the flag passed along are ignored too.
    if (fbProfileData.isNone()) return player;
    player["fbId"] = fbId;
    player["fbActive"] = fbActive;
    // Only these four fields are taken from the profile, and they win: an argument "7" and a
    // profile with "9" give the fbId "9". A field that the profile lacks keeps its value.
    for (const char* field : {"maxDoneLevel", "fbId", "fbActive", "newDiamonds"})
        if (const Value* given = fbProfileData.find(field)) player[field] = *given;
    return player;
}

}  // namespace game
