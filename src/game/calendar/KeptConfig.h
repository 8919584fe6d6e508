#pragma once
#include "core/Value.h"
#include "game/app/Framework.h"

namespace game {

/// The configuration that an event goes by. One that makes no sense is reported once, and the last good one
/// stays:
///     if (_config.take(eventConfig("lantern"))) appData()->write();
/// `T::read` makes it of a value, and throws when that is broken.
template <typename T>
class KeptConfig {
public:
    /// None has come, or nothing new, is as good as the last. Answers whether another one holds now.
    bool take(const Value& delivered) {
        if (delivered.isNone() || delivered == _lastDelivered) return false;
        _lastDelivered = delivered;
        bool isTaken = false;
        guarded([&] {
            _config = T::read(delivered);
            _source = delivered;
            isTaken = true;
        });
        return isTaken;
    }

    /// The same, but one that switches the event off need say no more: all else stays as it was.
    bool takeOrSwitchOff(const Value& delivered) {
        if (!delivered.find("enabled") || delivered["enabled"].flag()) return take(delivered);
        Value off = _source.isRecord() ? _source : delivered;
        off["enabled"] = false;
        return take(off);
    }

    /// What a save holds of it. An old one may hold anything.
    void restore(const Value& saved) {
        *this = {};
        if (!saved.isRecord()) return;
        try {
            _config = T::read(saved);
            _source = saved;
        } catch (const std::exception&) {
        }
    }

    /// To be saved.
    const Value& source() const { return _source; }

    explicit operator bool() const { return _config.has_value(); }
    const T& operator*() const { return *_config; }
    const T* operator->() const { return &*_config; }

private:
    std::optional<T> _config;
    Value _source, _lastDelivered;
};

}  // namespace game
