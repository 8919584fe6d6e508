#include "benchmarks/RunningGame.h"
#include "core/DateText.h"
#include "core/Json.h"
#include "game/app/AppData.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/location/BuildEventLocationScreen.h"
#include "game/map/LevelPack.h"
#include "game/wallet/TimeBoostersManager.h"
#include "platform/Files.h"
#include "platform/desktop/ScratchFolder.h"

namespace bench {

namespace {

/// Whatever the calendar has today.
void beginFair() {
    constexpr double DAY = 24.0 * 60 * 60 * 1000;
    const double now = theBuildEvent()->currentTime();
    const Value live =
        parseJson(global<platform::Files>()->read(platform::Root::INSTALL, "remote-values.json").value())
            .value();
    Value config = live["calendar"]["files"]["service/build_event_config"];
    config["startTime"] = toDateText({now - DAY});
    config["endTime"] = toDateText({now + DAY});
    DecorEventDataProvider::getInstance()->saved.config = BuildEventConfig::read(config).value();
    theBuildEvent()->refreshEventDataFromConfig();
}

void finishFair() {
    BuildEventData& data = theBuildEvent()->eventData();
    theBuildEvent()->setEventStart();
    data.isTutorOneShowed = data.isTutorTwoShowed = data.isTutorThreeShowed = data.isEventCompleted = true;
    for (const auto& object : theBuildEvent()->content().objects) data.raise(object.id, object.lastState());
}

}  // namespace

/// A finished fair, where everything moves, beside the map at rest.
void place() {
    const platform::ScratchFolder folder;
    RunningGame game(folder.path());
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
    game.play([](player::Player& you) {
        appData()->setMaxDoneLevel(17);
        app()->timeBoostersManager->announcementDialogShown();
        beginFair();
        while (!theBuildEvent()->isBundleResourcesReady()) you.wait(1);
        finishFair();
    });
    measure("place.map", [] { return Ref<Screen>(make<LevelPack>()); });
    measure("place.fair", [] { return Ref<Screen>(make<BuildEventLocationScreen>()); });
}

}  // namespace bench
