/*
 * Presses the buttons of the cheat menu, of the developers' dialogs and of the test screens, and
 * checks that the game can still be played afterwards. pressAll visits a place anew for each menu
 * button, while pressAllDialogs opens each dialog once per button and goes back to the place only
 * when it was left. After a press, closeAll clears away whatever came up. The checks then look for
 * errors, for a map that is there, for leftover dialogs and, through livingViews, for screens and
 * dialogs that were never destroyed.
 */
#include "core/Object.h"
#include "engine/Display.h"
#include "game/app/AppLayers.h"
#include "game/cheats/CheatDialogs.h"
#include "game/cheats/EditorDoors.h"
#include "game/cheats/menu/CheatActs.h"
#include "game/cheats/screens/TestPages.h"
#include "game/editor/browser/PersonDialog.h"
#include "game/kit/buttons/glossy/LargeButton.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/levels/PreLevelPlayResolver.h"
#include "tests/game/cheats/CheatPlayer.h"
#include "tests/game/events/build/FairPlayer.h"
#include "tests/game/events/expedition/HousePlayer.h"

namespace game {
namespace {

/// What a player would notice that outlives a visit of the map.
std::map<std::string, int> livingViews() {
    // Counts living objects by the name of their class and keeps only dialogs, screens and menus.
    // Two such maps taken on the map screen must be equal: one dialog too many after a visit means
    // that something still holds it.
    std::map<std::string, int> living;
    for (const auto& [name, count] : livingObjects())
        if (const std::string text(name);
            text.ends_with("Dialog") || text.ends_with("Screen") || text.ends_with("Menu"))
            living[text] = count;
    return living;
}

void returnToMap(TestGame& game) {
    // Must come before goToMap, or a change of screen already under way could win over it.
    game.settle();  // the end of a level may lead elsewhere
    app()->goToMap();
    game.wait(1);
    game.settle();
    game.wait(1);
}

bool hasDialogs() {
    // Null between two screens. The cheats keep dialogs of their own, apart from those of the
    // screen, so both have to be asked.
    const Screen* screen = app()->screenManager->currentScreen;
    return app()->cheats->isHaveActiveDialogs() || (screen && screen->isHaveActiveDialogs());
}

void pressBackUntilClosed(TestGame& game) {
    // The limit keeps a dialog that ignores the back key from holding the test forever. The
    // caller's check then reports it.
    for (int presses = 0; presses < 8 && hasDialogs(); ++presses) {
        game->pressBack();
        game.wait(1);
    }
}

/// In the ways that a player has: by the back key, and some ask for a name or for his consent.
void closeAll(TestGame& game) {
    // The menu goes first, so that it neither covers the dialogs nor takes the taps meant for
    // them.
    if (app()->cheats->isMenuOpen()) app()->cheats->switchCheatMenu();
    game.wait(1);
    if (global<Display>()->overlay()->childCount() > 0) game->tap("window OK");
    game.wait(1);
    if (game->sees("Agree")) game->tap("Agree");
    if (auto* accounts = openDialog<PersonDialog>()) {
        // Picks the person who is not chosen at present, so that there is a change to save: with
        // "ben" in the data it taps "anna", otherwise "ben".
        game->tap(appData()->personName == "ben" ? "anna" : "ben");
        const Group* panel = accounts->panel();
        // The button to save is the panel's last child. It is found by position and tapped in its
        // middle, because its text would not tell it from the other.
        const Rectangle save = panel->childAt(panel->childCount() - 1)->bounds(nullptr);
        game->tap(Point{save.x + save.width / 2, save.y + save.height / 2});  // one of two with that text
        game.wait(1);
    }
    pressBackUntilClosed(game);
    // What is still open has resisted the back key and is taken for a question about a name, so a
    // name is typed and confirmed before the back key is tried again.
    if (!hasDialogs()) return;
    global<platform::App>()->typed.dispatch("Anna");
    game.wait(0.1);
    game->tap("ok_blue_icon_btn");
    game.wait(1);
    pressBackUntilClosed(game);
}

// Rows with neither an act nor a dialog do nothing when pressed, so they are left out.
std::vector<std::string> buttons() {
    std::vector<std::string> labels;
    for (const CheatColumn& column : cheatMenu())
        for (const CheatRow& row : column)
            if (row.act || hasCheatDialog(row.label)) labels.push_back(row.label);
    return labels;
}

// A plain function pointer is enough, since the arrivals capture nothing, and it lets the table
// below be constexpr.
struct Place {
    const char* name;
    void (*arrive)(TestGame& game);
};

void arriveInLevel(TestGame& game) {
    game.startLevel(28);
    game.wait(4);
}

void openFair(TestGame& game) {
    // A place is visited once for each button, but the event is begun only the first time. A name
    // in the configuration shows that it is already running.
    if (!buildManager()->config().name.empty()) return;
    beginBuildEvent(game, "build");
    mend(2, 5);
}

constexpr Place PLACES[] = {
    {"TitleScreen",
     [](TestGame& game) {
         app()->changeScreen(app()->screenManager->createMainMenu(), false);
         // The title has no fixed time to appear, so its arrival is awaited by name.
         waitUntil(game, [] { return app()->screenManager->isOn(ScreenNames::MAIN_MENU); });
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
         loc()->onPauseGame();
         game.wait(1);
     }},
    {"Editor",
     [](TestGame& game) {
         EditorDoors::get().newLevel();
         game.wait(1);
         game.settle();
     }},
    {"House",
     [](TestGame& game) {
         // As with the fair, the house is looked for only once and found again on later visits.
         if (theExpedition()->houseName().empty()) findTheHouse(game);
         openRooms({4, 8, 5, 9, 10});
         game.show<ExpeditionLocationScreen>();
         game.wait(2);
     }},
    {"Fair",
     [](TestGame& game) {
         openFair(game);
         game.show<BuildEventLocationScreen>();
         game.wait(2);
     }},
    {"FairLevel",
     [](TestGame& game) {
         openFair(game);
         // The level is begun many times over, and without this the event's lives could run out
         // and close the way to it.
         buildManager()->lives()->addUnlimited(60);
         game.show<BuildEventLocationScreen>();
         layNextLevel("6:3", 4);
         make<PreLevelPlayResolver>()->resolveAction({.levelNum = buildManager()->nextLevel()});
         game.wait(1);
         game.settle();
         game.wait(2);
     }},
};

class CheatMenuOnTest : public testing::TestWithParam<Place> {};

void pressAll(TestGame& game, const Place& place) {
    playUpTo(40);
    returnToMap(game);
    // Taken on the map after a full return, because each visit ends there too and only like can be
    // compared with like.
    const auto before = livingViews();
    for (const std::string& label : buttons()) {
        if (label == "clear data") continue;  // it has a test of its own
        SCOPED_TRACE(label);
        // Kept in a lambda so that an exception fails this one button and the loop goes on with
        // the next.
        const auto visit = [&] {
            place.arrive(game);
            // Places such as OutOfMoves show a dialog on arrival. Only one that came with the
            // cheat must not lie under an open menu.
            const bool hadDialogs = hasDialogs();
            cheat(game, label);
            game.wait(3);
            EXPECT_FALSE(!hadDialogs && hasDialogs() && app()->cheats->isMenuOpen()) << "The menu hides it";
            closeAll(game);
            EXPECT_FALSE(hasDialogs());
            returnToMap(game);
        };
        // The order matters: the errors are taken out after each visit, so that those of one
        // button are not charged to the next.
        EXPECT_NO_THROW(visit());
        EXPECT_THAT(game.takeErrors(), testing::IsEmpty());
        EXPECT_TRUE(LevelPack::current());
        EXPECT_EQ(app()->layers->superDialog->childCount(), 0);
        EXPECT_EQ(livingViews(), before);
    }
}

TEST_P(CheatMenuOnTest, LeavesAGameThatCanBePlayed) {
    TestGame game;
    startWithCheats(game);
    game.playThrough([&] { pressAll(game, GetParam()); });
}

std::vector<std::string> labelsIn(const Group* group) {
    // Looks only at direct children, and a missing group gives an empty list.
    std::vector<std::string> labels;
    for (int i = 0; group && i < group->childCount(); ++i)
        if (const auto* button = dynamic_cast<const LargeButton*>(group->childAt(i)))
            labels.push_back(button->txtWithShadow()->text());
    return labels;
}

/// Of a dialog of the developers, as it opens on this screen.
std::vector<std::string> openDialogButtons(TestGame& game, std::string_view dialogLabel) {
    // The reference keeps the dialog alive during the wait, and its panel is read only then.
    const Ref<Dialog> dialog = createCheatDialog(dialogLabel);
    showDialog(app(), dialog);
    game.wait(1);
    return labelsIn(dialog->panel());
}

/// By one the program ends, one is an error, and one takes a walk of its own.
bool isLeftOut(std::string_view label) {
    return label == "Crashlytics Crash" || label == "Random Error" || label == "Memory Test";
}

void pressAllDialogs(TestGame& game, void (*arrive)(TestGame&), bool (*isThere)()) {
    playUpTo(40);
    returnToMap(game);
    const auto before = livingViews();
    for (const std::string_view dialog : cheatLabels()) {
        // The count is unknown until the dialog has opened, so it starts at 1 and is set inside. A
        // dialog with three buttons is opened three times, for index 0, 1 and 2. One without
        // buttons is still opened and closed once, with an empty label. Opening anew each time is
        // needed because closeAll ends every round.
        for (size_t index = 0, count = 1; index < count; ++index) {
            if (!isThere()) arrive(game);
            const std::vector<std::string> labels = openDialogButtons(game, dialog);
            count = labels.size();
            const std::string label = index < count ? labels[index] : "";
            SCOPED_TRACE(join(dialog, ": ", label));
            const auto press = [&] {
                if (!label.empty() && !isLeftOut(label)) game->tap(label);
                game.wait(2);
                // A button may have slowed the time, and the same call switches it back. Left
                // slow, it would spoil the waits of the buttons after it.
                if (cheats::isTimeSlow()) cheats::slowTime();
                if (!global<Display>()->isRunning()) game.goAway(1);  // it was told to stand still
                closeAll(game);
            };
            EXPECT_NO_THROW(press());
            EXPECT_THAT(game.takeErrors(), testing::IsEmpty());
            EXPECT_FALSE(hasDialogs());
        }
    }
    // The comparison needs the map again, since the last button may have led elsewhere.
    returnToMap(game);
    closeAll(game);  // what the map has announced by itself
    EXPECT_TRUE(LevelPack::current());
    EXPECT_EQ(livingViews(), before);
}

TEST(EveryCheatTest, DialogsOnTheMap) {
    TestGame game;
    startWithCheats(game);
    game.playThrough(
        [&] { pressAllDialogs(game, returnToMap, [] { return LevelPack::current() != nullptr; }); });
}

TEST(EveryCheatTest, DialogsInALevel) {
    TestGame game;
    startWithCheats(game);
    game.playThrough(
        [&] { pressAllDialogs(game, arriveInLevel, [] { return loc() && loc()->isWaitingForPlayer(); }); });
}

TEST(EveryCheatTest, TestScreens) {
    TestGame game;
    startWithCheats(game);
    game.playThrough([&] {
        playUpTo(40);
        for (const CheatColumn& column : testScreens())
            for (const CheatRow& door : column) {
                SCOPED_TRACE(door.label);
                door.act();
                game.wait(1);
                game.settle();
                // The labels are copied before the first tap, so the loop does not depend on what
                // the taps do to the screen.
                for (const std::string& label : labelsIn(app()->screenManager->currentScreen->content())) {
                    SCOPED_TRACE(label);
                    EXPECT_NO_THROW(game->tap(label));
                    game.wait(6);
                    // At most five taps, so a prompt that never goes away cannot hang the test.
                    for (int taps = 0; taps < 5 && game->sees(getText("tap_to_continue")); ++taps) {
                        game->tap(Point{768, 700});  // a reward takes one for each of its steps
                        game.wait(6);
                    }
                    closeAll(game);
                    EXPECT_THAT(game.takeErrors(), testing::IsEmpty());
                }
            }
        returnToMap(game);
        EXPECT_TRUE(LevelPack::current());
    });
}

// Names each case after its place, so a failure tells at once where it happened. GoogleTest
// accepts only letters, digits and underscores there, a rule for new entries in PLACES too.
INSTANTIATE_TEST_SUITE_P(Screens, CheatMenuOnTest, testing::ValuesIn(PLACES),
                         [](const auto& info) { return info.param.name; });

}  // namespace
}  // namespace game
