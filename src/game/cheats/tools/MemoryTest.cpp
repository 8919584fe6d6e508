/*
 * Goes through a queue of stops and counts the living objects at each. visitNext() opens the front
 * stop and waits, onCounted() logs the sum, drops the stop and calls visitNext() again until none
 * is left. The route begins and ends on the map, so the first and the last count can be compared.
 */
#include "game/cheats/tools/MemoryTest.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/calendar/Events.h"
#include "game/cheats/CheatDialogs.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/tools/Log.h"
#include "game/levels/PreLevelPlayResolver.h"
#include "platform/Time.h"

namespace game {

namespace {

constexpr double VISIT_TIME = 2000;  // milliseconds

void goToMap() { app()->goToMap(); }

void closeDialogs() {
    const Screen* screen = app()->screenManager->currentScreen;
    if (!screen) return;
    // Goes through a copy, because closing a dialog may change the screen's own list.
    for (const auto& dialog : std::vector(screen->dialogs())) dialog->forceClose();
}

}  // namespace

std::deque<MemoryTest::Stop> MemoryTest::route() {
    std::deque<Stop> stops{
        {"the map", goToMap},
        {"the title screen", [] { app()->changeScreen(app()->screenManager->createMainMenu()); }},
        {"a level",
         [] { make<PreLevelPlayResolver>()->resolveAction({.levelNum = appData()->maxDoneLevel() + 1}); }}};
    // The stop keeps a pointer to the event's levels, so the list of events has to outlive the
    // run. An event without a next level opens nothing, but its stop is counted all the same.
    for (const Event& event : events())
        if (event.levels)
            stops.push_back({std::string(event.name), [own = &*event.levels] {
                                 if (own->next() > 0) own->open(OwnLevels::ARRIVING);
                             }});
    // Back to the map, so that the dialogs open there and not over an event's level.
    stops.push_back({"the map", goToMap});
    for (const std::string_view label : cheatLabels())
        stops.push_back({std::string(label), [label] { showDialog(app(), createCheatDialog(label)); }});
    stops.push_back({"the map again", goToMap});
    return stops;
}

void MemoryTest::start() {
    // onCounted() takes an empty _first as the sign of the first count, so a second run must clear
    // it.
    _first.clear();
    _stops = route();
    visitNext();
}

void MemoryTest::visitNext() {
    closeDialogs();
    // The stop stays at the front until it is counted, since its name is needed for the log.
    _stops.front().visit();
    _visit = global<platform::Time>()->after(
        VISIT_TIME, on(this, [this] { MemoryTracker::count(on<&MemoryTest::onCounted>(this)); }));
}

void MemoryTest::onCounted(const MemoryTracker::Counts& counts) {
    int sum = 0;
    for (const auto& [name, count] : counts) sum += count;
    Log::dev(join("At ", _stops.front().name, ": ", sum, " objects"));
    if (_first.empty()) _first = counts;
    _stops.pop_front();
    if (!_stops.empty()) return visitNext();
    tellWhatGrew(counts);
}

void MemoryTest::tellWhatGrew(const MemoryTracker::Counts& now) const {
    std::string text = "Grown since the first look at the map:";
    for (const auto& [name, count] : now) {
        const auto before = _first.find(name);
        // A name that the first count didn't have counts as 0 there. From 3 to 5 is told as 2, and
        // what stayed the same or shrank is left out.
        const int grown = count - (before == _first.end() ? 0 : before->second);
        if (grown > 0) text += join("\n  ", name, " by ", grown);
    }
    Log::showDevDialog(text);
}

}  // namespace game
