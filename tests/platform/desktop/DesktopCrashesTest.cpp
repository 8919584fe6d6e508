/*
 * Lets child programs crash in several ways and checks what a later DesktopCrashes tells of it.
 * crash() forks, starts the crash reporter in the child and runs the fatal function there; the
 * parent then makes a new reporter on the same folder and takes the pending report. The folder is
 * the one thing that passes from the dead program to the next.
 */
#include <csignal>
#include <gmock/gmock.h>
#include <sys/wait.h>
#include <unistd.h>

#include "core/Error.h"
#include "core/Text.h"
#include "platform/desktop/DesktopCrashes.h"
#include "tests/platform/TemporaryFolder.h"

namespace platform {

// Reports name functions that others can call.

/// Without an end, and with a frame that no compiler leaves out.
int fillStack(int depth) {
    volatile char frame[1000];
    frame[0] = static_cast<char>(depth);
    // The frame is read after the inner call returns, so the recursion can't be turned into a
    // loop, and each level takes at least 1000 bytes until the stack is used up.
    return depth < 0 ? 0 : fillStack(depth + 1) + frame[0];
}

// The report is expected to drop the query of the address and to turn the line break into a space.
// Without inlining, this function keeps a frame of its own to be named.
[[gnu::noinline]] void fail() { throw core::Error("Lost at https://host.org/me?token=secret\nand more"); }
// An error that leaves a noexcept function ends the program through std::terminate().
void loseError() noexcept { fail(); }

/// By the time the program ends, nothing is left of the call that threw.
void giveUp() {
    try {
        fail();
    } catch (const core::Error&) {
        std::terminate();
    }
}

namespace {

using testing::HasSubstr;

class DesktopCrashesTest : public testing::Test {
protected:
    core::Ref<DesktopCrashes> start() {
        return core::make<DesktopCrashes>(core::make<DesktopFiles>(".", folder.path()));
    }

    /// In a program of its own; gives the signal that it died of.
    int crash(void (*act)()) {
        const pid_t program = ::fork();
        if (program == 0) {
            // If the reporter doesn't start or act returns, the child leaves through _exit(),
            // which runs no destructors and so doesn't remove the folder that the parent still
            // uses.
            if (start()->start()) act();
            ::_exit(0);
        }
        int state = 0;
        ::waitpid(program, &state, 0);
        // Gives 0 for a child that ended normally, which matches none of the expected signals.
        return WTERMSIG(state);
    }

    const TemporaryFolder folder;
};

TEST_F(DesktopCrashesTest, TheNextStartTellsOfTheCrashOnce) {
    struct Case {
        void (*act)();
        int signal;
        // For an uncaught error the name is its type, not the signal SIGABRT that ended the
        // program.
        const char *name, *reason, *call;
    };
    const Case cases[] = {
        {[] { ::raise(SIGFPE); }, SIGFPE, "SIGFPE", "divided by zero", "testing::Test::Run()"},
        {[] { std::abort(); }, SIGABRT, "SIGABRT", "gave itself up", "abort"},
        {[] { fillStack(1); }, SIGSEGV, "SIGSEGV", "Memory", "platform::fillStack(int)"},
        {loseError, SIGABRT, "core::Error", "Lost at https://host.org/me and more", "platform::fail()"},
        {giveUp, SIGABRT, "core::Error", "Lost at", "platform::fail()"},
    };
    for (const auto& [act, signal, name, reason, call] : cases) {
        EXPECT_EQ(crash(act), signal) << "the program ends as it would have";
        const auto last = start()->takePending();
        ASSERT_TRUE(last) << name;
        EXPECT_EQ(last->name, name);
        EXPECT_THAT(last->reason, HasSubstr(reason));
        EXPECT_THAT(last->report, HasSubstr(core::join("at ", call, "\n")));
        EXPECT_NEAR(last->time, 1000.0 * static_cast<double>(::time(nullptr)), 60'000);
        EXPECT_FALSE(start()->takePending());
    }
}

TEST_F(DesktopCrashesTest, ItsCallsAreReadableInAnyFolder) {
    const auto files = core::make<DesktopFiles>(".", folder.path());
    // The name of the signal, an empty reason, then the calls. The space and the brackets in the
    // folder must not be mistaken for those around the function.
    files->write("crash.txt", "SIGABRT\n\n/home/me/game (2)/winterglow(_ZN8platform4failEv+0x1f) [0x5]\n");
    EXPECT_EQ(start()->takePending().value().report, "at platform::fail()\n");
}

}  // namespace
}  // namespace platform
