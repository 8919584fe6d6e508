/*
 * Lets an automatic player loose on the game and looks at what it reports. Two tests hand
 * runMonkey a prepared game and, in one case, a rule to check. The others do harm on purpose and
 * expect play() to throw an Error whose text names the kind of trouble. Those that spoil the main
 * menu share findAfter(), which turns the thrown Error into a string to match.
 */
#include <gmock/gmock.h>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "tests/support/MonkeyRun.h"

namespace game {
namespace {

using testing::AnyOf;
using testing::HasSubstr;

TEST(MonkeyTest, PlaysAsANewPlayer) {
    runMonkey([](TestGame& game) {
        game.hasAcceptedPolicy = false;
        game.launch();
    });
}

TEST(MonkeyTest, PlaysALevelWithDiamondsToSpend) {
    const auto prepare = [](TestGame& game) {
        game.start();
        game.play([] { appData()->diamondCount = 5000; });
        game.startLevel(12);
    };
    runMonkey(prepare, [] {
        if (appData()->diamondCount < 0) throw Error("The player is in debt");
    });
}

/// What the monkey says of a main menu that was spoilt so.
std::string findAfter(const std::function<void(Display&)>& spoil) {
    // The game has to settle before it is spoilt, so that the harm lands on a menu at rest. An
    // Error is the expected outcome here, and an empty result means that the monkey played its
    // 1200 without complaint, which fails the HasSubstr checks of the callers.
    TestGame game;
    game.start();
    game.settle();
    game.play([&] { spoil(*global<Display>()); });
    player::Monkey monkey = monkeyFor(game);
    // With no function to launch the game again, a fresh start can't undo the spoilt menu.
    monkey.launchAgain = {};
    try {
        monkey.play(1200);
    } catch (const Error& find) {
        return find.what();
    }
    return "";
}

/// It takes all touches, and shows what `text` gives.
void addBlocker(Display& display, const std::function<std::string(int second)>& text) {
    const Rectangle screen = display.stage()->area();
    Node* blocker = display.overlay()->addChild(make<Quad>(screen.width, screen.height));
    TextField* field = display.overlay()->addChild(make<TextField>("", TextFormat{.size = 48}));
    // The count lives behind a shared pointer because the lambda may be copied, and its captures
    // are const. Whole division by 60 turns steps into seconds: steps 1 to 59 give 0, step 60
    // gives 1.
    display.step.addListener(
        on(blocker, [=, steps = std::make_shared<int>()] { field->setText(text(++*steps / 60)); }));
}

TEST(MonkeyTest, FindsAScreenThatIsDead) {
    const auto spoil = [](Display& display) {
        display.stop();
        display.root()->setVisible(false);
    };
    EXPECT_THAT(findAfter(spoil), HasSubstr("A dead end"));
}

TEST(MonkeyTest, FindsABlockerThatNeverGoesWhileAClockRuns) {
    // The text differs with each second, so the screen keeps changing although nothing can be done
    // on it. Either message counts as a find.
    const auto spoil = [](Display& display) {
        addBlocker(display, [](int second) { return join(second, " s"); });
    };
    EXPECT_THAT(findAfter(spoil), AnyOf(HasSubstr("A dead end"), HasSubstr("without a way out")));
}

TEST(MonkeyTest, FindsALivelyScreenThatNothingLeaves) {
    // Unlike a running clock this goes back and forth between two texts, "Hey" at second 0 and
    // "Ho" at second 1.
    const auto spoil = [](Display& display) {
        addBlocker(display, [](int second) { return second % 2 ? "Ho" : "Hey"; });
    };
    EXPECT_THAT(findAfter(spoil), HasSubstr("without a way out"));
}

TEST(MonkeyTest, FindsWhatPilesUp) {
    TestGame game;
    game.seed = 2;
    game.start();
    // Declared ahead of the monkey, since the check refers to it and must not outlive it. Each run
    // of the check adds a Group that the list keeps alive, so the number of objects can't fall
    // back.
    std::vector<Ref<Object>> hoard;
    player::Monkey monkey = monkeyFor(game);
    monkey.checks.push_back([&] { hoard.emplace_back(make<Group>()); });
    EXPECT_THAT([&] { monkey.play(900); }, testing::ThrowsMessage<Error>(HasSubstr("pile up")));
}

}  // namespace
}  // namespace game
