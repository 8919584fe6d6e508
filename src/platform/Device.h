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

struct Area {
    int left = 0, top = 0, width = 0, height = 0;
};

/// The largest area of a shape that a room holds, in its middle.
Area fitInto(Size room, Size shape);

/// Whether a full screen reaches in beside a camera's notch.
enum class CutoutLayout { DEFAULT, NEVER, SHORT_EDGES };

/// What a notch takes from the game's view, in pixels from each edge.
struct Cutout {
    int left = 0, top = 0, right = 0, bottom = 0;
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
    /// Hides the system's bars. A desktop has neither them nor a notch.
    virtual void setImmersive(CutoutLayout) {}
    virtual std::optional<Cutout> cutout() const { return {}; }

    /// Whether there is a network. Changes are told only while somebody watches.
    virtual bool isReachable() const = 0;
    virtual void watchReachability(bool isWatched) = 0;
    EventSender<> reachabilityChanged{this};
};

}  // namespace platform
