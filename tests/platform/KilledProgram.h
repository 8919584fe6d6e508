#pragma once
#include <algorithm>
#include <csignal>
#include <functional>
#include <sys/ptrace.h>
#include <sys/syscall.h>
#include <sys/wait.h>
#include <unistd.h>

namespace platform {

/// What `killBeforeCall` gives when the act came to its end.
inline constexpr long NO_CALL = -1;

/// Memory and chance are asked for now and then, not in every run alike, and leave nothing behind.
inline bool isByChance(long call) {
    constexpr long CALLS[] = {SYS_mmap, SYS_munmap, SYS_mprotect, SYS_madvise,
                              SYS_brk,  SYS_futex,  SYS_getrandom};
    return std::ranges::find(CALLS, call) != std::end(CALLS);
}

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
    while (WIFSTOPPED(state)) {
        __ptrace_syscall_info call{};
        ::ptrace(PTRACE_GET_SYSCALL_INFO, program, sizeof call, &call);
        const auto number = static_cast<long>(call.entry.nr);
        if (call.op == PTRACE_SYSCALL_INFO_ENTRY && !isByChance(number) && n-- == 0) {
            ::kill(program, SIGKILL);
            ::waitpid(program, &state, 0);
            return number;
        }
        ::ptrace(PTRACE_SYSCALL, program, nullptr, nullptr);
        ::waitpid(program, &state, 0);
    }
    return NO_CALL;
}

}  // namespace platform
