#pragma once
#include "core/Record.h"
#include "platform/Notifications.h"
#include "platform/Postbox.h"
#include "platform/Prompt.h"
#include "platform/Stores.h"

namespace platform {

/// The reminders of a phone in the hands of a test, or of a person at a desktop: the schedule is saved as on
/// a phone, what falls due is told to developers, and taps come when somebody says so.
class FakeNotifications : public Notifications {
public:
    FakeNotifications(Time* time, Prompt* prompt, Stores* stores)
        : _time(time), _prompt(prompt), _stores(stores), _taps(time), _pushes(time) {}

    bool isThere = true, isPushThere = true;
    std::string firstStatus = "not_determined";  // until the player has decided
    static constexpr auto fields = core::record<&FakeNotifications::isThere, &FakeNotifications::isPushThere,
                                                &FakeNotifications::firstStatus>();

    struct Scheduled {
        int id = 0;
        double at = 0;
        std::string title, text, icon, sound;

        static constexpr auto fields = core::record<&Scheduled::id, &Scheduled::at, &Scheduled::title,
                                                    &Scheduled::text, &Scheduled::icon, &Scheduled::sound>();
    };
    const std::vector<Scheduled>& notes() { return state().notes; }
    int badge() { return state().badge; }

    /// The player taps a reminder, or a push.
    void tap(int id) { _taps.put(id); }
    void tapPush(std::string payload) { _pushes.put(std::move(payload)); }
    void setStatus(std::string_view status);

    bool isSupported() const override { return isThere; }
    void schedule(int id, double atMilliseconds, const Note& note) override;
    void cancel(int id) override;
    void cancelAll() override;
    void setBadge(int count) override;
    std::string status() const override { return state().status; }
    void ask() override;
    void openSettings() override;
    void listenToTaps(Callback<int> listener) override { _taps.listen(std::move(listener)); }
    bool isPushSupported() const override { return isPushThere; }
    void registerPush() override;
    void listenToPushes(Callback<std::string> listener) override { _pushes.listen(std::move(listener)); }

protected:
    void build() override;

private:
    struct State {
        State() {}  // said aloud: an optional one can't be made by clang otherwise

        std::string status;
        int badge = 0;
        std::vector<Scheduled> notes;

        static constexpr auto fields = core::record<&State::status, &State::badge, &State::notes>();
    };

    State& state() const;
    State& change();
    void save();
    void setAlarm();
    void showDue();
    void decide(const std::string& title);

    const core::Ref<Time> _time;
    const core::Ref<Prompt> _prompt;
    const core::Ref<Stores> _stores;
    Postbox<int> _taps;
    Postbox<std::string> _pushes;
    mutable std::optional<State> _state;  // read when it is first needed
    bool _isSaveDue = false;
    Job _alarm, _question;
};

}  // namespace platform
