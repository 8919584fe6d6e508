/*
 * Works on a real folder to check that DesktopFiles replaces a file as a whole or leaves it alone,
 * removes links without following them, and copes with a storage it can't create. The failures are
 * real too: a child killed in the middle of writing, a limit on file size, a plain file where a
 * folder is needed. The last test covers the functions for developers, which also take whole
 * paths.
 */
#include <csignal>
#include <fstream>
#include <gmock/gmock.h>
#include <sys/resource.h>
#include <sys/syscall.h>

#include "platform/DeveloperFiles.h"
#include "platform/desktop/DesktopFiles.h"
#include "tests/platform/KilledProgram.h"
#include "tests/platform/TemporaryFolder.h"

namespace platform {
namespace {

class DesktopFilesTest : public testing::Test {
protected:
    DesktopFilesTest() : files(core::make<DesktopFiles>(folder / "game", folder / "a/storage")) {}
    ~DesktopFilesTest() override { core::emptyBin(); }

    // Declared before files, so the folder is removed after files has been released.
    TemporaryFolder folder;
    core::Ref<DesktopFiles> files;
};

TEST_F(DesktopFilesTest, AWriteThatIsCutOffAnywhereLeavesTheOldFileOrTheNewOne) {
    // Different letters and lengths, so a mixture of both equals neither.
    const Bytes old(5000, 'o'), fresh(9000, 'n');
    int syncs = 0;
    // Round n kills the writer before its system call n. The rounds go on until a write gets
    // through; 1000 is just a bound.
    for (int n = 0; n < 1000; ++n) {
        // Puts the old content back, and shows that writing still works after whatever the last
        // killed writer left behind.
        ASSERT_TRUE(files->write("saves/player.json", old));
        const long call = killBeforeCall(n, [&] { files->write("saves/player.json", fresh); });
        const auto found = files->read(Root::STORAGE, "saves/player.json");
        ASSERT_TRUE(found == old || found == fresh) << "cut off before call " << n;
        // A loss of power takes what hasn't been synced: until then the new file must not stand in its place.
        if (call == SYS_fsync && syncs++ == 0) {
            EXPECT_TRUE(found == old);
        }
        // NO_CALL means that the write came to its end before call n, so every point of
        // interruption has been tried.
        if (call != NO_CALL) continue;
        EXPECT_TRUE(found == fresh);
        break;
    }
    EXPECT_EQ(syncs, 2) << "one for the file, one for the folder that names it";
    // No half-written file may remain beside the real one.
    EXPECT_EQ(files->list(Root::STORAGE, "saves").size(), 1);
}

TEST_F(DesktopFilesTest, AFullDiskLeavesTheOldFile) {
    ASSERT_TRUE(files->write("save.json", "old"));
    rlimit limit{};
    ::getrlimit(RLIMIT_FSIZE, &limit);
    // With at most 1000 bytes to a file, the 5000 below can't be written.
    const rlimit full{1000, limit.rlim_max};
    // The signal for exceeding the limit would end the program; ignored, it leaves the write to
    // fail with an error.
    const auto before = std::signal(SIGXFSZ, SIG_IGN);
    ::setrlimit(RLIMIT_FSIZE, &full);
    const bool isWritten = files->write("save.json", Bytes(5000, 'n'));
    ::setrlimit(RLIMIT_FSIZE, &limit);
    // Limit and signal hold for the whole process, so both are restored before anything is
    // checked.
    std::signal(SIGXFSZ, before);
    EXPECT_FALSE(isWritten);
    EXPECT_EQ(files->read(Root::STORAGE, "save.json"), "old");
    EXPECT_TRUE(files->list(Root::STORAGE, ".unfinished").empty());
}

TEST_F(DesktopFilesTest, RemovingFollowsNoLinks) {
    std::filesystem::create_directories(folder / "outside/bundle");
    std::ofstream(folder / "outside/bundle/precious") << "!";
    std::filesystem::create_directory_symlink(folder / "outside", folder / "a/storage/link");
    // The way to the bundle leads through the link, so this is refused. Removing the link itself
    // is allowed and leaves its target alone.
    EXPECT_FALSE(files->remove("link/bundle"));
    EXPECT_TRUE(files->remove("link"));
    EXPECT_FALSE(files->stat(Root::STORAGE, "link"));
    EXPECT_TRUE(std::filesystem::exists(folder / "outside/bundle/precious"));
}

TEST_F(DesktopFilesTest, KnowsTheDisk) {
    const double now = static_cast<double>(std::time(nullptr)) * 1000;
    EXPECT_GT(files->freeBytes(), 0);
    // Dates are in milliseconds since 1970; seconds would be far below this number.
    EXPECT_GT(files->buildDate(), 1.7e12);
    EXPECT_LE(files->buildDate(), now + 1000);
    const double created = files->storageCreated();
    // 0 is accepted as well, since not every file system keeps the time of creation.
    EXPECT_TRUE(created == 0 || std::abs(created - now) < 60'000) << created;
}

TEST_F(DesktopFilesTest, AStorageThatCannotBeMadeIsEmptyAndTakesNothing) {
    std::ofstream(folder / "file") << "!";
    // A plain file stands where a parent folder would have to be, so the storage can't be created.
    const core::Ref<DesktopFiles> broken = core::make<DesktopFiles>(folder.path(), folder / "file/storage");
    EXPECT_FALSE(broken->write("save.json", "new"));
    EXPECT_FALSE(broken->read(Root::STORAGE, "save.json"));
}

TEST_F(DesktopFilesTest, ADeveloperReachesAnyFileByItsWholeName) {
    EXPECT_TRUE(writeDeveloperFile(*files, "sets.csv", "inside"));
    EXPECT_EQ(readDeveloperFile(*files, folder / "a/storage/sets.csv"), "inside");
    EXPECT_TRUE(writeDeveloperFile(*files, folder / "a/sets.csv", "outside"));
    EXPECT_EQ(readDeveloperFile(*files, folder / "a/sets.csv"), "outside");
    // A bare name means the file in the storage, even with one of the same name outside.
    EXPECT_EQ(readDeveloperFile(*files, "sets.csv"), "inside");
    // A way upwards, a folder instead of a file, and a file in a folder that doesn't exist.
    for (const std::string& name : {std::string("../sets.csv"), folder / "a", folder / "none/sets.csv"}) {
        EXPECT_FALSE(writeDeveloperFile(*files, name, "")) << name;
        EXPECT_FALSE(readDeveloperFile(*files, name)) << name;
    }
}

}  // namespace
}  // namespace platform
