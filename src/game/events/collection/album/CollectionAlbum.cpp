/*
 * Counts what the player has of an album, keeps its crowns and tells which rewards are due. Counts
 * and sums are made anew from the pages at each call, so there is no total to keep in step. Crowns
 * lie partly in the pages and partly in the record, and what adds or takes them minds both. Both
 * begin() and turnGrand() clear the pages, while the untold copies outlive them.
 */
#include "game/events/collection/album/CollectionAlbum.h"

#include <numeric>

namespace game {

namespace {

int sumOf(const auto& things, auto&& count) {
    return std::accumulate(things.begin(), things.end(), 0,
                           [&](int sum, const auto& thing) { return sum + std::invoke(count, thing); });
}

}  // namespace

int CollectionSet::getUniqItemsAmount() const {
    return static_cast<int>(
        std::ranges::count_if(items, [](const SetItem& item) { return item.amount > 0; }));
}

int CollectionSet::newItems() const {
    return static_cast<int>(std::ranges::count(items, true, &SetItem::newItem));
}

const SetItem* CollectionSet::find(std::string_view itemId) const {
    const auto found = std::ranges::find(items, itemId, &SetItem::id);
    return found == items.end() ? nullptr : &*found;
}

// ---- its save

CollectionAlbum CollectionAlbum::read(const Value& record, const std::vector<Value>& sets,
                                      const std::vector<Value>& untold) {
    CollectionAlbum album;
    readValue(record, album.record);
    for (const Value& saved : sets) {
        auto set = fromValue<CollectionSet>(saved);
        const bool isOfAlbum =
            set.iteration == album.record.iteration && set.collectionType == album.record.collectionType;
        // A page without items would count as completed, as none of none are missing, and its gift
        // would fall due.
        if (isOfAlbum && !set.items.empty()) album.sets.push_back(std::move(set));
    }
    // Settles a save that doesn't say whether the main prize was taken: it was if all pages are
    // rewarded. Without pages this stays open, for a "no" written now would make the prize due
    // again once the pages are back.
    if (!album.sets.empty()) album.record.totalRewardCollected = album.isMainPrizeTaken();
    for (const Value& saved : untold)
        if (auto copy = fromValue<CollectionItemVO>(saved); !copy.parentObjectId.empty())
            album.untold.push_back(std::move(copy));
    return album;
}

// An id that is in none of the pages is left out, as the server's id of the item can only be taken
// from there. So the pages have to be read before.
void CollectionAlbum::addUntold(const Value::List& itemIds) {
    for (const Value& id : itemIds)
        if (const CollectionSet* set = getSetForItem(id.text()))
            untold.push_back({id.text(), set->find(id.text())->parentObjectId});
}

// ---- counts

int CollectionAlbum::getUniqItemsAmount() const { return sumOf(sets, &CollectionSet::getUniqItemsAmount); }

int CollectionAlbum::getTotalItemsAmount() const {
    return sumOf(sets, [](const CollectionSet& set) { return static_cast<int>(set.items.size()); });
}

int CollectionAlbum::copies() const {
    return sumOf(sets, [](const CollectionSet& set) { return sumOf(set.items, &SetItem::amount); });
}

bool CollectionAlbum::hasNewItems() const {
    return std::ranges::any_of(sets, [](const CollectionSet& set) { return set.newItems() > 0; });
}

// ---- crowns

int CollectionAlbum::crowns() const { return record.heldCrowns + sumOf(sets, &CollectionSet::duplicates); }

void CollectionAlbum::addCrowns(int count) {
    // Without a page of order 1 the record holds the crowns. The sum in crowns() is the same
    // either way.
    const auto first = std::ranges::find(sets, 1, &CollectionSet::order);
    (first == sets.end() ? record.heldCrowns : first->duplicates) += count;
}

void CollectionAlbum::withdrawDuplicates(int amount) {
    // Takes what is there and lowers what is still to be taken. With 5 crowns in the first page, 3
    // held and 6 to pay, the page gives 5, the record 1, and 2 remain. Asking for more than there
    // is ends at zero.
    const auto take = [&amount](int& crowns) {
        const int taken = std::min(crowns, amount);
        crowns -= taken;
        amount -= taken;
    };
    for (CollectionSet& set : sets) take(set.duplicates);
    take(record.heldCrowns);
}

void CollectionAlbum::joinCrowns(const Value& notes) {
    // Only the difference is booked: with 40 crowns here and 55 from the book 15 are added, with
    // 30 from the book 10 are withdrawn.
    const int before = crowns(), all = record.crownBook.join(before, notes);
    all > before ? addCrowns(all - before) : withdrawDuplicates(before - all);
}

// ---- how full it is

bool CollectionAlbum::isAllSetsCompleted() const {
    return !sets.empty() && std::ranges::all_of(sets, &CollectionSet::isSetCompleted);
}

bool CollectionAlbum::isAllSetsRewarded() const {
    return !sets.empty() && std::ranges::all_of(sets, &CollectionSet::rewarded);
}

std::vector<std::string> CollectionAlbum::pendingCompletedSets() const {
    std::vector<std::string> pending;
    for (const CollectionSet& set : sets)
        if (set.isSetCompleted() && !set.rewarded) pending.push_back(set.id);
    return pending;
}

std::vector<GiftData> CollectionAlbum::takeDebts(const std::vector<GiftData>& mainPrize) {
    std::vector<GiftData> debts;
    // An empty main prize isn't marked as taken, so it stays due until there is something to give.
    if (isMainPrizeDue() && !mainPrize.empty()) {
        debts = mainPrize;
        record.totalRewardCollected = true;
    }
    // The exchange marks a page while its gift is collected, so a second call brings nothing. It
    // isn't reached for an incomplete page, which keeps its mark as it was.
    for (CollectionSet& set : sets)
        if (set.isSetCompleted() && !std::exchange(set.rewarded, true)) debts.push_back(set.giftData);
    return debts;
}

CollectionSet* CollectionAlbum::findSet(std::string_view setId) {
    const auto found = std::ranges::find(sets, setId, &CollectionSet::id);
    return found == sets.end() ? nullptr : &*found;
}

// The pointer leads into the album's own list and is good only until the pages are changed or
// cleared.
const CollectionSet* CollectionAlbum::getSetForItem(std::string_view itemId) const {
    for (const CollectionSet& set : sets)
        if (set.find(itemId)) return &set;
    return nullptr;
}

bool CollectionAlbum::saveSeenItems(std::string_view setId) {
    CollectionSet* set = findSet(setId);
    if (!set || set->newItems() == 0) return false;
    for (SetItem& item : set->items) item.newItem = false;
    return true;
}

// ---- from one to the next

void CollectionAlbum::begin(int iteration, const std::string& name) {
    // All fields that aren't named here go back to their defaults, the held crowns and the crown
    // book among them.
    record = {.iteration = iteration, .name = name};
    sets.clear();
}

void CollectionAlbum::turnGrand() {
    // Has to come before the pages are cleared, since crowns() adds up those that lie in them.
    // From then on the record alone holds the sum.
    record.heldCrowns = crowns();
    record.collectionType = CollectionType::GRAND;
    record.totalRewardCollected = record.welcomeShown = false;
    record.pendingProgressUpdate = 0;
    record.pendingReward.clear();
    sets.clear();
}

}  // namespace game
