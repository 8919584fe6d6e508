#pragma once
#include <csignal>
#include <functional>
#include <sys/ptrace.h>
#include <sys/wait.h>
#include <unistd.h>

namespace platform {

/// What `killBeforeCall` gives when the act came to its end.
inline constexpr long NO_CALL = -1;

/// Does something in a program of its own and kills that before its n-th call of the system, counted from 0.
/// So a test sees what is left of it at every moment. Gives the number of the call that was not made.
inline long killBeforeCall(int n, const std::function<void()>& act) {
    const pid_t program = ::fork();
    if (program == 0) {
        ::ptrace(PTRACE_TRACEME, 0, nullptr, nullptr);
        ::raise(SIGSTOP);
        act();
        ::_exit(0);
    }
    int state = 0;
    ::waitpid(program, &state, 0);
    ::ptrace(PTRACE_SETOPTIONS, program, nullptr, PTRACE_O_TRACESYSGOOD | PTRACE_O_EXITKILL);
    // It stops twice for every call: before and after it.
    for (int stops = 0; stops <= 2 * n && WIFSTOPPED(state); ++stops) {
        ::ptrace(PTRACE_SYSCALL, program, nullptr, nullptr);
        ::waitpid(program, &state, 0);
    }
    if (!WIFSTOPPED(state)) return NO_CALL;
    __ptrace_syscall_info call{};
    ::ptrace(PTRACE_GET_SYSCALL_INFO, program, sizeof call, &call);
    ::kill(program, SIGKILL);
    ::waitpid(program, &state, 0);
    return static_cast<long>(call.entry.nr);
}

}  // namespace platform
