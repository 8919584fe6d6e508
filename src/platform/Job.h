#pragma once
#include <functional>
#include <utility>

namespace platform {

/// Something asked for that isn't there yet. When the job ends, it is cancelled and its answer never comes;
/// keep it as a field of whoever waits. `detach` lets it go on without anybody.
class Job {
public:
    Job() = default;
    explicit Job(std::function<void()> cancel) : _cancel(std::move(cancel)) {}
    Job(Job&& other) noexcept : _cancel(std::exchange(other._cancel, nullptr)) {}
    Job& operator=(Job&& other) noexcept {
        std::swap(_cancel, other._cancel);
        other.cancel();
        return *this;
    }
    ~Job() { cancel(); }

    void cancel() {
        if (const auto cancel = std::exchange(_cancel, nullptr)) cancel();
    }
    void detach() { _cancel = nullptr; }

private:
    std::function<void()> _cancel;
};

}  // namespace platform
