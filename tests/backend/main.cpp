#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

#include "tests/support/Places.h"

/// The tests need a server: without one this program has itself run beside it.
int main(int argc, char** argv) {
    std::vector<char*> command(argv, argv + argc + 1);
    testing::InitGoogleTest(&argc, argv);
    if (std::getenv("WINTERGLOW_BACKEND") || GTEST_FLAG_GET(list_tests)) return RUN_ALL_TESTS();

    // One server serves all tests: when they are shared out, the first share takes them.
    if (const char* share = std::getenv("GTEST_SHARD_INDEX"); share && std::string_view(share) != "0")
        return 0;
    ::unsetenv("GTEST_SHARD_INDEX");
    ::unsetenv("GTEST_TOTAL_SHARDS");

    ::setenv("WINTERGLOW_CONTENT", test::contentFolder().c_str(), true);
    std::string program = std::filesystem::read_symlink("/proc/self/exe"),
                run = test::inSources("server/run");
    command.front() = program.data();
    command.insert(command.begin(), run.data());
    ::execv(run.c_str(), command.data());
    std::perror(run.c_str());
    return 1;
}
