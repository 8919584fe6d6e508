#pragma once
// Nothing calls it yet: it is for libraries that bring atlases of their own, in one archive.
#include <deque>

#include "frondel/archive/Future.h"
#include "platform/Job.h"

namespace frondel::archive {

/// Begins tasks in their order, only so many at once, on the main thread and never inside `submit`. A task
/// runs until it ends its future. Nobody has to hold an executor that has work.
class Executor : public Object {
public:
    /// It is kept, with all that it holds, for as long as it runs.
    using Task = std::function<void(FutureTask*)>;

    static constexpr size_t NO_LIMIT = 0;
    explicit Executor(size_t maxSimultaneous = NO_LIMIT) : _maxSimultaneous(maxSimultaneous) {}

    Future* submit(Task task);
    std::vector<Ref<Future>> submitAll(const std::vector<Task>& tasks);

    /// Takes no more tasks, and terminates after the last one.
    void shutdown();
    /// The same, but those that wait are cancelled and given back.
    std::vector<Task> shutdownNow();

    bool isShutdown() const { return _isShutdown; }
    bool isIdle() const { return _running.empty() && _waiting.empty(); }
    bool isTerminated() const { return _isTerminated; }

    EventSender<Ref<Future>> succeeded{this}, failed{this}, completed{this};
    EventSender<> terminated{this};

private:
    struct Submission {
        Ref<FutureTask> future;
        Task task;
    };

    void startWaiting();
    void onCompleted(FutureTask* future);
    void restIfIdle();

    size_t _maxSimultaneous;
    std::deque<Submission> _waiting;
    std::vector<Submission> _running;
    platform::Job _timer;
    bool _isShutdown = false, _isTerminated = false;
};

}  // namespace frondel::archive
