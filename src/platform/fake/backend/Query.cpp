/*
 * Decides whether a row meets a where record, and sorts rows by one column. A row must meet every
 * condition, so a where without conditions fits them all. Nested $or lists come back to the same
 * test with the same row.
 */
#include "platform/fake/backend/Query.h"

#include <algorithm>

#include "platform/fake/backend/Refusal.h"

namespace platform {

using core::Value;

namespace {

/// A pointer is also found by its id alone.
bool isEqual(const Value& cell, const Value& wanted) {
    // The class of a pointer is not compared, so two pointers are equal when their ids are.
    const auto plain = [](const Value& value) {
        return value["__type"] == "Pointer" ? &value["objectId"] : &value;
    };
    return *plain(cell) == *plain(wanted);
}

bool passes(const Value& cell, const core::Member& test) {
    if (test.name == "$ne") return !isEqual(cell, test.value);
    if (test.name != "$in" || !test.value.isList())
        throw Refusal{Refusal::BAD_JSON, "bad constraint: " + test.name};
    return std::ranges::any_of(test.value.list(), [&](const Value& one) { return isEqual(cell, one); });
}

bool fits(const Value& row, const Value& where) {
    return std::ranges::all_of(where.members(), [&](const core::Member& condition) {
        const Value &cell = row[condition.name], &wanted = condition.value;
        if (condition.name == "$or")
            return std::ranges::any_of(wanted.list(), [&](const Value& one) { return fits(row, one); });
        // A record with __type, such as a pointer or a date, is itself the wanted value. Another
        // record is a set of tests that must all pass.
        if (!wanted.isRecord() || wanted.find("__type")) return isEqual(cell, wanted);
        return std::ranges::all_of(wanted.members(), [&](const auto& test) { return passes(cell, test); });
    });
}

}  // namespace

bool Query::matches(const Value& row) const { return fits(row, where); }

void Query::sort(Value::List& rows) const {
    if (order.empty()) return;
    const bool isDescending = order.starts_with('-');
    const std::string column = order.substr(isDescending ? 1 : 0);
    // Texts have 0 in the first part and are ordered by the second.
    const auto key = [&](const Value& row) {
        const Value& cell = row[column];
        return std::pair(cell.isNumber() ? cell.real() : 0, cell.textContent());
    };
    // The sides are swapped rather than the result negated, because sort needs equal rows to be
    // neither before nor after each other.
    std::ranges::sort(rows, [&](const Value& one, const Value& other) {
        return isDescending ? key(other) < key(one) : key(one) < key(other);
    });
}

}  // namespace platform
