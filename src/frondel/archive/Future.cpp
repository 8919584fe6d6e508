/*
 * Brings a future to its end and tells of it. succeed, fail and cancel all go through end, which
 * sets the state first, so that listeners can ask for it, then dispatches and at last calls the
 * executor's callback. monitor turns what a step throws into a failure.
 */
#include "frondel/archive/Future.h"

#include "core/Context.h"
#include "core/Error.h"

namespace frondel::archive {

void FutureTask::succeed(Object* value) {
    if (_result || isFailure()) throw core::Error("already completed");
    // Left here are the cancelled and those that succeeded with null, which leaves no _result to
    // find.
    if (isComplete()) return;
    _result = value;
    end(State::SUCCEEDED);
}

void FutureTask::fail(std::string_view error) {
    if (isComplete()) return;
    _error = error;
    end(State::FAILED);
}

void FutureTask::cancel() {
    // shutdownNow has taken the submission out of the queue, and onCompleted would throw at a
    // future that isn't in _running.
    _onCompleted = nullptr;
    end(State::CANCELLED);
}

void FutureTask::end(State state) {
    _state = state;
    // A guard of their own: the tasks that wait for this one's place must not depend on its listeners.
    core::guarded([&] {
        if (isSuccessful()) succeeded.dispatch(_result);
        if (isFailure()) failed.dispatch(_error);
        if (isCancelled()) cancelled.dispatch();
        completed.dispatch();
    });
    std::exchange(_onCompleted, nullptr)(this);
}

void FutureTask::monitor(const std::function<void()>& step) {
    try {
        step();
    } catch (const std::exception& error) {
        if (isComplete()) throw;
        fail(error.what());
    }
}

void FutureTask::succeedAfter(const std::function<void()>& step) {
    monitor(step);
    if (!isComplete()) succeed();
}

}  // namespace frondel::archive
