#pragma once
#include <functional>
#include <string>

#include "game/events/collection/CollectionFeatureManager.h"

/// How the album fills, tried out on many made-up players. Each of them begins with an empty one; the
/// player's own isn't touched.
namespace game {

enum class Wanted { ANY, NEW, DOUBLE };

/// Gives one item after the other. It keeps its counts, because a trial gives millions.
class AlbumTrial {
public:
    explicit AlbumTrial(const CollectionAlbum& album);

    int unique() const { return _unique; }
    int total() const { return static_cast<int>(_items.size()); }
    /// Doubles for each different item.
    double ratio() const { return _unique == 0 ? 0 : static_cast<double>(_copies - _unique) / _unique; }
    /// Its crowns if it is a double, and 0 for a new one. Nothing where none fits.
    std::optional<int> give(Wanted wanted);

private:
    struct Page {
        double chance, sum = 0;  // of its items' weights
    };
    struct Item {
        size_t page;
        int rarity, weight, amount = 0;
    };
    double chanceOf(const Item& item) const {
        return _pages[item.page].chance * item.weight / _pages[item.page].sum;
    }
    void take(Item& item);

    std::vector<Page> _pages;
    std::vector<Item> _items;
    int _unique = 0, _copies = 0;
};

struct PlayersTable {
    std::string players, steps;
};
/// What so many players have after 500 items, and how the average player gets there.
PlayersTable tryPlayers(const CollectionAlbum& album, int count);

/// How many items each page takes until it is full, for ten players, by the event's own rule.
std::string tryPages(const CollectionAlbum& album, const CollectionFeatureConfig& config);

/// The album without an item.
CollectionAlbum emptied(CollectionAlbum album);

}  // namespace game
