/*
 * Swaps the personal state of events and the mark of a purchase when one account follows another
 * on the device. Between noteLogout and the next login, purchases are collected; exchange assigns
 * them to whoever comes, and giveWhatGoesAlong hands them out once the events are his.
 */
#include "game/cloud/player/AbsentPlayers.h"

#include "game/calendar/Events.h"

namespace game {

AbsentPlayers::Person AbsentPlayers::takeOut(const std::string& playerId) {
    const auto known = std::ranges::find(_absent, playerId, &Person::playerId);
    if (known == _absent.end()) return {};
    Person person = std::move(*known);
    _absent.erase(known);
    return person;
}

void AbsentPlayers::noteLogout() {
    _boughtSinceLogout.emplace();
    data().write();
}

void AbsentPlayers::noteReturn() {
    _boughtSinceLogout.reset();
    data().write();
}

// Counts only between a logout and the next login or return. A product bought twice in that time
// is noted once.
void AbsentPlayers::noteBought(const std::string& product) {
    if (!_boughtSinceLogout || std::ranges::count(*_boughtSinceLogout, product)) return;
    _boughtSinceLogout->push_back(product);
    data().write();
}

void AbsentPlayers::exchange(const std::string& leavingId, bool isGuest, const std::string& comingId) {
    constexpr size_t MOST = 3;
    const Person coming = takeOut(comingId);
    Person leaving{leavingId, data().wasAnyPurchase, Value::record()};
    for (const Event& event : events())
        if (event.personal.putAway)
            guarded([&] {
                Value state = event.personal.putAway();
                const Value& kept = coming.events[event.name];
                // A guest's state stays in place, and what was put away for the comer is joined to
                // it if the event can do that. Otherwise the leaver's state is stored and the
                // comer's takes its place.
                if (isGuest && !state.isNone()) {
                    if (event.personal.join && !kept.isNone()) event.personal.join(kept);
                    return;
                }
                leaving.events[event.name] = std::move(state);
                event.personal.takeOut(kept);
            });
    _goingAlong = std::exchange(_boughtSinceLogout, {}).value_or(std::vector<std::string>());
    // A guest's own purchases pass to the comer; after an account, just those made since the
    // logout do.
    const bool hasJustPaid = isGuest ? leaving.wasAnyPurchase : !_goingAlong.empty();
    data().wasAnyPurchase = coming.wasAnyPurchase || hasJustPaid;
    if (isGuest)
        _goingAlong.clear();  // all that he has does
    else
        _absent.push_back(std::move(leaving));
    // The comer was taken out first: with three put away and one of them returning, the leaver
    // makes three again and nobody is dropped. With a stranger he makes four, and the one who left
    // longest ago goes.
    if (_absent.size() > MOST) _absent.erase(_absent.begin());
    data().write();
}

void AbsentPlayers::giveWhatGoesAlong() {
    // The list is emptied before the first signal, so a second call gives nothing twice.
    for (const std::string& product : std::exchange(_goingAlong, {}))
        guarded([&] { mustBeGivenAgain.dispatch(product); });
}

}  // namespace game
