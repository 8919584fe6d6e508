/*
 * Runs queued work on a fixed set of threads and on the one that calls finish, with one mutex for
 * the queue and the count under way.
 */
#include "platform/WorkerPool.h"

namespace platform {

WorkerPool::WorkerPool(int threads) {
    for (int i = 0; i < threads; ++i)
        _threads.emplace_back([this](const std::stop_token& end) { workUntil(end); });
}

// The threads are the last member, so they are stopped and joined first, while the mutex and queue
// still exist.
WorkerPool::~WorkerPool() { finish(); }

void WorkerPool::add(std::function<void()> work) {
    const std::lock_guard lock(_mutex);
    _waiting.push_back(std::move(work));
    _isAdded.notify_one();
}

void WorkerPool::finish() {
    std::unique_lock lock(_mutex);
    while (!_waiting.empty()) doNext(lock);
    _isDone.wait(lock, [this] { return _waiting.empty() && _underWay == 0; });
}

void WorkerPool::workUntil(const std::stop_token& end) {
    std::unique_lock lock(_mutex);
    while (_isAdded.wait(lock, end, [this] { return !_waiting.empty(); })) doNext(lock);
}

void WorkerPool::doNext(std::unique_lock<std::mutex>& lock) {
    const auto work = std::move(_waiting.front());
    _waiting.pop_front();
    ++_underWay;
    // Unlocked, so that others can work meanwhile and the work itself may add more.
    lock.unlock();
    work();
    lock.lock();
    --_underWay;
    _isDone.notify_all();
}

}  // namespace platform
