#pragma once
#include <vector>

#include "core/Hold.h"
#include "engine/anim/Tween.h"
#include "game/app/Framework.h"

namespace game {

/// A hold that ends with its owner, or earlier by `free`.
class OwnedHold : public Object {
public:
    explicit OwnedHold(Hold hold) : _hold(std::move(hold)) {}

    void dispose() { _hold.release(); }
    bool isDisposed() const { return !_hold.isHeld(); }

private:
    Hold _hold;
};

/// What controllers, views and flows have in common: all that they take or begin by these words ends with
/// them, without a line in their `destroy`. A `call` is `on<&Shop::refresh>(this)` or a plain lambda.
///     _timer = own(make<TickTimer>(end));
///     listen(_timer->tick, on<&Shop::refresh>(this));
///     after(0.5, [this] { tween(_star, 0.3).to(ALPHA, 1); });
class Owner : public Object {
public:
    /// Takes whatever `free` can end, and frees it at its own end, the newest first. Gives it back.
    template <typename T>
    T* own(T* thing) {
        if (thing) keep({objectOf(thing), thing, &freeAs<T>, &isOverAs<T>});
        return thing;
    }
    template <typename T>
    T* own(const Ref<T>& thing) {
        return own(thing.get());
    }
    OwnedHold* own(Hold hold);
    /// Starts a flow, which ends when it has completed.
    template <typename Flow>
    void run(const Ref<Flow>& flow) {
        listen(own(flow)->completed(), [started = flow.get()] { free(started); });
        flow->start();
    }

    /// Not even a dispatch that is under way reaches an owner that has ended. A method listens once, however
    /// often it is added.
    template <typename... Sent, typename Call>
    void listen(EventSender<Sent...>& signal, Call call) {
        signal.addListener(tied<Object*, Sent...>(std::move(call)));
    }
    template <typename... Sent, typename Call>
    void listenOnce(EventSender<Sent...>& signal, Call call) {
        signal.listenOnce(tied<Object*, Sent...>(std::move(call)));
    }
    template <typename... Sent>
    void stopListening(EventSender<Sent...>& signal) {
        signal.removeListenersOf(this);
    }

    // Time runs on the default clock, unless another is given. `free` of the result cancels it.
    template <typename Call>
    DelayedCall* after(double seconds, Call call, Clock* clock = nullptr) {
        return callLater(seconds, tied(std::move(call)), 1, clock);
    }
    /// 0 times never ends.
    template <typename Call>
    DelayedCall* every(double seconds, Call call, int times = 0, Clock* clock = nullptr) {
        return callLater(seconds, tied(std::move(call)), times, clock);
    }
    void removeAllDelayedCalls();
    Tween& tween(Object* target, double seconds, Clock* clock = nullptr);

    /// For replies and buttons: a callback that does nothing once this has ended.
    template <typename... Arguments, typename Call>
    Callback<Arguments...> tied(Call call) {
        if constexpr (std::is_convertible_v<Call, Callback<Arguments...>>)
            return Callback<Arguments...>(std::move(call)).tiedTo(this);
        else
            return tied<Arguments...>(on(this, std::move(call)));
    }

protected:
    /// The global one. What belongs to the board answers with the board's, which waits during a pause.
    virtual Clock* defaultClock() const;
    /// The end, for `destroy` and `dispose`. What is taken afterwards ends at once.
    void endOwned();

private:
    struct Owned {
        Ref<Object> object;
        void* thing;
        void (*free)(void*);
        bool (*isOver)(void*);
    };

    template <typename T>
    static void freeAs(void* thing) {
        free(static_cast<T*>(thing));
    }
    template <typename T>
    static bool isOverAs(void* thing) {
        if constexpr (requires(T * known) { known->isDisposed(); })
            return static_cast<T*>(thing)->isDisposed();
        else if constexpr (std::is_same_v<T, DelayedCall>)
            return !static_cast<T*>(thing)->clock();
        else if constexpr (std::is_base_of_v<Animatable, T>)
            return static_cast<T*>(thing)->isOver();
        else
            return false;
    }

    void keep(Owned owned);
    DelayedCall* callLater(double seconds, Callback<> call, int times, Clock* clock);

    std::vector<Owned> _owned;
};

}  // namespace game
