#pragma once
#include <optional>

#include "core/Value.h"
#include "engine/gfx/Bitmap.h"
#include "game/app/Framework.h"

namespace game {

/// A friend of the social network, or a row of a leaderboard.
struct FriendData {
    std::string id = {};        // there
    std::string playerId = {};  // here
    std::string name = {};
    int maxDoneLevel = 0;
    std::string pictureURL = {};        // may hold the token: never saved, never logged
    std::optional<Bitmap> bitmap = {};  // once it is downloaded

    int starsCount = 0, score = 0;
    int place = 0, placeDifference = 0;  // from 1, and since it was last shown
    bool isYou = false;

    /// Of a player's record on the server.
    static FriendData createFriendDataFromCloudObject(const Value& record);
    /// What somebody else has typed, fit to be shown: one line, and not endless.
    static std::string cleanName(std::string_view name);
};

}  // namespace game
