/*
 * Queues tasks and runs them up to a limit. A submission waits in _waiting, is moved to _running
 * by startWaiting, and leaves it in onCompleted, which the ending future calls; that call starts
 * the next ones. With a limit of 1 and three tasks, the second begins when the first has ended its
 * future. While there is work, busyExecutors holds a reference to the executor, which restIfIdle
 * drops.
 */
#include "frondel/archive/Executor.h"

#include "core/Context.h"
#include "core/Error.h"
#include "core/Text.h"
#include "platform/Time.h"

namespace frondel::archive {

using core::on;

namespace {

std::vector<Ref<Executor>>& busyExecutors() {
    struct Busy : std::vector<Ref<Executor>> {};
    return *core::singleton<Busy>();
}

}  // namespace

Future* Executor::submit(Task task) {
    if (_isShutdown) throw core::Error("Submission to a shutdown executor!");
    // Asked before the push below, while the queues still tell whether this is the first work;
    // later tasks find the reference there already.
    if (isIdle()) busyExecutors().emplace_back(this);
    // Behind another one it needs no timer: that one's is set, or the end of a running task will call.
    if (_waiting.empty())
        _timer = core::global<platform::Time>()->after(1, on<&Executor::startWaiting>(this));
    _waiting.push_back({core::make<FutureTask>(on<&Executor::onCompleted>(this)), std::move(task)});
    return _waiting.back().future;
}

std::vector<Ref<Future>> Executor::submitAll(const std::vector<Task>& tasks) {
    std::vector<Ref<Future>> futures;
    for (const Task& task : tasks) futures.emplace_back(submit(task));
    return futures;
}

void Executor::startWaiting() {
    while (!_waiting.empty() && (_maxSimultaneous == NO_LIMIT || _running.size() < _maxSimultaneous)) {
        // A copy, for a task that ends its future at once has its entry in _running erased by
        // onCompleted before it returns.
        const Submission next = _running.emplace_back(std::move(_waiting.front()));
        _waiting.pop_front();
        next.future->monitor([&] { next.task(next.future); });
    }
}

void Executor::onCompleted(FutureTask* future) {
    core::Context& context = core::Context::current();
    context.enter([&] { (future->isSuccessful() ? succeeded : failed).dispatch(future); });
    // Erased before `completed` goes out, so that its listeners find the place free.
    if (!std::erase_if(_running, [&](const Submission& running) { return running.future == future; }))
        throw core::Error(core::join("Unknown future completed? ", future->className()));
    context.enter([&] { completed.dispatch(future); });
    startWaiting();
    restIfIdle();
}

void Executor::shutdown() {
    _isShutdown = true;
    restIfIdle();
}

std::vector<Executor::Task> Executor::shutdownNow() {
    _isShutdown = true;
    std::vector<Task> tasks;
    for (auto& [future, task] : std::exchange(_waiting, {})) {
        future->cancel();
        tasks.push_back(std::move(task));
    }
    restIfIdle();
    return tasks;
}

void Executor::restIfIdle() {
    if (!isIdle()) return;
    std::erase(busyExecutors(), this);
    if (_isShutdown && !std::exchange(_isTerminated, true)) terminated.dispatch();
}

}  // namespace frondel::archive
