#pragma once
#include <gtest/gtest.h>

#include "core/Context.h"
#include "platform/FileStores.h"
#include "platform/Stores.h"
#include "platform/fake/FakePlatform.h"

namespace platform {

/// What a program keeps on its device, where it can be ended and begun again.
class ProgramWithStores : public testing::Test {
protected:
    ProgramWithStores() {
        context.report = [this](const std::exception& error) { reports.emplace_back(error.what()); };
        restart();
    }
    ~ProgramWithStores() override { core::emptyBin(); }

    /// The program starts again and finds the files as they are.
    void restart() {
        stores = core::make<FileStores>(device.files, device.time);
        context.enter([this] { store = stores->open("player"); });
    }

    /// Every state is one number in two places: a mix of two shows.
    void write(int state) {
        store->set("a", state);
        store->set("z", Value::List{state, "text"});
        EXPECT_TRUE(store->flush());
    }

    static int stateOf(const Store* store) {
        const Value *a = store->find("a"), *z = store->find("z");
        if (!a && !z) return -1;
        return a && z && *z == Value(Value::List{*a, "text"}) ? a->integer() : -2;
    }

    std::vector<std::string> filesAside() const {
        std::vector<std::string> names;
        for (const auto& [name, stat] : device.files->list(Root::STORAGE, "stores"))
            if (name.find(".damaged-") != name.npos) names.push_back(name);
        return names;
    }

    core::Context context;
    const FakePlatform device = makeFakePlatform(context);
    core::Ref<Stores> stores;
    core::Ref<Store> store;
    std::vector<std::string> reports;
};

}  // namespace platform
