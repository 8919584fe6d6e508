/*
 * Turns a gift record into reward items by walking a fixed list of keys instead of the record
 * itself. The items therefore come out in the order of ORDER however the record is written, and a
 * key that ORDER lacks is ignored.
 */
#include "game/rewards/GiftConfig.h"

#include "game/app/GamePlayConfig.h"

namespace game {

namespace {

constexpr std::string_view ORDER[] = {"bomb1",           "bomb2",          "bomb3",
                                      "mitten",          "diamond",        "wood_ticket",
                                      "silver_ticket",   "gold_ticket",    "season_pass_coins",
                                      "moves",           "moves_time",     "horizontal",
                                      "horizontal_time", "vertical",       "vertical_time",
                                      "avatar",          "candy",          "candyIcon",
                                      "collection_item", "collection_uniq"};

std::string_view bonusOf(std::string_view key) {
    if (key == "diamond") return GamePlayConfig::BONUS_DIAMONDS;
    return key == "candy" ? GamePlayConfig::BONUS_CANDY : key;
}

// An amount that is neither number nor text counts as 0, which drops its item unless the key is
// the avatar's.
int countOf(const Value& amount) { return amount.isNumber() || amount.isText() ? amount.integer() : 0; }

}  // namespace

// For example {"moves": 0, "diamond": 10, "bomb1": 2} gives 2 of bomb1 and then 10 of
// BONUS_DIAMONDS; moves is left out for its 0.
std::vector<GiftBoosterData> parseGiftFromConfig(const Value& gift) {
    std::vector<GiftBoosterData> items;
    for (const std::string_view key : ORDER) {
        const Value* amount = gift.find(key);
        // Of an avatar it is the number, not how many there are.
        if (amount && (key == GamePlayConfig::AVATAR || countOf(*amount) > 0))
            items.emplace_back(bonusOf(key), countOf(*amount));
    }
    return items;
}

}  // namespace game
