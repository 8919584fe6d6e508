#include "engine/Display.h"
#include "game/app/AppData.h"
#include "game/app/AppLayers.h"
#include "game/events/build/BuildEventGate.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/resources/ResourceManager.h"
#include "game/map/LevelPack.h"
#include "game/menu/MainMenu.h"
#include "platform/fake/FakePlatform.h"
#include "tests/game/kit/screens/GameWithScreens.h"

namespace game {
namespace {

using testing::AllOf;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::SizeIs;

using ScreenChangeTest = GameWithScreens;

TEST_F(ScreenChangeTest, TheCurtainHidesTheChange) {
    const Ref<PlainScreen> first = make<PlainScreen>(), second = make<PlainScreen>();
    show(first);
    waitForGate();
    EXPECT_TRUE(isShown(first));

    show(second);
    game.wait(0.1);
    EXPECT_TRUE(isShown(first)) << "It shows until the curtain has closed";
    EXPECT_THAT(game->tree(), HasSubstr("gateMc"));
    game.play([&] {
        EXPECT_TRUE(app()->screenManager->isChangingProcess());
        EXPECT_TRUE(AndroidBackButton::getInstance()->isLocked());
        EXPECT_TRUE(app()->layers->gate->contains(global<Display>()->stage()->hit({300, 300})));
    });
    while (!isShown(second)) game.wait(0.1);
    EXPECT_TRUE(first->isDisposed());
    EXPECT_TRUE(isGateUp());
    EXPECT_THAT(game->tree(), HasSubstr("gate_exitMc"));
    waitForGate();
    game.play([&] { EXPECT_FALSE(AndroidBackButton::getInstance()->isLocked()); });
}

TEST_F(ScreenChangeTest, OneChangeAtATime) {
    const Ref<PlainScreen> wanted = make<PlainScreen>(), refused = make<PlainScreen>();
    show(wanted);
    for (int i = 0; isGateUp(); ++i) {
        show(refused, i % 2);
        game.wait(0.1);
    }
    EXPECT_TRUE(isShown(wanted));
    EXPECT_FALSE(refused->wasAdded);
}

TEST_F(ScreenChangeTest, WithoutACurtainTheLatestWins) {
    const Ref<PlainScreen> early = make<PlainScreen>(), late = make<PlainScreen>();
    show(early, false);
    game.wait(0.5);
    show(late, false);
    game.wait(3);
    EXPECT_TRUE(isShown(late));
    EXPECT_FALSE(early->wasAdded);
}

TEST_F(ScreenChangeTest, AScreenHoldsTheCurtainUntilItIsReady) {
    const Ref<PlainScreen> screen = make<PlainScreen>();
    screen->isReady = false;
    show(screen);
    game.wait(10);
    game.play([&] {
        EXPECT_FALSE(app()->gate->isDestroyStarted);
        screen->becomeReady();
        EXPECT_TRUE(app()->gate->isDestroyStarted);
    });
    waitForGate();
}

TEST_F(ScreenChangeTest, WhoHasWorkToDoChangesByHand) {
    const Ref<PlainScreen> screen = make<PlainScreen>();
    int closed = 0, changes = 0;
    show(screen);
    game.play([&] {
        app()->gate->changeScreenManually = true;
        app()->gate->changeEventManual.addListener(always([&] { ++closed; }));
        app()->screenManager->onChangeEvent.addListener(always([&] { ++changes; }));
    });
    game.wait(5);
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(changes, 0);
    game.play([&] {
        for (int i = 0; i < 2; ++i) app()->gate->startChangingScreen();  // two taps on Play
    });
    waitForGate();
    EXPECT_EQ(changes, 1);
    EXPECT_TRUE(isShown(screen));
}

TEST_F(ScreenChangeTest, AScreenThatCantBeLoadedGivesWayToTheMenu) {
    const ResourceLoadLibrary missing{.atlasPath = "assets/{0}x/nowhere",
                                      .frondelLibraries = {{"nothing", "assets/nothing.json", "nowhere"}}};
    show(make<PlainScreen>(std::vector{missing, ResourceMapper::createCommonLibrary()}));
    waitForGate();
    game.play([] { EXPECT_TRUE(dynamic_cast<MainMenu*>(shown())); });
    EXPECT_THAT(game.takeErrors(), AllOf(SizeIs(3), Each(HasSubstr("RM: No atlas with name nowhere"))))
        << "It is read while the curtain closes, and tried twice behind it";
}

TEST_F(ScreenChangeTest, AnErrorInAScreenDoesntKeepTheCurtainShut) {
    class Broken : public PlainScreen {
        void add() override {
            PlainScreen::add();
            throw Error("broken");
        }
    };
    show(make<Broken>());
    waitForGate();
    EXPECT_THAT(game.takeErrors(), ElementsAre(HasSubstr("broken")));
}

TEST_F(ScreenChangeTest, NorDoesAnErrorInTheOldScreenOrInAListener) {
    class Broken : public PlainScreen {
        void destroy() override { throw Error("old screen"); }
    };
    const Ref<PlainScreen> old = make<Broken>(), next = make<PlainScreen>();
    show(old);
    waitForGate();
    game.play([] { app()->screenManager->screenAdded.listenOnce(always([] { throw Error("listener"); })); });
    show(next);
    game.wait(3);
    EXPECT_FALSE(isGateUp());
    EXPECT_TRUE(isShown(next));
    EXPECT_TRUE(old->isDisposed());
    EXPECT_THAT(game.takeErrors(), ElementsAre(HasSubstr("old screen"), HasSubstr("listener")));
}

TEST_F(ScreenChangeTest, ItIsBrisk) {
    show(make<PlainScreen>());
    game.wait(2.1);
    EXPECT_FALSE(isGateUp());
}

TEST_F(ScreenChangeTest, TheBuildEventKeepsItsCurtainUntilThePlayerLeavesIt) {
    struct EventScreen : PlainScreen {
        GameMode::Mode gameMode() const override { return GameMode::BUILD_EVENT; }
    };
    const auto comesBehindEventGate = [&](Screen* screen) {
        bool isOfEvent = false;
        show(screen);
        game.play([&] { isOfEvent = dynamic_cast<BuildEventGate*>(app()->gate.get()); });
        waitForGate();
        return isOfEvent;
    };
    const auto load = [] {
        BuildEventGate::loadResources({.atlasPath = "assets/{0}x/gate",
                                       .objectName = "gate",
                                       .frondelLibraries = {{"gate", "assets/gate/gate.json", "gate"}}});
    };
    game.play(load);
    EXPECT_FALSE(comesBehindEventGate(make<EventScreen>())) << "It isn't loaded yet";
    EXPECT_FALSE(comesBehindEventGate(make<EventScreen>())) << "That load was abandoned";
    game.play(load);
    game.wait(0.1);
    EXPECT_TRUE(comesBehindEventGate(make<EventScreen>()));
    EXPECT_TRUE(comesBehindEventGate(make<EventScreen>()));
    EXPECT_FALSE(comesBehindEventGate(make<PlainScreen>()));
    game.play([] { EXPECT_FALSE(BuildEventGate::areResourcesLoaded()); });
}

TEST_F(ScreenChangeTest, NothingIsLeftBehind) {
    const auto change = [&] {
        const Ref<PlainScreen> screen = make<PlainScreen>();
        show(screen);
        waitForGate();
        game.wait(1);
    };
    change();
    change();
    const auto before = livingObjects();
    for (int i = 0; i < 10; ++i) change();
    EXPECT_EQ(livingObjects(), before);
}

TEST_F(ScreenChangeTest, TheCurtainTeachesAndSaysThatItLoads) {
    game.play([] { appData()->setMaxDoneLevel(3); });
    show(make<PlainScreen>());
    game.wait(0.6);
    EXPECT_FALSE(game->sees("Loading")) << "There is no font yet";
    EXPECT_THAT(game->tree(), HasSubstr("gateTips"));
    waitForGate();
    EXPECT_THAT(game->tree(), HasSubstr("gateTips")) << "It fades over the new screen";
    game.wait(0.5);
    EXPECT_THAT(game->tree(), Not(HasSubstr("gateTips")));

    game.play([] {
        app()->commonLoad->loadUI();
        appData()->setMaxDoneLevel(2);
    });
    game.wait(1);
    show(make<PlainScreen>());
    game.wait(0.6);
    EXPECT_TRUE(game->sees("Loading"));
    EXPECT_THAT(game->tree(), Not(HasSubstr("gateTips")));
    game.play([] { app()->gate->updateProgress(0.456); });
    EXPECT_TRUE(game->sees(" 46%"));
}

}  // namespace
}  // namespace game
