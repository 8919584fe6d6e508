#include <set>

#include "game/cloud/player/Purse.h"

/// Files that were copied. A phone's own come back to it, or another phone begins with them, while the first
/// one goes on or is no more.
namespace game {

namespace {

constexpr size_t RUNS_KEPT = 10;

}  // namespace

// ---- runs of the program

/// It draws no random number: a start leaves the game as it is.
std::string Purse::drawRun() { return nameOf(0); }

void Purse::beginRun(const std::string& id) {
    _purseRuns.push_back({id, ownNow()});
    if (_purseRuns.size() > RUNS_KEPT) _purseRuns.erase(_purseRuns.begin());
}

std::vector<std::string> Purse::runs() const {
    std::vector<std::string> ids;
    for (const Run& run : _purseRuns) ids.push_back(run.id);
    return ids;
}

bool Purse::hasRun(std::string_view id) const {
    return std::ranges::find(_purseRuns, id, &Run::id) != _purseRuns.end();
}

// ---- another phone's files

/// It may go on with its purses. This one only sees to it that the records hear of them.
void Purse::leaveOtherPhone() {
    for (Left& left : _left) left.isOtherPhones = true;
    const std::string& player = data().playerId();
    if (!player.empty())
        _left.push_back({.playerId = player,
                         .name = _purseName,
                         .isOtherPhones = true,
                         .own = ownNow(),
                         .runs = runs(),
                         .writes = _purseWrites + 1});
    data().deviceId.clear();  // that is the other one's, too
    takeNewName();
    _purseRuns.clear();
    if (player.empty()) return;  // no record has anything of it
    _purseOrders.clear();
    countAsOwn({});
}

/// What a device has told last is right, whatever has become of its requests.
void Purse::completeOthers(const PurseNotes& notes, Value& update) {
    auto deeds = notes.deeds();
    deeds.erase(_purseName);
    std::erase_if(_left, [&](const Left& left) {
        if (!left.isOtherPhones || left.playerId != data().playerId()) return false;
        if (!speakFor(left, notes, update)) return true;
        deeds.erase(left.name);
        return false;
    });
    for (const auto& [purse, each] : deeds)
        if (notes.hasCounted(purse)) notes.complete(update, purse, each.own);
}

/// Unless the record knows as much or more. Gives whether there was something to say.
bool Purse::speakFor(const Left& left, const PurseNotes& notes, Value& update) {
    const Deeds known = notes.deedsOf(left.name);
    if (known.number > left.writes) return false;
    if (known.number == left.writes && known.own == left.own) return false;
    notes.tell(update, left.name, {left.writes, left.own, left.runs});
    notes.complete(update, left.name, left.own);
    return true;
}

// ---- this phone's own files, from an earlier day

/// Another phone may have spoken for this one, and has left the next number free.
bool Purse::isOlderCopy(const PurseNotes& notes) const {
    return notes.deedsOf(_purseName).number > _purseWrites + 1;
}

/// With what was done since, and under another name: all before is in the record.
void Purse::goOnFromCopy(const PurseNotes& notes) {
    _purseRuns.erase(_purseRuns.begin(), firstSinceCopy(notes));
    const Sums before = _purseRuns.front().own;
    countAsOwn(less(ownNow(), before));
    for (Run& run : _purseRuns) run.own = less(run.own, before);
    std::erase_if(_purseOrders, [this](const Order& order) { return !hasRun(order.run); });
    for (Order& order : _purseOrders)
        if (!hasRun(order.askedIn)) order.askedIn.clear();
    takeNewName();
}

void Purse::outliveRecord() { goOnFromCopy(PurseNotes(Value())); }

/// The record names the last runs of all files that have written to it, so it is the one after the last that
/// both know. When those are long over, it is the one after the last that has met the record.
std::vector<Purse::Run>::iterator Purse::firstSinceCopy(const PurseNotes& notes) {
    std::set<std::string> theirs;
    for (const auto& [purse, deeds] : notes.deeds()) theirs.insert(deeds.runs.begin(), deeds.runs.end());
    const auto isTheirs = [&](const Run& run) { return theirs.contains(run.id); };
    auto first = std::find_if(_purseRuns.rbegin(), _purseRuns.rend(), isTheirs).base();
    if (first == _purseRuns.begin()) first = std::next(std::ranges::find(_purseRuns, false, &Run::isOver));
    return std::min(first, std::prev(_purseRuns.end()));
}

}  // namespace game
