#include <fstream>
#include <gmock/gmock.h>

#include "core/Error.h"
#include "platform/desktop/DesktopFiles.h"
#include "platform/fake/FakePlatform.h"
#include "tests/platform/TemporaryFolder.h"

namespace platform {
namespace {

using core::always;

TEST(PathTest, StaysBelowItsFolder) {
    const std::pair<std::string_view, std::string> cases[] = {
        {"levels/1.json", "levels/1.json"},
        {"a//b/./c/", "a/b/c"},
        {"..hidden/a..b", "..hidden/a..b"},
        {"", "refused"},
        {"./", "refused"},
        {"/etc/passwd", "refused"},
        {"..", "refused"},
        {"a/../../b", "refused"},
        {"a/..", "refused"},
        {"a\\..\\b", "refused"},
        {"C:/a", "refused"},
        {"./C:/a", "refused"},
        {std::string_view("a\0b", 3), "refused"},
    };
    for (const auto& [text, expected] : cases) {
        const auto path = Path::from(text);
        EXPECT_EQ(path ? path->text() : "refused", expected) << text;
    }
    EXPECT_EQ(Path("a/") / "b", Path("a/b"));
    EXPECT_THROW(Path("../a"), core::ArgumentError);
}

/// What the game relies on, the same on the disk and in a test's memory.
class FilesTest : public testing::TestWithParam<const char*> {
protected:
    FilesTest() : fake(makeFakePlatform(context)), files(fake.files.get()) {
        fake.files->put(Root::INSTALL, "art/gate.svg", "<svg/>");
        std::filesystem::create_directories(folder / "game/art");
        std::ofstream(folder / "game/art/gate.svg") << "<svg/>";
        if (GetParam() == std::string("disk"))
            files = core::make<DesktopFiles>(folder / "game", folder / "storage");
    }

    std::string names(const Path& path) const {
        std::string names;
        for (const auto& [name, stat] : files->list(Root::STORAGE, path))
            names += name + (stat.isFolder ? "/ " : " ");
        return names;
    }

    TemporaryFolder folder;
    core::Context context;
    FakePlatform fake;
    core::Ref<Files> files;
};

INSTANTIATE_TEST_SUITE_P(All, FilesTest, testing::Values("disk", "memory"));

TEST_P(FilesTest, KeepsWhatIsWrittenUntilItIsRemoved) {
    EXPECT_TRUE(files->write("bundles/a/1.txt", "one"));
    EXPECT_TRUE(files->write("bundles/a/1.txt", std::string_view("t\0wo", 4)));
    EXPECT_TRUE(files->write("bundles/a!", ""));
    EXPECT_TRUE(files->write("bundles/b/c/2.txt", "2"));
    EXPECT_EQ(files->read(Root::STORAGE, "bundles/a/1.txt"), std::string("t\0wo", 4));
    EXPECT_EQ(files->read(Root::STORAGE, "bundles/a!"), "");
    EXPECT_EQ(files->stat(Root::STORAGE, "bundles/a/1.txt")->size, 4);
    EXPECT_TRUE(files->stat(Root::STORAGE, "bundles/b")->isFolder);
    EXPECT_EQ(names("bundles"), "a/ a! b/ ");

    EXPECT_TRUE(files->remove("bundles/b"));
    EXPECT_TRUE(files->remove("bundles/b"));
    EXPECT_EQ(names("bundles"), "a/ a! ");
    EXPECT_FALSE(files->stat(Root::STORAGE, "bundles/b/c/2.txt"));
}

TEST_P(FilesTest, WhatIsNotAFileGivesNothingAndTakesNothing) {
    ASSERT_TRUE(files->write("a/b", "1"));
    EXPECT_FALSE(files->read(Root::STORAGE, "a"));
    EXPECT_FALSE(files->read(Root::STORAGE, "none"));
    EXPECT_FALSE(files->write("a", "over a folder"));
    EXPECT_FALSE(files->write("a/b/c", "into a file"));
    EXPECT_EQ(names("none"), "");
    EXPECT_EQ(names("a/b"), "");
    EXPECT_EQ(files->read(Root::STORAGE, "a/b"), "1");
}

TEST_P(FilesTest, TheTwoFoldersAreApart) {
    EXPECT_EQ(files->read(Root::INSTALL, "art/gate.svg"), "<svg/>");
    EXPECT_EQ(files->list(Root::INSTALL, "art").size(), 1);
    EXPECT_FALSE(files->read(Root::STORAGE, "art/gate.svg"));
}

TEST_P(FilesTest, ReadsAndWritesBesideTheGame) {
    context.enter([&] {
        std::vector<std::string> events;
        const Job write = files->writeLater(
            "a", "1", always([&](bool isWritten) { events.emplace_back(isWritten ? "written" : "failed"); }));
        const auto note = [&](const std::optional<Bytes>& bytes) {
            events.push_back(bytes.value_or("none"));
        };
        const Job read = files->readLater(Root::STORAGE, "a", always(note));
        const Job none = files->readLater(Root::STORAGE, "b", always(note));
        EXPECT_TRUE(events.empty());
        fake.time->deliver();
        EXPECT_THAT(events, testing::ElementsAre("written", "1", "none"));
    });
}

}  // namespace
}  // namespace platform
