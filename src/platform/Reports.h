#pragma once
#include <optional>
#include <string>

#include "core/EventSender.h"
#include "core/Value.h"
#include "platform/Job.h"

/// What leaves the game for the studio: errors, events, and the answers of its configuration service.
namespace platform {

using core::Callback;
using core::EventSender;
using core::Value;

struct ErrorInfo {
    static constexpr int NO_ID = 2147483647;

    std::string message, name;
    int id = NO_ID;
    std::string stack;
};

/// The crash reporter.
class Crashes : public core::Object {
public:
    struct Last {
        double time;  // milliseconds since 1970
        std::string name, reason, report;
    };

    /// From now on a crash leaves its report.
    virtual bool start() = 0;
    virtual void setUser(std::string_view id) = 0;
    virtual void record(const ErrorInfo& error) = 0;
    /// The crash that ended an earlier run; it is told once.
    virtual std::optional<Last> takePending() = 0;
};

/// Texts by key that the studio changes from afar.
class RemoteValues : public core::Object {
public:
    virtual bool isSupported() const = 0;
    [[nodiscard]] virtual Job fetch(Callback<bool /*isFetched*/> done) = 0;
    /// A record of what holds for the keys that no fetch has brought.
    void setDefaults(Value defaults) { _defaults = std::move(defaults); }
    /// JSON. Nothing for a key that neither the service nor the defaults have.
    std::optional<std::string> text(std::string_view key) const;

private:
    virtual std::optional<std::string> fetchedText(std::string_view key) const = 0;

    Value _defaults;
};

/// Analytics and attribution: sent and forgotten. Without a started client everything is dropped.
class Telemetry : public core::Object {
public:
    /// Analytics need no start.
    virtual bool isSupported() const = 0;
    virtual void event(std::string_view name, const Value& parameters) = 0;
    virtual void setUser(std::string_view id) = 0;
    virtual void setProperty(std::string_view name, std::string_view value) = 0;

    struct Keys {
        std::string developer{}, pushSender{};  // the second one measures who removed the game
    };
    virtual void startAttribution(const Keys& keys) = 0;
    virtual void attribute(std::string_view name, std::string_view json) = 0;  // "" without parameters
    virtual void setCustomer(std::string_view id) = 0;
    virtual void openedWith(std::string_view url) = 0;

    struct Answer {
        std::string type, data;
    };
    EventSender<Answer> attributionAnswered{this};
};

}  // namespace platform
