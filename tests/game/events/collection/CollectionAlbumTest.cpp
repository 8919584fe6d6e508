/*
 * Checks what an album does with gifts, prizes, crowns and the server's answers, on plain data and
 * without a running game. Each test begins with an empty album of ten pages with nine items and
 * the live configuration; own() puts copies into it, and the drop functions or takeSets() change
 * it in place. The balls come from a random source with a fixed seed, so the counts repeat from
 * run to run. The records of two devices are compared as short texts, and the last test plays
 * whole albums to measure how many items they take.
 */
#include <gmock/gmock.h>
#include <iostream>
#include <numeric>
#include <set>

#include "game/kit/tools/MathUtils.h"
#include "tests/game/events/collection/LiveAlbum.h"

namespace game {
namespace {

using testing::ElementsAre;

class CollectionAlbumTest : public testing::Test {
protected:
    // The body runs after all members have been set up, so the entry into the context exists
    // before the singleton is asked for. Each test has a new fixture and so begins with the same
    // seed.
    CollectionAlbumTest() { core::singleton<RandomSource>()->seed(11); }

    core::Context context;
    const core::Context::Entry entry{context};
    CollectionAlbum album = emptyAlbum();
    CollectionFeatureConfig config = liveAlbumConfig();

    /// The first items have one copy, and the very first one has all others.
    void own(int copies, int different) {
        // The items owned are the first ones of the album, and amounts are set and not added, so a
        // test can call this again. copies must not be less than different, or the first item
        // would get a negative amount. With 60 and 20 it ends up with 1 + 40 = 41.
        for (CollectionSet& set : album.sets)
            for (SetItem& item : set.items) item.amount = different-- > 0 ? 1 : 0;
        album.sets[0].items[0].amount += copies - album.copies();
    }

    int newOnesIn(int gifts) {
        int count = 0;
        for (int gift = 0; gift < gifts; ++gift) {
            // Each gift goes to a fresh trial, so all of them meet the same album.
            CollectionAlbum trial = album;
            // The item comes back with its amount after the drop: 1 for a first copy, more for a
            // double.
            count += dropItems(trial, config, 1).items[0].amount == 1;
        }
        return count;
    }
};

TEST_F(CollectionAlbumTest, DoublesStayWithinTheirBands) {
    config.checkBallsCount = 450;
    // A band holds the copies from which it applies, then the least and the most doubles for each
    // different item. Below the least only doubles come, from the most on only new ones, in
    // between either. With 60 copies of 20 items it is 40 / 20 = 2, less than the 3 of the first
    // band: nothing new. With 120 of 40 it is 80 / 40 = 2, which the band from 100 on allows.
    config.ratios = {{40, 3, 4}, {50}, {100, 2, 3}};  // the second has no numbers
    const struct {
        const char* what;
        int copies, different, newOnes;  // of a hundred; -1 for some
    } cases[] = {{"the first fifteen are new", 10, 10, 100},
                 {"then any can come", 16, 16, -1},
                 {"too few doubles", 60, 20, 0},
                 {"just enough", 40, 9, -1},
                 {"from its first copy on", 40, 40, 0},
                 {"and not before", 39, 39, -1},
                 {"the last band that fits counts", 120, 60, 0},
                 {"with as many as it wants at least, any", 120, 40, -1},
                 {"with the most, a new one", 120, 30, 100},
                 {"in the end all are new", 451, 89, 100}};
    for (const auto& [what, copies, different, newOnes] : cases) {
        own(copies, different);
        const int found = newOnesIn(100);
        if (newOnes < 0)
            EXPECT_TRUE(found > 0 && found < 100) << what << ": " << found;
        else
            EXPECT_EQ(found, newOnes) << what;
    }
    // Now the band from 40 stands last, and it fits 120 copies too. 80 / 40 = 2 doubles are too
    // few for its 3, so nothing new comes, though the band from 100 would let some in.
    std::swap(config.ratios[0], config.ratios[2]);
    own(120, 40);
    EXPECT_EQ(newOnesIn(50), 0) << "the order of the bands counts, not their numbers";
}

TEST_F(CollectionAlbumTest, SixThatAreSeenTogetherAreDifferent) {
    // Eight different items are enough for six unlike ones, and they all lie in the first page. 92
    // doubles for 8 items make 11.5, far below the 1000 that follows.
    own(100, 8);
    config.ratios = {{0, 1000, 1001}};  // only doubles
    const CollectionDrop drop = dropItems(album, config, 14);
    ASSERT_EQ(drop.items.size(), 14u);
    for (const auto& [from, to] : {std::pair{0, 6}, {6, 12}, {12, 14}}) {
        std::set<std::string> together;
        for (int item = from; item < to; ++item) together.insert(drop.items[item].id);
        EXPECT_EQ(together.size(), to - from);
    }
    // A double brings as many crowns as its rarity, and the album had none before.
    EXPECT_EQ(album.crowns(),
              std::accumulate(drop.items.begin(), drop.items.end(), 0,
                              [](int sum, const SetItem& item) { return sum + item.rarity; }));
    EXPECT_EQ(album.sets[0].duplicates, album.crowns()) << "all lie in the first page";
}

TEST_F(CollectionAlbumTest, WhatHasNoRoomIsLeft) {
    own(89, 89);
    const SetItem last = dropUniqItems(album, config, 1).items.at(0);
    EXPECT_EQ(last.id, "ball10_9");
    EXPECT_TRUE(album.isAllSetsCompleted());
    EXPECT_EQ(dropItems(album, config, 5).left, 5);
    EXPECT_EQ(dropUniqItems(album, config, 2).left, 2);
    own(88, 88);
    // Two of 90 are missing and twelve are asked for: what comes and what is left add up to the
    // twelve.
    const CollectionDrop some = dropUniqItems(album, config, 12);
    EXPECT_EQ(some.items.size(), 2u);
    EXPECT_EQ(some.left, 10);

    own(60, 60);
    // Sixty different items are already beyond this limit. An ordinary gift then gives nothing,
    // while one of unique items still gives a single one of the three.
    config.maxUniqueCount = 50;  // it was higher yesterday
    EXPECT_EQ(dropItems(album, config, 3).left, 3);
    EXPECT_EQ(dropUniqItems(album, config, 3).items.size(), 1u);
    for (CollectionSet& set : album.sets) set.rarity = -50;
    EXPECT_EQ(dropUniqItems(album, config, 1).items.size(), 1u) << "weights that nobody can reach";
    album.sets.clear();
    EXPECT_EQ(dropItems(album, config, 4).left, 4);
    EXPECT_TRUE(dropTutorialItem(album).items.empty());
}

TEST_F(CollectionAlbumTest, TheLessonsItemIsAlwaysTheFirst) {
    // The first page now stands last, so the item can't be found by its place.
    std::ranges::reverse(album.sets);
    // The second time it is a double, yet it brings no crowns and doesn't move the bar. Both
    // copies still have to be told to the server.
    for (int times = 1; times <= 2; ++times) {
        EXPECT_EQ(dropTutorialItem(album).items.at(0).id, "ball1_1");
        EXPECT_TRUE(album.sets.back().items[0].newItem);
        EXPECT_EQ(album.crowns(), 0);
        EXPECT_EQ(album.record.pendingProgressUpdate, 0);
        EXPECT_EQ(album.untold.size(), times);
    }
}

TEST_F(CollectionAlbumTest, WhatIsFoundIsNewUntilItsPageIsOpened) {
    const int found = static_cast<int>(dropItems(album, config, 5).items.size());
    const auto news = [&] {
        return std::accumulate(album.sets.begin(), album.sets.end(), 0,
                               [](int sum, const CollectionSet& set) { return sum + set.newItems(); });
    };
    EXPECT_EQ(news(), found);
    EXPECT_EQ(album.record.pendingProgressUpdate, found);
    // This answer counts no copies at all, yet the marks belong to the device and stay.
    takeSets(album, emptyPages());
    EXPECT_EQ(news(), found) << "whatever the server answers";
    for (CollectionSet& set : album.sets) album.saveSeenItems(set.id);
    EXPECT_EQ(news(), 0);
}

TEST_F(CollectionAlbumTest, DebtsArePaidOnce) {
    own(90, 90);
    const std::vector<GiftData> mainPrize{{"diamonds", 100}};
    // Ten full pages owe a gift each and the full album owes the main prize: 10 + 1 = 11. Taking
    // them also marks them as paid.
    EXPECT_EQ(album.takeDebts(mainPrize).size(), 11);
    EXPECT_TRUE(album.takeDebts(mainPrize).empty());
}

TEST_F(CollectionAlbumTest, PagesOfAnotherAlbumAreLeftBehind) {
    std::vector<Value> pages;
    // Two iterations by two kinds make four pages with the same id. Only the one that agrees with
    // the record in both is read.
    for (const int iteration : {1, 2})
        for (const int kind : {CollectionType::SIMPLE, CollectionType::GRAND}) {
            CollectionSet page = album.sets[0];
            page.iteration = iteration;
            page.collectionType = kind;
            pages.push_back(toValue(page));
        }
    const CollectionAlbum read = CollectionAlbum::read(toValue(album.record), pages, {});
    EXPECT_EQ(read.sets.size(), 1);
}

TEST_F(CollectionAlbumTest, CrownsAreTakenPageByPage) {
    album.sets[0].duplicates = 5;
    album.sets[1].duplicates = 4;
    // The first page gives its 5, the second the missing 2 of its 4. The next call wants 7 and
    // finds 2: the count stops at zero and doesn't go below.
    album.withdrawDuplicates(7);
    EXPECT_EQ(album.sets[0].duplicates, 0);
    EXPECT_EQ(album.sets[1].duplicates, 2);
    album.withdrawDuplicates(7);
    EXPECT_EQ(album.crowns(), 0);
}

// ---- the server

/// Tells how often it has counted the first item.
Value::List answerWith(int copies, int crowns = 0, int kind = CollectionType::SIMPLE) {
    Value::List pages = emptyPages(kind);
    pages[0]["items"].list()[0]["amount"] = copies;
    pages[0]["duplicates"] = crowns;
    return pages;
}

TEST_F(CollectionAlbumTest, TheServerIsToldEachCopyOnce) {
    // The total is the larger of what is owned and what the server has counted plus what waits;
    // all above the server's count is to be told. With 3 owned, 2 waiting and 3 counted that is 3
    // + 2 = 5, and 5 - 3 = 2 to tell. Copies sent without an answer aren't added, since the server
    // may have counted them already: 3 owned, 2 unanswered and 3 counted stay 3.
    const struct {
        const char* what;
        int owned, waiting, unanswered, told;  // copies
        int total, toTell;
    } cases[] = {{"it lacks two", 3, 0, 0, 1, 3, 2},
                 {"another device has found two", 1, 0, 0, 3, 3, 0},
                 {"two wait already", 3, 2, 0, 1, 3, 2},
                 {"they wait, and another device has found two", 3, 2, 0, 3, 5, 2},
                 {"the answer was lost", 3, 0, 2, 3, 3, 0},
                 {"the question was lost", 3, 0, 2, 1, 3, 2},
                 {"one of each", 3, 1, 1, 2, 3, 1}};
    for (const auto& [what, owned, waiting, unanswered, told, total, toTell] : cases) {
        album = emptyAlbum();
        album.sets[0].items[0].amount = owned;
        for (int copy = 0; copy < waiting + unanswered; ++copy)
            album.untold.push_back({"ball1_1", "row", copy >= waiting});
        takeSets(album, answerWith(told));
        EXPECT_EQ(album.sets[0].items[0].amount, total) << what;
        EXPECT_EQ(album.untold.size(), toTell) << what;
        // What the server hasn't counted has to be sent again, so no entry may stay marked as
        // sent.
        EXPECT_TRUE(std::ranges::none_of(album.untold, &CollectionItemVO::isSent)) << what;
    }
}

TEST_F(CollectionAlbumTest, CrownsOutliveTheTurnToGold) {
    album.addCrowns(23);
    takeSets(album, answerWith(0, 7));
    EXPECT_EQ(album.crowns(), 23) << "the device knows better";
    album.record.pendingProgressUpdate = 5;
    album.record.pendingReward = {album.sets[0].items[0]};
    album.turnGrand();
    EXPECT_TRUE(album.record.pendingReward.empty()) << "it lies in the simple one";
    EXPECT_EQ(album.record.pendingProgressUpdate, 0) << "its bar begins anew";
    EXPECT_EQ(album.crowns(), 23);
    // Copied before the next answer changes the album, so that both answers meet the same state.
    CollectionAlbum poorer = album;
    takeSets(album, answerWith(0, 0, CollectionType::GRAND));
    EXPECT_EQ(album.crowns(), 23);
    takeSets(poorer, answerWith(0, 40, CollectionType::GRAND));
    EXPECT_EQ(poorer.crowns(), 40);
}

TEST_F(CollectionAlbumTest, AnswersWithoutAPageChangeNothing) {
    album.untold = {{"ball1_1", "row", true}};
    for (const Value& broken :
         {Value(), Value(3), Value::record({{"id", "set1"}}), Value::record({{"id", ""}})})
        EXPECT_FALSE(takeSets(album, {broken}));
    EXPECT_EQ(album.getTotalItemsAmount(), 90);
}

TEST_F(CollectionAlbumTest, ADoubleBringsCrownsWhateverTheServerSays) {
    config.ratios = {{0, 1000, 1001}};  // only doubles
    // One rarity would take crowns away, the other is close to the largest int. Either way the 5
    // crowns must stay, and a gift may add at most 14.
    for (const int rarity : {-1000, 2'000'000'000}) {
        Value::List pages = answerWith(1);
        pages[0]["items"].list()[0]["rarity"] = rarity;
        album = emptyAlbum();
        takeSets(album, pages);
        album.addCrowns(5);
        dropItems(album, config, 1);
        EXPECT_TRUE(album.crowns() >= 5 && album.crowns() < 20) << album.crowns();
    }
}

/// "5 0 welcomed 2 taken": the album, its kind, and what the player has seen and won of it.
std::string told(const CollectionUserData& record) {
    return join(record.iteration, " ", record.collectionType, record.welcomeShown ? " welcomed " : " new ",
                record.tutorialStep, record.totalRewardCollected.value_or(false) ? " taken" : "");
}

CollectionUserData recordOf(int iteration, int kind, bool isWelcomed, int lesson, bool isTaken = false) {
    // Named fields must stand in the order in which the struct declares them, or this doesn't
    // compile.
    return {.iteration = iteration,
            .collectionType = kind,
            .welcomeShown = isWelcomed,
            .tutorialStep = lesson,
            .totalRewardCollected = isTaken};
}

TEST_F(CollectionAlbumTest, TwoDevicesAgreeOnTheRecord) {
    // Within one album the higher lesson wins: 1 and 2 give 2. A simple album follows another
    // device to gold, while a golden one takes only the lesson from the simple half. The main
    // prize is told by tr for the simple half and by gtr for the golden one. A later iteration
    // replaces the whole record, even a higher lesson; an earlier one changes nothing.
    const struct {
        const char* what;
        CollectionUserData ours;
        const char *known, *result;
    } cases[] = {
        {"nothing is known", recordOf(5, 0, true, 1), "{}", "5 0 welcomed 1"},
        {"nothing is said", recordOf(5, 0, true, 1), R"({"it":0,"ty":0,"wr":false})", "5 0 welcomed 1"},
        {"an older album", recordOf(5, 0, false, 0),
         R"({"it":4,"ty":1,"wr":true,"ts":2,"tr":true,"gtr":true})", "5 0 new 0"},
        {"the golden half", recordOf(5, 0, false, 2, true),
         R"({"it":5,"ty":1,"wr":true,"ts":1,"tr":true,"gtr":false})", "5 1 welcomed 2"},
        {"the simple half", recordOf(5, 1, false, 2), R"({"it":5,"ty":0,"wr":true,"ts":3,"tr":true})",
         "5 1 new 3"},
        {"the same", recordOf(5, 0, false, 1), R"({"it":5,"ty":0,"wr":true,"ts":2,"tr":true,"gtr":false})",
         "5 0 welcomed 2 taken"},
        {"the next album", recordOf(4, 1, true, 2, true), R"({"it":5,"ty":0,"wr":true,"ts":1,"tr":false})",
         "5 0 welcomed 1"},
    };
    for (const auto& [what, ours, known, result] : cases) {
        album.record = ours;
        const CollectionRecordMerge merge = mergeRecord(album.record, parseJson(known).value());
        follow(album, merge);
        EXPECT_EQ(told(album.record), result) << what;
        EXPECT_EQ(album.sets.empty(), merge.isOtherAlbum || merge.isOtherKind) << what;
        // The update is what this device sends back. Taking it in again must change nothing, or
        // two devices would never come to rest.
        follow(album, mergeRecord(album.record, merge.update));
        EXPECT_EQ(told(album.record), result) << what << ", again";
        // The next case needs pages, or the check above would find them empty from before.
        if (album.sets.empty()) album = emptyAlbum();
    }
    EXPECT_TRUE(mergeRecord(album.record, parseJson(R"({"it":5,"ty":0})").value()).update.isNone());
}

// ---- balance

/// How many items it takes until each page is full, by the live configuration. Crowns buy chests of five.
TEST_F(CollectionAlbumTest, AnAlbumTakesAboutHundredAndSixtyItems) {
    constexpr int PLAYERS = 200, CHEST = 45, OF_CHEST = 5, OF_PRESENT = 4;
    std::vector<int> full(10);
    int crowns = 0;
    for (int player = 0; player < PLAYERS; ++player) {
        album = emptyAlbum();
        dropTutorialItem(album);
        dropItems(album, config, 3);
        int spent = 0;
        std::vector<bool> wasFull(10);
        while (!album.isAllSetsCompleted()) {
            // Kept from before the payment: crowns() is lower afterwards, and the size of the gift
            // still depends on it.
            const bool canBuy = album.crowns() >= CHEST;
            if (canBuy) album.withdrawDuplicates(CHEST), spent += CHEST;
            dropItems(album, config, canBuy ? OF_CHEST : OF_PRESENT);
            for (size_t page = 0; page < full.size(); ++page)
                if (album.sets[page].isSetCompleted() && !wasFull[page]) {
                    wasFull[page] = true;
                    // Read after a whole gift, so the count can lie up to 4 above the very item
                    // that filled the page.
                    full[page] += album.copies();
                }
        }
        // What was spent counts too, so this is all that the doubles have brought.
        crowns += spent + album.crowns();
    }
    std::string told;
    // The division writes back into full, so the limits below compare averages and not sums. This
    // loop has to stay in front of them.
    for (int& copies : full) told += join(copies /= PLAYERS, " ");
    std::cout << join("Pages are full after ", told, "items, which bring ", crowns / PLAYERS, " crowns\n");
    EXPECT_LT(full.front(), 60);
    EXPECT_LT(full.back(), 190);
    EXPECT_GT(full.back(), 130);
}

}  // namespace
}  // namespace game
