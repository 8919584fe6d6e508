/*
 * Holds free data of one kind at a time and converts it on request to a flag, a number, a text or
 * a date. What has no sensible conversion gives a stand-by result, such as not a number for a list
 * read as a number. Const access to an absent member or element gives the shared `NO_VALUE`, so
 * lookups can be chained. The non-const `list()` and `members()` instead turn the value into the
 * kind asked for. `Members` keeps its entries in the order they were added and searches them one
 * by one.
 */
#include "core/Value.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <ranges>
#include <utility>

#include "core/DateText.h"
#include "core/Json.h"
#include "core/Text.h"

namespace core {

namespace {

constexpr double NOT_A_NUMBER = std::numeric_limits<double>::quiet_NaN();

const Value NO_VALUE;

}  // namespace

Members::Members() = default;
Members::Members(const Members&) = default;
Members::Members(Members&&) noexcept = default;
Members& Members::operator=(const Members&) = default;
Members& Members::operator=(Members&&) noexcept = default;
Members::~Members() = default;

// Searches from the back, so among members of the same name the one added last counts.
const Value* Members::find(std::string_view name) const {
    for (const Member& member : std::views::reverse(_all))
        if (member.name == name) return &member.value;
    return nullptr;
}

Value* Members::find(std::string_view name) { return const_cast<Value*>(std::as_const(*this).find(name)); }

// Adds an empty member when the name is missing, so merely asking changes the record. Use `find`
// to look without adding.
Value& Members::operator[](std::string_view name) {
    if (Value* found = find(name)) return *found;
    return append(std::string(name));
}

// Doesn't look for the name first, which keeps filling a record fast but lets a name occur twice;
// `set` replaces instead. The reference may go bad with the next append, when the storage grows.
Value& Members::append(std::string name) { return _all.emplace_back(std::move(name), Value()).value; }

void Members::reserve(size_t count) { _all.reserve(count); }

void Members::set(std::string_view name, Value value) { (*this)[name] = std::move(value); }

// Removes all members of that name; otherwise an earlier one would come to light in `find`.
bool Members::erase(std::string_view name) {
    return std::erase_if(_all, [&](const Member& member) { return member.name == name; }) > 0;
}

size_t Members::size() const { return _all.size(); }

// The order of members doesn't count: {a: 1, b: 2} equals {b: 2, a: 1}.
bool Members::operator==(const Members& other) const {
    if (size() != other.size()) return false;
    for (size_t i = 0; i < size(); ++i) {
        const auto& [name, value] = _all[i];
        const Member& opposite = other._all[i];  // nearly always the one: no search then
        const Value* same = opposite.name == name ? &opposite.value : other.find(name);
        if (!same || *same != value) return false;
    }
    return true;
}

void Value::setNumber(double whole) {
    // 5.0 is kept as the integer 5, while 0.5 and 3000000000 don't survive `toInt32` unchanged and
    // stay doubles. Not a number equals nothing, so it stays a double too.
    if (whole == toInt32(whole))
        _content = toInt32(whole);
    else
        _content = whole;
}

Value Value::record(std::initializer_list<Member> members) {
    Members record;
    // `set` lets the later of two members with the same name win, in the place of the first.
    for (const Member& member : members) record.set(member.name, member.value);
    return record;
}

bool Value::flag() const {
    switch (kind()) {
        case Kind::NONE:
            return false;
        case Kind::FLAG:
            return std::get<bool>(_content);
        case Kind::INT:
        case Kind::REAL:
            return real() != 0 && !std::isnan(real());
        case Kind::TEXT:
            // Any sign makes a text true, so "false" and "0" are true as well.
            return !textContent().empty();
        default:
            return true;
    }
}

// Other kinds go through `real()`: the text "12.7" gives 12, and a list gives 0 because it is not
// a number.
int32_t Value::integer() const { return kind() == Kind::INT ? std::get<int32_t>(_content) : toInt32(real()); }

double Value::real() const {
    switch (kind()) {
        case Kind::NONE:
            return 0;
        case Kind::FLAG:
            return std::get<bool>(_content) ? 1 : 0;
        case Kind::INT:
            return std::get<int32_t>(_content);
        case Kind::REAL:
            return std::get<double>(_content);
        case Kind::TEXT:
            // A blank text counts as 0 here, though `toNumber` alone would give not a number.
            return trim(textContent()).empty() ? 0 : toNumber(textContent());
        case Kind::DATE:
            return std::get<Date>(_content).milliseconds;
        default:
            return NOT_A_NUMBER;
    }
}

std::string Value::text() const {
    switch (kind()) {
        case Kind::NONE:
            return "";
        case Kind::FLAG:
            return std::get<bool>(_content) ? "true" : "false";
        case Kind::INT:
            return std::to_string(std::get<int32_t>(_content));
        case Kind::REAL:
            return toText(std::get<double>(_content));
        case Kind::TEXT:
            return textContent();
        case Kind::DATE:
            return toDateText(std::get<Date>(_content));
        default:
            return toJson(*this);
    }
}

Date Value::date() const {
    if (kind() == Kind::DATE) return std::get<Date>(_content);
    // A text inside "iso" is parsed by the line above on the second call. If "iso" is missing,
    // `NO_VALUE` leads to the last line. Plain numbers are not taken for milliseconds.
    if (isText()) return parseDateText(textContent());
    // So the backend writes a column of dates.
    if (isRecord() && (*this)["__type"] == "Date") return (*this)["iso"].date();
    return {NOT_A_NUMBER};
}

const std::string& Value::textContent() const {
    static const std::string EMPTY;
    const auto* text = std::get_if<std::string>(&_content);
    return text ? *text : EMPTY;
}

const Value::List& Value::list() const {
    static const List EMPTY;
    const auto* list = std::get_if<List>(&_content);
    return list ? *list : EMPTY;
}

const Members& Value::members() const {
    static const Members EMPTY;
    const auto* members = std::get_if<Members>(&_content);
    return members ? *members : EMPTY;
}

// Whatever else the value held is lost here. To read without this effect, go through a const
// `Value`, whose `list()` gives an empty list instead.
Value::List& Value::list() {
    if (!isList()) _content = List{};
    return std::get<List>(_content);
}

Members& Value::members() {
    if (!isRecord()) _content = Members{};
    return std::get<Members>(_content);
}

const Value& Value::operator[](std::string_view member) const {
    const Value* found = find(member);
    return found ? *found : NO_VALUE;
}

const Value& Value::operator[](size_t element) const {
    // An index past the end is allowed, and so is any index on what isn't a list, since its
    // `list()` is empty.
    return element < list().size() ? list()[element] : NO_VALUE;
}

// A plain value has 0, an empty list 1, and [[5]] has 2. One of the two loops always runs over an
// empty container, as a value can't be list and record at once.
int Value::depth() const {
    if (!isList() && !isRecord()) return 0;
    int inner = 0;
    for (const Value& element : list()) inner = std::max(inner, element.depth());
    for (const Member& member : members()) inner = std::max(inner, member.value.depth());
    return inner + 1;
}

bool Value::operator==(const Value& other) const {
    // Lets an integer equal a double of the same size; the contents alone would differ by type.
    // The number 5 and the text "5" stay unequal.
    if (isNumber() && other.isNumber()) return real() == other.real();
    return _content == other._content;
}

}  // namespace core
