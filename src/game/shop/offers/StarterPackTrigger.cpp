/*
 * Judges whether the end of a level raises a starter pack. The result of the level and the
 * spending choose the beginning of a name, the player's stock chooses its last word, and the
 * trigger fires when the two make up its own name. The same table of words is used to recognise
 * names that are already stored in a pack.
 */
#include "game/shop/offers/StarterPackTrigger.h"

#include "game/app/Framework.h"

namespace game {

namespace {

constexpr std::string_view FAIL = "fail_d_", FAIL_SPEND = "fail_spend_d_", WIN_SPEND = "win_spend_d_";
constexpr std::string_view ANY_TWO = "mix";

constexpr std::pair<std::string_view, int IAPItemData::*> RESOURCES[] = {
    {"rubies", &IAPItemData::diamondCount},
    {"bomb", &IAPItemData::bomb1Count},
    {"cross", &IAPItemData::bomb2Count},
    {"color", &IAPItemData::bomb3Count},
    {"mitten", &IAPItemData::mittenCount}};

bool isNameOf(std::string_view ending, std::string_view name) {
    if (!name.starts_with(ending)) return false;
    name.remove_prefix(ending.size());
    return name == ANY_TWO ||
           std::ranges::any_of(RESOURCES, [&](const auto& row) { return row.first == name; });
}

}  // namespace

std::optional<StarterPackTrigger> StarterPackTrigger::fromConfig(const Value& raw) {
    if (raw["description"].isNone() || raw["groups"].isNone()) return {};
    return fromValue<StarterPackTrigger>(raw);
}

bool StarterPackTrigger::isSatisfied(bool isWin, bool hasSpent, const IAPItemData& owned) const {
    // No name stands for a win without spending.
    if (isWin && !hasSpent) return false;
    const std::string_view ending = isWin ? WIN_SPEND : hasSpent ? FAIL_SPEND : FAIL;
    // With deficit 2, 0 rubies, 2 bombs and 5 of the rest, "fail_d_bomb" matches inside the loop;
    // "fail_d_mix" gets through it with scarce at 2 and matches below.
    int scarce = 0;
    for (const auto& [word, count] : RESOURCES) {
        if (owned.*count > deficit) continue;
        if (triggerStringID == join(ending, word)) return true;
        ++scarce;
    }
    return scarce >= 2 && triggerStringID == join(ending, ANY_TWO);
}

bool StarterPackTrigger::isKnown(std::string_view name) {
    return isNameOf(FAIL, name) || isNameOf(FAIL_SPEND, name) || isNameOf(WIN_SPEND, name);
}

bool StarterPackTrigger::isFailWithSpending(std::string_view name) { return isNameOf(FAIL_SPEND, name); }

}  // namespace game
