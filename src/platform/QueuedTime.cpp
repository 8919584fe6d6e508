#include "platform/QueuedTime.h"

#include <algorithm>
#include <future>
#include <limits>

namespace platform {

namespace {

/// A timer that rings without any wait would never let a time that is stepped by hand come to its end.
constexpr double SHORTEST_WAIT = 1;

/// Six frames of a sixtieth second are a tenth of a second, whatever is lost in adding them up.
constexpr double ROUNDING = 0.001;

}  // namespace

/// It stays on the main thread, with all that it holds on to; a worker only calls it.
struct QueuedTime::Work {
    std::packaged_task<void()> task;  // keeps what is thrown
    Callback<> done;
    std::atomic<bool> isCancelled = false;
};

QueuedTime::QueuedTime(core::Context& context, int threads) : _context(context), _workers(threads) {}

QueuedTime::~QueuedTime() {
    _workers.finish();
    // What they hold may end other jobs, which are looked for here.
    const auto timers = std::exchange(_timers, {});
    const auto works = std::exchange(_works, {});
}

Job QueuedTime::after(double milliseconds, Callback<> call) {
    return start({std::move(call), steady() + std::max(SHORTEST_WAIT, milliseconds), 0});
}

Job QueuedTime::every(double milliseconds, Callback<> call) {
    const double interval = std::max(SHORTEST_WAIT, milliseconds);
    return start({std::move(call), steady() + interval, interval});
}

Job QueuedTime::start(Timer timer) {
    const Number number = ++_lastNumber;
    _timers.emplace(number, std::move(timer));
    return jobFor(number);
}

Job QueuedTime::jobFor(Number number) {
    return Job([time = core::Weak<QueuedTime>(this), number] {
        if (time) time->cancel(number);
    });
}

void QueuedTime::cancel(Number number) {
    const auto timer = _timers.extract(number);  // what it holds may end other jobs
    const auto found = _works.find(number);
    if (found == _works.end()) return;
    found->second->isCancelled = true;
    found->second->done = nullptr;
}

void QueuedTime::post(std::function<void()> work) { put(++_lastNumber, std::move(work)); }

void QueuedTime::put(Number number, std::function<void()> work) {
    const std::lock_guard lock(_mutex);
    _posted.emplace_back(number, std::move(work));
}

Job QueuedTime::inBackground(std::function<void()> work, Callback<> done) {
    const Number number = ++_lastNumber;
    Work* record = (_works[number] = std::make_unique<Work>()).get();
    record->task = std::packaged_task<void()>(std::move(work));
    record->done = std::move(done);
    _workers.add([this, number, record] {
        if (!record->isCancelled) record->task();
        put(number, [this, number] { endWork(number); });
    });
    return jobFor(number);
}

void QueuedTime::endWork(Number number) {
    const auto work = std::move(_works.extract(number).mapped());
    if (work->isCancelled) return;
    _context.enter([&] { work->task.get_future().get(); });  // throws what the work threw
    work->done();
}

double QueuedTime::nextTimer() const {
    double next = std::numeric_limits<double>::infinity();
    for (const auto& [number, timer] : _timers) next = std::min(next, timer.due);
    return next;
}

void QueuedTime::deliver() {
    deliverPosted();
    ringTimers();
}

void QueuedTime::deliverPosted() {
    decltype(_posted) posted;
    {
        const std::lock_guard lock(_mutex);
        posted.swap(_posted);
    }
    // Workers race each other; of the answers that are there, the one that was asked for first comes first.
    std::ranges::sort(posted, {}, [](const auto& entry) { return entry.first; });
    for (const auto& [number, work] : posted) _context.enter(work);
}

void QueuedTime::ringTimers() {
    // Those that start meanwhile wait for another turn.
    std::vector<std::pair<double, Number>> due;
    for (const auto& [number, timer] : _timers)
        if (timer.due <= steady() + ROUNDING) due.emplace_back(timer.due, number);
    std::ranges::sort(due);
    for (const auto& [time, number] : due) ring(number);
}

void QueuedTime::ring(Number number) {
    const auto found = _timers.find(number);
    if (found == _timers.end()) return;
    Timer& timer = found->second;
    const Callback<> call = timer.call;
    timer.due += timer.interval;
    // Rings that were missed in a long turn aren't made up for.
    if (timer.due < steady()) timer.due = steady() + timer.interval;
    if (timer.interval == 0 || !call.isAlive()) _timers.erase(found);
    _context.enter(call);
}

}  // namespace platform
