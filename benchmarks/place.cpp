#include "benchmarks/RunningGame.h"
#include "core/DateText.h"
#include "game/app/AppData.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/location/BuildEventLocationScreen.h"
#include "game/events/common/SpecialEventsManager.h"
#include "game/events/expedition/ExpeditionManager.h"
#include "game/events/expedition/house/ExpeditionHouse.h"
#include "game/events/expedition/house/ExpeditionLocationScreen.h"
#include "game/events/seasonPass/SeasonPassFeatureManager.h"
#include "game/events/seasonPass/ladder/SeasonPassMainDialog.h"
#include "game/events/seasonPass/look/SeasonPassResourceManager.h"
#include "game/events/travel/TravelEventManager.h"
#include "game/events/travel/place/TravelEventScreen.h"
#include "game/map/LevelPack.h"
#include "game/wallet/TimeBoostersManager.h"
#include "platform/desktop/ScratchFolder.h"

namespace bench {

namespace {

void finishFair() {
    BuildEventData& data = theBuildEvent()->eventData();
    theBuildEvent()->setEventStart();
    data.isTutorOneShowed = data.isTutorTwoShowed = data.isTutorThreeShowed = data.isEventCompleted = true;
    for (const auto& object : theBuildEvent()->content().objects) data.raise(object.id, object.lastState());
}

}  // namespace

/// The season pass on its thirtieth step, however its calendar stands.
void climbLadder() {
    auto* pass = SeasonPassFeatureManager::getInstance();
    pass->season().progress.welcomeShown = pass->seasons().wasTaught = true;
    pass->season().addPoints(9999);
    pass->season().progress.pendingUpdatePoints = 0;
    pass->save();
}

double longestFrameOfLadder(player::Player& you) {
    double longest = 0;
    for (const double way : {1100, -1100})
        for (int throws = 0; throws < 12; ++throws) {
            you.drag({768, 1900 - way / 2}, {768, 1900 + way / 2}, 0.05);
            for (int frame = 0; frame < 30; ++frame) {
                const double before = workedMilliseconds();
                playFrame();
                longest = std::max(longest, workedMilliseconds() - before);
            }
        }
    return longest;
}

void ladder(player::Player& you) {
    climbLadder();
    const double before = workedMilliseconds();
    if (!SeasonPassMainDialog::open()) throw Error("The ladder doesn't open");
    playFrame();
    print("place.ladder.open", workedMilliseconds() - before, "ms");
    you.wait(3);
    print("place.ladder.frame", longestFrameOfLadder(you), "ms");
}

/// The squirrel runs to and fro, while one block after the other breaks.
void playAtHouse() {
    constexpr int FRAMES = 600, BETWEEN_BLOCKS = 40;
    auto* house = dynamic_cast<ExpeditionLocationScreen*>(app()->screenManager->currentScreen.get())->house();
    int frame = 0, block = 0, room = 0;
    const double time = median(FRAMES, [&] {
        if (!house->squirrel()->isWalking()) {
            room = 4 - room;
            house->squirrel()->walk({room}, room, {});
        }
        if (frame++ % BETWEEN_BLOCKS == 0 && ++block < ExpeditionGrid::ROOMS)
            house->block(block)->breakApart({});
        playFrame();
    });
    print("place.house", time, "ms");
}

/// A country whose fourth picture wakes: its busiest frames, but for a few.
void wakeCountry(RunningGame& game) {
    constexpr size_t FRAMES = 240, FEW = 10;
    game.play([](player::Player&) {
        const TravelStay stay{"GBR", 1, deviceTime(), deviceTime() + days(1), "TravelLevels_LP", 0, {}};
        journey()->noteWelcome(stay);
        journey()->book({stay.code, stay.week, 4});
        app()->changeScreen(make<TravelEventScreen>(stay));
    });
    game.waitForScreen();
    game.play([](player::Player&) {
        std::vector<double> frames(FRAMES);
        for (double& frame : frames) {
            const double before = workedMilliseconds();
            playFrame();
            frame = workedMilliseconds() - before;
        }
        std::ranges::sort(frames, std::greater());
        print("place.country", frames[FEW], "ms");
    });
}

/// A finished fair and a house under the ice, where everything moves, beside the map at rest, and the ladder
/// of the season pass, thrown from end to end.
void place() {
    const platform::ScratchFolder folder;
    RunningGame game(folder.path(), parseDateText("2026-12-17T20:00").milliseconds);  // the fair is open
    const auto measure = [&](const std::string& name, const std::function<Ref<Screen>()>& create) {
        game.play([&](player::Player&) { app()->changeScreen(create()); });
        game.waitForScreen();
        game.play([&](player::Player& you) {
            you.wait(3);
            print(name, median(600, playFrame), "ms");
        });
    };
    game.waitForScreen();
    game.agreeToPrivacyNotice();
    game.play([&game](player::Player&) {
        appData()->setMaxDoneLevel(31);
        app()->timeBoostersManager->announcementDialogShown();
        app()->eventsManager->refreshData();
        const auto* pass = SeasonPassFeatureManager::getInstance();
        game.waitUntil("The events' pictures", [pass] {
            return theBuildEvent()->isBundleResourcesReady() && theExpedition()->canPlay() && pass->look() &&
                   SeasonPassResourceManager::getInstance()->isThere(*pass->look());
        });
        finishFair();
    });
    measure("place.map", [] { return Ref<Screen>(make<LevelPack>()); });
    game.play([](player::Player& you) { ladder(you); });
    measure("place.fair", [] { return Ref<Screen>(make<BuildEventLocationScreen>()); });
    measure("place.house.still", [] {
        theExpedition()->enter();
        return Ref<Screen>(make<ExpeditionLocationScreen>());
    });
    game.play([](player::Player&) { playAtHouse(); });
    wakeCountry(game);
}

}  // namespace bench
