/*
 * Times the gift of twelve treasures to an album of which nothing is there yet, and to one that
 * lacks a single item.
 */
#include "benchmarks/Bench.h"
#include "game/events/collection/album/CollectionDrops.h"

namespace bench {

namespace {

using namespace game;

/// Two copies of each item, but for so many.
CollectionAlbum albumWithout(int missing) {
    constexpr int PAGES = 10, ITEMS = 9;
    CollectionAlbum album;
    for (int page = 0; page < PAGES; ++page) {
        CollectionSet set{.id = join("page ", page), .order = page + 1, .rarity = PAGES - page};
        // The count of missing items runs on over the pages: with 90 all ten times nine have no
        // copy, with 1 that is so for the first item of page 0 alone.
        for (int item = 0; item < ITEMS; ++item)
            set.items.push_back({.id = join(page, " ", item),
                                 .itemType = "silver",
                                 .rarity = 1 + item / 3,
                                 .amount = missing-- > 0 ? 0 : 2,
                                 .order = item + 1});
        album.sets.push_back(std::move(set));
    }
    return album;
}

}  // namespace

void album() {
    const CollectionFeatureConfig config{.ratios = {{16, 0.15, 0.3}, {60, 0.4, 0.6}, {120, 0.7, 1}}};
    for (const int missing : {90, 1}) {
        const CollectionAlbum before = albumWithout(missing);
        const double time = median(200, [&] {
            // Every run fills a copy, else later runs would find a fuller album.
            CollectionAlbum filled = before;
            dropItems(filled, config, 12);
        });
        print(join("twelve treasures, ", missing, " missing"), time, "ms");
    }
}

}  // namespace bench
