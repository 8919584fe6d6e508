/*
 * Turns a player's server record into a friend, limiting its name and level on the way, since both
 * come from outside.
 */
#include "game/cloud/friends/FriendData.h"

#include "game/app/Config.h"
#include "game/cloud/friends/FbHelper.h"

namespace game {

FriendData FriendData::createFriendDataFromCloudObject(const Value& record) {
    const std::string& id = record["fbId"].textContent();
    return {.id = id,
            .playerId = record["objectId"].textContent(),
            .name = cleanName(record[record.find("nickname") ? "nickname" : "name"].textContent()),
            .maxDoneLevel = std::clamp(record["maxDoneLevel"].integer(), 0, Config::LEVEL_COUNT),
            .pictureURL = FbHelper::getPictureUrlByFbUserId(id, FbHelper::AVATAR_SIZE_SMALL)};
}

std::string FriendData::cleanName(std::string_view name) {
    constexpr int LONGEST = 40;
    // The cut comes before the filter, so dropped control characters count towards the 40: "Ann",
    // a line break and "Lee" become "AnnLee".
    std::string clean;
    for (name = firstUnits(name, LONGEST); !name.empty();)
        if (const char32_t letter = takeLetter(name); letter >= ' ') appendLetter(clean, letter);
    return clean;
}

}  // namespace game
