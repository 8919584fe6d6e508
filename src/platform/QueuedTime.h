#pragma once
#include <atomic>
#include <cstdint>
#include <map>
#include <memory>
#include <mutex>
#include <vector>

#include "core/Context.h"
#include "platform/Time.h"
#include "platform/WorkerPool.h"

namespace platform {

/// The timers, the queue and the workers, which are the same for every clock.
class QueuedTime : public Time {
public:
    [[nodiscard]] Job after(double milliseconds, Callback<> call) override;
    [[nodiscard]] Job every(double milliseconds, Callback<> call) override;
    void post(std::function<void()> work) override;
    [[nodiscard]] Job inBackground(std::function<void()> work, Callback<> done) override;
    void deliver() override;
    void finishBackgroundWork() override { _workers.finish(); }

protected:
    /// What is delivered enters this context, which lives longer.
    QueuedTime(core::Context& context, int threads);
    ~QueuedTime() override;

    /// When the next timer is due by the steady clock; infinite without one.
    double nextTimer() const;

private:
    /// Everything asked for has one, counted upwards.
    using Number = uint64_t;

    struct Timer {
        Callback<> call;
        double due;
        double interval;  // 0: rings once
    };
    struct Work;

    Job start(Timer timer);
    Job jobFor(Number number);
    void cancel(Number number);
    void put(Number number, std::function<void()> work);
    void endWork(Number number);
    void deliverPosted();
    void ringTimers();
    void ring(Number number);

    core::Context& _context;
    std::atomic<Number> _lastNumber = 0;
    std::map<Number, Timer> _timers;
    std::map<Number, std::unique_ptr<Work>> _works;  // also those that were cancelled and still go on
    std::mutex _mutex;
    std::vector<std::pair<Number, std::function<void()>>> _posted;
    WorkerPool _workers;
};

}  // namespace platform
