#include "engine/Display.h"
#include "game/app/AppData.h"
#include "game/app/AppLayers.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/flows/IDisposable.h"
#include "game/kit/flows/IStepable.h"
#include "platform/fake/FakePlatform.h"
#include "tests/game/kit/screens/GameWithScreens.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class PlainDialog : public Dialog {};
class HighDialog : public PlainDialog {
public:
    Group* preferredLayer() const override { return appLayers()->superDialog; }
};
class DarkDialog : public Dialog {
public:
    bool isBlackBackAutoHidingOnFocusLost() const override { return false; }
};

class ScreenTest : public GameWithScreens {
protected:
    ScreenTest() {
        show(screen, false);
        while (!isShown(screen)) game.wait(0.1);
    }

    template <typename T = PlainDialog>
    Ref<T> open() {
        Ref<T> dialog;
        game.play([&] { screen->addDialog(dialog = make<T>()); });
        return dialog;
    }
    void close(Dialog* dialog) {
        game.play([&] { dialog->forceClose(); });
    }

    /// A request that notes that it was asked.
    DialogRequest request(const std::string& name, bool opens) {
        return always([this, name, opens] {
            asked.push_back(name);
            if (opens) screen->addDialog(make<PlainDialog>());
            return opens;
        });
    }
    void run() {
        game.play([&] { screen->startShowDialogsFromQueue(); });
    }
    void closeTop() { close(screen->dialogs().back()); }

    Ref<PlainScreen> screen = make<PlainScreen>();
    std::vector<std::string> asked;
};

TEST_F(ScreenTest, OneTapActsAndThenTouchesRest) {
    game.play([&] {
        EXPECT_FALSE(screen->isTouchLocked());
        screen->lockTouch();
        for (int i = 0; i < 5; ++i) screen->step();
        EXPECT_TRUE(screen->isTouchLocked());
        Hold longer = screen->touchLock.hold();
        screen->step();
        EXPECT_TRUE(screen->isTouchLocked());
        longer.release();
        EXPECT_FALSE(screen->isTouchLocked());
    });
}

TEST_F(ScreenTest, PutsDialogsWhereTheyBelong) {
    const auto plain = open(), second = open();
    const auto high = open<HighDialog>();
    game.play([&] {
        EXPECT_EQ(plain->content()->parent(), app()->layers->dialog);
        EXPECT_EQ(second->content()->parent(), app()->layers->dialog);
        EXPECT_EQ(high->content()->parent(), app()->layers->superDialog);
        EXPECT_THAT(screen->getDialogClassesNames(), ElementsAre("PlainDialog", "PlainDialog", "HighDialog"));
        EXPECT_EQ(screen->getDialogByClass<PlainDialog>(), plain);
        EXPECT_EQ(screen->getDialogByClass<HighDialog>(), high);
        EXPECT_TRUE(screen->removeDialogByClass<HighDialog>());
        EXPECT_FALSE(screen->removeDialogByClass<HighDialog>());
        EXPECT_TRUE(high->isDisposed());
    });
}

TEST_F(ScreenTest, OnlyTheNewestDialogDarkensTheScreen) {
    const auto first = open(), second = open();
    const auto dark = open<DarkDialog>();
    const auto last = open();
    const auto shadows = [&] {
        return std::vector<bool>{first->hasShadow(), second->hasShadow(), dark->hasShadow(),
                                 last->hasShadow()};
    };
    EXPECT_THAT(shadows(), ElementsAre(false, false, true, true));
    close(last);
    close(dark);
    EXPECT_THAT(shadows(), ElementsAre(false, true, true, true));
}

TEST_F(ScreenTest, DialogsThatWaitOpenOneAfterTheOther) {
    const DialogRequest first = request("first", true);
    game.play([&] {
        screen->addDialogQueue(first);
        screen->addDialogQueue(request("nothing to show", false));
        screen->addDialogQueue(first, true);
        for (const char* name : {"second", "third", "fourth"}) screen->addDialogQueue(request(name, true));
        screen->addDialogQueue(request("urgent, but nothing", false), true);
    });
    EXPECT_THAT(asked, IsEmpty());
    run();
    run();
    EXPECT_THAT(asked, ElementsAre("urgent, but nothing", "first"));
    closeTop();
    EXPECT_THAT(asked, ElementsAre("urgent, but nothing", "first", "nothing to show", "second"));
    Hold hold = screen->dialogsQueueLock.hold();
    closeTop();
    run();
    EXPECT_EQ(asked.back(), "second");
    hold.release();
    game.wait(0.1);
    EXPECT_EQ(asked.back(), "third");
    closeTop();
    EXPECT_EQ(asked.back(), "third") << "Three in a row are enough";
}

TEST_F(ScreenTest, ARequestThatThrowsGivesWayToTheNext) {
    game.play([&] {
        screen->addDialogQueue(always([]() -> bool { throw Error("broken"); }));
        screen->addDialogQueue(request("next", true));
    });
    run();
    closeTop();
    EXPECT_THAT(asked, ElementsAre("next"));
    EXPECT_THAT(game.takeErrors(), ElementsAre(testing::HasSubstr("broken")));
}

TEST_F(ScreenTest, ARequestMayChangeTheQueueThatAsksIt) {
    game.play([&] {
        screen->addDialogQueue(always([&] {
            screen->clearDialogsQueue();
            screen->addDialogQueue(request("put in front", false), true);
            return false;
        }));
        screen->addDialogQueue(request("dropped", true));
        screen->startShowDialogsFromQueue();
    });
    EXPECT_THAT(asked, ElementsAre("put in front"));
}

TEST_F(ScreenTest, AMethodIsOneRequestAndGoesWithItsOwner) {
    struct Feature : Object {
        int count = 0;
        bool show() { return ++count, false; }
    };
    Ref<Feature> feature = make<Feature>(), gone = make<Feature>();
    game.play([&] {
        screen->addDialogQueue(on<&Feature::show>(feature.get()));
        screen->addDialogQueue(on<&Feature::show>(feature.get()));
        screen->addDialogQueue(on<&Feature::show>(gone.get()));
        gone = nullptr;
    });
    run();
    EXPECT_EQ(feature->count, 1);
    game.play([&] {
        screen->addDialogQueue(on<&Feature::show>(feature.get()));
        screen->removeDialogQueue(on<&Feature::show>(feature.get()));
    });
    run();
    EXPECT_EQ(feature->count, 1);
}

TEST_F(ScreenTest, StepsAndEndsWhatBelongsToIt) {
    struct Thing : Object, IStepable, IDisposable {
        Thing(std::vector<std::string>& log, std::string name) : log(log), name(std::move(name)) {}
        void step() override { log.push_back(name); }
        void dispose() override { log.push_back("no " + name); }
        bool isDisposed() const override { return false; }
        std::vector<std::string>& log;
        std::string name;
    };
    std::vector<std::string> log;
    const Ref<Thing> one = make<Thing>(log, "one"), two = make<Thing>(log, "two");
    const auto dialog = open();
    game.play([&] {
        for (Thing* thing : {one.get(), two.get(), one.get()}) screen->registerStepable(thing);
        for (Thing* thing : {one.get(), two.get()}) screen->addToDisposables(thing);
        screen->step();
        screen->unregisterStepable(one);
        screen->step();
        app()->layers->screen->addChild(make<Group>());  // from somebody else
    });
    EXPECT_THAT(log, ElementsAre("one", "two", "two"));
    log.clear();
    show(make<PlainScreen>(), false);
    EXPECT_THAT(log, ElementsAre("no two", "no one"));
    EXPECT_TRUE(dialog->isDisposed());
    game.play([] { EXPECT_EQ(app()->layers->screen->childCount(), 0); });
}

TEST_F(ScreenTest, WhatEndsDuringAStepIsntSteppedAnyMore) {
    struct Stepper : Dialog, IStepable {
        void step() override { onStep(); }
        std::function<void()> onStep = [] { ADD_FAILURE() << "It has ended"; };
    };
    struct Victim : Stepper {};
    open<Stepper>()->onStep = [&] { screen->removeDialogByClass<Victim>(); };
    open<Victim>();
    game.play([&] {
        Stepper *first = make<Stepper>(), *second = make<Stepper>();
        first->onStep = [&] { screen->unregisterStepable(second); };
        for (Stepper* stepper : {first, second}) screen->registerStepable(stepper);
        screen->step();
        for (Stepper* stepper : {first, second}) stepper->destroy();
    });
}

TEST_F(ScreenTest, TellsDevelopersThatTheirLevelIsSaved) {
    game.play([&] {
        appData()->savingProcess = true;
        appData()->savedLevelEvent.dispatch("success");
    });
    EXPECT_TRUE(game->sees("The level was saved"));
    game.wait(1.1);
    EXPECT_FALSE(game->sees("The level was saved"));
    game.play([] { EXPECT_FALSE(appData()->savingProcess); });
}

}  // namespace
}  // namespace game
