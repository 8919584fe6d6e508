#include "game/cloud/player/Purse.h"

#include <cmath>
#include <numeric>

#include "game/app/GamePlayConfig.h"
#include "game/app/remote/RemoteNumbers.h"
#include "game/cloud/server/Parse.h"
#include "game/kit/device/DeviceServices.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/wallet/DiamondsManager.h"
#include "game/wallet/TimeBoostersSavableData.h"

namespace game {

namespace {

constexpr int MOST = 10'000'000;  // more than anybody can come by: a record that says more is damaged
constexpr size_t ORDERS_KEPT = 30;
constexpr std::string_view NOTES = "purse", ORDERS = "_orders";

/// Something that the record counts, and where: a row of the one table.
struct Kind {
    std::string_view name;  // the bonus
    std::string_view column, member = {}, formerly = {};
    int atFirst = 0;
    int (*count)() = nullptr;
    void (*set)(int count) = nullptr;
};

template <auto COUNT, auto SET>
constexpr Kind booster(std::string_view name, std::string_view member) {
    return {.name = name,
            .column = "boosters",
            .member = member,
            .atFirst = AppData::START_BOMB_COUNT,
            .count = [] { return (appData()->*COUNT)(); },
            .set = [](int count) { (appData()->*SET)(count); }};
}

template <auto COUNT>
constexpr Kind startBooster(std::string_view name, std::string_view member) {
    return {.name = name,
            .column = "boosters",
            .member = member,
            .atFirst = TimeBoostersSavableData::START_COUNT,
            .count = [] { return (*appData()->timeBoostersData).*COUNT; },
            .set = [](int count) { (*appData()->timeBoostersData).*COUNT = count; }};
}

using Names = GamePlayConfig;
using ForStart = TimeBoostersSavableData;

constexpr Kind KINDS[] = {
    {.name = Names::BONUS_DIAMONDS,
     .column = "newDiamonds",
     .formerly = "diamonds",
     .atFirst = AppData::START_DIAMOND_COUNT,
     .count = [] { return appData()->diamondCount; },
     .set = [](int count) { DiamondsManager::getInstance()->setDiamondCount(count); }},
    booster<&AppData::bomb1Count, &AppData::setBomb1Count>(Names::BONUS_BOMB1, "bomb"),
    booster<&AppData::bomb2Count, &AppData::setBomb2Count>(Names::BONUS_BOMB2, "cross"),
    booster<&AppData::bomb3Count, &AppData::setBomb3Count>(Names::BONUS_BOMB3, "color"),
    booster<&AppData::mittenCount, &AppData::setMittenCount>(Names::BONUS_MITTEN, "mitten"),
    startBooster<&ForStart::movesCount>(Names::BONUS_MOVES, "bonus_moves"),
    startBooster<&ForStart::verticalCount>(Names::BONUS_VERTICAL, "bonus_vertical"),
    startBooster<&ForStart::horizontalCount>(Names::BONUS_HORIZONTAL, "bonus_horizontal"),
};

// ---- the record

std::string cellOf(const Kind& kind) {
    return kind.member.empty() ? std::string(kind.column) : join(kind.column, '.', kind.member);
}
std::string noteOf(const Kind& kind, std::string_view purse) { return join(purse, '_', kind.name); }
std::string cellOfNote(std::string_view note) { return join(NOTES, '.', note); }

/// Debts are below 0. Nothing for what makes no sense.
std::optional<int> wholeIn(const Value& value) {
    const bool isWhole = value.isNumber() && std::abs(value.real()) <= MOST;
    return isWhole && value.real() == value.integer() ? std::optional(value.integer()) : std::nullopt;
}

std::optional<int> countIn(const Value& player, const Kind& kind) {
    const Value& cell = kind.member.empty() ? player[kind.column] : player[kind.column][kind.member];
    const std::optional<int> count = wholeIn(cell);
    return count && (*count >= 0 || player[NOTES].isRecord()) ? count : std::nullopt;
}

int notedIn(const Value& player, const Kind& kind, std::string_view purse) {
    return wholeIn(player[NOTES][noteOf(kind, purse)]).value_or(0);
}

void addTo(Value& update, const Kind& kind, std::string_view purse, int64_t amount) {
    if (amount == 0) return;
    const Value increment = Parse::increment(static_cast<double>(amount));
    update[cellOf(kind)] = increment;
    update[cellOfNote(noteOf(kind, purse))] = increment;
}

/// Another one each time, also for two devices that draw the same numbers.
std::string drawName() {
    constexpr int LETTERS = 8;
    size_t number = std::hash<std::string>()(join(DeviceServices::getDeviceID().value_or(""), ' ',
                                                  TimeUtils::now().milliseconds, ' ', MathUtils::random()));
    std::string name;
    for (int i = 0; i < LETTERS; ++i, number /= 26) name += static_cast<char>('a' + number % 26);
    return name;
}

bool has(const std::vector<std::string>& orders, const std::string& id) {
    return std::ranges::find(orders, id) != orders.end();
}

}  // namespace

Purse::Purse()
    : SavedSlice({field<&Purse::_purseName>(), field<&Purse::_purse>(), field<&Purse::_purseOrders>(),
                  field<&Purse::_left>({}, {}, "purseLeft"),
                  field<&Purse::_olderSave>({}, {}, "purseOlderSave")}) {}

void Purse::read() {
    SavedSlice::read();
    if (_purseName.empty()) readOlderSave();
}

void Purse::write() {
    // Money is spent last.
    for (const Kind& kind : KINDS) {
        int& paid = _purse[std::string(kind.name)].paid;
        paid = std::min(paid, kind.count());
    }
    SavedSlice::write();
}

void Purse::clear() {
    SavedSlice::clear();
    beginAnew();
}

void Purse::beginAnew() {
    _purseName = drawName();
    for (const Kind& kind : KINDS) {
        Share& share = _purse[std::string(kind.name)];
        share = {.others = kind.count(), .paid = share.paid};
    }
}

// ---- the player's record

void Purse::merge(const Value& player, Value& update) {
    if (!_olderSave.isNone()) return mergeOlderSave(player, update);
    compareOrders(player[NOTES], update);
    for (const Kind& kind : KINDS) {
        Share& share = _purse[std::string(kind.name)];
        int count = kind.count();
        if (const auto there = countIn(player, kind)) {
            addTo(update, kind, _purseName, share.settle(count, *there, notedIn(player, kind, _purseName)));
        } else {
            // There is nothing to build on, so this device's count counts.
            const int64_t own = share.own(count);
            share.settle(count, std::max(count, game::countIn(player[kind.formerly], MOST).value_or(0)), own);
            update[cellOf(kind)] = count;
            update[cellOfNote(noteOf(kind, _purseName))] = static_cast<double>(own);
        }
        if (count != kind.count()) guarded([&] { kind.set(count); });
    }
    data().write();
}

void Purse::describeTo(Value& player) const {
    const bool isFirst = data().playerId().empty();
    for (const Kind& kind : KINDS) {
        const int count = isFirst ? kind.count() : kind.atFirst;
        (kind.member.empty() ? player[kind.column] : player[kind.column][kind.member]) = count;
        const int64_t own = _purse.at(std::string(kind.name)).own(count);
        if (isFirst && own != 0) player[NOTES][noteOf(kind, _purseName)] = static_cast<double>(own);
    }
}

// ---- money

void Purse::notePaid(const std::string& order, const std::vector<GiftData>& goods) {
    for (const GiftData& gift : goods)
        if (const auto share = _purse.find(gift.bonusName); share != _purse.end())
            share->second.paid = MathUtils::addUpToLimit(share->second.paid, gift.count);
    _purseOrders.push_back({order, goods});
    if (_purseOrders.size() > ORDERS_KEPT) _purseOrders.erase(_purseOrders.begin());
    data().write();
}

bool Purse::wasGivenElsewhere(const std::string& order) const { return has(_ordersElsewhere, order); }

/// A store may tell several devices of one purchase. Who gives it and then finds it with another takes it
/// back; when both have told of it by then, the names decide.
void Purse::compareOrders(const Value& notes, Value& update) {
    const std::string own = join(_purseName, ORDERS);
    const auto told = fromValue<std::vector<std::string>>(notes[own]);
    _ordersElsewhere.clear();
    for (const auto& [name, list] : notes.members()) {
        if (!name.ends_with(ORDERS) || name == own) continue;
        const auto theirs = fromValue<std::vector<std::string>>(list);
        _ordersElsewhere.insert(_ordersElsewhere.end(), theirs.begin(), theirs.end());
        std::erase_if(_purseOrders, [&](const Order& order) {
            const bool isTheirs = has(theirs, order.id) && (!has(told, order.id) || name < own);
            if (isTheirs) takeBack(order);
            return isTheirs;
        });
    }
    std::vector<std::string> orders;
    for (const Order& order : _purseOrders) orders.push_back(order.id);
    if (orders != told) update[cellOfNote(own)] = toValue(orders);
}

void Purse::takeBack(const Order& order) {
    for (const Kind& kind : KINDS)
        for (const GiftData& gift : order.goods) {
            if (gift.bonusName != kind.name) continue;
            _purse[gift.bonusName].paid -= gift.count;
            guarded([&] { kind.set(std::max(0, kind.count() - gift.count)); });
        }
}

void Purse::closeAccounts() {
    for (auto& [name, share] : _purse) share.paid = 0;
    for (Order& order : _purseOrders) order.staysHere = true;
    data().write();
}

// ---- other players

void Purse::leave(const std::string& playerId, bool isGuest, const std::string& nextId) {
    Left left{playerId, _purseName, isGuest}, next{nextId, drawName()};
    if (const auto known = std::ranges::find(_left, nextId, &Left::playerId); known != _left.end()) {
        next = *known;
        _left.erase(known);
    }
    for (const Kind& kind : KINDS) {
        const std::string name(kind.name);
        Share& share = _purse[name];
        const int count = kind.count(), along = std::clamp(share.paid, 0, count);
        left.own[name] = static_cast<int>(share.own(count) - along);
        share = {.others = kind.atFirst - next.own[name], .paid = along};
        guarded([&] { kind.set(kind.atFirst + along); });
    }
    std::erase_if(_purseOrders, [](const Order& order) { return order.staysHere; });
    _left.push_back(std::move(left));
    _purseName = next.name;
    data().write();
}

Value Purse::missingIn(const Value& player, const Left& left) {
    Value update;
    for (const Kind& kind : KINDS) {
        const auto own = left.own.find(std::string(kind.name));
        if (own != left.own.end() && countIn(player, kind))
            addTo(update, kind, left.name, int64_t{own->second} - notedIn(player, kind, left.name));
    }
    return update;
}

void Purse::settle(const Left& left) {
    constexpr std::ptrdiff_t REMEMBERED = 8;
    for (Left& each : _left)
        if (each.name == left.name) each.isSettled = true;
    if (std::ssize(_left) > REMEMBERED && _left.front().isSettled) _left.erase(_left.begin());
    data().write();
}

void Purse::forget(const Left& left) {
    std::erase_if(_left, [name = left.name](const Left& each) { return each.name == name; });
    data().write();
}

// ---- saves from before the purse

/// They had a journal of diamonds that the server hadn't confirmed, and none of boosters.
void Purse::readOlderSave() {
    const auto stored = [](std::string_view key) {
        const Value* value = store()->find(key);
        return value ? *value : Value();
    };
    beginAnew();
    const auto journal = fromValue<std::vector<int>>(stored("diamondsTransactionStack"));
    const Value sent = stored("sentDiamonds");
    const auto arrived =
        journal.begin() + std::clamp<std::ptrdiff_t>(sent["entries"].integer(), 0, std::ssize(journal));
    _purse[std::string(Names::BONUS_DIAMONDS)].others -=
        std::accumulate(journal.begin(), journal.end(), stored("extraDiamondCount").integer());
    _olderSave = Value::record({{"sentCount", sent["count"]},
                                {"sentSum", std::accumulate(journal.begin(), arrived, 0)},
                                {"isNewDiamonds", stored("isNewDiamonds")},
                                {"isBoostersUpdated", stored("isBoostersUpdated")}});
}

/// Of boosters, the device that came last knew best; so it was with diamonds before there was a journal.
void Purse::mergeOlderSave(const Value& player, Value& update) {
    const Value older = std::exchange(_olderSave, Value());
    const bool isJournalGood = older["isNewDiamonds"].flag();
    for (const Kind& kind : KINDS) {
        const bool knowsBest = kind.member.empty() ? !isJournalGood : older["isBoostersUpdated"].flag();
        if (const auto there = countIn(player, kind); there && knowsBest) {
            const int more = game::countIn(player[kind.formerly], MOST).value_or(0) - kind.count();
            _purse[std::string(kind.name)].others = *there - std::max(0, more);
        }
    }
    // Only the answer was lost.
    if (isJournalGood && !older["sentCount"].isNone() && older["sentCount"] == player["newDiamonds"])
        _purse[std::string(Names::BONUS_DIAMONDS)].others += older["sentSum"].integer();
    merge(player, update);
}

}  // namespace game
