#pragma once
// Nothing calls it yet: it is for libraries that bring atlases of their own, in one archive.
#include <string>

#include "core/EventSender.h"

/// Libraries that come as archives with their own atlases, and the tasks that read them.
namespace frondel::archive {

using core::Callback;
using core::EventSender;
using core::Object;
using core::Ref;

/// What will come of a task of an executor. Unlike a reply of the platform, it can be asked how it stands,
/// and it is cancelled when its task never begins. It ends once.
class Future : public Object {
public:
    bool isSuccessful() const { return _state == State::SUCCEEDED; }
    bool isFailure() const { return _state == State::FAILED; }
    bool isCancelled() const { return _state == State::CANCELLED; }
    bool isComplete() const { return _state != State::PENDING; }

    /// What it succeeded with, if that is a `T`.
    template <typename T = Object>
    T* result() const {
        return dynamic_cast<T*>(_result.get());
    }
    const std::string& error() const { return _error; }

    EventSender<Ref<Object>> succeeded{this};
    EventSender<std::string> failed{this};
    EventSender<> cancelled{this};
    EventSender<> completed{this};  // after each of the three

protected:
    enum class State { PENDING, FAILED, SUCCEEDED, CANCELLED };

    State _state = State::PENDING;
    Ref<Object> _result;
    std::string _error;
};

/// A future in the hands of the task that has to end it.
class FutureTask : public Future {
public:
    /// The executor's callback comes after all listeners, unless the future is cancelled.
    explicit FutureTask(Callback<FutureTask*> onCompleted = {}) : _onCompleted(std::move(onCompleted)) {}

    /// An error when it holds a result or a failure already.
    void succeed(Object* value = nullptr);
    /// Nothing happens when it is complete.
    void fail(std::string_view error);

    /// What the step throws fails the future; when that is complete, it is thrown on.
    void monitor(const std::function<void()>& step);
    /// The same; then it succeeds, unless the step has ended it.
    void succeedAfter(const std::function<void()>& step);

    enum When { WHILE_PENDING, ALWAYS };
    /// A step for later, monitored: done.addListener(on(this, future->monitoredCallback([this] { … })))
    template <typename Step>
    auto monitoredCallback(Step step, When when = WHILE_PENDING) {
        return [ self = Ref<FutureTask>(this), step, when ]<typename... Arguments>
        requires std::is_invocable_v<Step, const Arguments&...>(const Arguments&... arguments) {
            if (when == ALWAYS || !self->isComplete()) self->monitor([&] { step(arguments...); });
        };
    }

private:
    friend class Executor;

    void cancel();
    void end(State state);

    Callback<FutureTask*> _onCompleted;
};

}  // namespace frondel::archive
