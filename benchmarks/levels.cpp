/*
 * Measures the level editor's list in a running game: a frame at rest, the turn to the next page,
 * and the drawing of a page's previews. The list must be the current screen before a page can
 * turn, so levels() waits for it between two calls of play. The previews are those of the last
 * page turned to.
 */
#include "benchmarks/RunningGame.h"
#include "game/app/AppData.h"
#include "game/editor/browser/EditorLevels.h"
#include "game/editor/browser/LevelPreview.h"
#include "game/editor/server/EditorApplication.h"
#include "platform/desktop/ScratchFolder.h"

namespace bench {

namespace {

/// From the press to the frame that shows the cards and the page buttons.
double turnPage(RunningGame& game) {
    const double before = workedMilliseconds();
    auto* screen = dynamic_cast<EditorLevels*>(app()->screenManager->currentScreen.get());
    editorApp()->showPage(editorApp()->page() + 1);
    // Emptied before the request, since the loop below takes the first levels it finds for the
    // answer.
    editorApp()->levelsLoader->levels.clear();
    screen->loadPage();
    while (editorApp()->levelsLoader->levels.empty()) game.deliverReplies();
    playFrame();
    return workedMilliseconds() - before;
}

}  // namespace

void levels() {
    const platform::ScratchFolder folder;
    RunningGame game(folder.path());
    game.waitForScreen();
    game.agreeToPrivacyNotice();
    game.play([](player::Player&) {
        appData()->personName = "production";
        editorApp()->showPage(300);
        app()->changeScreen(make<EditorLevels>());
    });
    game.waitForScreen();
    game.play([&](player::Player& you) {
        you.wait(1);
        print("levels.frame", median(30, [] { playFrame(); }), "ms");
        // Starts at infinity so that the first turn replaces it; the quickest of ten turns, pages
        // 301 to 310, is printed.
        double page = INFINITY;
        for (int turn = 0; turn < 10; ++turn) page = std::min(page, turnPage(game));
        print("levels.page", page, "ms");
        const auto& shown = editorApp()->levelsLoader->levels;
        print("levels.boards",
              median(10,
                     [&] {
                         for (const auto& level : shown) drawPreview(*level.level);
                         emptyBin();
                     }),
              "ms");
    });
}

}  // namespace bench
