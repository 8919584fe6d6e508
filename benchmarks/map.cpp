#include "benchmarks/RunningGame.h"
#include "core/DateText.h"
#include "game/app/AppData.h"
#include "game/map/LevelPack.h"
#include "game/map/strip/ScrollElement.h"
#include "game/wallet/TimeBoostersManager.h"
#include "platform/desktop/ScratchFolder.h"

namespace bench {

namespace {

void winUpTo(int level) {
    std::ranges::fill(appData()->stars, 0);
    std::fill_n(appData()->stars.begin(), level, 3);
    appData()->setMaxDoneLevel(level);
    app()->timeBoostersManager->announcementDialogShown();
}

/// With its pictures loaded, up to its first picture; not on the first evening, of which each step is told.
double measureMapOpening(int level) {
    winUpTo(level);
    appData()->availableToLogSteps = false;
    return median(100, [] {
        const Ref<LevelPack> map = make<LevelPack>();
        map->add();
        global<Display>()->draw();
        map->destroy();
        global<Display>()->advance(2);  // ends what its icons have begun
        emptyBin();
    });
}

/// What greets a player who has come so far, on two visits: events of which he hears for the first time have
/// their icons from the next one on.
void openQuietMap(player::Player& you) {
    for (int visit = 0; visit < 2; ++visit) {
        app()->changeScreen(make<LevelPack>());
        you.wait(60);  // until the events' files are here
        for (int tries = 0; tries < 10 && LevelPack::current()->isHaveActiveDialogs(); ++tries) {
            LevelPack::current()->clearDialogsQueue();
            LevelPack::current()->dialogs().back()->forceClose();
            you.wait(1);
        }
    }
}

void throwTenStrips(player::Player& you) {
    const double goal = LevelPack::current()->scrollElement()->scrollX() - 10 * 1936;
    while (LevelPack::current()->scrollElement()->scrollX() > goal) {
        if (LevelPack::current()->isHaveActiveDialogs()) throw Error("A dialog covers the map");
        you.drag({400, 1000}, {1200, 1000}, 0.05);
        you.wait(0.5);
    }
}

}  // namespace

void map() {
    const platform::ScratchFolder folder;
    // With a place to mend and a sale, whatever today has.
    RunningGame game(folder.path(), parseDateText("2024-10-24T20:00").milliseconds);
    game.waitForScreen();
    game.agreeToPrivacyNotice();
    game.play([](player::Player& you) {
        winUpTo(12000);
        openQuietMap(you);
    });
    print("map.frame", game.longestFrameOf([&] { game.play(throwTenStrips); }), "ms");
    game.play([](player::Player&) {
        // By turns, and the best of each: the two are compared, and a busy machine must favour neither.
        double early = INFINITY, late = INFINITY;
        for (int turn = 0; turn < 10; ++turn) {
            early = std::min(early, measureMapOpening(10));
            late = std::min(late, measureMapOpening(12000));
        }
        print("map.open", early, "ms");
        print("map.open.late", late, "ms");
    });
}

}  // namespace bench
