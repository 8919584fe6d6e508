#include "benchmarks/Bench.h"
#include "core/Json.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/cloud/PlayerLevelsProgressManager.h"
#include "game/cloud/progress/StarScoreData.h"
#include "platform/fake/FakePlatform.h"

namespace bench {

namespace {

using namespace game;

/// From the text of the server's answer to the text of the upload, with the save in between. Each side has
/// the better half of the levels.
double mergeOf(int levelCount) {
    Context context;
    const auto device = platform::makeFakePlatform(context);
    LevelsProgress levels;
    for (int level = 0; level < levelCount; ++level) levels.push_back({50'000 + level, 2, level});
    const Value record = Value::record({{"objectId", "levels"}, {"progress", toValue(levels)}});
    const std::string answer = toJson(Value::record({{"results", Value::List{record}}}));

    int merges = 0, uploads = 0;
    device.http->server = [&](const platform::Request& request) {
        uploads += request.method == "PUT";
        return platform::Reply{200, request.method == "GET" ? answer : "{}"};
    };
    context.enter([&] {
        Config::CONFIG().backendUrl = "https://bench.invalid/parse/";
        app()->data = make<AppData>();
        appData()->initialize();
        appData()->setMaxDoneLevel(levelCount);
        appData()->setPlayerId("player");
        appData()->isOldLevelDataSynced = true;
        app()->playerProgressManager = make<PlayerLevelsProgressManager>();
    });
    const double time = median(40, [&] {
        context.enter([&] {
            for (int level = 0; level < levelCount; ++level)
                appData()->scores[level] = level % 2 ? 90'000 + merges : 1;
            app()->playerProgressManager->syncScores();
        });
        for (int turn = 0; turn < 12; ++turn) device.time->advance(1);
        ++merges;
    });
    if (uploads != merges) throw Error("Not every merge came to its upload");
    return time;
}

}  // namespace

void sync() {
    const double all = mergeOf(Config::LEVEL_COUNT), quarter = mergeOf(Config::LEVEL_COUNT / 4);
    print("sync.merge", all, "ms");
    print("sync.merge of a quarter of the levels", quarter, "ms");
}

}  // namespace bench
