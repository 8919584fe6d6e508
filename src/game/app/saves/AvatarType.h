#pragma once
#include <string_view>

namespace game {

/// The ids of the avatars, as they are saved and sent. The first three are everybody's, the others are
/// prizes.
struct AvatarType {
    enum : int {
        SANTA,
        FACEBOOK,  // the photo of the social network
        ANIMAL,
        HUSKY,
        SLIME,
        SEASON_PASS,
        EXPEDITION,
        CHINESE_SEASON_PASS,
        COLLECTION_01,       // as the running collection shows it
        COLLECTION_CLAIMED,  // as it was won
    };

    static constexpr bool isDefault(int id) { return id >= SANTA && id <= ANIMAL; }

    static constexpr std::string_view getLogNameByID(int id) {
        constexpr std::string_view NAMES[] = {"Santa",
                                              "Facebook",
                                              "Animal",
                                              "Husky",
                                              "Slime",
                                              "SeasonPass",
                                              "Expedition",
                                              "ChineseSeasonPass",
                                              "Collection_HappyHolidays"};
        return id >= SANTA && id <= COLLECTION_01 ? NAMES[id] : "Unknown";
    }
};

}  // namespace game
