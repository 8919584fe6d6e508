/*
 * Plays movies by library and name though the game hasn't loaded them, and checks the frame
 * reached as well as the errors for a wrong frame or name.
 */
#include <gmock/gmock.h>

#include "core/Error.h"
#include "tests/support/TestGame.h"
#include "tools/player/MovieStrip.h"

namespace game {

namespace {

using player::MovieStrip;
using testing::HasSubstr;
using testing::ThrowsMessage;

TEST(MovieStripTest, PlaysMoviesOfLibrariesThatTheGameHasNotLoaded) {
    TestGame game;
    game.start();
    game.play([&] {
        const MovieStrip comic(*game, "story", "Story_2_mc");
        // Both ends of the range belong to it: 0 and 340 work, 341 is one too many.
        for (const int frame : {0, 1, 139, 340})
            EXPECT_EQ(dynamic_cast<frondel::Movie&>(*comic.playedTo(frame)).frame(), frame);
        EXPECT_THAT([&] { comic.playedTo(341); }, ThrowsMessage<core::Error>(HasSubstr("0 to 340")));

        // The board's library isn't called like its atlas.
        EXPECT_GT(MovieStrip(*game, "library", "match_anim").playedTo(9)->width(), 0);
        EXPECT_THAT([&] { MovieStrip(*game, "gate", "gate"); },
                    ThrowsMessage<core::Error>(HasSubstr("gate_exitMc")));
    });
}

}  // namespace

}  // namespace game
