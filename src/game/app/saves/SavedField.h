#pragma once
#include <functional>

#include "core/Record.h"
#include "game/app/Framework.h"
#include "game/app/saves/Boxed.h"
#include "platform/Stores.h"

namespace game {

/// What a stored field begins with: a value, or a function that gives one at that moment.
class Start {
public:
    Start() = default;  // none, which a field reads as 0, false or empty
    template <typename T>
    requires std::constructible_from<Value, T> Start(T value)
        : _draw([value = Value(std::move(value))] { return value; }) {}
    template <std::invocable Draw>
    Start(Draw draw) : _draw([draw] { return Value(draw()); }) {}

    Value operator()() const { return _draw ? _draw() : Value(); }

private:
    std::function<Value()> _draw;
};

/// A field of `Owner` that is saved under a key of its own.
template <typename Owner>
struct SavedField {
    std::string_view key;
    Start fresh;  // of a new player
    Start older;  // when a save lacks the key, or holds none there
    void (*take)(Owner& owner, const Value& value);
    void (*put)(const Owner& owner, std::string_view key, platform::Store* store);
    bool isReset = true;

    void read(Owner& owner, const platform::Store* store) const {
        const Value* stored = store->find(key);
        take(owner, stored && !stored->isNone() ? *stored : older());
    }
    void write(const Owner& owner, platform::Store* store) const { put(owner, key, store); }
    void reset(Owner& owner) const {
        if (isReset) take(owner, fresh());
    }

    /// It belongs to the device, not to the player, and outlives a reset.
    SavedField kept() const {
        SavedField field = *this;
        field.isReset = false;
        return field;
    }
};

namespace saved {

template <typename T, typename Class>
Class ownerOf(T Class::*);

/// Two lists have 12,300 numbers, and are nearly always the same as before.
inline bool isSame(const Value* stored, const std::vector<int>& numbers) {
    const auto isEqual = [](const Value& one, int other) { return one.isNumber() && one.integer() == other; };
    return stored && stored->isList() && std::ranges::equal(stored->list(), numbers, isEqual);
}

template <typename T>
void put(const T& field, std::string_view key, platform::Store* store) {
    if constexpr (std::is_same_v<T, std::vector<int>>)
        if (isSame(store->find(key), field)) return;
    store->set(key, toValue(field));
}

template <typename T>
T& unboxed(T& field) {
    return field;
}
template <typename T>
T& unboxed(Boxed<T>& field) {
    return *field;
}
template <typename T>
const T& unboxed(const Boxed<T>& field) {
    return *field;
}

}  // namespace saved

/// A row for a table of saved fields: field<&AppData::diamondCount>(30, 30). The key is the field's name.
template <auto MEMBER, typename Owner = decltype(saved::ownerOf(MEMBER))>
SavedField<Owner> field(Start fresh = {}, Start older = {}, std::string_view key = memberName<MEMBER>()) {
    const auto take = [](Owner& owner, const Value& value) {
        auto& member = saved::unboxed(owner.*MEMBER);
        member = std::remove_cvref_t<decltype(member)>();
        readValue(value, member);
    };
    const auto put = [](const Owner& owner, std::string_view key, platform::Store* store) {
        saved::put(saved::unboxed(owner.*MEMBER), key, store);
    };
    return {key, std::move(fresh), std::move(older), take, put};
}

}  // namespace game
