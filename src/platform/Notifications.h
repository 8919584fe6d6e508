#pragma once
#include <string>

#include "core/EventSender.h"

namespace platform {

using core::Callback;
using core::EventSender;

struct Note {
    std::string title, text, sound;
};

/// Reminders while the game is away, and pushes from outside. The schedule survives the game.
class Notifications : public core::Object {
public:
    virtual bool isSupported() const = 0;
    virtual void schedule(int id, double atMilliseconds,
                          const Note& note) = 0;  // replaces the one of this id
    virtual void cancel(int id) = 0;
    virtual void cancelAll() = 0;
    virtual void setBadge(int count) = 0;

    /// "authorised", "not_determined" or "denied".
    virtual std::string status() const = 0;
    virtual void ask() = 0;
    virtual void openSettings() = 0;
    EventSender<std::string> statusChanged{this};

    /// The id of a tapped reminder. Taps that started the game wait for the first listener.
    virtual void listenToTaps(Callback<int> listener) = 0;

    virtual bool isPushSupported() const = 0;
    virtual void registerPush() = 0;
    EventSender<std::string> pushToken{this};
    /// The payload of a tapped push, as it came.
    virtual void listenToPushes(Callback<std::string> listener) = 0;
};

}  // namespace platform
