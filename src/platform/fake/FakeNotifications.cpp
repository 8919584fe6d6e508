/*
 * Keeps reminders, badge and permission in one `State`, which is read from the store on first use.
 * Whatever alters it goes through `change`, which arranges a single `save` for when the context is
 * left. Saving also sets one alarm for the earliest reminder. The alarm leads to `showDue`, which
 * logs and removes what is due, and that change saves and sets the alarm again.
 */
#include "platform/fake/FakeNotifications.h"

#include "core/Context.h"
#include "core/Log.h"

namespace platform {

using core::on;

namespace {

constexpr const char* STORE = "notifications";
constexpr const char* KEY = "state";
constexpr const char* UNDECIDED = "not_determined";
constexpr const char* PUSH_TOKEN = "push-token-of-this-desktop";

}  // namespace

void FakeNotifications::build() {
    Notifications::build();
    // Reminders that fell due while the program was not running are told now, and the alarm is set
    // for the others.
    _time->post(Callback<>(on<&FakeNotifications::showDue>(this)));
}

FakeNotifications::State& FakeNotifications::state() const {
    if (_state) return *_state;
    _state.emplace().status = firstStatus;
    // What was saved is read over the first status, so `firstStatus` counts only until something
    // has been saved.
    if (const Value* saved = _stores->open(STORE)->find(KEY)) core::readValue(*saved, *_state);
    return *_state;
}

/// A whole schedule is made in one go, and saved once at its end.
FakeNotifications::State& FakeNotifications::change() {
    // Only the first change since the last save registers; later ones find the flag set. Changing
    // `_state` without this would leave both store and alarm as they were.
    if (!std::exchange(_isSaveDue, true))
        core::Context::current().leaving.listenOnce(on<&FakeNotifications::save>(this));
    return state();
}

void FakeNotifications::save() {
    _isSaveDue = false;
    Store* store = _stores->open(STORE);
    store->set(KEY, core::toValue(state()));
    store->flush();
    setAlarm();
}

void FakeNotifications::setAlarm() {
    const auto first = std::ranges::min_element(state().notes, {}, &Scheduled::at);
    // Without reminders an old alarm must not stay behind.
    if (first == state().notes.end()) return _alarm.cancel();
    _alarm = _time->after(first->at - _time->now(), on<&FakeNotifications::showDue>(this));
}

void FakeNotifications::showDue() {
    // The moment is taken once, so exactly the reminders that were logged are removed below.
    const auto isDue = [now = _time->now()](const Scheduled& note) { return note.at <= now; };
    // Nothing changes here, so no save would set the alarm; it has to be done directly.
    if (std::ranges::none_of(state().notes, isDue)) return setAlarm();
    for (const Scheduled& note : state().notes)
        if (isDue(note))
            core::log(core::Level::INFO, "Reminder ", note.id, ": ", note.title, " – ", note.text);
    std::erase_if(change().notes, isDue);
}

void FakeNotifications::schedule(int id, double atMilliseconds, const Note& note) {
    // An id has at most one reminder: scheduling it again replaces the earlier one.
    cancel(id);
    change().notes.push_back({id, atMilliseconds, note.title, note.text, note.icon, note.sound});
}

void FakeNotifications::cancel(int id) {
    std::erase_if(change().notes, [id](const Scheduled& note) { return note.id == id; });
}

void FakeNotifications::cancelAll() { change().notes.clear(); }

void FakeNotifications::setBadge(int count) { change().badge = count; }

void FakeNotifications::setStatus(std::string_view status) {
    if (status == state().status) return;
    change().status = status;
    statusChanged.dispatch(state().status);
}

void FakeNotifications::ask() {
    // Asks only while undecided, whereas `openSettings` lets the player decide anew at any time.
    if (status() == UNDECIDED) decide("Notifications");
}

void FakeNotifications::openSettings() { decide("Settings of notifications"); }

void FakeNotifications::decide(const std::string& title) {
    const Question question{title, "May Winterglow send you reminders?", {"Allow", "Don't allow"}};
    _question = _prompt->ask(question, on(this, [this](const Answer& answer) {
                                 // Button 1 allows and 2 refuses; 0 is no choice and leaves the
                                 // status as it was.
                                 if (answer.button > 0)
                                     setStatus(answer.button == 1 ? "authorised" : "denied");
                             }));
}

void FakeNotifications::registerPush() {
    _time->post(Callback<>(on(this, [this] { pushToken.dispatch(PUSH_TOKEN); })));
}

}  // namespace platform
