/*
 * Stands in for the device's notifications: what the game schedules can be read in notes, and a
 * test plays the user's taps through the listeners that the game registered.
 */
#pragma once
#include <map>

#include "platform/Notifications.h"

namespace game {

/// Reminders and pushes of a device in the hands of a test.
class FakeNotifications : public platform::Notifications {
public:
    std::map<int, platform::Note> notes;

    void tapPush(const std::string& payload) { _pushListener(payload); }
    void tapNote(int id) { _tapListener(id); }

    bool isSupported() const override { return true; }
    // The delay is dropped, so a note stays until it is cancelled and never comes due by itself. A
    // second note with the same id replaces the first.
    void schedule(int id, double, const platform::Note& note) override { notes[id] = note; }
    void cancel(int id) override { notes.erase(id); }
    void cancelAll() override { notes.clear(); }
    void setBadge(int) override {}
    std::string status() const override { return "authorised"; }
    void ask() override {}
    void openSettings() override {}
    // There is room for one listener, so a later one takes over.
    void listenToTaps(core::Callback<int> listener) override { _tapListener = std::move(listener); }
    bool isPushSupported() const override { return true; }
    void registerPush() override {}
    void listenToPushes(core::Callback<std::string> listener) override {
        _pushListener = std::move(listener);
    }

private:
    core::Callback<int> _tapListener;
    core::Callback<std::string> _pushListener;
};

}  // namespace game
