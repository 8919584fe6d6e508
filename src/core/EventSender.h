#pragma once
#include <algorithm>
#include <memory>
#include <optional>
#include <vector>

#include "core/Callback.h"

namespace core {

/// Tells everybody who listens that something happened. A public field of the object it speaks for:
///     EventSender<int> levelWon{this};
///     app->levelWon.addListener(on<&LevelMap::onLevelWon>(this));
/// A listener takes nothing, the sender (Object*), or the sender and what is sent.
template <typename... Sent>
class EventSender {
    static_assert(sizeof...(Sent) <= 1, "Send one value: a record, if it has to be more");

public:
    using Listener = Callback<Object*, Sent...>;

    explicit EventSender(Object* sender = nullptr) : _sender(sender) {}
    EventSender(const EventSender&) = delete;
    EventSender& operator=(const EventSender&) = delete;

    /// The same listener added twice is called once.
    void addListener(Listener listener) {
        if (_isDestroyed || hasListener(listener)) return;
        auto& listeners = changeable(_listeners);
        std::erase_if(listeners, [](const Listener& old) { return !old.isAlive(); });
        listeners.push_back(std::move(listener));
    }

    /// Called at the end of the next dispatch, or of the one that is under way, and never again.
    void listenOnce(Listener listener) {
        if (_isDestroyed) return;
        std::erase_if(_onceListeners, [](const Listener& old) { return !old.isAlive(); });
        _onceListeners.push_back(std::move(listener));
    }

    void removeListener(const Listener& listener) {
        if (hasListener(listener)) std::erase(changeable(_listeners), listener);
    }

    /// All that belong to this object, also those for once.
    void removeListenersOf(const Object* owner) {
        const auto isIts = [owner](const Listener& listener) { return listener.owner() == owner; };
        if (_listeners) std::erase_if(changeable(_listeners), isIts);
        std::erase_if(_onceListeners, isIts);
    }

    bool hasListener(const Listener& listener) const {
        return _listeners && std::ranges::find(*_listeners, listener) != _listeners->end();
    }

    bool isListened() const {
        return (_listeners && std::ranges::any_of(*_listeners, &Listener::isAlive)) ||
               std::ranges::any_of(_onceListeners, &Listener::isAlive);
    }

    /// Drops the plain listeners; those for once stay.
    void freeListeners() { _listeners.reset(); }

    void removeAllListeners() {
        freeListeners();
        _onceListeners.clear();
    }

    /// Listeners that come or go meanwhile don't change who is called; those for once are called even then.
    void dispatch(const Sent&... sent) {
        if (_isDestroyed) return;
        if (const auto listeners = _listeners)
            for (const Listener& listener : *listeners) listener(_sender, sent...);
        while (!_onceListeners.empty()) {
            const Listener listener = std::move(_onceListeners.front());
            _onceListeners.erase(_onceListeners.begin());
            listener(_sender, sent...);
        }
    }

    void dispatch() requires(sizeof...(Sent) == 1) { dispatch(Sent{}...); }

    /// The end: nobody is called any more, but by a dispatch that is under way, and then without the sender.
    void destroy() {
        removeAllListeners();
        _sender = nullptr;
        _isDestroyed = true;
    }
    bool isDestroyed() const { return _isDestroyed; }

private:
    using Listeners = std::vector<Listener>;

    /// The list to write to: a new one while a dispatch still reads the old.
    static Listeners& changeable(std::shared_ptr<Listeners>& listeners) {
        if (!listeners)
            listeners = std::make_shared<Listeners>();
        else if (listeners.use_count() > 1)
            listeners = std::make_shared<Listeners>(*listeners);
        return *listeners;
    }

    Object* _sender;
    std::shared_ptr<Listeners> _listeners;
    Listeners _onceListeners;
    bool _isDestroyed = false;
};

}  // namespace core
