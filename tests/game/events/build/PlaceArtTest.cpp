#include "engine/gfx/TextureMemory.h"
#include "game/kit/resources/SharedArt.h"
#include "tests/game/events/build/PlacePlayer.h"

namespace game {
namespace {

/// The pictures of all others would take twice the memory.
TEST(PlaceArtTest, HoldsOneStateOfEachThing) {
    TestGame game;
    game.start();
    game.playThrough([&] {
        beginBuildEvent(game, "build");
        mend(1, 1000);
        const auto held = [] {
            std::string states;
            for (int thing = 1; thing <= 6; ++thing)
                for (int state = 1; state <= 3; ++state)
                    if (SharedArt::find(buildManager()->bundle()->thing(thing, state)))
                        states += join(thing, ".", state, " ");
            return states;
        };
        game.show<BuildEventLocationScreen>();
        EXPECT_EQ(held(), "1.2 2.1 3.1 4.1 5.1 6.1 ");
        buyNext(game);
        EXPECT_EQ(held(), "1.3 2.1 3.1 4.1 5.1 6.1 ");
        game.show<LevelPack>();
        EXPECT_EQ(held(), "");
    });
}

TEST(PlaceArtTest, LeavesRoomForDialogsInAllPlaces) {
    constexpr double MOST = 110;  // MiB
    for (const auto& [place, day] : BUILD_EVENTS) {
        TestGame game;
        game.start();
        game.playThrough([&] {
            beginBuildEvent(game, place);
            for (const int upgrades : {0, 4, 5}) {
                mend(upgrades);
                game.show<BuildEventLocationScreen>();
                EXPECT_LE(textureMemory(), MOST) << place;
            }
        });
    }
}

}  // namespace
}  // namespace game
