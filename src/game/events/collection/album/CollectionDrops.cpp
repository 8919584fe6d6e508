/*
 * Chooses the items of a gift and books them in the album. For each item of dropItems() the counts
 * so far decide whether a new one, a double or any is wanted, then ItemDraw picks by weight among
 * those that fit. What is given raises the amount, joins the untold copies and waits in the record
 * to be shown. New items also move the album's bar, and doubles bring crowns. Each gift changes
 * the counts and weights on which the next choice rests.
 */
#include "game/events/collection/album/CollectionDrops.h"

#include <functional>
#include <set>

#include "game/app/GamePlayConfig.h"
#include "game/kit/tools/MathUtils.h"

namespace game {

namespace {

constexpr int MOST_OF_A_GIFT = 1000;

enum class DropMode { ANY, NEW, DOUBLE };

// For DOUBLE both sides have to be false, which means that the player has the item already.
bool fits(DropMode mode, const SetItem& item) {
    return mode == DropMode::ANY || (mode == DropMode::NEW) == (item.amount == 0);
}

/// First a page by chance, then an item of it, again and again until one fits. That makes the last ones rare:
/// some take thousands of draws.
class ItemDraw {
public:
    // Keeps the weights of this moment, as running sums. They don't follow later gifts, so each
    // item needs an ItemDraw of its own.
    explicit ItemDraw(CollectionAlbum& album) : _album(album) {
        for (const CollectionSet& set : album.sets) {
            // The added 1 lets a page of rarity 0 come up too.
            addTo(_sets, 1 + set.getRarity(album.record.collectionType));
            Sums& items = _items.emplace_back();
            // Each copy that the player has makes the item less likely: with rarity 3 it weighs 7
            // at first, and 5 when he has two.
            for (const SetItem& item : set.items) addTo(items, 10 - item.rarity - item.amount);
        }
    }

    SetItem* draw(const auto& isWanted) {
        constexpr int MOST = 20000;
        // Gathered first for two reasons: with nothing wanted no draw could ever succeed, and when
        // all draws have failed one of these is taken with equal chances.
        std::vector<SetItem*> wanted;
        for (CollectionSet& set : _album.sets)
            for (SetItem& item : set.items)
                if (isWanted(item)) wanted.push_back(&item);
        if (wanted.empty()) return nullptr;
        for (int draws = 0; draws < MOST; ++draws) {
            const size_t set = pick(_sets);
            if (set == _sets.size()) continue;
            const size_t item = pick(_items[set]);
            if (item < _items[set].size() && isWanted(_album.sets[set].items[item]))
                return &_album.sets[set].items[item];
        }
        return wanted[MathUtils::getRandomInt(0, static_cast<int>(wanted.size()) - 1)];  // out of reach
    }

private:
    using Sums = std::vector<double>;

    static void addTo(Sums& sums, double weight) {
        sums.push_back((sums.empty() ? 0 : sums.back()) + weight);
    }

    /// Its size when none comes.
    static size_t pick(const Sums& sums) {
        // Weights of 2, 3 and 4 are kept as 2, 5 and 9. A random 0.4 gives 3.6, and the first sum
        // above it is 5, so the second entry is picked. There must be at least one sum.
        const double chance = MathUtils::random() * sums.back();
        return std::ranges::find_if(sums, [=](double sum) { return sum > chance; }) - sums.begin();
    }

    CollectionAlbum& _album;
    Sums _sets;
    std::vector<Sums> _items;
};

DropMode nextMode(const CollectionAlbum& album, const CollectionFeatureConfig& config) {
    const int copies = album.copies(), different = album.getUniqItemsAmount();
    if (copies > config.checkBallsCount) return DropMode::NEW;
    if (const CollectionRatioDataConfig* band = config.getRatioData(copies)) {
        // The -1 stands for no doubles at all and also avoids dividing by zero in an empty album.
        // Otherwise, with 10 different items and a band from 0.2 to 0.5, 11 copies make 0.1 and
        // ask for a double, 12 make 0.2 and allow any, 15 make 0.5 and ask for a new one.
        const double ratio = copies == different ? -1 : static_cast<double>(copies - different) / different;
        if (ratio < band->min_ratio) return DropMode::DOUBLE;
        return ratio < band->max_ratio ? DropMode::ANY : DropMode::NEW;
    }
    return copies > config.maxFirstUniqueBalls ? DropMode::ANY : DropMode::NEW;
}

// Without pages there are 0 of 0 items, which counts as full, so dropItems() gives nothing then.
bool isFull(const CollectionAlbum& album, const CollectionFeatureConfig& config) {
    return album.getUniqItemsAmount() >= std::min(config.maxUniqueCount, album.getTotalItemsAmount());
}

void give(CollectionAlbum& album, SetItem& item, CollectionDrop& drop) {
    // Raised before the copies are made, so those to be shown already count this one.
    ++item.amount;
    album.untold.push_back({item.id, item.parentObjectId});
    album.record.pendingReward.push_back(item);
    drop.items.push_back(item);
}

void giveByChance(CollectionAlbum& album, SetItem& item, CollectionDrop& drop) {
    // The amount has to be looked at before give() raises it, or each item would pass for a
    // double.
    if (item.amount > 0) {
        album.addCrowns(item.rarity);
    } else {
        item.newItem = true;
        ++album.record.pendingProgressUpdate;
    }
    give(album, item, drop);
}

}  // namespace

CollectionDrop dropItems(CollectionAlbum& album, const CollectionFeatureConfig& config, int amount) {
    CollectionDrop drop;
    std::set<std::string> together;
    for (int count = 0; count < std::min(amount, MOST_OF_A_GIFT) && !isFull(album, config); ++count) {
        // The ban on doubles holds for one screen: after so many items the same ones may come
        // again.
        if (count % GamePlayConfig::COLLECTION_MAX_SCREEN_REWARD == 0) together.clear();
        ItemDraw chance(album);
        const auto drawn = [&](DropMode mode) {
            return chance.draw(
                [&](const SetItem& item) { return fits(mode, item) && !together.contains(item.id); });
        };
        SetItem* item = drawn(nextMode(album, config));
        if (!item) item = drawn(DropMode::ANY);  // too few to choose from
        // All that could still come is on this screen already. The rest is told as left: with 5
        // asked for and 3 given, that is 2.
        if (!item) break;
        together.insert(item->id);
        giveByChance(album, *item, drop);
    }
    drop.left = amount - static_cast<int>(drop.items.size());
    return drop;
}

CollectionDrop dropUniqItems(CollectionAlbum& album, const CollectionFeatureConfig& config, int amount) {
    CollectionDrop drop;
    while (static_cast<int>(drop.items.size()) < amount) {
        SetItem* item = ItemDraw(album).draw([](const SetItem& item) { return item.amount == 0; });
        if (!item) break;
        giveByChance(album, *item, drop);
        if (isFull(album, config)) break;
    }
    drop.left = amount - static_cast<int>(drop.items.size());
    return drop;
}

// Goes past giveByChance(), so the lesson's item brings no crowns and doesn't move the album's
// bar. Without pages the drop is empty; a page that is there must have items.
CollectionDrop dropTutorialItem(CollectionAlbum& album) {
    CollectionDrop drop;
    const auto page = std::ranges::min_element(album.sets, {}, &CollectionSet::order);
    if (page == album.sets.end()) return drop;
    SetItem& first = *std::ranges::min_element(page->items, {}, &SetItem::order);
    first.newItem = true;
    give(album, first, drop);
    return drop;
}

}  // namespace game
