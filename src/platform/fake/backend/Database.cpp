/*
 * Stores rows as records grouped by class, and holds each column to the type of its first value.
 * create and update go through change, which finds or makes the class and notes it in changed, and
 * then through write, which works out the new cells before it touches the row. Reads give copies,
 * so a caller may change a class while walking through what it found there.
 */
#include "platform/fake/backend/Database.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "core/DateText.h"
#include "core/Text.h"
#include "platform/fake/backend/Refusal.h"

namespace platform {

namespace {

bool isName(std::string_view name) {
    return !name.empty() && std::isalpha(static_cast<unsigned char>(name[0])) &&
           std::ranges::all_of(name, core::names::isWordSign);
}

bool isColumnName(std::string_view name) {
    return isName(name) && name != "id" && name != "objectId" && name != "className";
}

/// "boosters.mitten" is one member of a column of records.
std::pair<std::string, std::string> partsOf(const std::string& name) {
    const size_t dot = name.find('.');
    const std::string column = name.substr(0, dot), member = dot == name.npos ? "" : name.substr(dot + 1);
    if (!isColumnName(column) || (dot != name.npos && !isName(member)))
        throw Refusal{Refusal::BAD_COLUMN_NAME, "Invalid field name: " + name};
    return {column, member};
}

/// What a cell holds once this is written to it.
Value written(const Value& cell, const Value& value) {
    // A cell that holds no number counts as 0: adding 5 to a missing cell gives 5, and to a 7
    // gives 12.
    if (value["__op"] == "Increment") {
        if (!value["amount"].isNumber())
            throw Refusal{Refusal::BAD_JSON, "incrementing must provide a number"};
        return (cell.isNumber() ? cell.real() : 0) + value["amount"].real();
    }
    // None tells write to take the cell away.
    if (value["__op"] == "Delete") return {};
    if (value["__type"] != "Date") return value;
    const core::Date date = value["iso"].date();
    if (std::isnan(date.milliseconds)) throw Refusal{Refusal::WRONG_TYPE, "This is not a valid Date"};
    return Value::record({{"__type", "Date"}, {"iso", core::toDateText(date)}});
}

// None would come out as Boolean, so write tests for it before asking. The class of a pointer is
// part of its type, so a column of pointers to Player refuses one to Device.
std::string typeOf(const Value& value) {
    if (value.isNumber()) return "Number";
    if (value.isText()) return "String";
    if (value.isList()) return "Array";
    if (!value.isRecord()) return "Boolean";
    if (value["__type"] == "Pointer") return core::join("Pointer<", value["className"].text(), ">");
    return value["__type"] == "Date" ? "Date" : "Object";
}

}  // namespace

const Value& Database::create(std::string_view className, const Value& fields) {
    Class& into = change(className);
    Value row = Value::record({{"objectId", newId()}, {"createdAt", core::toDateText({now})}});
    // This comes before the oldest row is dropped, so a refusal costs no row. With mostRows at 3
    // and three rows present, the first goes and the new one makes three again.
    write(into, row, fields);
    if (into.rows.size() >= mostRows) into.rows.erase(into.rows.begin());
    return into.rows.emplace_back(std::move(row));
}

const Value& Database::update(std::string_view className, const Value& id, const Value& fields) {
    Class& into = change(className);
    const auto row = std::ranges::find(into.rows, id, [](const Value& one) { return one["objectId"]; });
    if (row == into.rows.end()) throw Refusal{Refusal::NOT_FOUND, "Object not found."};
    write(into, *row, fields);
    return *row;
}

void Database::write(Class& into, Value& row, const Value& fields) const {
    // New cells are gathered here first, so a refusal at the third field leaves the first two
    // unwritten as well.
    core::Members cells;
    for (const auto& [name, value] : fields.members()) {
        const auto [column, member] = partsOf(name);
        const Value& old = std::as_const(row)[column];
        Value& cell = cells[column];
        if (member.empty()) {
            cell = written(old, value);
        } else {
            // Two fields may touch one column, such as boosters.mitten and boosters.scarf. The
            // first starts from the old record and the second builds on the result, so neither
            // undoes the other.
            if (cell.isNone()) cell = old;
            Value& part = cell[member];
            part = written(part, value);
            if (value["__op"] == "Delete") cell.members().erase(member);
        }
        const auto known = into.types.find(column);
        if (!cell.isNone() && known != into.types.end() && known->second != typeOf(cell))
            throw Refusal{Refusal::WRONG_TYPE,
                          core::join("schema mismatch for column ", column, "; expected ", known->second,
                                     " but got ", typeOf(cell))};
    }
    for (auto& [name, cell] : cells) {
        // The cell goes, but the column's entry in types stays, so a later value must still have
        // that type.
        if (cell.isNone()) {
            row.members().erase(name);
        } else {
            into.types[name] = typeOf(cell);
            row[name] = std::move(cell);
        }
    }
    // Set last, so it wins over an updatedAt among the fields.
    row["updatedAt"] = core::toDateText({now});
}

size_t Database::remove(std::string_view className, const Value& where) {
    // Asked first, because change would bring the class into being.
    if (!classes.contains(className)) return 0;
    return std::erase_if(change(className).rows,
                         [query = Query{where}](const Value& row) { return query.matches(row); });
}

Value::List Database::find(std::string_view className, const Query& query) const {
    const auto found = classes.find(className);
    if (found == classes.end()) return {};
    Value::List rows;
    for (const Value& row : found->second.rows)
        if (query.matches(row)) rows.push_back(row);
    // Sorting comes before the cut, so a limit of 1 gives the first in order. Links are then
    // followed only for the rows that remain.
    query.sort(rows);
    rows.resize(std::min(rows.size(), query.limit));
    for (Value& row : rows) include(row, query.include);
    return rows;
}

Value Database::first(std::string_view className, const Value& where) const {
    const Value::List rows = find(className, {.where = where, .limit = 1});
    return rows.empty() ? Value() : rows.front();
}

void Database::include(Value& row, std::string_view column) const {
    // Read as const, since the other operator would add a missing column to the row.
    const Value link = std::as_const(row)[column];
    if (link["__type"] != "Pointer") return;
    const std::string className = link["className"].text();
    const Value target = first(className, Value::record({{"objectId", link["objectId"]}}));
    // A pointer whose row is gone vanishes from this copy, while the stored row keeps it.
    if (target.isNone())
        row.members().erase(column);
    else
        row[column] = named(className, target);
}

Database::Class& Database::change(std::string_view className) {
    if (!isName(className)) throw Refusal{Refusal::BAD_JSON, core::join("Invalid classname: ", className)};
    // The entry in changed, new or old, serves as the key of the class.
    return classes[*changed.emplace(className).first];
}

/// They look like chance, but the same play gives the same ones.
std::string Database::newId() {
    constexpr std::string_view SIGNS = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";
    constexpr uint64_t STIR = 6364136223846793005;
    std::string id(10, ' ');
    for (char& sign : id) {
        // The seed carries over from id to id, and the 1 moves it on from 0 even when now is 0.
        // The time is made positive because casting a negative double to an unsigned type is
        // undefined. The sign comes from the upper bits, as the lowest bits of such a sequence
        // repeat after few steps.
        _idSeed = _idSeed * STIR + static_cast<uint64_t>(std::abs(now)) + 1;
        sign = SIGNS[(_idSeed >> 33) % SIGNS.size()];
    }
    return id;
}

Value Database::pointer(std::string_view className, const Value& id) {
    return Value::record({{"__type", "Pointer"}, {"className", className}, {"objectId", id}});
}

Value Database::named(std::string_view className, Value row) {
    row["__type"] = "Object";
    row["className"] = className;
    return row;
}

}  // namespace platform
