#include <gtest/gtest.h>

#include "platform/fake/FakePlatform.h"

namespace platform {
namespace {

TEST(FakeFilesTest, FailsAsADeviceDoes) {
    core::Context context;
    const auto files = makeFakePlatform(context).files;
    EXPECT_TRUE(files->write("a", "old"));

    files->capacity = 10;
    EXPECT_FALSE(files->write("b", "12345678"));
    EXPECT_EQ(files->freeBytes(), 7);
    files->capacity = 1e10;

    files->isReadOnly = true;
    EXPECT_FALSE(files->write("a", "new"));
    EXPECT_FALSE(files->remove("a"));
    files->isReadOnly = false;

    files->writesLeft = 1;
    EXPECT_TRUE(files->write("b", "1"));
    EXPECT_FALSE(files->write("a", "new"));
    EXPECT_FALSE(files->write("a", "new"));
    files->writesLeft = {};
    EXPECT_EQ(files->read(Root::STORAGE, "a"), "old");
    EXPECT_TRUE(files->write("a", "new"));
}

}  // namespace
}  // namespace platform
