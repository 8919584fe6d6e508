#pragma once
#include <map>
#include <memory>
#include <optional>

#include "core/Value.h"
#include "platform/Files.h"

namespace platform {

using core::Value;

/// Values by key that survive the game. Changes stay in memory until `flush`, which writes the whole store:
/// after a kill at any moment the old or the new state is there, whole. A damaged file is set aside, and the
/// last good copy serves.
class Store : public core::Object {
public:
    /// False when its file is there, but was not to be had. Then absent keys prove nothing, and it is never
    /// written in this run.
    virtual bool wasReadable() const = 0;

    /// Nothing when absent, which a stored none isn't.
    virtual const Value* find(std::string_view key) const = 0;
    /// Throws, and keeps the old value, when the new one is nested too deep to be read again.
    virtual void set(std::string_view key, Value value) = 0;
    virtual void erase(std::string_view key) = 0;
    virtual void clear() = 0;

    /// Writes now. When it fails, the values stay, and the next flush tries again.
    virtual bool flush() = 0;
    /// Makes the text now and writes it beside the game; of several in a row only the last is written.
    virtual void flushLater(Callback<bool /*isWritten*/> done) = 0;
    /// When what has been asked for by now is over, written or not; perhaps at once.
    virtual void whenFlushed(Callback<> call) = 0;

    /// The size of its text.
    virtual size_t bytes() const = 0;
};

class Stores : public core::Object {
public:
    /// The same object for the same name. A name is made of letters, digits, "_" and "-".
    virtual Store* open(std::string_view name) = 0;

    /// Secrets, sealed: they reach no copied save and no report.
    virtual std::optional<Value> secret(std::string_view key) = 0;
    virtual bool setSecret(std::string_view key, const Value& value) = 0;
    virtual void eraseSecret(std::string_view key) = 0;

    /// The device's own preferences, which other services read as well: flags, whole numbers and texts.
    virtual Store* preferences() = 0;
};

}  // namespace platform
