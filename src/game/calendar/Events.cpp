/*
 * Holds the cards of all events in one list and answers the other rooms' questions from it. The
 * list is built when it is first asked for, and its order is the order in which events are called.
 * A win takes two steps: `noteWinForEvents` collects a record by event name, and
 * `bookWinForEvents` later hands each note back to the event of that name.
 */
#include "game/calendar/Events.h"

#include <ranges>

#include "game/app/AppData.h"
#include "game/calendar/EventSupplies.h"
#include "game/kit/resources/SharedArt.h"

namespace game {

// Each event fills in its card in its own room, events/NAME/NAMEEvent.cpp; the last card is the shop's.
Event travelEvent(), streakEvent(), buildEvent(), levelUpEvent(), expeditionEvent(), competitionEvent(),
    seasonPassEvent(), doubleProfitEvent(), collectionEvent(), endlessOfferEvent(), storySaleEvent(),
    fortuneWheelEvent(), welcomeBackEvent(), shopOffers();

namespace {

struct EventList {
    std::vector<Event> all{
        travelEvent(),      streakEvent(),       buildEvent(),        levelUpEvent(),    expeditionEvent(),
        competitionEvent(), seasonPassEvent(),   doubleProfitEvent(), collectionEvent(), endlessOfferEvent(),
        storySaleEvent(),   fortuneWheelEvent(), welcomeBackEvent(),  shopOffers(),
    };
};

}  // namespace

const std::vector<Event>& events() { return singleton<EventList>()->all; }

// Appending may move the cards in memory, so references into `events()` and pointers from
// `OwnLevels::of` that were taken earlier must not be used afterwards.
void addEvent(const Event& card) { singleton<EventList>()->all.push_back(card); }

const std::vector<Event>& eventsInLevel() {
    static const std::vector<Event> NONE;
    return appData()->arePlayableLevel ? events() : NONE;
}

/// Of two events with the same ones, the last: a test may have an event of its own.
const OwnLevels* OwnLevels::of(GameMode::Mode mode) {
    for (const Event& event : std::views::reverse(events()))
        if (event.levels && std::ranges::find(event.levels->modes, mode) != event.levels->modes.end())
            return &*event.levels;
    return nullptr;
}

const Value& eventConfig(std::string_view key) { return singleton<EventSupplies>()->config(key); }

Atlas* eventAtlas(const ResourceLoadLibrary& set) {
    const SharedArt* art = SharedArt::find(set);
    return art ? art->atlas() : nullptr;
}

LibraryFrondel* eventLibrary(const ResourceLoadLibrary& set) {
    const SharedArt* art = SharedArt::find(set);
    return art ? art->library() : nullptr;
}

Value noteWinForEvents(bool isNewLevel) {
    Value notes = Value::record();
    for (const Event& event : eventsInLevel())
        if (event.win.note)
            guarded([&] {
                // An event that answers none gets no entry, and so its `book` isn't called. If one
                // throws, the notes of the others are kept.
                if (Value note = event.win.note(isNewLevel); !note.isNone())
                    notes[event.name] = std::move(note);
            });
    return notes;
}

void bookWinForEvents(const Value& notes) {
    // Goes through `events()` and not `eventsInLevel()`, because a note may be booked at the next
    // start, when no level is running. A note whose name no card has is passed over.
    for (const Event& event : events())
        if (const Value* note = notes.find(event.name); note && event.win.book)
            guarded([&] { event.win.book(*note); });
}

}  // namespace game
