/*
 * Lets DesktopTelemetry write to the file "mail" in a temporary folder and reads that file back
 * line by line. One test compares the lines themselves, the other the size of the files.
 */
#include <filesystem>
#include <fstream>
#include <gmock/gmock.h>

#include "platform/desktop/DesktopTelemetry.h"
#include "platform/fake/FakeTime.h"
#include "tests/platform/TemporaryFolder.h"

namespace platform {
namespace {

using testing::ElementsAre;

class DesktopTelemetryTest : public testing::Test {
protected:
    core::Ref<DesktopTelemetry> start() {
        return core::make<DesktopTelemetry>(core::make<FakeTime>(context), folder / "mail");
    }

    std::vector<std::string> lines() const {
        std::vector<std::string> lines;
        std::ifstream file(folder / "mail");
        for (std::string line; std::getline(file, line);) lines.push_back(line);
        return lines;
    }

    const TemporaryFolder folder;
    core::Context context;
};

TEST_F(DesktopTelemetryTest, WritesWhatTheGameSendsButNoSecret) {
    const auto first = start();
    first->event("level_start", Value::record({{"level", 3}}));
    first->attribute("too early", "");
    first->startAttribution({"secret key", "sender"});
    // Just the part before the ? reaches the file. The two calls above leave no line at all.
    first->openedWith("winterglow://gift?token=secret");
    // A second telemetry on the same file adds to it, so the lines of the first are still there.
    const auto next = start();
    next->setProperty("segment_paid", "1");
    const std::string at = R"("at":"2023-12-01T12:00:00.000Z"})";
    EXPECT_THAT(lines(), ElementsAre(R"({"analytics":"level_start","parameters":{"level":3},)" + at,
                                     R"({"attributionLink":"winterglow://gift",)" + at,
                                     R"({"analyticsProperty":"segment_paid","value":"1",)" + at));
}

TEST_F(DesktopTelemetryTest, GrowsOnlySoLong) {
    const auto telemetry = start();
    const std::string text(DesktopTelemetry::MOST_BYTES / 10, 'a');
    // 35 events of a tenth each make 3.5 times MOST_BYTES. The two files together may hold less
    // than 2.4 times that, so the oldest events must have been dropped.
    for (int i = 0; i < 35; ++i) telemetry->event(text, {});
    for (const char* name : {"mail", "mail.before"})
        EXPECT_LT(std::filesystem::file_size(folder / name), 1.2 * DesktopTelemetry::MOST_BYTES) << name;
    EXPECT_FALSE(lines().empty());
}

}  // namespace
}  // namespace platform
