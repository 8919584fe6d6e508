#include "core/Object.h"
#include "game/app/AppLayers.h"
#include "game/cheats/CheatDialogs.h"
#include "game/kit/dialogs/SpecialCheatDialog.h"
#include "game/kit/screens/ScreenManager.h"
#include "tests/game/cheats/CheatPlayer.h"

namespace game {
namespace {

/// What a player would notice that outlives a visit of the map.
std::map<std::string, int> livingViews() {
    std::map<std::string, int> living;
    for (const auto& [name, count] : livingObjects())
        if (const std::string text(name);
            text.ends_with("Dialog") || text.ends_with("Screen") || text.ends_with("Menu"))
            living[text] = count;
    return living;
}

void returnToMap(TestGame& game) {
    game.play([] { app()->goToMap(); });
    game.wait(1);
    game.settle();
    game.wait(1);
}

/// The back key closes what is open, and asks before it leaves the game.
void closeAll(TestGame& game) {
    const auto isOpen = [] {
        return app()->screenManager->currentScreen &&
               app()->screenManager->currentScreen->isHaveActiveDialogs();
    };
    for (int presses = 0;
         presses < 8 && (game.play(isOpen) || game.play([] { return app()->cheats->isHaveActiveDialogs(); }));
         ++presses) {
        game->pressBack();
        game.wait(1);
    }
}

std::vector<std::string> buttons(TestGame& game) {
    return game.play([] {
        std::vector<std::string> labels;
        for (const CheatColumn& column : cheatMenu())
            for (const CheatRow& row : column)
                if (row.act || hasCheatDialog(row.label)) labels.push_back(row.label);
        return labels;
    });
}

struct Place {
    const char* name;
    void (*arrive)(TestGame& game);
};

void arriveInLevel(TestGame& game) {
    game.startLevel(28);
    game.wait(4);
}

constexpr Place PLACES[] = {
    {"TitleScreen",
     [](TestGame& game) {
         game.play([] { app()->changeScreen(app()->screenManager->createMainMenu(), false); });
         game.settle();
     }},
    {"Map", returnToMap},
    {"Level", arriveInLevel},
    {"OutOfMoves",
     [](TestGame& game) {
         arriveInLevel(game);
         runOutOfMoves(game);
         game.wait(2);
     }},
    {"PausedLevel",
     [](TestGame& game) {
         arriveInLevel(game);
         game.play([] { loc()->onPauseGame(); });
         game.wait(1);
     }},
};

class EveryCheatTest : public testing::TestWithParam<Place> {};

TEST_P(EveryCheatTest, LeavesAGameThatCanBePlayed) {
    TestGame game;
    startWithCheats(game);
    game.play([] { playUpTo(40); });
    returnToMap(game);
    const auto before = game.play(livingViews);
    for (const std::string& label : buttons(game)) {
        SCOPED_TRACE(label);
        if (label == "clear data") continue;  // it has a test of its own
        GetParam().arrive(game);
        cheat(game, label);
        game.wait(3);
        if (game.play([] { return app()->cheats->isMenuOpen(); }))
            game.play([] { app()->cheats->switchCheatMenu(); });
        closeAll(game);
        EXPECT_THAT(game.takeErrors(), testing::IsEmpty());
        returnToMap(game);
        EXPECT_TRUE(LevelPack::current());
        EXPECT_EQ(app()->layers->superDialog->childCount(), 0);
        EXPECT_EQ(game.play(livingViews), before);
        if (HasFailure()) break;
    }
}

INSTANTIATE_TEST_SUITE_P(Screens, EveryCheatTest, testing::ValuesIn(PLACES),
                         [](const auto& info) { return info.param.name; });

}  // namespace
}  // namespace game
