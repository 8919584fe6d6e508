#include <filesystem>

#include "benchmarks/Bench.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "platform/FileStores.h"
#include "platform/desktop/DesktopFiles.h"
#include "platform/fake/FakePlatform.h"

namespace bench {

/// A player who has played all 12,300 levels wins another star.
void saves() {
    core::Context context;
    const auto device = platform::makeFakePlatform(context);
    core::Ref<game::AppData> data;
    context.enter([&] {
        data = core::make<game::AppData>();
        game::app()->data = data;
        data->initialize();
        data->setMaxDoneLevel(static_cast<int>(data->stars.size()));
        for (size_t i = 0; i < data->stars.size(); ++i) {
            data->stars[i] = static_cast<int>(i % 4);
            data->scores[i] = static_cast<int>(1000 + 7 * i);
        }
    });
    const auto slowness = device.time->holdBackgroundWork();
    size_t level = 0;
    const auto save = [&](bool isWon) {
        context.enter([&] {
            if (isWon) ++data->stars[++level], ++data->scores[level];
            ++data->diamondCount;
            data->write();
        });
    };
    print("save after a level", median(300, [&] { save(true); }), "ms");
    print("save after a purchase", median(300, [&] { save(false); }), "ms");

    const auto folder = std::filesystem::temp_directory_path() / "winterglow-bench";
    context.enter([&] {
        const auto files = core::make<platform::DesktopFiles>(folder, folder);
        const auto stores = core::make<platform::FileStores>(files, device.time);
        platform::Store* store = stores->open("kvl");
        for (const char* key : {"stars", "scores"}) store->set(key, *data->sharedObject->find(key));
        int number = 0;
        print("save on the disk", median(50, [&] { store->set("number", ++number), store->flush(); }), "ms");

        // All of it differs from the turn before, so that no line is taken over.
        const auto saveAll = [&] {
            core::Value::List scores(data->scores.begin(), data->scores.end());
            scores.front() = ++number;
            for (const char* key : {"stars", "scores"}) store->set(key, scores);
            store->flush();
        };
        print("save of a whole player", median(50, saveAll), "ms");
    });
    std::filesystem::remove_all(folder);
}

}  // namespace bench
