#include "engine/gfx/TextureMemory.h"
#include "game/kit/resources/SharedArt.h"
#include "game/kit/resources/SpecialResourceManager.h"
#include "platform/fake/FakePlatform.h"
#include "tests/game/kit/screens/GameWithScreens.h"

namespace game {
namespace {

class SharedArtTest : public GameWithScreens {
protected:
    static ResourceLoadLibrary set() { return ResourceMapper::createInstalledLibrary("musicBox"); }
    Ref<SharedArt> hold() {
        return game.play([&] { return Ref<SharedArt>(SharedArt::of(set())); });
    }
};

TEST_F(SharedArtTest, IsLoadedOnceAndGoesWithItsLastHolder) {
    const double before = textureMemory();
    Ref<SharedArt> first = hold(), second = hold();
    EXPECT_EQ(first, second);
    EXPECT_EQ(first->state(), SharedArt::LOADING);
    EXPECT_FALSE(first->atlas());
    game.wait(0.1);
    EXPECT_EQ(first->state(), SharedArt::READY);
    EXPECT_TRUE(first->atlas() && first->library());
    const double held = textureMemory();
    EXPECT_GT(held, before + 1);

    game.play([&] { first = nullptr; });
    game.wait(0.1);
    EXPECT_EQ(textureMemory(), held);
    game.play([&] { second = nullptr; });
    game.wait(0.1);
    EXPECT_EQ(textureMemory(), before);
}

TEST_F(SharedArtTest, WhatAScreenHasLoadedIsNotLoadedAgain) {
    const double before = textureMemory();
    const Ref<SpecialResourceManager> screen = game.play([] {
        const auto resources = make<SpecialResourceManager>();
        resources->resourceLibrary = {set()};
        resources->loadResources();
        return Ref(resources);
    });
    game.wait(0.1);
    const double held = textureMemory();
    EXPECT_GT(held, before + 1);

    Ref<SharedArt> art = hold();
    game.wait(0.1);
    EXPECT_TRUE(art->atlas() && art->library());
    EXPECT_EQ(textureMemory(), held);
    game.play([&] { screen->destroy(); });
    game.wait(0.1);
    EXPECT_TRUE(art->atlas() && art->library());
    EXPECT_EQ(textureMemory(), held);
    game.play([&] { art = nullptr; });
    game.wait(0.1);
    EXPECT_EQ(textureMemory(), before);
}

TEST_F(SharedArtTest, AFailedOneIsTriedAgainForItsNextHolder) {
    const platform::Path list = "assets/4x/musicBox.xml";
    const std::string text = game.device.files->read(platform::Root::INSTALL, list).value();
    game.device.files->put(platform::Root::INSTALL, list, "<broken");
    const Ref<SharedArt> first = hold();
    int changes = 0;
    first->changed.addListener(always([&] { ++changes; }));
    game.wait(0.1);
    EXPECT_EQ(first->state(), SharedArt::FAILED);
    EXPECT_FALSE(game.takeErrors().empty());

    game.device.files->put(platform::Root::INSTALL, list, text);
    EXPECT_EQ(hold(), first);
    game.wait(0.1);
    EXPECT_EQ(first->state(), SharedArt::READY);
    EXPECT_EQ(changes, 2);
}

TEST_F(SharedArtTest, NobodyWaitsForOneThatWasLetGo) {
    Ref<SharedArt> art = hold();
    game.play([&] { art = nullptr; });
    const Ref<PlainScreen> screen = make<PlainScreen>();
    show(screen);
    waitForGate();
    EXPECT_TRUE(isShown(screen));
}

}  // namespace
}  // namespace game
