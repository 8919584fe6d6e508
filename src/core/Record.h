#pragma once
#include <algorithm>
#include <map>
#include <optional>
#include <string>
#include <type_traits>
#include <vector>

#include "core/TypeName.h"
#include "core/Value.h"

/// A record names its fields once; reading and writing come from that list:
///     struct GiftData {
///         std::string bonusName;
///         int count = 0;
///         static constexpr auto fields = record<&GiftData::bonusName, &GiftData::count>();
///     };
/// A field is stored under its own name, without a leading underscore, or under another one:
///     record<&AppData::levelNum, Named<"sessionsCount", &AppData::offlineSessionsCount>>()
/// A derived record adds its own: BaseData::fields + record<…>().
namespace core {

template <size_t LENGTH>
struct FixedText {
    char signs[LENGTH];
    constexpr FixedText(const char (&text)[LENGTH]) { std::copy_n(text, LENGTH, signs); }
};

template <FixedText NAME, auto MEMBER>
struct NamedField {};

template <FixedText NAME, auto MEMBER>
inline constexpr NamedField<NAME, MEMBER> Named{};

template <auto... FIELDS>
struct FieldList {};

template <auto... FIELDS>
constexpr FieldList<FIELDS...> record() {
    return {};
}

template <auto... FIRST, auto... SECOND>
constexpr FieldList<FIRST..., SECOND...> operator+(FieldList<FIRST...>, FieldList<SECOND...>) {
    return {};
}

template <typename T>
concept IsRecord = requires {
    T::fields;
};

namespace fields {

template <auto MEMBER>
struct Access {
    static constexpr std::string_view NAME = memberName<MEMBER>();
    static constexpr auto& of(auto& record) { return record.*MEMBER; }
};

template <FixedText TEXT, auto MEMBER, NamedField<TEXT, MEMBER> FIELD>
struct Access<FIELD> {
    static constexpr std::string_view NAME{TEXT.signs};
    static constexpr auto& of(auto& record) { return record.*MEMBER; }
};

template <auto... FIELDS>
void forEach(FieldList<FIELDS...>, auto& record, auto&& visit) {
    (visit(Access<FIELDS>::NAME, Access<FIELDS>::of(record)), ...);
}

}  // namespace fields

/// Calls visit(name, field) for every field in its order.
template <IsRecord T>
void forEachField(T& record, auto&& visit) {
    fields::forEach(std::remove_const_t<T>::fields, record, visit);
}

template <typename T>
Value toValue(const T& thing);
template <typename T>
void readValue(const Value& value, T& into);

namespace fields {

template <typename T>
struct Form {
    static Value write(const T& thing) {
        if constexpr (IsRecord<T>) {
            Members members;
            forEachField(thing, [&](std::string_view name, const auto& field) {
                members.append(std::string(name)) = toValue(field);
            });
            return members;
        } else if constexpr (std::is_enum_v<T>) {
            return static_cast<std::underlying_type_t<T>>(thing);
        } else {
            return thing;
        }
    }

    static void read(const Value& value, T& into) {
        if constexpr (IsRecord<T>) {
            forEachField(into, [&](std::string_view name, auto& field) {
                if (const Value* member = value.find(name)) readValue(*member, field);
            });
        } else if constexpr (std::is_same_v<T, bool>) {
            into = value.flag();
        } else if constexpr (std::is_enum_v<T> || std::is_integral_v<T>) {
            static_assert(sizeof(T) <= sizeof(int32_t), "Larger numbers are fields of type double");
            into = static_cast<T>(value.integer());
        } else if constexpr (std::is_floating_point_v<T>) {
            into = static_cast<T>(value.real());
        } else if constexpr (std::is_same_v<T, std::string>) {
            into = value.text();
        } else if constexpr (std::is_same_v<T, Date>) {
            into = value.date();
        } else {
            static_assert(std::is_same_v<T, Value>, "This type of field has no written form");
            into = value;
        }
    }
};

/// What isn't a list leaves the list as it was. None is no record, and is left out of a list of them; where
/// places count, a list of optional records keeps it.
template <typename T>
struct Form<std::vector<T>> {
    static Value write(const std::vector<T>& list) {
        Value::List values;
        values.reserve(list.size());
        for (const T& element : list) values.push_back(toValue(element));
        return values;
    }

    static void read(const Value& value, std::vector<T>& into) {
        if (!value.isList()) return;
        into.clear();
        into.reserve(value.list().size());
        for (const Value& element : value.list()) {
            if (IsRecord<T> && element.isNone()) continue;
            T thing{};
            readValue(element, thing);
            into.push_back(std::move(thing));
        }
    }
};

template <typename T>
struct Form<std::map<std::string, T>> {
    static Value write(const std::map<std::string, T>& table) {
        Members members;
        for (const auto& [name, thing] : table) members.append(name) = toValue(thing);
        return members;
    }

    static void read(const Value& value, std::map<std::string, T>& into) {
        if (!value.isRecord()) return;
        into.clear();
        for (const auto& [name, member] : value.members()) readValue(member, into[name]);
    }
};

template <typename T>
struct Form<std::optional<T>> {
    static Value write(const std::optional<T>& thing) { return thing ? toValue(*thing) : Value(); }

    static void read(const Value& value, std::optional<T>& into) {
        into.reset();
        if (!value.isNone()) readValue(value, into.emplace());
    }
};

}  // namespace fields

/// A record, a number, a text, a date, a list, a table by name or an optional one of them as free data.
template <typename T>
Value toValue(const T& thing) {
    return fields::Form<T>::write(thing);
}

/// Members that the value lacks keep what they hold; others are converted as `Value` says.
template <typename T>
void readValue(const Value& value, T& into) {
    fields::Form<T>::read(value, into);
}

template <typename T>
T fromValue(const Value& value) {
    T thing{};
    readValue(value, thing);
    return thing;
}

}  // namespace core
