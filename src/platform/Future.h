#pragma once
#include <memory>
#include <optional>
#include <tuple>
#include <vector>

#include "core/Callback.h"
#include "core/Error.h"
#include "core/Value.h"

namespace platform {

using core::Callback;
using core::Value;

template <typename... Result>
class Promise;

namespace parts {

/// The promise of what a step gives: a value, nothing, or another future's result.
template <typename Given>
struct NextOf {
    using Type = Promise<Given>;
};
template <>
struct NextOf<void> {
    using Type = Promise<>;
};

}  // namespace parts

/// A result that is there now or later, or an error in its place. Copies are the same future.
///     Future<int> drawGroup(int groups);                          a plain `return 3` is one that is there
///     drawGroup(2).onSuccess(on<&OneTest::setGroup>(this));       called at once if it is, otherwise later
/// `Future<>` has no value: it only tells that something is done.
template <typename... Result>
class Future {
    static_assert(sizeof...(Result) <= 1, "Give one value: a record, if it has to be more");

public:
    Future(const Result&... result) : _state(std::make_shared<State>()) { _state->result.emplace(result...); }

    const Future& onSuccess(const Callback<Result...>& listener) const {
        const auto state = _state;  // whoever listens may drop this future
        if (state->result)
            std::apply(listener, *state->result);
        else if (!state->error)
            state->successListeners.push_back(listener);
        return *this;
    }

    const Future& onFailure(const Callback<Value>& listener) const {
        const auto state = _state;
        if (state->error)
            listener(*state->error);
        else if (!state->result)
            state->failureListeners.push_back(listener);
        return *this;
    }

    /// What a step makes of the result: a value, or another future to wait for. An error passes all steps by.
    ///     getSets().then(on(this, [](const Value& reply) { return reply["result"]; }))
    template <typename Function>
    auto then(core::BoundFunction<Function> step) const {
        using Given = std::invoke_result_t<Function&, const Result&...>;
        const typename parts::NextOf<Given>::Type next;
        auto goOn = [next, function = std::move(step.function)](const Result&... result) mutable {
            if constexpr (std::is_void_v<Given>) {
                function(result...);
                next.succeed();
            } else {
                next.follow(function(result...));
            }
        };
        onSuccess(core::BoundFunction<decltype(goOn)>{step.owner, step.isOwned, std::move(goOn)});
        onFailure(core::always([next](const Value& error) { next.fail(error); }));
        return next.future();
    }

protected:
    struct State {
        std::optional<std::tuple<Result...>> result;
        std::optional<Value> error;
        std::vector<Callback<Result...>> successListeners;
        std::vector<Callback<Value>> failureListeners;
    };

    explicit Future(std::shared_ptr<State> state) : _state(std::move(state)) {}

    std::shared_ptr<State> _state;
};

/// The future of the one who has to bring its result. It ends once.
template <typename... Result>
class Promise : public Future<Result...> {
    using State = typename Future<Result...>::State;

public:
    Promise() : Future<Result...>(std::make_shared<State>()) {}

    void succeed(const Result&... result) const {
        const auto state = end();
        state->result.emplace(result...);
        for (const auto& listener : std::exchange(state->successListeners, {})) listener(result...);
    }

    void fail(const Value& error) const {
        const auto state = end();
        state->error = error;
        for (const auto& listener : std::exchange(state->failureListeners, {})) listener(error);
    }

    /// Ends as the other one does.
    void follow(const Future<Result...>& other) const {
        other.onSuccess(core::always([self = *this](const Result&... result) { self.succeed(result...); }));
        other.onFailure(core::always([self = *this](const Value& error) { self.fail(error); }));
    }

    Future<Result...> future() const { return *this; }

private:
    /// The state, which lives on while its listeners are told.
    std::shared_ptr<State> end() const {
        if (this->_state->result || this->_state->error) throw core::Error("A promise was kept twice");
        return this->_state;
    }
};

namespace parts {

template <typename... Result>
struct NextOf<Future<Result...>> {
    using Type = Promise<Result...>;
};
template <typename... Result>
struct NextOf<Promise<Result...>> {
    using Type = Promise<Result...>;
};

}  // namespace parts

/// Done when every one has ended, whichever way.
template <typename... Result>
Future<> all(const std::vector<Future<Result...>>& futures) {
    if (futures.empty()) return {};
    const Promise<> everything;
    const auto count = core::always([everything, left = std::make_shared<size_t>(futures.size())] {
        if (--*left == 0) everything.succeed();
    });
    for (const auto& future : futures) future.onSuccess(count).onFailure(count);
    return everything;
}

}  // namespace platform
