/*
 * Checks the dates, levels and prices at which the collection event changes, on both sides of each
 * limit. The first test asks a calendar of its own, the others a running game that haveAlbum() has
 * prepared. They move the clock, the level or the crowns by one small step and then ask the event
 * again.
 */
#include "game/events/collection/album/AlbumCalendar.h"
#include "game/kit/tools/Clocks.h"
#include "tests/game/events/collection/CollectionPlayer.h"

namespace game {
namespace {

// ---- which album is on

Value albumOf(const char* name, int iteration, const char* start, const char* end) {
    return Value::record({{"enabled", true},
                          {"name", name},
                          {"iteration", iteration},
                          {"startDate", start},
                          {"endDate", end}});
}

MAP_TEST(CollectionCalendarTest, BetweenTwoAlbumsTheLastOneStays) {
    AlbumCalendar calendar;
    // The number and the album without a name give the two errors. Spring and late have the same
    // dates, and the first in the list is chosen.
    calendar.take(Value::List{Value(3), albumOf("", 9, "2027-01-01T00:00:00Z", "2028-01-01T00:00:00Z"),
                              albumOf("winter", 1, "2027-01-01T00:00:00Z", "2027-03-01T00:00:00Z"),
                              albumOf("spring", 2, "2027-03-05T00:00:00Z", "2027-06-01T00:00:00Z"),
                              albumOf("late", 3, "2027-03-05T00:00:00Z", "2027-06-01T00:00:00Z")});
    EXPECT_EQ(game.takeErrors().size(), 2u) << "what is no album is left out";
    // A start counts from its very second. An end alone changes nothing: winter stays on until
    // spring begins four days later, and spring stays as nothing follows it.
    const struct {
        const char *when, *album;
        bool isAnother;
    } cases[] = {{"2026-12-31T23:59:59Z", "", false},       {"2027-01-01T00:00:00Z", "winter", true},
                 {"2027-02-28T23:59:59Z", "winter", false}, {"2027-03-01T00:00:00Z", "winter", false},
                 {"2027-03-05T00:00:00Z", "spring", true},  {"2027-07-01T00:00:00Z", "spring", false}};
    for (const auto& [when, album, isAnother] : cases) {
        EXPECT_EQ(calendar.turnTo(Value(when).date()), isAnother) << when;
        EXPECT_EQ(calendar.album() ? calendar.album()->name : "", album) << when;
    }
    AlbumCalendar afterwards;
    afterwards.restore(calendar.source());
    EXPECT_EQ(afterwards.album()->name, "spring");
}

// ---- exact limits

MAP_TEST(CollectionCalendarTest, TheAlbumBeginsWithItsLevel) {
    haveAlbum(game);
    const int first = collection()->config()->availableFromLevel;
    for (const int level : {first - 1, first}) {
        appData()->setMaxDoneLevel(level);
        EXPECT_EQ(collection()->eventAvailable(), level == first);
    }
    // Cleared only once, since the lower level must leave them empty. That is why it has to come
    // first.
    album().sets.clear();
    for (const int level : {first - 2, first - 1}) {
        appData()->setMaxDoneLevel(level);
        app()->eventsManager->refreshData();
        game.wait(1);
        EXPECT_EQ(album().sets.empty(), level == first - 2) << "its pages come a level earlier";
    }
}

MAP_TEST(CollectionCalendarTest, TheGoldenAlbumNeedsMoreThanADay) {
    haveAlbum(game);
    knowAlbum();
    find(10);
    markPaid();
    album().record.totalRewardCollected = true;
    for (const Span left : {Span(24h), Span(24h + 1s)}) {
        // Moves the clock to where exactly this much is left. In the second turn that is one
        // second back, from 24 hours, which are too few, to one second more, which is enough.
        const Span way = collection()->config()->endDate - serverTime() - left;
        game.device.time->setNow(game.device.time->now() + way.count());
        EXPECT_EQ(collection()->tryStartGrandCollection(), left > 24h) << left.count();
    }
    EXPECT_FALSE(collection()->tryStartGrandCollection()) << "once";
}

MAP_TEST(CollectionCalendarTest, AChestCostsWhatItSays) {
    haveAlbum(game);
    knowAlbum();
    const auto& chests = collection()->rewardConfig()->tokenRewards;
    for (size_t chest = 0; chest < chests.size(); ++chest) {
        album().withdrawDuplicates(album().crowns());
        album().addCrowns(chests[chest].price - 1);
        // One crown short, the purchase must fail and take nothing.
        EXPECT_FALSE(CollectionPrizes::buyChest(chest));
        EXPECT_EQ(album().crowns(), chests[chest].price - 1);
        find(10);  // so that none is a double
        album().addCrowns(1);
        EXPECT_TRUE(CollectionPrizes::buyChest(chest));
        // Zero shows that the whole price was taken and that the chest brought no crowns of its
        // own.
        EXPECT_EQ(album().crowns(), 0);
    }
    EXPECT_FALSE(CollectionPrizes::buyChest(chests.size()));
}

MAP_TEST(CollectionCalendarTest, CrownsAreExplainedOnceTheyBuyAChest) {
    haveAlbum(game);
    knowAlbum();
    collection()->userData().duplicatesShown = false;
    album().addCrowns(collection()->rewardConfig()->tokenRewards[0].price - 1);
    // A reference into the record, so visit() reads what the map has written, and the 2 set below
    // goes into the record itself.
    int& step = collection()->userData().duplicatesTutorialStep;
    const auto visit = [&] {
        enter();
        game.wait(2);
        return step;
    };
    EXPECT_EQ(visit(), 0);
    album().addCrowns(1);
    EXPECT_EQ(visit(), 1);
    step = 2;
    EXPECT_EQ(visit(), 2) << "once";
}

}  // namespace
}  // namespace game
