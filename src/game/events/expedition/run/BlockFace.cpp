/*
 * Chooses what a closed block shows: a gift behind it when the list singles one out, or else a
 * look that follows from its place in the grid. The gifts are weighed first, so block 19 is a
 * CHEST only when they don't decide.
 */
#include "game/events/expedition/run/BlockFace.h"

#include "game/app/GamePlayConfig.h"
#include "game/events/expedition/run/ExpeditionGrid.h"

namespace game {

namespace {

constexpr std::string_view PRESENTS[] = {GamePlayConfig::BONUS_CANDY, GamePlayConfig::COLLECTION_ITEM,
                                         GamePlayConfig::COLLECTION_UNIQ_ITEM, GamePlayConfig::AVATAR};

BlockFace::Kind kindFor(const GiftData& gift) {
    const auto isIn = [&](const auto& names) {
        return std::ranges::find(names, gift.bonusName) != std::end(names);
    };
    if (gift.bonusName == BlockFace::UNLIMITED_LIVES) return BlockFace::LIVES;
    if (gift.bonusName == GamePlayConfig::BONUS_DIAMONDS) return BlockFace::DIAMONDS;
    const bool isPresent =
        isIn(GamePlayConfig::BOOSTERS) || isIn(GamePlayConfig::TIME_BOOSTERS) || isIn(PRESENTS);
    return isPresent ? BlockFace::PRESENT : BlockFace::PLAIN;
}

BlockFace::Kind kindAt(int block) {
    if (block == ExpeditionGrid::CHEST) return BlockFace::CHEST;
    // Their sum is the number of steps from the door: blocks 1 and 4 give 1. The chest is 4 + 3 =
    // 7 steps away, so 15 and 18, with 6, lie beside it.
    const int column = ExpeditionGrid::column(block), row = ExpeditionGrid::row(block);
    if (column + row == 1) return BlockFace::BESIDE_DOOR;
    const int farthest = ExpeditionGrid::COLUMNS + ExpeditionGrid::ROWS - 2;
    return column + row == farthest - 1 ? BlockFace::BESIDE_CHEST : BlockFace::PLAIN;
}

}  // namespace

BlockFace BlockFace::of(int block, const std::vector<GiftData>& gifts) {
    // The order counts: the collection's item must come second, and then the first gift shows as a
    // PRESENT, whatever it is.
    const bool hasItemBeside =
        gifts.size() == 2 && (gifts[1].bonusName == GamePlayConfig::COLLECTION_ITEM ||
                              gifts[1].bonusName == GamePlayConfig::COLLECTION_UNIQ_ITEM);
    if (hasItemBeside) return {PRESENT, gifts[0]};
    if (gifts.size() == 1) return {kindFor(gifts[0]), gifts[0]};
    return {kindAt(block)};
}

}  // namespace game
