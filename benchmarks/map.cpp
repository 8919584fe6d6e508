#include "benchmarks/RunningGame.h"
#include "game/app/AppData.h"
#include "game/app/remote/RemoteConfigSlots.h"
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

/// With its pictures loaded, up to its first picture.
double measureMapOpening(int level) {
    winUpTo(level);
    return median(100, [] {
        const Ref<LevelPack> map = make<LevelPack>();
        map->add();
        global<Display>()->draw();
        map->destroy();
        emptyBin();
    });
}

/// Offers and questions, which greet a player who has come so far.
void closeDialogs(player::Player& you) {
    LevelPack::current()->clearDialogsQueue();
    for (int tries = 0; tries < 10 && LevelPack::current()->isHaveActiveDialogs(); ++tries) {
        you.pressBack();
        you.wait(1);
    }
}

double longestFrameOfThrows(player::Player& you) {
    you.wait(60);  // until the events' files are here: here the server answers within the frame
    closeDialogs(you);
    const double goal = LevelPack::current()->scrollElement()->scrollX() - 10 * 1936;
    double longest = 0;
    while (LevelPack::current()->scrollElement()->scrollX() > goal) {
        if (LevelPack::current()->isHaveActiveDialogs()) throw Error("A dialog covers the map");
        you.drag({100, 1000}, {1400, 1000}, 0.05);
        for (int frame = 0; frame < 30; ++frame) {
            const double before = workedMilliseconds();
            playFrame();
            longest = std::max(longest, workedMilliseconds() - before);
        }
    }
    return longest;
}

}  // namespace

void map() {
    const platform::ScratchFolder folder;
    RunningGame game(folder.path());
    game.waitForScreen();
    game.agreeToPrivacyNotice();
    game.play([](player::Player&) {
        // Without events, which would make the figures depend on the day of the week.
        RemoteConfigSlots& config = RemoteConfigSlots::instance();
        config.StreakEventConfig["enabled"] = false;
        config.expeditionConfig["enabled"] = false;
        winUpTo(12000);
        app()->changeScreen(make<LevelPack>());
    });
    game.waitForScreen();
    game.play([](player::Player& you) { print("map.frame", longestFrameOfThrows(you), "ms"); });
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
