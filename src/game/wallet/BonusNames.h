#pragma once
#include <span>
#include <string_view>

#include "game/app/GamePlayConfig.h"

namespace game {

/// Something that the player can be given, with all the names that it goes by: a row of their table. Who
/// counts it, and how it looks, says its row in rewards/Bonus.cpp.
struct BonusNames {
    enum Family { BOOSTER, TIME_BOOSTER, CURRENCY, COLLECTION, AVATAR, OTHER };

    std::string_view name;  // in gifts, configurations and the code
    Family family = OTHER;
    bool isMinutes = false;
    bool canBeConfigured = true;

    int boosterId = 0, economyType = 0;  // in the rows that go to the server
    std::string_view itemId = name;      // in analytics
    std::string_view pushItem = {};
    std::string_view playerMember = {};  // of the player's record, by which the studio gives some away

    /// Avatars and the collection's items speak for themselves.
    bool showsCount() const { return family != COLLECTION && family != AVATAR; }

    static constexpr std::span<const BonusNames> all();
    /// By its name, or by another of its columns. Nothing for what nobody knows.
    static constexpr const BonusNames* find(std::string_view name,
                                            std::string_view BonusNames::*column = &BonusNames::name);
};

namespace bonusNames {

using Names = GamePlayConfig;
using enum BonusNames::Family;

// clang-format off
inline constexpr BonusNames TABLE[] = {
    {.name = Names::BONUS_BOMB1,  .family = BOOSTER, .boosterId = 1, .economyType = 2, .itemId = "bomb",       .pushItem = "bomb",      .playerMember = "extraB1"},
    {.name = Names::BONUS_BOMB2,  .family = BOOSTER, .boosterId = 2, .economyType = 3, .itemId = "cross_bomb", .pushItem = "crossbomb", .playerMember = "extraB2"},
    {.name = Names::BONUS_BOMB3,  .family = BOOSTER, .boosterId = 3, .economyType = 4, .itemId = "color_bomb", .pushItem = "colorbomb", .playerMember = "extraB3"},
    {.name = Names::BONUS_MITTEN, .family = BOOSTER, .boosterId = 4, .economyType = 5,                         .pushItem = "mitten",    .playerMember = "extraB4"},

    {.name = Names::BONUS_DIAMONDS, .family = CURRENCY, .economyType = 1, .pushItem = "diamond"},
    {.name = Names::BONUS_CANDY,    .family = CURRENCY, .economyType = 6, .itemId = "candy"},

    {.name = Names::BONUS_MOVES,           .family = TIME_BOOSTER, .boosterId = 501, .economyType = 501},
    {.name = Names::BONUS_HORIZONTAL,      .family = TIME_BOOSTER, .boosterId = 502, .economyType = 502},
    {.name = Names::BONUS_VERTICAL,        .family = TIME_BOOSTER, .boosterId = 503, .economyType = 503},
    {.name = Names::BONUS_MOVES_TIME,      .family = TIME_BOOSTER, .isMinutes = true, .economyType = 511},
    {.name = Names::BONUS_HORIZONTAL_TIME, .family = TIME_BOOSTER, .isMinutes = true, .economyType = 512},
    {.name = Names::BONUS_VERTICAL_TIME,   .family = TIME_BOOSTER, .isMinutes = true, .economyType = 513},

    {.name = Names::BONUS_WOOD_TICKET,        .family = CURRENCY, .economyType = 556},
    {.name = Names::BONUS_SILVER_TICKET,      .family = CURRENCY, .economyType = 557},
    {.name = Names::BONUS_GOLD_TICKET,        .family = CURRENCY, .economyType = 558},
    {.name = Names::BONUS_SEASON_PASS_COINS,  .family = BOOSTER},
    {.name = Names::COLLECTION_ITEM,          .family = COLLECTION, .economyType = 900},
    {.name = Names::COLLECTION_UNIQ_ITEM,     .family = COLLECTION, .economyType = 900},
    {.name = Names::COLLECTION_TUTORIAL_ITEM, .family = COLLECTION, .canBeConfigured = false, .economyType = 900},
    {.name = Names::BUILD_UNLIMITED_LIFE,     .isMinutes = true, .economyType = 20},
    {.name = "unlimited",                     .isMinutes = true},
    {.name = Names::AVATAR,                   .family = AVATAR},
};
// clang-format on

}  // namespace bonusNames

constexpr std::span<const BonusNames> BonusNames::all() { return bonusNames::TABLE; }

constexpr const BonusNames* BonusNames::find(std::string_view name, std::string_view BonusNames::*column) {
    if (name.empty()) return nullptr;
    for (const BonusNames& row : all())
        if (row.*column == name) return &row;
    return nullptr;
}

}  // namespace game
