#pragma once
#include "game/calendar/Event.h"

/// The timed events, as the other rooms ask for them: they know only this, and no single event.
namespace game {

/// In the order in which they refresh, stand side by side in a level, and hear of its end.
const std::vector<Event>& events();
/// Those that take part in the running level: none while a developer tries out one of his own.
const std::vector<Event>& eventsInLevel();

/// One more, behind the others: for an event that lives in a test. It is there from the start on if that
/// comes later.
void addEvent(const Event& card);

/// Calls one function of each card that has it. What one throws is reported, and the others are asked:
///     askEvents(events(), &Event::merge, player, update);
template <typename... Wanted, typename... Given>
void askEvents(const std::vector<Event>& cards, void (*Event::*question)(Wanted...), Given&&... given) {
    for (const Event& event : cards)
        if (event.*question) guarded([&] { (event.*question)(given...); });
}

/// What each card that has one makes anew:     makeForEvents(eventsInLevel(), &Event::inLevel)
template <typename T>
std::vector<Ref<T>> makeForEvents(const std::vector<Event>& cards, Ref<T> (*Event::*maker)()) {
    std::vector<Ref<T>> all;
    for (const Event& event : cards)
        if (event.*maker)
            guarded([&] {
                if (Ref<T> made = (event.*maker)()) all.push_back(made);
            });
    return all;
}

/// What a win brings to each event that it counts for, by their names.
Value noteWinForEvents(bool isNewLevel);
void bookWinForEvents(const Value& notes);

/// What the configuration service has under a key; none before it has come.
const Value& eventConfig(std::string_view key);

// What is in a set that somebody holds: by its card, or with an open dialog. Nothing before it is loaded.
Atlas* eventAtlas(const ResourceLoadLibrary& set);
LibraryFrondel* eventLibrary(const ResourceLoadLibrary& set);

/// The row with that name in a table of the map, or a new one behind all others.
template <typename Row>
Row& placeIn(std::vector<Row>& rows, const Row& last) {
    const auto found = std::ranges::find(rows, last.name, &Row::name);
    return found == rows.end() ? rows.emplace_back(last) : *found;
}

}  // namespace game
