/*
 * Writes a player's progress and friends straight into the data of the running game, which must
 * have been started. The tests here do so before they bring up the map.
 */
#pragma once
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/friends/FriendsManager.h"
#include "game/map/LevelPack.h"
#include "game/wallet/TimeBoostersManager.h"
#include "platform/fake/FakeSocial.h"

namespace game {

/// Has won so many levels, with one to three stars, and has heard all that the map announces.
inline void playUpTo(int level) {
    // Squares modulo 7, then 3, give the stars 3, 2, 2, 1, 1, 2, 2, and so again for each seven
    // levels.
    for (int index = 0; index < level; ++index) appData()->stars[index] = 3 - index * index % 7 % 3;
    appData()->setMaxDoneLevel(level);
    appData()->levelNum = level + 1;
    appData()->seenEmptyPot = true;
    app()->timeBoostersManager->announcementDialogShown();
}

/// With a coloured dot for a photo.
inline void befriend(std::initializer_list<int> levelsDone) {
    appData()->isFacebookConnected = appData()->wasFBConnected = true;
    static_cast<platform::FakeSocial*>(global<platform::Social>())->setAccount("1001");
    auto& friends = app()->friendsManager->fbFriendsData;
    for (const int level : levelsDone) {
        Bitmap photo(64, 64);
        // The first three backgrounds have red 60, 143, 226 and green 170, 87, 4.
        const int tint = 83 * static_cast<int>(friends.size());
        for (int y = 0; y < 64; ++y)
            for (int x = 0; x < 64; ++x) {
                const bool isFace = std::hypot(x - 32, y - 26) < 13 || std::hypot(x - 32, y - 68) < 25;
                const int pixel[] = {isFace ? 255 : 60 + tint, isFace ? 240 : 170 - tint, 220, 255};
                std::ranges::copy(pixel, photo.at(x, y));
            }
        // The number of friends so far serves as the id, so a second call goes on counting.
        friends.push_back({.id = join(friends.size()), .maxDoneLevel = level, .bitmap = std::move(photo)});
    }
}

}  // namespace game
