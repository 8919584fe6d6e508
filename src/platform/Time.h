#pragma once
#include "core/Callback.h"
#include "platform/Job.h"

namespace platform {

using core::Callback;

/// The device's clock, its timers, which go on in the background, and the queue through which everything that
/// happens elsewhere reaches the game: in order, between two frames, never inside the call that asked.
class Time : public core::Object {
public:
    /// Milliseconds since 1970, by the clock that the player can set.
    virtual double now() const = 0;
    /// Milliseconds of a clock that only goes forward, from an unknown start.
    virtual double steady() const = 0;

    [[nodiscard]] virtual Job after(double milliseconds, Callback<> call) = 0;
    [[nodiscard]] virtual Job every(double milliseconds, Callback<> call) = 0;

    /// Runs a piece of work on the main thread at the next turn. Any thread may call it.
    virtual void post(std::function<void()> work) = 0;

    /// Does work on another thread, then `done` on this one. Nothing is delivered once the job has ended.
    [[nodiscard]] virtual Job inBackground(std::function<void()> work, Callback<> done) = 0;

    /// Everything posted and every timer that is due, each in an entry of its own. The main loop calls it.
    virtual void deliver() = 0;
    /// Waits until no work is under way on other threads: for a time that is stepped by hand.
    virtual void finishBackgroundWork() = 0;
};

}  // namespace platform
