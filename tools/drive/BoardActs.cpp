/*
 * Carries out the script commands that deal with levels, the map, dialogs and rewards in the
 * running game. A command comes with its words already sorted into numbers and texts, and works
 * through the script's player, which lets time pass and touches the screen. Since the game gets to
 * its states in its own time, commands mostly wait for a condition, frame by frame, before they
 * act or return. What can't be done is thrown as an Error with a message for the writer of the
 * script. The table at the end ties the functions to their patterns and help texts.
 */
#include <climits>
#include <cstdio>

#include "game/app/Application.h"
#include "game/app/IPrivacyManager.h"
#include "game/board/GameLocation.h"
#include "game/board/building/LevelLayout.h"
#include "game/cheats/CheatDialogs.h"
#include "game/editor/server/LevelsLoader.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/tools/MathUtils.h"
#include "game/levels/OpenLevelAtOnce.h"
#include "game/map/dialogs/MapDialogs.h"
#include "game/play/LevelScreen.h"
#include "game/play/tips/TipManager.h"
#include "game/profile/settings/ChangeNameDialog.h"
#include "game/profile/share/ShareDialog.h"
#include "game/rewards/Bonus.h"
#include "game/shop/pot/GoldenPotManager.h"
#include "tools/drive/Script.h"
#include "tools/levels/LevelText.h"
#include "tools/levels/Touches.h"

namespace drive {

namespace {

using namespace game;

// Asks before it waits, so a condition that already holds costs no time. It is asked again after
// each frame, and may therefore do work of its own, as the one in closeDialogs does. After about a
// minute of played time it gives up with an Error that names what was missing.
void playUntil(Script& script, const std::function<bool()>& isSo, std::string_view what) {
    constexpr double LONGEST = 60;  // seconds
    for (double waited = 0; !isSo(); waited += player::Player::FRAME) {
        if (waited > LONGEST) throw Error(join("Waited in vain for ", what));
        script.player.wait(player::Player::FRAME);
    }
}

// Turns a missing level into a readable Error. Callers go through here first and may then use
// loc() without a check.
GameLocation& runningBoard() {
    if (!loc()) throw Error("No level is being played");
    return *loc();
}

/// Past the privacy notice, if that is in the way.
void enterGame(Script& script) {
    playUntil(script, canOpenLevelAtOnce, "the game to start");
    // A new player meets the notice before anything else; the pauses let it come up and go away
    // again.
    if (!app()->privacyManager->isPolicyAccepted()) {
        script.player.wait(2);
        script.player.tap("Agree");
        script.player.wait(1);
    }
}

// Takes whatever openLevelAtOnce accepts: the number of a level, or a level read from text.
void enterLevel(Script& script, const auto& level) {
    enterGame(script);
    // The old board may still stand for some frames after the call, so the wait must tell it from
    // the new one. The gate has to be gone as well, since it covers the board while it loads.
    const Weak<GameLocation> before = loc();
    openLevelAtOnce(level);
    playUntil(
        script, [&] { return loc() && loc() != before && !app()->gate; }, "the level");
}

void enterMap(Script& script, const Words& words) {
    enterGame(script);
    // The wins come before the map is opened, so that it is built with them.
    winLevels({.first = 1, .last = static_cast<int>(words.numbers[0])});
    CommonLoad::whenUIIsLoaded(always([] { app()->goToMap(); }));
    const auto isThere = [] { return app()->screenManager->isOn(ScreenNames::LEVEL_PACK) && !app()->gate; };
    playUntil(script, isThere, "the map");
}

/// What is named comes at the next visit, as a player sees it.
void holdOthersBack(Script&, const Words& words) {
    // Copied once, at the first call, because the loop below overwrites the conditions in the
    // game's own table. After "only A", a later "only B" still finds B's real condition here. Both
    // tables are matched by row, so their order must not change.
    static const std::vector<MapDialog> ALL = MapDialogs::all();
    std::string names;
    for (const MapDialog& row : ALL) names += join(names.empty() ? "" : ", ", row.name);
    if (std::ranges::find(ALL, words.texts[0], &MapDialog::name) == ALL.end())
        throw Error(join("Nothing opens by itself as \"", words.texts[0], "\". There are: ", names));
    for (size_t row = 0; row < ALL.size(); ++row)
        MapDialogs::all()[row].isDue =
            ALL[row].name == words.texts[0] ? ALL[row].isDue : [](const LevelPackInitData&) { return false; };
}

/// Lessons too, which the back key doesn't end.
void closeDialogs(Script& script, const Words&) {
    // Works as well as asks: in each frame it empties the queue and closes what is open, until a
    // look finds nothing left. The loop runs over a copy of the list, as closing a dialog may
    // change the list itself. Without a screen it counts as not done.
    const auto isAlone = [] {
        Screen* screen = app()->screenManager->currentScreen;
        if (!screen) return false;
        screen->clearDialogsQueue();
        for (const Ref<Dialog>& dialog : std::vector(screen->dialogs())) dialog->forceClose();
        return screen->dialogs().empty();
    };
    // Gives what opens by itself the time to appear; otherwise an empty screen would end the wait
    // too early.
    script.player.wait(1);
    playUntil(script, isAlone, "the dialogs to close");
}

void settleBoard(Script& script, const Words&) {
    // Having no board counts as still, so the wait also ends when the level has been left. Once
    // the outcome is decided the board no longer waits for the player, hence the separate case.
    const auto isStill = [] {
        return !loc() || loc()->isWaitingForPlayer() || (loc()->outcome.isDecided() && !loc()->isBusy());
    };
    // Tiles in flight are asked about separately, and hold up the end even when the board itself
    // is still.
    playUntil(
        script, [&] { return isStill() && !(loc() && loc()->turn.flyingTileCount); }, "the board to settle");
}

// Rows come before columns, counted from 0, and fractions are cut: 2 and 3.9 mean row 2, column 3.
// A cell outside the board is refused before its centre is turned into a place on the screen.
Point placeOfCell(double row, double column) {
    const Cell cell{static_cast<int>(row), static_cast<int>(column)};
    if (!runningBoard().backMatrix.contains(cell)) throw Error("That is outside the board");
    return loc()->toScreen(loc()->centerOf(cell));
}

void swapPieces(Script& script, const Words& words) {
    const std::vector<double>& n = words.numbers;
    const Point from = placeOfCell(n[0], n[1]), to = placeOfCell(n[2], n[3]);
    // A tip that has its data but isn't shown yet is about to come up, so the move waits for it to
    // stand.
    const auto takesMove = [] {
        const TipManager* tips = LevelScreen::current() ? LevelScreen::current()->tips() : nullptr;
        return loc() && loc()->takesTouches() && !(tips && tips->tipData() && !tips->isShown());
    };
    playUntil(script, takesMove, "the board to take a move");
    script.player.drag(from, to, 0.1);
    // Read right after the drag: a swap that was accepted has set the board in motion by then. If
    // nothing moves, a running lesson is the likelier reason and is named first.
    if (!loc()->turn.isChangingProcess)
        throw Error(loc()->lesson ? "The lesson asks for something else" : "These two can't be swapped");
}

void releaseBot(Script& script, const Words& words) {
    // The seed follows from the board and the number of the move, so the same board at the same
    // move gets the same bot, while a second call later in the level gets another.
    const levels::Bot bot(runningBoard().setup.seed + loc()->moves->moveNum);
    // Without a number the limit is out of reach, and the end of the level stops the bot.
    levels::playByTouches(script.player, bot,
                          words.numbers.empty() ? INT_MAX : static_cast<int>(words.numbers[0]));
}

void printBoard(Script&, const Words&) {
    std::fputs(levels::toText(levelOf(runningBoard())).c_str(), stdout);
    // Goes on in one line with the goals, as in "# score 1200, 3 of 10 of kind 2".
    std::printf("# score %d", loc()->levelScore());
    for (const Goal& goal : loc()->goals->all())
        std::printf(", %d of %d of kind %d", goal.grabbedDataCount, goal.goalCount, goal.colorNum);
    std::puts("");
}

void printSavedLevel(Script&, const Words& words) {
    const std::string file(words.texts[0]);
    // Text that isn't XML goes on as an empty element, so that StoredLevel::from decides about it,
    // too, and one message covers both cases.
    const auto saved = StoredLevel::from(core::parseXml(textOf(file)).value_or(core::XmlElement()), 0);
    if (!saved) throw Error(join(file, " is no level that the editor has saved"));
    std::fputs(levels::toText(*saved->level).c_str(), stdout);
}

void giveBonus(Script& script, const Words& words) {
    // Checked before the wait, so that a misspelt name fails at once.
    if (!Bonus::find(words.texts[0])) throw Error(join("Nothing is called ", words.texts[0]));
    playUntil(script, canOpenLevelAtOnce, "the game to start");
    grant({{std::string(words.texts[0]), static_cast<int>(words.numbers[0])}}, {.location = "cheat"});
}

void openCheats(Script& script, const Words& words) {
    playUntil(script, canOpenLevelAtOnce, "the game to start");
    const Ref<Dialog> dialog = createCheatDialog(words.texts[0]);
    std::string labels;
    // The labels are gathered for the message, which makes a wrong name the way to list them all.
    for (const std::string_view label : cheatLabels()) labels += join(labels.empty() ? "" : ", ", label);
    if (!dialog) throw Error(join("No cheats \"", words.texts[0], "\". There are: ", labels));
    showDialog(app(), dialog);
    script.player.wait(1);
}

void showShareCard(Script& script, const Words&) {
    playUntil(script, canOpenLevelAtOnce, "the game to start");
    // The card is made from the content of the current screen, so the wait above must come first.
    showDialog<ShareDialog>(
        app(),
        ShareDialogBuilder{.source = app()->screenManager->currentScreen->content(), .withLogo = true});
}

void fillPot(Script& script, const Words& words) {
    playUntil(script, canOpenLevelAtOnce, "the game to start");
    GoldenPotManager::addDiamonds(static_cast<int>(words.numbers[0]));
}

}  // namespace

// Capitals in a pattern stand for values. Numbers and texts are counted apart: "give NAME COUNT"
// reads texts[0] and numbers[0]. The functions don't check how many there are, so a pattern must
// promise all that its function reads. "bot" shares its function with "bot N", which is why that
// one allows for no numbers.
std::vector<Act> boardActs() {
    return {
        {"seed N", "of all that is left to chance from here on, the next board too",
         [](Script&, const Words& words) {
             singleton<RandomSource>()->seed(static_cast<int>(words.numbers[0]));
         }},
        {"map N", "opens the map, as if the player had won so many levels", enterMap},
        {"only NAME", "of all that opens by itself on the map, nothing else does from here on",
         holdOthersBack},
        {"quiet", "closes all that has opened by itself, lessons too, and what would have followed",
         closeDialogs},
        {"level N", "opens it, as if the player had come so far",
         [](Script& script, const Words& words) { enterLevel(script, static_cast<int>(words.numbers[0])); }},
        {"level FILE", "opens a level that is written as text (see tools/levels/LevelText.h)",
         [](Script& script, const Words& words) {
             const std::string file(words.texts[0]);
             enterLevel(script, levels::readLevel(textOf(file), file));
         }},
        {"swap ROW COLUMN ROW COLUMN", "drags a piece to its neighbour; the upper left cell is 0 0",
         swapPieces},
        {"touch ROW COLUMN", "taps a cell",
         [](Script& script, const Words& words) {
             script.player.tap(placeOfCell(words.numbers[0], words.numbers[1]));
         }},
        {"bot N", "plays so many moves by touches, and follows a lesson where one is shown", releaseBot},
        {"bot", "plays until the level is won or the moves are gone", releaseBot},
        {"settle", "waits until the board is still", settleBoard},
        {"board", "prints it as text, with its score and goals", printBoard},
        {"text FILE", "prints a level that the editor has saved, as content/levels/campaign/ has them",
         printSavedLevel},
        {"give NAME COUNT", "bomb1, bomb2, bomb3, mitten, diamonds, or any other bonus", giveBonus},
        {"cheat NAME", "opens a developers' dialog by its label, like MusicBox; a wrong one lists them all",
         openCheats},
        {"pot COUNT", "so many diamonds more in the golden pot, which shows from level 50 on", fillPot},
        {"share", "makes a card of the screen, as events do; what is posted is shared.png beside the save",
         showShareCard},
        {"nickname", "asks for the player's name, as the race does",
         [](Script&, const Words&) { showDialog<ChangeNameDialog>(app()); }},
    };
}

}  // namespace drive
