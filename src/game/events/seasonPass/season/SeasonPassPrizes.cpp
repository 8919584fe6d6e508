/*
 * Marks what a season owes as collected, turns it into goods and hands back a reward that is only
 * to be shown. Single claims, claims of all that waits and the settlement at a season's end each
 * set the mark on the season first and then go through give(), which saves the pass and syncs the
 * player's record before it grants anything. The bank's diamonds take a shorter way through
 * giveBank, which saves nothing itself and relies on the give() that follows in settle. The order
 * in which gifts are shown is worked out apart from this, in inShownOrder.
 */
#include "game/events/seasonPass/season/SeasonPassPrizes.h"

#include "core/Json.h"
#include "game/analytics/AppsFlyerLocation.h"
#include "game/app/GamePlayConfig.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/events/seasonPass/SeasonPassFeatureManager.h"
#include "game/kit/tools/Log.h"
#include "game/kit/tools/MathUtils.h"
#include "game/profile/avatars/AvatarDataProvidersStorage.h"
#include "game/rewards/BoosterUtil.h"

namespace game {

namespace {

using Present = BoostersModel::PresentType;

constexpr std::pair<std::string_view, Present> PRESENTS_OF_KINDS[] = {
    {"double", BoostersModel::SEASON_PASS_DOUBLE},
    {"free_box", BoostersModel::SEASON_PASS_FREE_BOX},
    {"gold_box_1", BoostersModel::SEASON_PASS_GOLD_BOX_1},
    {"gold_box_2", BoostersModel::SEASON_PASS_GOLD_BOX_2}};

// A kind that the table lacks becomes PRESENT_NONE, so its gifts are still granted, only not as
// one of the special presents.
Present presentOf(std::string_view kind) {
    for (const auto& [name, present] : PRESENTS_OF_KINDS)
        if (name == kind) return present;
    return BoostersModel::PRESENT_NONE;
}

void logPrize(SeasonPassPrize prize, std::string_view location) {
    // The item type holds both the row and the step: the free prize of step 12 is logged as 712,
    // the paid one as 812. The two ranges stay apart as long as steps are below 100.
    constexpr int FREE = 700, PAID = 800;
    const Value row = GameEconomyUtil::log({.action = ActionGE::Got,
                                            .itemType = (prize.isFree ? FREE : PAID) + prize.segment,
                                            .itemAmount = 1,
                                            .location = location,
                                            .stage = theSeasonPass()->getCurrentSegment()});
    if (theSeasonPass()->areLogsShown) Log::showDevDialog(join("Ssn_Pass GameEconomy:  ", toJson(row)));
}

/// The mark that it was given is in the same save, and reaches the player's record together with the goods.
Ref<BoostersModel> give(const Season& season, const std::vector<GiftData>& gifts, Present present) {
    // Saved before the check for gifts: a prize whose gifts were all filtered out is marked as
    // collected too, and settle counts on this save for the bank even when no prize waits.
    theSeasonPass()->save();
    app()->cloudManager->syncPlayerData();
    if (gifts.empty()) return nullptr;
    const PassLook* look = PassLook::find(season.progress.typeId);
    const auto* avatars = AvatarDataProvidersStorage::getInstance();
    const IAvatarDataProvider* avatar =
        look ? avatars->getDataProviderByAvatarRewardType(look->avatar) : nullptr;
    std::vector<GiftBoosterData> items;
    for (const GiftData& gift : gifts) items.push_back(convertToGiftBoosterData(gift, avatar));
    const auto reward =
        make<BoostersModel>(inShownOrder(std::move(items)), present, AppsFlyerLocation::SeasonPass_Prize);
    reward->addReward(false);
    return reward;
}

Ref<BoostersModel> giveBank(int diamonds) {
    // With no diamonds there is nothing to show, and settle takes the null as a sign that no bank
    // reward stands before the prizes.
    if (diamonds == 0) return nullptr;
    const std::vector<GiftBoosterData> gift{{GamePlayConfig::BONUS_DIAMONDS, diamonds}};
    const auto reward = make<BoostersModel>(gift, BoostersModel::SEASON_PASS_BONUS_BANK,
                                            AppsFlyerLocation::SeasonPass_BonusBank);
    reward->addReward(false);
    return reward;
}

// Keeps the place of the first gift of a name and adds later ones to it: 3 of one booster and then
// 2 more become a single entry of 5.
void addUp(std::vector<GiftData>& sums, const GiftData& gift) {
    const auto known = std::ranges::find(sums, gift.bonusName, &GiftData::bonusName);
    if (known == sums.end())
        sums.push_back(gift);
    else
        known->count = MathUtils::addUpToLimit(known->count, gift.count);
}

// ---- the order

enum class Family { NONE, MOVES, LINES };

// Timed and plain boosters count as the same family, and so do horizontal and vertical lines; all
// else has no family and may stand anywhere.
Family familyOf(std::string_view name) {
    using Names = GamePlayConfig;
    if (name == Names::BONUS_MOVES || name == Names::BONUS_MOVES_TIME) return Family::MOVES;
    for (const std::string_view line : {Names::BONUS_HORIZONTAL, Names::BONUS_HORIZONTAL_TIME,
                                        Names::BONUS_VERTICAL, Names::BONUS_VERTICAL_TIME})
        if (name == line) return Family::LINES;
    return Family::NONE;
}

bool hasRelativeBeside(const std::vector<GiftBoosterData>& items, int place, Family family) {
    const auto isRelative = [&](int other) {
        return other >= 0 && other < std::ssize(items) && familyOf(items[other].bonusName) == family;
    };
    // Without the check for NONE, two neighbours that both lack a family would pass for relatives.
    // The first and the last item have one neighbour only, which the bounds in isRelative take
    // care of.
    return family != Family::NONE && (isRelative(place - 1) || isRelative(place + 1));
}

/// Moves the first item that has a relative beside it. False when there is none, or no place for it.
bool moveOneApart(std::vector<GiftBoosterData>& items) {
    constexpr int MOST_DRAWS = 100;
    const int last = static_cast<int>(items.size()) - 1;
    for (int from = 0; from <= last; ++from) {
        const Family family = familyOf(items[from].bonusName);
        if (!hasRelativeBeside(items, from, family)) continue;
        for (int draw = 0; draw < MOST_DRAWS; ++draw) {
            const int to = MathUtils::getRandomInt(0, last);
            // A place is refused when the row, as it stands before the move, has a relative on
            // either side of it.
            if (to == from || hasRelativeBeside(items, to, family)) continue;
            const GiftBoosterData item = items[from];
            // The erase moves the items behind it up by one, so the item still ends at index `to`:
            // in A B C D, from 0 to 3 leaves B C D and then gives B C D A. `to` is at most the
            // shortened row's size, so the insert stays in range.
            items.erase(items.begin() + from);
            items.insert(items.begin() + to, item);
            return true;
        }
        return false;
    }
    return false;
}

}  // namespace

std::vector<GiftBoosterData> inShownOrder(std::vector<GiftBoosterData> items) {
    constexpr size_t FEW = 4, MANY = 11;
    constexpr int MOST_MOVES = 20;
    // Each pass moves one item and looks at the whole row again. The limit of 20 ends the loop for
    // rows that can't be spread, such as one made up of moves alone; rows of up to four keep their
    // order.
    if (items.size() > FEW)
        for (int moves = 0; moves < MOST_MOVES && moveOneApart(items);) ++moves;
    if (items.size() < MANY) return items;
    const auto diamonds = std::ranges::find_if(items, [](const GiftData& item) {
        return item.bonusName == GamePlayConfig::BONUS_DIAMONDS && item.count > 0;
    });
    // From 11 items on, the first diamonds go to the end and the others keep their order: A D B C
    // becomes A B C D. This comes after the random moves, which could otherwise carry them off
    // again.
    if (diamonds != items.end()) std::rotate(diamonds, diamonds + 1, items.end());
    return items;
}

// ---- prizes

std::vector<GiftData> usableGifts(const Season& season, SeasonPassPrize prize) {
    const SeasonPassSegmentData* step = season.table.find(prize.segment);
    if (!step) return {};
    return BoosterUtil::filterGiftBoostersByAvailableList(step->gifts(prize.isFree));
}

Ref<BoostersModel> claimPrize(Season& season, SeasonPassPrize prize, const std::vector<GiftData>& shown) {
    // A second claim of the same prize ends here, with no log, no save and no goods.
    if (!season.isOwed(prize)) return nullptr;
    logPrize(prize, "SeasonPass_main");  // who has taken the last one is on no step any more
    season.collect(prize);
    return give(season, shown, presentOf(season.table.find(prize.segment)->giftType(prize.isFree)));
}

Ref<BoostersModel> claimAllPrizes(Season& season, ClaimedBy who) {
    std::vector<GiftData> sums;
    for (const SeasonPassPrize prize : season.owedPrizes()) {
        // Collected before its gifts are looked at, so a prize that can give nothing now, or only
        // an avatar that is left out, doesn't stay owed. That also lets the loop in settle come to
        // an end.
        season.collect(prize);
        logPrize(prize, "SeasonPass_timer_out_window");
        for (const GiftData& gift : usableGifts(season, prize))
            if (who == ClaimedBy::PLAYER || gift.bonusName != GamePlayConfig::AVATAR) addUp(sums, gift);
    }
    return give(season, sums, BoostersModel::PRESENT_NONE);
}

/// Coins among the prizes may lead up another step.
SeasonPassPayout settle(Season& season) {
    SeasonPassPayout payout;
    if (const std::optional<int> diamonds = season.collectBank()) {
        payout.bank = giveBank(*diamonds);
        GameEconomyUtil::log({ActionGE::Got, ItemTypeGE::Diamonds, *diamonds, "bonusBankSeasonPass"});
    }
    // Only this first round is kept for show. Prizes of steps reached through its coins are
    // granted in the loop below, and what that returns is dropped.
    payout.prizes = claimAllPrizes(season, ClaimedBy::SEASON_END);
    while (!season.owedPrizes().empty()) claimAllPrizes(season, ClaimedBy::SEASON_END);
    if (payout.bank && payout.prizes) payout.prizes->updateCounters();  // or they would hold back the bank's
    return payout;
}

}  // namespace game
