#pragma once
#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace core {

/// A moment in milliseconds since 1970; not a number when it is invalid.
struct Date {
    double milliseconds;

    bool operator==(const Date&) const = default;
};

class Value;
struct Member;

/// The members of a record in the order in which they were added. Records are small or read once, so a
/// look-up goes through them, from the last one: of two with one name, as a stranger may send, the later
/// counts.
class Members {
public:
    Members();
    Members(const Members& other);
    Members(Members&& other) noexcept;
    Members& operator=(const Members& other);
    Members& operator=(Members&& other) noexcept;
    ~Members();

    const Value* find(std::string_view name) const;
    Value* find(std::string_view name);
    Value& operator[](std::string_view name);  // added when absent
    void set(std::string_view name, Value value);
    Value& append(std::string name);  // one that is known to be new
    void reserve(size_t count);
    bool erase(std::string_view name);

    size_t size() const;
    auto begin() const { return _all.begin(); }
    auto end() const { return _all.end(); }
    auto begin() { return _all.begin(); }
    auto end() { return _all.end(); }

    bool operator==(const Members& other) const;  // whatever their order

private:
    std::vector<Member> _all;
};

/// Free data: configuration, backend records, saved records, parsed JSON. A member that is absent (`find`
/// gives nothing) and one that holds none differ.
class Value {
public:
    enum class Kind : uint8_t { NONE, FLAG, INT, REAL, TEXT, DATE, LIST, RECORD };
    using List = std::vector<Value>;

    Value() = default;
    Value(std::nullptr_t) {}
    Value(std::same_as<bool> auto flag) : _content(flag) {}
    Value(int32_t number) : _content(number) {}
    template <std::integral T>
    requires(!std::same_as<T, bool>) Value(T number) { setNumber(static_cast<double>(number)); }
    Value(double number) : _content(number) {}
    Value(std::string text) : _content(std::move(text)) {}
    Value(std::string_view text) : _content(std::string(text)) {}
    Value(const char* text) : _content(std::string(text)) {}
    Value(Date date) : _content(date) {}
    Value(List list) : _content(std::move(list)) {}
    Value(Members members) : _content(std::move(members)) {}

    /// A record: Value::record({{"bonusName", "bomb1"}, {"count", 3}}).
    static Value record(std::initializer_list<Member> members = {});

    Kind kind() const { return static_cast<Kind>(_content.index()); }
    bool isNone() const { return kind() == Kind::NONE; }
    bool isNumber() const { return kind() == Kind::INT || kind() == Kind::REAL; }
    bool isText() const { return kind() == Kind::TEXT; }
    bool isList() const { return kind() == Kind::LIST; }
    bool isRecord() const { return kind() == Kind::RECORD; }

    /// Conversions that always answer. Numbers are read from texts; what isn't one gives 0, or "not a number"
    /// as a real; none is false, 0 and ""; a flag is 0 or 1; every text but "" is true, also "false".
    bool flag() const;
    int32_t integer() const;  // cut toward zero, wrapped to 32 bits
    double real() const;
    std::string text() const;
    Date date() const;  // texts are read as dates; anything else gives an invalid one

    /// The content without a copy; empty when it is of another kind.
    const std::string& textContent() const;
    const List& list() const;
    const Members& members() const;

    /// To write to: the value becomes an empty list or record first, unless it is one.
    List& list();
    Members& members();

    /// A member or an element, or none when it is absent. `find` tells the two apart.
    const Value& operator[](std::string_view member) const;
    const Value& operator[](size_t element) const;
    const Value* find(std::string_view member) const { return members().find(member); }
    Value& operator[](std::string_view member) { return members()[member]; }

    /// How many lists and records lie inside each other; 0 when it is neither.
    int depth() const;

    /// Deep. Whole and real numbers of one size are equal.
    bool operator==(const Value& other) const;

private:
    void setNumber(double whole);  // beyond 32 bits it is a real one

    std::variant<std::monostate, bool, int32_t, double, std::string, Date, List, Members> _content;
};

struct Member {
    std::string name;
    Value value;

    bool operator==(const Member&) const = default;
};

}  // namespace core
