#include "game/cloud/player/Purse.h"
#include "game/kit/tools/MathUtils.h"

/// Players whom the device has left for others.
namespace game {

void Purse::leave(const std::string& playerId, bool isGuest, const std::string& nextId,
                  const std::string& nextAccount) {
    Left left{.playerId = playerId,
              .name = _purseName,
              .isGuest = isGuest,
              .nextAccount = nextAccount,
              .runs = runs(),
              .writes = _purseWrites + 2};
    const Left next = takeLeft(nextId);
    for (const PurseKind& kind : purseKinds()) {
        const std::string name(kind.name);
        Share& share = _purse[name];
        const int along = goingAlong(kind, isGuest);
        if (const int64_t own = share.own(kind.count()) - along) left.own[name] = static_cast<int>(own);
        share = {.others = kind.atFirst - sumIn(next.own, kind), .paid = along};
        guarded([&] { kind.set(kind.atFirst + along); });
    }
    std::erase_if(_purseOrders, [](const Order& order) { return order.staysHere; });
    _left.push_back(std::move(left));
    goOnWith(next);
    data().write();
}

/// Of what a guest has from an earlier install nobody knows any more how much was bought. So if he has ever
/// paid, all of it counts as paid for.
int Purse::goingAlong(const PurseKind& kind, bool isGuest) const {
    const Share& share = _purse.at(std::string(kind.name));
    const int earlier = isGuest && data().wasAnyPurchase ? std::max(0, share.others - kind.atFirst) : 0;
    return std::clamp(MathUtils::addUpToLimit(share.paid, earlier), 0, kind.count());
}

void Purse::goOnWith(const Left& next) {
    _purseName = next.name;
    _purseWrites = next.writes;
    _purseHasNews = false;
    const std::string present = run();
    _purseRuns.clear();
    for (const std::string& id : next.runs)
        if (id != present) _purseRuns.push_back({id, next.own, true});
    beginRun(present);
    _purseRuns.back().own = next.own;
}

/// Who comes back goes on with his purse.
Purse::Left Purse::takeLeft(const std::string& playerId) {
    const auto known = std::ranges::find_if(
        _left, [&](const Left& left) { return left.playerId == playerId && !left.isOtherPhones; });
    if (known == _left.end()) return {.playerId = playerId, .name = drawName()};
    const Left left = *known;
    _left.erase(known);
    return left;
}

Value Purse::missingIn(const Value& player, const Left& left) {
    Value update;
    speakFor(left, PurseNotes(player), update);
    return update;
}

void Purse::settle(const Left& left) {
    constexpr std::ptrdiff_t REMEMBERED = 8;
    if (left.isOtherPhones) return forget(left);
    for (Left& each : _left)
        if (each.name == left.name) each.isSettled = true;
    if (std::ssize(_left) > REMEMBERED && _left.front().isSettled) _left.erase(_left.begin());
    data().write();
}

void Purse::forget(const Left& left) {
    std::erase_if(_left, [name = left.name](const Left& each) { return each.name == name; });
    data().write();
}

}  // namespace game
