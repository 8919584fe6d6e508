#include "game/cloud/player/PurseNotes.h"

#include <algorithm>
#include <cmath>

#include "core/Text.h"
#include "game/app/remote/RemoteNumbers.h"
#include "game/cloud/server/Parse.h"

namespace game {

namespace {

constexpr int MOST = 10'000'000;  // more than anybody can come by: a record that says more is damaged
constexpr std::string_view DEEDS = "_deeds_";

std::string cellOf(std::string_view note) { return core::join("purse.", note); }

/// Debts are below 0. Nothing for what makes no sense.
std::optional<int> wholeIn(const Value& value) {
    const bool isWhole = value.isNumber() && std::abs(value.real()) <= MOST;
    return isWhole && value.real() == value.integer() ? std::optional(value.integer()) : std::nullopt;
}

bool isSound(const Value& deeds) {
    return deeds["own"].isRecord() &&
           std::ranges::all_of(deeds["own"].members(),
                               [](const core::Member& sum) { return wholeIn(sum.value).has_value(); });
}

std::string noteOf(std::string_view purse, int number) { return core::join(purse, DEEDS, number); }

}  // namespace

int sumIn(const Sums& sums, const PurseKind& kind) {
    const auto found = sums.find(std::string(kind.name));
    return found == sums.end() ? 0 : found->second;
}

Sums less(const Sums& sums, const Sums& others) {
    Sums rest;
    for (const PurseKind& kind : purseKinds())
        if (const int sum = sumIn(sums, kind) - sumIn(others, kind)) rest[std::string(kind.name)] = sum;
    return rest;
}

// ---- what is there

PurseNotes::PurseNotes(const Value& player) : _player(player), _notes(player["purse"]) {
    for (const auto& [note, value] : _notes.members()) {
        const size_t end = note.find(DEEDS);
        if (end == note.npos || !isSound(value)) continue;
        Deeds& newest = _deeds[note.substr(0, end)];
        const int number = Value(note.substr(end + DEEDS.size())).integer();
        if (number <= newest.number) continue;
        newest = core::fromValue<Deeds>(value);
        newest.number = number;
    }
}

std::optional<int> PurseNotes::count(const PurseKind& kind) const {
    const Value& column = _player[kind.column];
    const std::optional<int> count = wholeIn(kind.member.empty() ? column : column[kind.member]);
    return count && (*count >= 0 || _notes.isRecord()) ? count : std::nullopt;
}

int PurseNotes::formerCount(const PurseKind& kind) const {
    return countIn(_player[kind.formerly], MOST).value_or(0);
}

int PurseNotes::counted(const PurseKind& kind, std::string_view purse) const {
    return wholeIn(_notes[core::join(purse, '_', kind.name)]).value_or(0);
}

bool PurseNotes::hasCounted(std::string_view purse) const {
    return std::ranges::any_of(purseKinds(), [&](const PurseKind& kind) {
        return _notes.find(core::join(purse, '_', kind.name)) != nullptr;
    });
}

Deeds PurseNotes::deedsOf(const std::string& purse) const {
    const auto found = _deeds.find(purse);
    return found == _deeds.end() ? Deeds() : found->second;
}

std::vector<std::string> PurseNotes::list(std::string_view purse, std::string_view topic) const {
    return core::fromValue<std::vector<std::string>>(_notes[core::join(purse, '_', topic)]);
}

std::vector<std::string> PurseNotes::pursesWith(std::string_view topic) const {
    const std::string ending = core::join('_', topic);
    std::vector<std::string> purses;
    for (const auto& [note, value] : _notes.members())
        if (note.ends_with(ending)) purses.push_back(note.substr(0, note.size() - ending.size()));
    return purses;
}

// ---- what is to be written

std::string PurseNotes::cell(std::string_view purse, std::string_view topic) {
    return cellOf(core::join(purse, '_', topic));
}

std::string PurseNotes::cell(const PurseKind& kind) {
    return kind.member.empty() ? std::string(kind.column) : core::join(kind.column, '.', kind.member);
}

/// Several purses may add to one count.
void PurseNotes::add(Value& update, const PurseKind& kind, std::string_view purse, int64_t amount) {
    if (amount == 0) return;
    Value& count = update[cell(kind)];
    count = Parse::increment(static_cast<double>(count["amount"].integer() + amount));
    update[cell(purse, kind.name)] = Parse::increment(static_cast<double>(amount));
}

void PurseNotes::complete(Value& update, std::string_view purse, const Sums& own) const {
    for (const PurseKind& kind : purseKinds())
        if (count(kind)) add(update, kind, purse, int64_t{sumIn(own, kind)} - counted(kind, purse));
}

Value PurseNotes::first(std::string_view purse, const Deeds& deeds) {
    Value notes = Value::record({{noteOf(purse, deeds.number), core::toValue(deeds)}});
    for (const auto& [kind, sum] : deeds.own) notes[core::join(purse, '_', kind)] = sum;
    return notes;
}

void PurseNotes::tell(Value& update, std::string_view purse, const Deeds& deeds) const {
    const std::string start = core::join(purse, DEEDS), now = noteOf(purse, deeds.number);
    for (const auto& [note, value] : _notes.members())
        if (note.starts_with(start) && note != now) update[cellOf(note)] = Parse::removal();
    update[cellOf(now)] = core::toValue(deeds);
}

}  // namespace game
