/*
 * Plays several devices that share one player's record of crowns and checks that their balances
 * agree once they have exchanged notes. A device changes its own album with addCrowns or
 * withdrawDuplicates, then meets a record, and the notes it returns become the record for whoever
 * meets next. The fixture keeps the latest notes in a member, so the order of meetings decides who
 * knows what.
 */
#include <gmock/gmock.h>
#include <random>

#include "tests/game/events/collection/LiveAlbum.h"

namespace game {
namespace {

/// A phone or a tablet, and what it does when the player's record is read.
struct CrownDevice {
    std::string name;
    CollectionAlbum album = emptyAlbum();

    /// What arrives there.
    Value meet(const Value& record) {
        // Tests replace the whole album, and the name in its book with it, so the name is set
        // again before the notes are joined.
        album.record.crownBook.device = name;
        album.joinCrowns(record);
        return toValue(album.record.crownBook.notes);
    }
    int crowns() const { return album.crowns(); }
};

class CrownBookTest : public testing::Test {
protected:
    core::Context context;
    const core::Context::Entry entry{context};
    CrownDevice phone{"phone"}, tablet{"tablet"};
    Value record;

    // One round isn't enough: with 30 on the phone and 20 on the tablet, the phone first meets a
    // record without the tablet's 20 and hears of them in the second round.
    void meetAll(int times = 2) {
        for (int time = 0; time < times; ++time)
            for (CrownDevice* device : {&phone, &tablet}) record = device->meet(record);
    }
};

TEST_F(CrownBookTest, WhatBothEarnAddsUpAndIsSpentOnce) {
    phone.album.addCrowns(30);
    tablet.album.addCrowns(20);
    meetAll();
    EXPECT_EQ(phone.crowns(), 50);
    EXPECT_EQ(tablet.crowns(), 50);
    // The tablet spends more than the 20 it earned itself, so the spending has to reach the shared
    // sum: 50 - 45 + 2 = 7.
    tablet.album.withdrawDuplicates(45);
    phone.album.addCrowns(2);
    meetAll();
    EXPECT_EQ(phone.crowns(), 7);
    EXPECT_EQ(tablet.crowns(), 7);
}

/// Answers of the server are lost, two devices write over one another, and writes come late.
TEST_F(CrownBookTest, OnABadNetworkNoCrownIsLostOrComesTwice) {
    // The seeds are fixed, so a failure can be replayed from the seed in its message.
    for (unsigned seed = 1; seed <= 300; ++seed) {
        std::mt19937 chance(seed);
        const auto draw = [&](int most) { return static_cast<int>(chance() % most); };
        CrownDevice devices[] = {{"phone"}, {"tablet"}, {"old phone"}};
        // The empty first record stands for a player without notes, and keeps the index below
        // valid before the first write.
        std::vector<Value> written = {Value()};
        int earned = 0;
        for (int turn = 0; turn < 60; ++turn) {
            CrownDevice& device = devices[draw(3)];
            if (draw(2) == 0) {
                const int count = draw(9);
                device.album.addCrowns(count);
                earned += count;
            } else if (draw(4) == 0 && earned > 40) {
                // A device spends no more than it knows of. As the true sum is above 40 before, it
                // is at least 36 after.
                const int count = std::min(device.crowns(), 5);
                device.album.withdrawDuplicates(count);
                earned -= count;
            } else {
                // Reads the newest record or the one before it; with a single record the remainder
                // is 0. What is then written may lack the notes of the write it skipped.
                const Value update = device.meet(written[written.size() - 1 - draw(2) % written.size()]);
                // One update in three is dropped, although the device has already taken in what it
                // met.
                if (draw(3) > 0) written.push_back(update);
            }
        }
        // Two rounds without losses: the first gathers what the three devices know, the second
        // brings it to those who met early.
        Value last = written.back();
        for (int time = 0; time < 2; ++time)
            for (CrownDevice& device : devices) last = device.meet(last);
        for (const CrownDevice& device : devices) EXPECT_EQ(device.crowns(), earned) << seed << device.name;
    }
}

/// The server's pages tell the crowns, too, sometimes before the record does.
TEST_F(CrownBookTest, ANewDeviceGetsThemOnce) {
    phone.album.addCrowns(30);
    Value::List pages = emptyPages();
    pages[0]["duplicates"] = 30;
    for (const bool arePagesFirst : {true, false}) {
        // The phone hasn't met the tablet's notes, so both orders start from a record with the
        // phone's 30 alone.
        record = phone.meet({});
        tablet.album = {.record = {.iteration = 1}};
        if (arePagesFirst) takeSets(tablet.album, pages);
        record = tablet.meet(record);
        if (!arePagesFirst) takeSets(tablet.album, pages);
        record = tablet.meet(record);
        EXPECT_EQ(tablet.crowns(), 30) << arePagesFirst;
    }
    phone.album.addCrowns(5);
    meetAll();
    EXPECT_EQ(tablet.crowns(), 35);
    EXPECT_EQ(phone.crowns(), 35);
}

TEST_F(CrownBookTest, WhatBothHaveSpentLeavesNoDebtToWhoEarns) {
    phone.album.addCrowns(30);
    meetAll();
    // Both spend the same 30 before they meet, which makes 60 spent of 30. The tablet must still
    // see the 4 it earns later, while the phone stays at 0, so here the balances differ.
    for (CrownDevice* device : {&phone, &tablet}) device->album.withdrawDuplicates(30);
    meetAll();
    tablet.album.addCrowns(4);
    meetAll();
    EXPECT_EQ(tablet.crowns(), 4);
    EXPECT_EQ(phone.crowns(), 0);
}

TEST_F(CrownBookTest, FilesThatAreOlderThanTheRecordLoseNothing) {
    phone.album.addCrowns(8);
    CollectionAlbum copy = phone.album;
    record = phone.meet(record);
    phone.album = copy;  // it ended before that was saved
    phone.album.addCrowns(2);
    record = phone.meet(record);
    EXPECT_EQ(phone.crowns(), 10);
    // This copy knows 10 of the 25 crowns that the record will hold, so the missing 15 must come
    // back from the record.
    copy = phone.album;
    phone.album.addCrowns(15);
    record = phone.meet(record);
    phone.album = copy;
    meetAll();
    EXPECT_EQ(phone.crowns(), 25);
    EXPECT_EQ(tablet.crowns(), 25);
    phone.album = emptyAlbum();  // installed anew
    meetAll();
    EXPECT_EQ(phone.crowns(), 25);
    phone.album.withdrawDuplicates(5);
    meetAll();
    EXPECT_EQ(phone.crowns(), 20);
    EXPECT_EQ(tablet.crowns(), 20);
}

TEST_F(CrownBookTest, TheyOutliveTheTurnToGold) {
    phone.album.addCrowns(12);
    tablet.album.addCrowns(3);
    meetAll();
    // The phone turns first, so the two meet once while their albums are of different kinds; 12 +
    // 3 + 5 must still make 20.
    phone.album.turnGrand();
    takeSets(phone.album, emptyPages(CollectionType::GRAND));
    phone.album.addCrowns(5);
    meetAll();
    tablet.album.turnGrand();
    takeSets(tablet.album, emptyPages(CollectionType::GRAND));
    meetAll();
    EXPECT_EQ(phone.crowns(), 20);
    EXPECT_EQ(tablet.crowns(), 20);
}

TEST_F(CrownBookTest, BrokenNotesCountForNothing) {
    phone.album.addCrowns(12);
    // The big amount still fits an int of 32 bits, so being readable isn't enough to be counted.
    for (const char* broken : {"3", "{}", "[3]", R"([{"device":"x","own":2000000000,"number":1}])",
                               R"([{"device":"x","own":5,"number":0}])", R"([{"device":"x"}])"})
        phone.meet(parseJson(broken).value());
    EXPECT_EQ(phone.crowns(), 12);
}

}  // namespace
}  // namespace game
