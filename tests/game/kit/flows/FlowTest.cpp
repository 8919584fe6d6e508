#include <gmock/gmock.h>

#include "engine/scene/Mesh.h"
#include "game/app/Application.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/flows/BaseDialogViewController.h"
#include "game/kit/flows/BaseIconViewController.h"
#include "game/kit/flows/ViewControllersSequence.h"
#include "game/kit/screens/ScreenManager.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

using testing::ElementsAre;

std::vector<std::string> happened;

std::vector<std::string> take() { return std::exchange(happened, {}); }

/// Writes down what becomes of it.
class Step : public BaseViewController {
public:
    explicit Step(std::string name, bool isShort = false) : _name(std::move(name)), _isShort(isShort) {}
    using BaseViewController::complete;

    void dispose() override {
        if (!isDisposed()) happened.push_back("end " + _name);
        BaseViewController::dispose();
    }

protected:
    void onStart() override {
        happened.push_back("start " + _name);
        if (_isShort) complete();
    }

private:
    std::string _name;
    bool _isShort;
};

class FlowTest : public testing::Test {
protected:
    FlowTest() { take(); }

    Context context;
    const Context::Entry entry{context};
    const Ref<Step> parent = make<Step>("parent");
    const Ref<Step> a = make<Step>("a"), b = make<Step>("b"), c = make<Step>("c");
};

TEST_F(FlowTest, AStepEndsWhenItCompletes) {
    EXPECT_FALSE(parent->addController(nullptr));
    EXPECT_TRUE(parent->addController(make<Step>("short", true)));
    EXPECT_THAT(take(), ElementsAre("start short", "end short"));
    parent->addController(a);
    a->complete();
    a->complete();
    parent->removeController(b);
    EXPECT_THAT(take(), ElementsAre("start a", "end a"));
    EXPECT_FALSE(b->isDisposed()) << "it was never added";
}

TEST_F(FlowTest, AParentTakesItsStepsAlong) {
    for (const auto& step : {a, b, c}) {
        parent->addController(step);
        step->completed().addListener(always([] { happened.push_back("completed"); }));
    }
    take();
    parent->dispose();
    parent->dispose();
    EXPECT_THAT(take(), ElementsAre("end parent", "end c", "end b", "end a"));
}

TEST_F(FlowTest, AStartedStepLivesUntilItEnds) {
    Weak<Step> root = make<Step>("root").get();
    root->start();
    emptyBin();
    ASSERT_TRUE(root);
    root->complete();
    root->dispose();
    emptyBin();
    EXPECT_FALSE(root);
}

TEST_F(FlowTest, StepsOfASequenceFollowEachOther) {
    const auto sequence = make<ViewControllersSequence>(parent);
    sequence->completed().addListener(always([] { happened.push_back("done"); }));
    sequence->start();
    EXPECT_THAT(take(), ElementsAre("done"));
    for (const auto& step : {a, make<Step>("short", true), b}) sequence->add(step);
    sequence->start();
    a->complete();
    EXPECT_THAT(take(), ElementsAre("start a", "end a", "start short", "end short", "start b"));
    sequence->add(c);
    sequence->dispose();
    EXPECT_THAT(take(), ElementsAre("end b"));
    EXPECT_FALSE(c->isDisposed());
    sequence->add(c);
    sequence->start();
    EXPECT_THAT(take(), ElementsAre()) << "it has ended";
}

class DialogStep : public BaseDialogViewController {
protected:
    void onStart() override { addDialog(make<Dialog>()); }
};

TEST(DialogStepTest, CompletesWhenItsDialogIsClosed) {
    TestGame game;
    game.start();
    game.play([] {
        const Screen* screen = app()->screenManager->currentScreen;
        const auto parent = make<Step>("parent");
        const auto closed = make<DialogStep>(), left = make<DialogStep>();
        parent->addController(closed);
        parent->addController(left);
        ASSERT_EQ(screen->dialogs().size(), 2);
        screen->dialogs()[0]->forceClose();
        EXPECT_TRUE(closed->isDisposed());
        parent->dispose();
        ASSERT_EQ(screen->dialogs().size(), 1) << "the dialog stays open";
        screen->dialogs()[0]->forceClose();
    });
}

class WaitingStep : public BaseDialogViewController {
public:
    using BaseDialogViewController::addDialogToQueue;
};

TEST(DialogStepTest, ItsDialogsWaitForTheirTurnAlsoAfterItsEnd) {
    TestGame game;
    game.start();
    game.play([] {
        Screen* screen = app()->screenManager->currentScreen;
        const auto step = make<WaitingStep>();
        const auto first = make<Dialog>(), second = make<Dialog>(), dropped = make<Dialog>();
        int completions = 0;
        step->completed().addListener(always([&] { ++completions, step->dispose(); }));
        step->start();
        step->addDialogToQueue(second);
        step->addDialogToQueue(first, true);
        step->addDialogToQueue(dropped);
        EXPECT_TRUE(screen->dialogs().empty());
        screen->startShowDialogsFromQueue();
        ASSERT_THAT(screen->dialogs(), ElementsAre(first));
        first->forceClose();
        EXPECT_TRUE(step->isDisposed());
        ASSERT_THAT(screen->dialogs(), ElementsAre(second));
        screen->clearDialogsQueue();
        second->forceClose();
        EXPECT_EQ(completions, 1);
        screen->destroy();
        EXPECT_TRUE(dropped->isDisposed());
    });
}

class IconStep : public BaseIconViewController {
public:
    Node* icon() const { return _icon; }

protected:
    void onStart() override { _icon = createAndAddIcon(); }
    Ref<Node> createConcreteIcon() override { return make<Quad>(10, 10); }
};

TEST_F(FlowTest, AnIconIsThereAsLongAsItsStep) {
    const auto lost = make<IconStep>();
    parent->addController(lost);
    EXPECT_FALSE(lost->icon()) << "it has no place";

    const auto column = make<Group>();
    const auto placed = make<IconStep>();
    placed->setParent(column)->setPosition({30, 40})->setScale(1.2);
    parent->addController(placed);
    ASSERT_EQ(column->childCount(), 1);
    EXPECT_EQ(placed->icon()->x(), 30);
    EXPECT_EQ(placed->icon()->y(), 40);
    EXPECT_EQ(placed->icon()->scaleX(), 1.2);
    parent->dispose();
    EXPECT_EQ(column->childCount(), 0);
}

}  // namespace
}  // namespace game
