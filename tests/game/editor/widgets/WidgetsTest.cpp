#include <gtest/gtest.h>

#include "game/app/Application.h"
#include "game/editor/widgets/EditorCheckBox.h"
#include "game/editor/widgets/EditorDialogs.h"
#include "game/editor/widgets/EditorNumberInput.h"
#include "game/kit/screens/ScreenManager.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

class WidgetsTest : public testing::Test {
protected:
    void SetUp() override {
        game.start();
        game.settle();
    }
    template <typename T, typename... Arguments>
    Ref<T> add(const Arguments&... arguments) {
        return game.play(
            [&] { return Ref<T>(app()->screenManager->currentScreen->addChild(make<T>(arguments...))); });
    }

    TestGame game;
};

TEST_F(WidgetsTest, ANumberGoesByStepsAndIsTypedAndOnlyItsOwnerChangesIt) {
    std::vector<int> steps, typed;
    const auto input = add<EditorNumberInput>(Rectangle{500, 500, 300, 150}, "Diff",
                                              Callback<int>(always([&](int step) { steps.push_back(step); })),
                                              Callback<int>(always([&](int n) { typed.push_back(n); })));
    game->tap("Diff +");
    game.wait(0.2);
    game->tap("Diff -");
    EXPECT_EQ(steps, (std::vector{1, -1}));
    for (const char* text : {"12", "-40 moves", "abc", "1e30", "99999999999999999999"}) {
        game.wait(0.2);
        game->tap("type Diff");
        game.device.prompt->answer("OK", text);
        game.wait(0.2);
    }
    for (const char* way : {"OK", ""}) {  // a stray tap
        game->tap("type Diff");
        game.device.prompt->answer(way, "");
        game.wait(0.2);
    }
    EXPECT_EQ(typed, (std::vector{12, -40, 0, 1, 1'000'000'000}));
    EXPECT_TRUE(game->sees("0"));
    game.play([&] { input->updateData(7); });
    EXPECT_TRUE(game->sees("7") && game->sees("Diff"));
}

TEST_F(WidgetsTest, OfAGroupOneIsOnAtMost) {
    std::vector<int> changes;
    const auto group = add<EditorCheckBoxGroup>(
        std::vector<EditorCheckBoxGroup::Choice>{{"A", {500, 500}}, {"B", {700, 500}}, {"C", {900, 500}}}, 1);
    group->changeEvent.addListener(always([&](Object*, int number) { changes.push_back(number); }));
    EXPECT_EQ(group->chosen(), 1);
    for (const int chosen : {2, -1, 0}) {
        game->tap(chosen == 0 ? "A" : "C");
        game.wait(0.2);
        EXPECT_EQ(group->chosen(), chosen);
    }
    EXPECT_EQ(changes, (std::vector{2, 2, 0}));
}

TEST_F(WidgetsTest, OkIsLeftToItsActWhenCancelHasOne) {
    int oks = 0, cancels = 0;
    const Callback<> ok = always([&] { ++oks; }), cancel = always([&] { ++cancels; });
    const auto isOpenAfter = [&](const char* answer) {
        game->tap(answer);
        game.wait(1);
        return game->sees("Sure?");
    };
    game.open<EditorConfirmDialog>("Sure?");
    EXPECT_FALSE(isOpenAfter("Ok"));
    game.open<EditorConfirmDialog>("Sure?", ok, true);
    EXPECT_FALSE(isOpenAfter("Ok"));
    game.open<EditorConfirmDialog>("Sure?", ok, true, cancel);
    EXPECT_TRUE(isOpenAfter("Ok"));
    EXPECT_FALSE(isOpenAfter("Cancel"));
    EXPECT_EQ(std::tie(oks, cancels), std::tuple(2, 1));
}

}  // namespace
}  // namespace game
