/*
 * Simulates many players filling a collection album and returns the results as comma-separated
 * text, for judging how fast albums fill. AlbumTrial is a light model of one player's album:
 * give() draws an item by chance, and take() records it and lowers its weight. tryPlayers() steers
 * those draws with wantedAt(), whereas tryPages() uses dropItems() on an emptied copy of the
 * album. The draws are random, so two runs differ.
 */
#include "game/cheats/screens/AlbumTrials.h"

#include "game/kit/tools/MathUtils.h"

namespace game {

namespace {

constexpr int STEPS = 500, NEW_ONLY_FROM = 450, BALANCED_FROM = 100;

/// Neither too many doubles nor too few, and in the end all that is missing.
Wanted wantedAt(int step, double ratio) {
    // Steps 0 to 100 take anything and steps from 451 on only new items. Between them the ratio
    // decides: 2.5 asks for a double, 3.5 for anything and 4 for a new item.
    if (step > NEW_ONLY_FROM) return Wanted::NEW;
    if (step <= BALANCED_FROM) return Wanted::ANY;
    return ratio < 3 ? Wanted::DOUBLE : ratio < 4 ? Wanted::ANY : Wanted::NEW;
}

struct Sums {
    double unique = 0, crowns = 0, ratio = 0;
};

}  // namespace

AlbumTrial::AlbumTrial(const CollectionAlbum& album) {
    for (const CollectionSet& set : album.sets) {
        Page& page = _pages.emplace_back(Page{1.0 + set.getRarity(album.record.collectionType)});
        for (const SetItem& item : set.items) {
            // Rarer items weigh less: rarity 3 gives 7. The page's sum must stay the total of its
            // items' weights, so whatever changes a weight has to change both.
            _items.push_back({_pages.size() - 1, item.rarity, 10 - item.rarity});
            page.sum += 10 - item.rarity;
        }
    }
}

std::optional<int> AlbumTrial::give(Wanted wanted) {
    const auto fits = [wanted](const Item& item) {
        // NEW fits items he has none of, DOUBLE those he already has.
        return wanted == Wanted::ANY || (wanted == Wanted::NEW) == (item.amount == 0);
    };
    double sum = 0;
    for (const Item& item : _items)
        if (fits(item)) sum += chanceOf(item);
    // With chances 2, 3 and 5 and a random 0.6, the rest is 6, then 4, 1 and -4, so the third item
    // is drawn.
    double rest = MathUtils::random() * sum;
    Item* drawn = nullptr;
    for (Item& item : _items) {
        if (!fits(item)) continue;
        // Set before the test, so if rounding keeps the rest from falling below zero, the last
        // fitting item is still taken.
        drawn = &item;
        rest -= chanceOf(item);
        if (rest < 0) break;
    }
    if (!drawn) return {};
    take(*drawn);
    // Looked at after take(), so an amount of 1 means the item was new and gives 0; a double gives
    // its rarity. Empty means that nothing fitted.
    return drawn->amount > 1 ? drawn->rarity : 0;
}

/// An item that he has is drawn less often from now on, but can always be drawn.
void AlbumTrial::take(Item& item) {
    ++_copies;
    if (item.amount++ == 0) ++_unique;
    // The weight stops at 1, so an item of weight 7 reaches its lowest after six copies.
    if (item.weight == 1) return;
    --item.weight;
    --_pages[item.page].sum;
}

PlayersTable tryPlayers(const CollectionAlbum& album, int count) {
    PlayersTable table{"user,uniqueCount,duplicate,dupRarity,done_on_ball\n",
                       "ball,avr_unique_count,avr_duplicates_rarity,avr_correlation\n"};
    std::vector<Sums> steps(STEPS);
    for (int player = 0; player < count; ++player) {
        AlbumTrial trial(album);
        int doubles = 0, crowns = 0, doneAt = 0;
        for (int step = 0; step < STEPS; ++step) {
            const double ratio = trial.ratio();
            const bool wasFull = trial.unique() == trial.total();
            const auto given = wasFull ? std::nullopt : trial.give(wantedAt(step, ratio));
            if (given.value_or(0) > 0) ++doubles, crowns += *given;
            if (!wasFull && trial.unique() == trial.total()) doneAt = step;
            // Summed also after the album is full, so that each step's average covers all players.
            // The ratio is the one from before the gift, the other two are from after it.
            steps[step].unique += trial.unique();
            steps[step].crowns += crowns;
            steps[step].ratio += ratio;
        }
        table.players += join(player, ",", trial.unique(), ",", doubles, ",", crowns, ",", doneAt, "\n");
    }
    for (int step = 0; step < STEPS; ++step)
        table.steps += join(step, ",", steps[step].unique / count, ",", steps[step].crowns / count, ",",
                            steps[step].ratio / count, "\n");
    return table;
}

CollectionAlbum emptied(CollectionAlbum album) {
    for (CollectionSet& page : album.sets) {
        // The album came by value, so the clearing is done on a copy.
        page.duplicates = 0;
        for (SetItem& item : page.items) item.amount = 0;
    }
    album.untold.clear();
    album.record.pendingReward.clear();
    return album;
}

std::string tryPages(const CollectionAlbum& album, const CollectionFeatureConfig& config) {
    constexpr int PLAYERS = 10, GIFTS = 200;
    std::string table;
    for (const CollectionSet& page : album.sets) table += join(table.empty() ? "s" : ",s", page.order);
    table += "\n";
    for (int player = 0; player < PLAYERS; ++player) {
        CollectionAlbum trial = emptied(album);
        std::map<int, int> fullAt;  // by the page's order
        for (int gift = 0; gift < GIFTS; ++gift) {
            // Counted before the gift, and try_emplace keeps the first entry, so a page is noted
            // with the copies held just before the gift that filled it.
            const int copies = trial.copies();
            dropItems(trial, config, MathUtils::getRandomInt(2, 4));
            for (const CollectionSet& page : trial.sets)
                if (page.isSetCompleted()) fullAt.try_emplace(page.order, copies);
        }
        std::string row;
        // Pages never filled leave an empty cell, and the row ends at the highest order filled:
        // pages 1 and 3 filled at 40 and 75 give "40,,75".
        for (int order = 1; !fullAt.empty() && order <= fullAt.rbegin()->first; ++order)
            row += join(order > 1 ? "," : "", fullAt.contains(order) ? join(fullAt[order]) : "");
        table += row + "\n";
    }
    return table;
}

}  // namespace game
