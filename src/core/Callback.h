#pragma once
#include <cstring>
#include <functional>
#include <memory>

#include "core/Object.h"

/// One kind of callback for signals, buttons, delayed calls, tweens and replies:
///     on<&LevelMap::onLevelWon>(this)        a method
///     on(this, [this] { … })                 an owner and a lambda
///     always([&] { … })                      for tests and the main program only: nobody owns it
/// Its owner is held weakly: when that is gone, a call does nothing. The receiver may take fewer arguments
/// than are given, the first ones. A callback may be dropped or replaced while it runs.
namespace core {

template <auto METHOD, typename Receiver>
struct BoundMethod {
    Receiver* receiver;
};

template <typename Function>
struct BoundFunction {
    Weak<Object> owner;
    bool isOwned;
    Function function;
};

template <auto METHOD, typename Receiver>
BoundMethod<METHOD, Receiver> on(Receiver* receiver) {
    return {receiver};
}

template <typename Owner, typename Function>
BoundFunction<Function> on(Owner* owner, Function function) {
    return {objectOf(owner), true, std::move(function)};
}

template <typename Function>
BoundFunction<Function> always(Function function) {
    return {nullptr, false, std::move(function)};
}

/// Calls a function with as many of the arguments as it takes. Spelled out, because every callback of the
/// game is compiled through here.
template <typename Function>
void callWithFirst(Function& function) {
    function();
}

template <typename Function, typename First>
void callWithFirst(Function& function, const First& first) {
    if constexpr (requires { function(first); })
        function(first);
    else
        function();
}

template <typename Function, typename First, typename Second>
void callWithFirst(Function& function, const First& first, const Second& second) {
    if constexpr (requires { function(first, second); })
        function(first, second);
    else
        callWithFirst(function, first);
}

/// A method, called like a function.
template <auto METHOD, typename Class>
struct MethodOf {
    Class* receiver;

    template <typename... Given>
        requires requires(Class* it, const Given&... given) { (it->*METHOD)(given...); }
    void operator()(const Given&... given) const {
        (receiver->*METHOD)(given...);
    }
};

/// A function as callbacks keep it: one kind of pointer for all.
struct Held {
    virtual ~Held() = default;
};

template <typename Function>
struct HeldFunction : Held {
    explicit HeldFunction(Function kept) : function(std::move(kept)) {}
    Function function;
};

template <typename... Arguments>
class Callback {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    template <auto METHOD, typename Receiver>
    Callback(BoundMethod<METHOD, Receiver> bound)
        : _owner(objectOf(bound.receiver)),
          _receiver(partWith(METHOD, bound.receiver)),
          _call(&callMethod<METHOD>) {
        static_assert(sizeof METHOD >= sizeof _method);
        std::memcpy(&_method, &static_cast<const decltype(METHOD)&>(METHOD), sizeof _method);
    }

    template <typename Function>
    Callback(BoundFunction<Function> bound)
        : _owner(std::move(bound.owner)),
          _isOwned(bound.isOwned),
          _call(&callFunction<Function>),
          _function(static_cast<Held*>(new HeldFunction<Function>(std::move(bound.function)))) {}

    void operator()(const Arguments&... arguments) const {
        if (!isAlive()) return;
        const Callback copy = *this;
        copy._call(copy, arguments...);
    }

    /// Whether there is something to call, whoever owns it.
    explicit operator bool() const { return _call != nullptr; }
    bool isAlive() const { return _call && (!_isOwned || (_owner && !(_isTied && _owner->isRetired()))); }
    Object* owner() const { return _owner; }

    /// The same call, which falls silent as soon as that object retires, not only when its memory goes.
    Callback tiedTo(Object* object) const {
        Callback tied = *this;
        if (_owner != object)
            tied = on(object, [inner = *this](const Arguments&... arguments) { inner(arguments...); });
        tied._isTied = true;
        return tied;
    }

    /// The same method of the same receiver (an override is the method it overrides), or a copy of one
    /// lambda. A new object at the address of one that is gone is another receiver.
    bool operator==(const Callback& other) const {
        return _receiver == other._receiver && _method == other._method && _function == other._function &&
               !_call == !other._call && owner() == other.owner();
    }

private:
    using Call = void (*)(const Callback&, const Arguments&...);

    template <typename Function, typename Class>
    static Class* partWith(Function Class::*, std::type_identity_t<Class>* receiver) {
        return receiver;
    }

    template <auto METHOD>
    static void callMethod(const Callback& self, const Arguments&... arguments) {
        using Class = std::remove_pointer_t<decltype(partWith(METHOD, nullptr))>;
        const MethodOf<METHOD, Class> method{static_cast<Class*>(self._receiver)};
        callWithFirst(method, arguments...);
    }

    template <typename Function>
    static void callFunction(const Callback& self, const Arguments&... arguments) {
        callWithFirst(static_cast<HeldFunction<Function>*>(self._function.get())->function, arguments...);
    }

    Weak<Object> _owner;
    bool _isOwned = true, _isTied = false;
    void* _receiver = nullptr;  // the part of it that has the method: two bases number theirs alike
    uintptr_t _method = 0;      // its place in the class's table or its address: the same for an override
    Call _call = nullptr;
    std::shared_ptr<Held> _function;
};

}  // namespace core
