/*
 * Puts one remote-values.json after another among the install files of a fake platform, has
 * DesktopRemoteValues fetch it and reads the values back as text.
 */
#include <cmath>
#include <gtest/gtest.h>

#include "core/Text.h"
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
        // Stays empty if no answer comes, and then equals neither true nor false.
        std::optional<bool> isFetched;
        device.files->put(Root::INSTALL, "remote-values.json", file);
        const Job job = values->fetch(core::always([&](bool answer) { isFetched = answer; }));
        device.time->advance(1);
        return isFetched;
    };

    values->setDefaults(Value::record({{"wheel", 1}, {"sale", false}}));
    EXPECT_EQ(values->text("wheel"), "1");
    EXPECT_EQ(fetch(R"({"wheel": [2]})"), true);
    // The array is cut off, so the fetch fails and [2] from the fetch before stays.
    EXPECT_EQ(fetch(R"({"wheel": [3)"), false);
    EXPECT_EQ(values->text("wheel"), "[2]");
    EXPECT_EQ(values->text("sale"), "false");
    EXPECT_FALSE(values->text("pass"));

    EXPECT_EQ(
        fetch(
            R"({"calendar": {"rows": [{"file": "service/pass", "since": "1970-01-01", "every": 1, "days": 1}],
                                     "files": {"service/pass": ["{number}"]}}})"),
        true);
    // {number} counts the days since 1970 here, as a row lasts one day: 129'600'000 ms are 1.5
    // days and give [1].
    EXPECT_EQ(values->text("pass"), core::join('[', std::floor(device.time->now() / 86'400'000), ']'));
}

}  // namespace
}  // namespace platform
