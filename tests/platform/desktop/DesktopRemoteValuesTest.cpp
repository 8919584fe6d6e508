#include <gtest/gtest.h>

#include "platform/desktop/DesktopRemoteValues.h"
#include "platform/fake/FakePlatform.h"

namespace platform {
namespace {

TEST(DesktopRemoteValuesTest, WhatWasFetchedLastGoesBeforeTheDefaults) {
    core::Context context;
    const FakePlatform device = makeFakePlatform(context);
    const core::Context::Entry entry{context};
    const core::Ref<RemoteValues> values = core::make<DesktopRemoteValues>(device.files, device.time);
    const auto fetch = [&](const char* file) {
        std::optional<bool> isFetched;
        device.files->put(Root::INSTALL, "remote-values.json", file);
        const Job job = values->fetch(core::always([&](bool answer) { isFetched = answer; }));
        device.time->advance(1);
        return isFetched;
    };

    values->setDefaults(Value::record({{"wheel", 1}, {"sale", false}}));
    EXPECT_EQ(values->text("wheel"), "1");
    EXPECT_EQ(fetch(R"({"wheel": [2]})"), true);
    EXPECT_EQ(fetch(R"({"wheel": [3)"), false);
    EXPECT_EQ(values->text("wheel"), "[2]");
    EXPECT_EQ(values->text("sale"), "false");
    EXPECT_FALSE(values->text("pass"));
}

}  // namespace
}  // namespace platform
