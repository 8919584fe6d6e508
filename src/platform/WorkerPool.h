#pragma once
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace platform {

/// A few threads that take up work in the order in which it came.
class WorkerPool {
public:
    /// Without threads all work is done by whoever calls `finish`.
    explicit WorkerPool(int threads);
    WorkerPool(const WorkerPool&) = delete;
    WorkerPool& operator=(const WorkerPool&) = delete;
    ~WorkerPool();  // finishes first

    void add(std::function<void()> work);
    /// Returns when all work is done. The caller lends a hand.
    void finish();

private:
    void doNext(std::unique_lock<std::mutex>& lock);
    void workUntil(const std::stop_token& end);

    std::mutex _mutex;
    std::condition_variable_any _isAdded, _isDone;
    std::deque<std::function<void()>> _waiting;
    int _underWay = 0;
    std::vector<std::jthread> _threads;
};

}  // namespace platform
