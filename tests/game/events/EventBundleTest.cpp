#include <gmock/gmock.h>

#include "core/Json.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/remote/ConfigManager.h"
#include "game/calendar/EventBundle.h"
#include "game/calendar/EventMusic.h"
#include "game/kit/resources/SharedArt.h"
#include "game/kit/sound/MusicManager.h"
#include "game/names/Sounds.h"
#include "tests/platform/TemporaryFolder.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

using testing::HasSubstr;

constexpr const char* NAME = "decor_event/winter_fair";
const EventBundle::Files INTERFACE{"{0}x/ui/winter_fair_ui.png", "{0}x/ui/winter_fair_ui.xml",
                                   "winter_fair_ui.json", "winter_fair_ui_config.json"};
const EventBundle::Files MUSIC{"sounds/decor_location_music.ogg", "sounds/welcome_sound_decor.ogg"};

/// The real bundles, as the stand-in serves them, and a real disk.
class EventBundleTest : public testing::Test {
protected:
    EventBundleTest() {
        game.useDisk(disk.path());
        game.useLiveConfiguration();
        haveVersion(999);
        game.start();
        game.play([] { appData()->setMaxDoneLevel(9); });
    }

    /// The studio's list, before the game fetches it.
    void haveVersion(int version) {
        std::string& published = game.device.remoteValues->values["assetsBundles"];
        Value list = parseJson(published).value();
        for (Value& bundle : list["bundles"].list()) {
            bundle["assets"].list()[0]["version"] = version;
            bundle["level"] = 10;
        }
        published = toJson(list);
    }
    void publish(int version) {
        haveVersion(version);
        game.play([] { ConfigManager::instance()->fetchConfigs(); });
        game.wait(0.1);
    }
    Ref<EventBundle> need(const EventBundle::Files& files, const std::string& name = NAME) {
        return game.play([&] { return Ref<EventBundle>(make<EventBundle>(name, files)); });
    }
    void fetch(EventBundle* bundle) {
        game.play([&] { bundle->fetch(); });
        game.wait(5);  // two files at once, and a second between them
    }
    std::string musicOf(EventBundle* bundle) {
        return game.play([&] { return bundle->music("decor_location_music"); });
    }

    platform::TemporaryFolder disk;
    TestGame game;
};

TEST_F(EventBundleTest, BringsWhatAnEventIsMadeOf) {
    const Ref<EventBundle> bundle = need(INTERFACE), music = need(MUSIC);
    EXPECT_TRUE(bundle->isPublished());
    fetch(bundle);
    EXPECT_FALSE(bundle->isThere()) << "The player hasn't come far enough";
    EXPECT_EQ(musicOf(music), "");

    game.play([] { appData()->setMaxDoneLevel(10); });
    game.play([&] { music->fetch(); });
    fetch(bundle);
    EXPECT_TRUE(bundle->isThere() && music->isThere());
    EXPECT_EQ(bundle->progress(), 100);
    const Ref<SharedArt> art = game.play([&] {
        EXPECT_TRUE(bundle->json("winter_fair_ui_config.json").isRecord());
        EXPECT_TRUE(bundle->json("../../../stores/winterglow.json").isNone());
        EXPECT_TRUE(music->sound("welcome_sound_decor"));
        EXPECT_FALSE(music->sound("no_such_sound"));
        return Ref<SharedArt>(SharedArt::of(bundle->set("ui", "winter_fair_ui", "winter_fair_ui")));
    });
    game.wait(0.1);
    EXPECT_EQ(art->state(), SharedArt::READY);
}

TEST_F(EventBundleTest, SoundsMayComeAsMp3) {
    platform::FakeFiles& server = *game.device.files;
    for (const std::string& file : MUSIC) {
        const std::string published = join("live/static/bundles/", NAME, "/", file);
        const auto place = [](const std::string& text) { return platform::Path::from(text).value(); };
        server.put(platform::Root::INSTALL, place(replaceAll(published, ".ogg", ".mp3")),
                   server.read(platform::Root::INSTALL, place(published)).value());
    }
    std::string& published = game.device.remoteValues->values["assetsBundles"];
    published = replaceAll(published, ".ogg", ".mp3");
    publish(1000);
    game.play([] { appData()->setMaxDoneLevel(10); });
    const Ref<EventBundle> music = need(MUSIC);
    fetch(music);
    EXPECT_TRUE(music->isThere());
    EXPECT_THAT(musicOf(music), testing::EndsWith("decor_location_music.mp3"));
    game.play([&] { EXPECT_TRUE(music->sound("welcome_sound_decor")); });
}

TEST_F(EventBundleTest, ReadsTheLastCompleteVersionWhileTheNextIsOnItsWay) {
    game.play([] { appData()->setMaxDoneLevel(10); });
    const Ref<EventBundle> music = need(MUSIC), before = need(INTERFACE);
    fetch(music);
    fetch(before);
    publish(1000);
    EXPECT_THAT(musicOf(music), HasSubstr("/1000/")) << "It is small";
    EXPECT_THAT(musicOf(before), HasSubstr("/999/"));
    EXPECT_LT(before->progress(), 100);

    game.killAndLaunch();
    game.waitForFirstScreen();
    const Ref<EventBundle> after = need(INTERFACE);
    EXPECT_THAT(musicOf(after), HasSubstr("/999/"));
    fetch(after);
    EXPECT_THAT(musicOf(after), HasSubstr("/1000/"));
    game.play([] {
        const platform::Path old = "assetbundles/decor_event/winter_fair/999";
        EXPECT_FALSE(global<platform::Files>()->stat(platform::Root::STORAGE, old));
    });
}

/// A bad disk leaves files of the right length.
TEST_F(EventBundleTest, WhatCantBeReadIsFetchedAnewAtTheNextStart) {
    game.play([] { appData()->setMaxDoneLevel(10); });
    const Ref<EventBundle> bundle = need(INTERFACE);
    fetch(bundle);
    const platform::Path folder("assetbundles/decor_event/winter_fair/999");
    const platform::Path damaged[] = {folder / "4x/ui/winter_fair_ui.png",
                                      folder / "winter_fair_ui_config.json"};
    const auto find = [](const platform::Path& file) {
        return global<platform::Files>()->stat(platform::Root::STORAGE, file);
    };
    const Ref<SharedArt> art = game.play([&] {
        for (const platform::Path& path : damaged) {
            const double size = find(path).value().size;
            global<platform::Files>()->write(path, std::string(static_cast<size_t>(size), '\0'));
        }
        EXPECT_TRUE(bundle->json("winter_fair_ui_config.json").isNone());
        return Ref<SharedArt>(SharedArt::of(bundle->set("ui", "winter_fair_ui", "winter_fair_ui")));
    });
    game.wait(0.1);
    EXPECT_EQ(art->state(), SharedArt::FAILED);
    for (const platform::Path& path : damaged) EXPECT_FALSE(game.play([&] { return find(path); }));
    game.takeErrors();

    game.killAndLaunch();
    game.waitForFirstScreen();
    const Ref<EventBundle> after = need(INTERFACE);
    EXPECT_FALSE(after->isThere());
    fetch(after);
    EXPECT_TRUE(after->isThere());
}

TEST_F(EventBundleTest, MusicGoesOnUntilTheEventsOwnHasCome) {
    const platform::FakeMusicPlayer* player = game.device.audio->musicPlayers.at(0);
    const auto play = [&](MusicClass music) {
        game.play([&] { app()->mus->playLoop(music); });
        game.wait(3);
        return player->file;
    };
    game.wait(1);
    EXPECT_THAT(play(GamePlayS), HasSubstr("GamePlayS"));
    EXPECT_THAT(play(StreakPlayingS), HasSubstr("GamePlayS"));
    game.play([] {
        appData()->setMaxDoneLevel(10);
        fetchMusic(StreakPlayingS);
    });
    game.wait(5);
    EXPECT_THAT(play(StreakPlayingS), HasSubstr("StreakPlayingS"));
}

TEST_F(EventBundleTest, OnlyTheWholeNameCounts) {
    for (const char* name :
         {"winter_fair", "decor_event", "decor_event/winter", "../decor_event/winter_fair", ""})
        EXPECT_FALSE(need(INTERFACE, name)->isPublished()) << name;
    EXPECT_FALSE(need({"../../stores/winterglow.json"})->isThere());
}

}  // namespace
}  // namespace game
