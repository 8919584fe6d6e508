#include "engine/gfx/TextureMemory.h"
#include "game/events/Events.h"
#include "game/kit/resources/ResourceMapper.h"
#include "tests/game/events/streak/StreakPlayer.h"

namespace game {
namespace {

ResourceLoadLibrary smallSet() { return ResourceMapper::createInstalledLibrary("musicBox", "musicBox"); }

/// The music box brings a small set, until the test ends.
void haveArt(Event::Art::Where where) {
    auto& cards = const_cast<std::vector<Event>&>(events());
    std::ranges::find(cards, "streak", &Event::name)->art = {{smallSet, where}};
}

MAP_TEST(EventArtTest, IsThereWhereItsCardWantsIt) {
    using Art = Event::Art;
    const struct {
        Art::Where where;
        bool isOnMap, isInLevel;
    } cases[] = {{Art::MAP, true, false}, {Art::LEVELS, false, true}, {Art::BOTH, true, true}};
    playUpTo(27);
    configureStreak(game);
    for (const auto& [where, isOnMap, isInLevel] : cases) {
        haveArt(where);
        game.show<LevelPack>();
        EXPECT_EQ(eventAtlas(smallSet()) && eventLibrary(smallSet()), isOnMap) << where;
        game.startLevel(28);
        EXPECT_EQ(eventAtlas(smallSet()) && eventLibrary(smallSet()), isInLevel) << where;
    }
}

MAP_TEST(EventArtTest, GoesBehindTheCurtainAfterItsEvent) {
    playUpTo(27);
    configureStreak(game);
    haveArt(Event::Art::BOTH);
    game.show<LevelPack>();
    stayAway(game, 24);
    EXPECT_FALSE(streak()->IsEventReady());
    EXPECT_TRUE(eventAtlas(smallSet())) << "Its icon may still stand there";
    game.show<LevelPack>();
    EXPECT_FALSE(eventAtlas(smallSet()));
}

/// Of the 150 MiB that a phone gives.
TEST(TextureMemoryTest, LeavesRoomForEvents) {
    TestGame game;
    game.start();
    game.play([] { playUpTo(60); });
    game.show<LevelPack>();
    game.wait(3);
    EXPECT_LE(textureMemory(), 103);
    game.startLevel(61);
    game.wait(3);
    EXPECT_LE(textureMemory(), 124);
}

}  // namespace
}  // namespace game
