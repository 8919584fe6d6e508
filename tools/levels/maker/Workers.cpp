#include "tools/levels/maker/Workers.h"

#include <atomic>
#include <csignal>
#include <cstdio>
#include <map>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

#include "core/Error.h"

namespace levels {

namespace {

struct AnswerHead {
    int job;
    bool isError;
    size_t length;
};

Answer attempt(const std::function<std::string(int)>& job, int index) {
    try {
        return {job(index)};
    } catch (const std::exception& error) {
        return {error.what(), true};
    }
}

[[noreturn]] void work(std::atomic_int& next, int count, const std::function<std::string(int)>& job,
                       FILE* answers) {
    prctl(PR_SET_PDEATHSIG, SIGKILL);
    for (int index; (index = next++) < count;) {
        const Answer answer = attempt(job, index);
        const AnswerHead head{index, answer.isError, answer.text.size()};
        std::fwrite(&head, sizeof head, 1, answers);
        std::fwrite(answer.text.data(), 1, head.length, answers);
        std::fflush(answers);
    }
    _exit(0);
}

void collect(FILE* file, std::vector<Answer>& answers) {
    std::rewind(file);
    for (AnswerHead head; std::fread(&head, sizeof head, 1, file) == 1;) {
        std::string text(head.length, ' ');
        if (std::fread(text.data(), 1, head.length, file) == head.length)
            answers[head.job] = {text, head.isError};
    }
    std::fclose(file);
}

}  // namespace

std::vector<Answer> inParallel(int count, const std::function<std::string(int)>& job) {
    void* shared =
        mmap(nullptr, sizeof(std::atomic_int), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (shared == MAP_FAILED) throw core::Error("No memory for the workers");
    std::atomic_int& next = *new (shared) std::atomic_int(0);
    std::vector<Answer> answers(count, {"The worker crashed", true});
    std::map<pid_t, FILE*> workers;
    std::fflush(nullptr);
    do {
        while (next < count && workers.size() < std::max(1u, std::thread::hardware_concurrency())) {
            FILE* file = std::tmpfile();
            const pid_t worker = file ? fork() : -1;
            if (worker < 0) throw core::Error("A worker can't be started");
            if (worker == 0) work(next, count, job, file);
            workers[worker] = file;
        }
        if (const auto ended = workers.extract(wait(nullptr))) collect(ended.mapped(), answers);
    } while (!workers.empty() || next < count);
    munmap(shared, sizeof next);
    return answers;
}

}  // namespace levels
