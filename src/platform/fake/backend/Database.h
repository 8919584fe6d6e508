#pragma once
#include <map>
#include <set>

#include "core/Record.h"
#include "platform/fake/backend/Query.h"

namespace platform {

using core::Value;

/// The classes of the stand-in backend. As on the real server, a class and a column come into being with
/// their first value, and the column keeps its type. What can't be done throws a `Refusal`, and changes
/// nothing.
class Database {
public:
    struct Class {
        std::map<std::string, std::string> types;  // of the columns
        Value::List rows;                          // oldest first

        static constexpr auto fields = core::record<&Class::types, &Class::rows>();
    };

    std::map<std::string, Class, std::less<>> classes;
    std::set<std::string> changed;  // classes, for whoever keeps them
    size_t mostRows = SIZE_MAX;     // of a class: then its oldest goes
    double now = 0;

    // Each gives the whole row, which is good until the class changes again.
    const Value& create(std::string_view className, const Value& fields);
    const Value& update(std::string_view className, const Value& id, const Value& fields);

    /// Tells how many there were.
    size_t remove(std::string_view className, const Value& where);
    Value::List find(std::string_view className, const Query& query = {}) const;
    /// None when there is none.
    Value first(std::string_view className, const Value& where) const;

    static Value pointer(std::string_view className, const Value& id);
    /// A row that says what it is, as functions and "include" give it.
    static Value named(std::string_view className, Value row);

private:
    Class& change(std::string_view className);
    void write(Class& into, Value& row, const Value& fields) const;
    void include(Value& row, std::string_view column) const;
    std::string newId();

    uint64_t _idSeed = 0;
};

}  // namespace platform
