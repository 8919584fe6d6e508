/*
 * Checks two developer tools around the collection album: trials that fill albums for many
 * imaginary players, and a generator that makes up albums for listed player ids. Both run inside a
 * started game, and in both cases the player's own album or id must come out unchanged.
 */
#include "game/cheats/screens/AlbumTrials.h"
#include "game/cheats/tools/DeveloperTables.h"
#include "game/cheats/tools/FakeDataGenerator.h"
#include "tests/game/cheats/CheatPlayer.h"
#include "tests/game/events/collection/CollectionPlayer.h"

namespace game {
namespace {

// Counts line ends, so a heading adds one: 20 players give 21.
size_t countLines(const std::string& text) { return std::ranges::count(text, '\n'); }

TEST(AlbumTrialsTest, ManyPlayersFillTheirAlbumsAndThePlayersOwnStays) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        haveAlbum(game);
        const CollectionAlbum& album = CollectionFeatureManager::getInstance()->album();
        const int copies = album.copies();
        const PlayersTable table = tryPlayers(album, 20);
        EXPECT_EQ(countLines(table.players), 21);
        EXPECT_EQ(countLines(table.steps), 501);
        // Players are numbered from 0, so 19 is the last, and its row must show a full album.
        EXPECT_NE(table.players.find(join("\n19,", album.getTotalItemsAmount(), ",")), std::string::npos);
        EXPECT_EQ(countLines(tryPages(album, *CollectionFeatureManager::getInstance()->config())), 11);
        EXPECT_EQ(album.copies(), copies);
    });
}

TEST(AlbumTrialsTest, MadeUpAlbumsGoToOthersWheneverTheProgramEnds) {
    TestGame game;
    game.start();
    std::string own;
    game.playThrough([&] {
        haveAlbum(game);
        own = appData()->playerId();
        // The blank line in the middle must not become a player with an empty id.
        saveTable("players.csv", "anna\n\nberta\n");
    });
    // The program is killed shortly after the start, a little later and after a long run. The own
    // id must be back after each launch, wherever the generator was stopped.
    for (const double seconds : {0.5, 4.0, 400.0}) {
        const Ref generator =
            game.play([] { return Ref(make<FakeDataGenerator>(readTable("players.csv"))); });
        game.play([&] { generator->startGenerate(); });
        game.wait(seconds);
        game.killAndLaunch();
        game.waitForFirstScreen();
        EXPECT_EQ(game.play([] { return appData()->playerId(); }), own);
    }
    // A set, because the same player is asked for again in the repeated runs.
    std::set<std::string> asked;
    for (const auto& call : game.device.backend->requestsLike("POST functions/getSets"))
        asked.insert(call.body["playerId"].text());
    EXPECT_THAT(asked, testing::UnorderedElementsAre(own, "anna", "berta"));
}

}  // namespace
}  // namespace game
