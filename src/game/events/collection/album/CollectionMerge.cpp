/*
 * Two merges, each between the album here and what the server tells. takeSets builds the pages
 * anew from an answer, adds the copies that the server lacks and books the crowns that came along.
 * mergeRecord compares the short player's record with ours without changing either, and follow
 * then writes its result into the album. If another album has begun elsewhere, follow drops the
 * pages, and takeSets has to fill them again.
 */
#include "game/events/collection/album/CollectionMerge.h"

#include "core/Log.h"

namespace game {

namespace {

constexpr int MOST_COPIES = 10000, MOST_CROWNS = 9;  // of a double

/// A page without items would be full from the start.
std::optional<CollectionSet> readSet(const Value& told) {
    // Amount and rarity are brought into their range here, so the sums made later can rely on
    // them. The picture's name is made from the two orders, whatever the answer says: item 5 of
    // page 3 is "item_3_5".
    auto set = fromValue<CollectionSet>(told);
    if (set.id.empty() || set.items.empty()) return {};
    for (SetItem& item : set.items) {
        item.amount = std::clamp(item.amount, 0, MOST_COPIES);
        item.rarity = std::clamp(item.rarity, 0, MOST_CROWNS);
        item.resourceName = join("item_", set.order, "_", item.order);
    }
    set.duplicates = std::max(0, set.duplicates);
    return set;
}

/// Copies that wait here are surely new to the server. Of those that were sent without an answer, its count
/// tells which have arrived.
void mergeItem(CollectionAlbum& album, SetItem& item, const SetItem* ours) {
    const auto isOfItem = [&](const CollectionItemVO& copy) {
        return copy.id == item.id && copy.parentObjectId == item.parentObjectId;
    };
    // Has to be counted before the entries are erased below.
    const int waiting = static_cast<int>(std::ranges::count_if(
        album.untold, [&](const CollectionItemVO& copy) { return isOfItem(copy) && !copy.isSent; }));
    // Our amount includes the waiting copies. With 5 here, 1 of them waiting, and 2 on the server,
    // 2 were lost: 3 copies go back into the queue and the amount is 5 again. If the server has 6,
    // nothing is lost, and the waiting one makes it 7.
    const int lost = ours ? std::max(0, ours->amount - waiting - item.amount) : 0;
    std::erase_if(album.untold, isOfItem);
    album.untold.insert(album.untold.end(), waiting + lost, {item.id, item.parentObjectId});
    item.amount += waiting + lost;
    if (ours) item.newItem = ours->newItem;
}

/// What was held while the album turned to gold goes on; if the server brings more, that counts.
void takeHeldCrowns(CollectionAlbum& album) {
    // The exchange empties the store, so held crowns count once. With 5 held and 3 in the album 2
    // are added; with 8 in the album, none.
    const int held = std::exchange(album.record.heldCrowns, 0);
    album.addCrowns(std::max(0, held - album.crowns()));
}

}  // namespace

bool takeSets(CollectionAlbum& album, const Value::List& answer) {
    // Kept for the crown book, which needs the difference at the end.
    const int crowns = album.crowns();
    std::vector<CollectionSet> sets;
    for (const Value& told : answer) {
        std::optional<CollectionSet> set = readSet(told);
        if (!set) {
            log(Level::WARNING, "A page of the collection has no items");
            continue;
        }
        const CollectionSet* ours = album.findSet(set->id);
        // Our own count of duplicates goes before the server's, except when clean data was asked
        // for.
        if (ours && !album.record.cleanData) set->duplicates = ours->duplicates;
        // A page that was rewarded on either side stays so, or its prize could be had twice.
        set->rewarded = set->rewarded || (ours && ours->rewarded);
        // `ours` points into the old pages, so these must stay in place until the loop is done.
        for (SetItem& item : set->items) mergeItem(album, item, ours ? ours->find(item.id) : nullptr);
        sets.push_back(std::move(*set));
    }
    // Up to here nothing in the album has changed, as only a readable page gets as far as
    // mergeItem.
    if (sets.empty()) return false;
    // The new list replaces the old one entirely: a page that the answer lacks, or that couldn't
    // be read, is gone.
    album.sets = std::move(sets);
    album.record.cleanData = false;
    // Asks whether there is a value, not whether it is true. Once it is known, even as false, the
    // pages no longer decide it.
    if (!album.record.totalRewardCollected) album.record.totalRewardCollected = album.isAllSetsRewarded();
    takeHeldCrowns(album);
    // The book takes crowns less `others` for this device's own doing. If the pages raise 10
    // crowns to 14, `others` grows by 4 and the own part stays as it was.
    album.record.crownBook.others += album.crowns() - crowns;
    // What was sent for other albums isn't counted here. Nobody looks at these any more.
    for (CollectionItemVO& copy : album.untold) copy.isSent = false;
    return true;
}

// ---- the player's record

namespace {

Value recordOf(const CollectionUserData& record) {
    // The golden half comes after the simple one, so a golden album counts the simple total reward
    // as taken, and its own only when it is.
    const bool isGrand = record.collectionType != CollectionType::SIMPLE;
    const bool isTaken = record.totalRewardCollected.value_or(false);
    return Value::record({{"it", record.iteration},
                          {"ty", record.collectionType},
                          {"wr", record.welcomeShown},
                          {"ts", record.tutorialStep},
                          {"tr", isGrand || isTaken},
                          {"gtr", isGrand && isTaken}});
}

// A record of nothing but zeros and false counts as none, and ours is written over it.
bool saysSomething(const Value& known) {
    return known.isRecord() && std::ranges::any_of(known.members(), [](const auto& member) {
               return member.value.isNumber() ? member.value.real() != 0 : member.value.flag();
           });
}

}  // namespace

CollectionRecordMerge mergeRecord(const CollectionUserData& record, const Value& known) {
    CollectionRecordMerge merge{recordOf(record)};
    if (!saysSomething(known)) return merge;
    // Without these three the record can't be compared. The empty result means that nothing is
    // written.
    for (const char* needed : {"it", "ty", "wr"})
        if (!known.find(needed)) return {};
    const int iteration = known["it"].integer();
    // An unknown kind is read as simple.
    const int kind =
        known["ty"].integer() == CollectionType::GRAND ? CollectionType::GRAND : CollectionType::SIMPLE;
    // Ours is a later album, say 4 against 3, so the flags there are out of date and ours are
    // written.
    if (record.iteration > iteration) return merge;

    merge.isOtherAlbum = record.iteration < iteration;
    merge.isOtherKind = !merge.isOtherAlbum && record.collectionType < kind;
    if (merge.isOtherAlbum || merge.isOtherKind) {
        // The flags of the last half or album say nothing of this one.
        const Value lesson = merge.update["ts"];
        merge.update = known;
        merge.update["ty"] = kind;
        if (merge.isOtherKind) merge.update["ts"] = std::max(lesson.integer(), known["ts"].integer());
        return merge;
    }
    const bool isAhead = record.collectionType > kind;  // then the other welcome was for the simple album
    for (const char* flag : {"wr", "tr", "gtr"})
        if (!isAhead || flag != std::string_view("wr"))
            merge.update[flag] = merge.update[flag].flag() || known[flag].flag();
    merge.update["ts"] = std::max(record.tutorialStep, known["ts"].integer());
    return merge;
}

void follow(CollectionAlbum& album, const CollectionRecordMerge& merge) {
    CollectionUserData& record = album.record;
    const Value& known = merge.update;
    if (merge.isOtherAlbum) {
        // Fields that aren't named here fall back to their defaults.
        record = {.iteration = known["it"].integer(), .collectionType = known["ty"].integer()};
        album.sets.clear();
    }
    if (merge.isOtherKind) album.turnGrand();
    record.welcomeShown = known["wr"].flag();
    record.tutorialStep = known["ts"].integer();
    // Asked only after the album may have turned golden, as its kind decides which of the two
    // rewards is meant.
    const Value* isTaken = known.find(album.isSimple() ? "tr" : "gtr");
    // False takes nothing back from what is known here. Where another album's record lacks the
    // key, the value is left empty, and takeSets finds it out from the pages.
    if (isTaken && isTaken->flag())
        record.totalRewardCollected = true;
    else if (merge.isOtherAlbum && !isTaken)
        record.totalRewardCollected.reset();
}

}  // namespace game
