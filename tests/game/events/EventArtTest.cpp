#include "engine/gfx/TextureMemory.h"
#include "game/calendar/Events.h"
#include "game/kit/resources/ResourceMapper.h"
#include "tests/game/events/streak/StreakPlayer.h"

namespace game {
namespace {

ResourceLoadLibrary smallSet() { return ResourceMapper::createInstalledLibrary("musicBox"); }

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

constexpr double PHONE = 150, FOR_A_DIALOG = 45, FOR_ONE_OVER_A_LEVEL = 25;  // MiB

TEST(TextureMemoryTest, WithoutEventsMostOfItIsFree) {
    TestGame game;
    game.start();
    game.play([] { playUpTo(60); });
    game.show<LevelPack>();
    game.wait(3);
    EXPECT_LE(textureMemory(), 95);
    game.startLevel(61);
    game.wait(3);
    EXPECT_LE(textureMemory(), 116);
}

/// Whatever runs at the same time, there is room for what opens next.
TEST(TextureMemoryTest, TheYearsWorstDayLeavesRoomForADialog) {
    constexpr double FRIDAY = 1'704'481'200'000, WEEK = 7 * 86'400'000.0;  // 2024-01-05, 19:00
    for (int week = 0; week < 53; ++week) {
        SCOPED_TRACE(week);
        MapTest test;
        test.game.playThrough([&] {
            playUpTo(200);
            test.game.device.time->setNow(FRIDAY + week * WEEK);
            test.game.useLiveConfiguration();
            ConfigManager::instance()->fetchConfigs();
            test.game.wait(0.1);
            test.enter();
            EXPECT_LE(textureMemory(), PHONE - FOR_A_DIALOG);
            test.game.startLevel(201);
            EXPECT_LE(textureMemory(), PHONE - FOR_ONE_OVER_A_LEVEL);
        });
    }
}

}  // namespace
}  // namespace game
