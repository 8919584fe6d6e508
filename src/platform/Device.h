#pragma once
#include <optional>
#include <string>
#include <vector>

#include "core/EventSender.h"

namespace platform {

using core::Callback;
using core::EventSender;

struct Size {
    int width = 0, height = 0;
    bool operator==(const Size&) const = default;
};

/// What the game asks of the device it runs on.
struct DeviceFacts {
    Size screen;  // full screen in pixels
    double dpi = 160;
    std::string osName;     // "Android"
    std::string osVersion;  // "13"
    std::string osText;     // the runtime's own words; keys of a keyboard work where it names a desktop
    std::string manufacturer, product, model;
    std::vector<std::string> languages;  // most wanted first: "de-AT", "en"
    std::optional<std::string> uniqueId;
};

class Device : public core::Object {
public:
    virtual const DeviceFacts& facts() const = 0;

    virtual void advertisingId(Callback<std::string, bool /*isLimited*/> answer) = 0;
    virtual void keepAwake(bool isAwake) = 0;
    virtual void openKeyboard(bool isOpen) = 0;

    /// Whether there is a network. Changes are told only while somebody watches.
    virtual bool isReachable() const = 0;
    virtual void watchReachability(bool isWatched) = 0;
    EventSender<> reachabilityChanged{this};
};

}  // namespace platform
