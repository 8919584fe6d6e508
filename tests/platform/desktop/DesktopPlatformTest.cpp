/*
 * Covers the start of the desktop platform: options are taken out of the command line, a start
 * that can't go on ends the process with one line and exit code 1, a device profile is read from
 * JSON, and a device keeps its id. EXPECT_EXIT runs its statement in a child process, so the test
 * itself goes on with its folder and objects afterwards.
 */
#include <fstream>
#include <gmock/gmock.h>

#include "core/Error.h"
#include "platform/desktop/DesktopPlatform.h"
#include "platform/fake/FakePlatform.h"
#include "tests/platform/TemporaryFolder.h"

namespace platform {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

TEST(DesktopPlatformTest, TakesItsOptionsAndLeavesTheRest) {
    std::vector<std::string> arguments = {"--device",
                                          "tablet",
                                          "tour.txt",
                                          "game://shop",
                                          "--save",
                                          "a",
                                          "--tap-notification=900",
                                          R"(--push={"to":"a://b=c"})",
                                          "--device"};
    // A value may be the next argument or follow the first =, so the push keeps the = inside its
    // own text. The last --device has no value after it and stays in the list, while tablet from
    // the first one stands.
    const DesktopOptions options = takeOptions(arguments);
    EXPECT_EQ(options.device, "tablet");
    EXPECT_EQ(options.storageFolder, "a");
    EXPECT_EQ(options.reminder, "900");
    EXPECT_EQ(options.push, R"({"to":"a://b=c"})");
    EXPECT_THAT(options.links, ElementsAre("game://shop"));
    EXPECT_THAT(arguments, ElementsAre("tour.txt", "--device"));
}

TEST(DesktopPlatformDeathTest, SaysInOneLineWhatIsMissingAndEndsWithOne) {
    const TemporaryFolder folder;
    // Runs in the child process, so the variables are unset there and not for the tests that
    // follow.
    const auto start = [&](const char* device) {
        ::unsetenv("DISPLAY");
        ::unsetenv("WAYLAND_DISPLAY");
        ::unsetenv("SDL_VIDEODRIVER");
        core::Context context;
        makeDesktopPlatform(context, {.device = device, .storageFolder = folder.path()});
    };
    EXPECT_EXIT(start("phone"), testing::ExitedWithCode(1), "^There is no display[^\n]*\n$");
    // There is no display here either, yet the complaint is about the name: the device is looked
    // up before the display. The pattern allows a single line break, at the very end.
    EXPECT_EXIT(start("phoen"), testing::ExitedWithCode(1), "^No device or file \"phoen\"[^\n]*\n$");
}

TEST(DesktopPlatformDeathTest, ASecondGameOnOneSaveSaysSoAndTouchesNothing) {
    const TemporaryFolder folder;
    core::Context context;
    core::Ref<DesktopFiles> first = core::make<DesktopFiles>("", folder.path());
    first->write(".unfinished/save", "half");
    // Offscreen, so that a missing display can't be what ends the start.
    EXPECT_EXIT(makeDesktopPlatform(context, {.storageFolder = folder.path(), .isOffscreen = true}),
                testing::ExitedWithCode(1), "^Winterglow is running already[^\n]*\n$");
    EXPECT_TRUE(first->stat(Root::STORAGE, ".unfinished/save"));

    // The storage is free again once the reference is dropped and the bin emptied.
    first = nullptr;
    core::emptyBin();
    EXPECT_FALSE(core::make<DesktopFiles>("", folder.path())->isStorageTaken());
}

TEST(DeviceProfileTest, AFileChangesSingleFacts) {
    const TemporaryFolder folder;
    const auto read = [&](const char* text) {
        // The temporary stream is closed at the end of this statement, so the text is on disk
        // before findDevice reads it. Each call replaces the text before.
        std::ofstream(folder / "mine.json") << text;
        return findDevice(folder / "mine.json");
    };
    const DeviceProfile profile = read(R"({"device": "tablet", "dpi": 200, // as mine
                                           "languages": ["de-AT"]})");
    EXPECT_EQ(profile.width, 1536);
    EXPECT_EQ(profile.dpi, 200);
    EXPECT_THAT(profile.languages, ElementsAre("de-AT"));
    EXPECT_FALSE(profile.hasNetwork);
    // In turn: JSON that is cut off, an unknown device to build on, a width out of range and a
    // value of the wrong type.
    for (const char* broken : {"{", R"({"device": "toaster"})", R"({"width": 0})", R"({"dpi": "much"})"})
        EXPECT_THROW(read(broken), core::ArgumentError) << broken;
}

TEST(DesktopDeviceTest, KeepsTheIdItMade) {
    core::Context context;
    const FakePlatform fake = makeFakePlatform(context);
    // A new device on the same files, as after a restart.
    const auto makeDevice = [&] {
        return core::make<DesktopDevice>(findDevice("phone"), fake.time, fake.files);
    };
    const std::string id = makeDevice()->facts().uniqueId.value();
    EXPECT_EQ(id.size(), 16);
    EXPECT_EQ(makeDevice()->facts().uniqueId, id);
    fake.files->remove("device-id");
    EXPECT_NE(makeDevice()->facts().uniqueId, id);
}

}  // namespace
}  // namespace platform
