#pragma once
#include <string>

#include "core/EventSender.h"

namespace platform {

using core::Callback;
using core::EventSender;

struct Note {
    std::string title{}, text{};
    std::string icon{}, sound{};  // files that the game came with
};

/// Reminders while the game is away, and pushes from outside. The schedule survives the game.
class Notifications : public core::Object {
public:
    virtual bool isSupported() const = 0;
    /// Takes the place of the one with this id.
    virtual void schedule(int id, double atMilliseconds, const Note& note) = 0;
    virtual void cancel(int id) = 0;
    virtual void cancelAll() = 0;
    virtual void setBadge(int count) = 0;

    /// "authorised", "not_determined" or "denied", for reminders and pushes alike.
    virtual std::string status() const = 0;
    /// Shows the system's question; a player who has answered it once isn't asked again.
    virtual void ask() = 0;
    virtual void openSettings() = 0;
    EventSender<std::string> statusChanged{this};

    /// The id of a tapped reminder. Taps that started the game wait for the first listener.
    virtual void listenToTaps(Callback<int> listener) = 0;

    virtual bool isPushSupported() const = 0;
    /// The token follows, and again whenever it changes.
    virtual void registerPush() = 0;
    EventSender<std::string> pushToken{this};
    /// The payload of a tapped push, as it came; those that started the game wait as well.
    virtual void listenToPushes(Callback<std::string> listener) = 0;
};

}  // namespace platform
