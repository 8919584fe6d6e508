/*
 * Plays the server: it turns a call into work on the database, and the outcome into a status and
 * JSON. answer sets the clock and the source of live values, then perform chooses the work by
 * method and path, and performBatch sends each of its parts through perform again. A Refusal
 * becomes an error body in answer, or in performBatch for that part alone.
 */
#include "platform/fake/backend/FakeBackend.h"

#include "core/Json.h"
#include "core/Text.h"
#include "platform/fake/backend/CloudFunctions.h"
#include "platform/fake/backend/Refusal.h"

namespace platform {

namespace {

constexpr int DEFAULT_LIMIT = 100;
constexpr std::string_view MOUNT = "/parse/";

Value bodyOf(const Refusal& refusal) {
    return Value::record({{"code", static_cast<int>(refusal.code)}, {"error", refusal.text}});
}

/// `Value::record` would copy it, and a late player's progress is large.
Value under(std::string_view name, Value content) {
    Value record;
    record[name] = std::move(content);
    return record;
}

Query queryOf(const Value& variables) {
    // A missing limit means 100, while a given 0 yields no rows. A negative one becomes a huge
    // size_t and cuts nothing off.
    const Value *where = variables.find("where"), *limit = variables.find("limit");
    if (where && !where->isRecord()) throw Refusal{Refusal::BAD_JSON, "where parameter is not valid JSON"};
    return {.where = variables["where"],
            .order = variables["order"].text(),
            .include = variables["include"].text(),
            .limit = static_cast<size_t>(limit ? limit->integer() : DEFAULT_LIMIT)};
}

/// These columns of a row, and what the fields have counted up.
Value receipt(const Value& row, std::initializer_list<const char*> columns, const Value& fields) {
    // Plain values are left out, since the sender knows them. If coins were 10 and the call adds
    // 5, the receipt says 15. For boosters.mitten it has a boosters record with only the members
    // that were counted.
    Value told;
    for (const char* name : columns) told[name] = row[name];
    for (const auto& [name, value] : fields.members()) {
        if (!value.find("__op")) continue;
        const auto path = core::split(name, ".");
        if (path.size() == 1)
            told[name] = row[name];
        else
            told[path[0]][path[1]] = row[path[0]][path[1]];
    }
    return told;
}

}  // namespace

Reply FakeBackend::answer(const Call& call, double now, const std::function<Value()>& live) {
    // The clock comes before any work, because date stamps, new ids and the calendar's rows depend
    // on it. calendar() calls _live, so it can be used only once an answer has stored it.
    data.now = now + clockAheadMilliseconds;
    _live = live;
    // Kept before the work is done, so refused calls are in the list too.
    if (keepsRequests) requests.push_back(call);
    if (call.is("GET config")) return {200, core::toJson(under("params", configuration()))};
    try {
        // A batch gets 200 even when some of its parts are refused.
        return {call.is("POST classes/") ? 201 : 200, core::toJson(perform(call))};
    } catch (const Refusal& refusal) {
        return {refusal.code == Refusal::NOT_FOUND ? 404 : 400, core::toJson(bodyOf(refusal))};
    }
}

Value FakeBackend::configuration() const {
    const Value live = _live();
    Value values = live["server"];
    Calendar(live["calendar"]).addTo(values, "server", data.now);
    return values;
}

/// Who asks for all races gets those of the calendar, unless some were made by hand.
Value::List FakeBackend::find(std::string_view className, const Value& variables) const {
    const Query query = queryOf(variables);
    Value::List rows = data.find(className, query);
    // A where that was sent, even an empty record, asks the database alone.
    if (rows.empty() && query.where.isNone()) rows = calendar().rowsAt(className, data.now);
    return rows;
}

Value FakeBackend::perform(const Call& call) {
    const auto path = core::split(call.path, "/");
    if (call.is("POST batch")) return performBatch(call.body["requests"]);
    if (call.is("POST functions/")) {
        const Value result = runCloudFunction(*this, path[1], call.body);
        return result.isNone() ? Value::record() : Value::record({{"result", result}});
    }
    // Has to come before the prefix tests below, which an address with an id would also pass: "GET
    // classes/Player/a1" begins with "GET classes/".
    if (path.size() == 3 && path[0] == "classes") return performOnRow(call, path[1], path[2]);
    if (call.is("GET classes/")) return under("results", find(path[1], call.body));
    if (call.is("POST classes/"))
        return receipt(data.create(path[1], call.body), {"objectId", "createdAt"}, call.body);
    throw Refusal{Refusal::BAD_JSON, core::join("cannot route ", call.method, ' ', call.path)};
}

Value FakeBackend::performOnRow(const Call& call, std::string_view className, const Value& id) {
    if (call.method == "PUT") return receipt(data.update(className, id, call.body), {"updatedAt"}, call.body);
    // A DELETE that finds no row falls through to the refusal, as does any method other than PUT.
    if (call.method == "DELETE" && data.remove(className, Value::record({{"objectId", id}})) > 0)
        return Value::record();
    throw Refusal{Refusal::NOT_FOUND, "Object not found."};
}

Value FakeBackend::performBatch(const Value& calls) {
    if (!calls.isList()) throw Refusal{Refusal::BAD_JSON, "requests must be an array"};
    // The paths are all checked before the first part runs, so a bad one refuses the batch with
    // nothing done.
    for (const Value& one : calls.list())
        if (!one["path"].text().starts_with(MOUNT))
            throw Refusal{Refusal::BAD_JSON, "cannot route batch path"};
    Value::List results;
    for (const Value& one : calls.list()) {
        // Each part has its own catch, so later parts still run and the results keep the order of
        // the requests. The path "/parse/classes/Player" goes on as "classes/Player".
        try {
            const Value result =
                perform({one["method"].text(), one["path"].text().substr(MOUNT.size()), one["body"]});
            results.push_back(Value::record({{"success", result}}));
        } catch (const Refusal& refusal) {
            results.push_back(Value::record({{"error", bodyOf(refusal)}}));
        }
    }
    return results;
}

std::vector<FakeBackend::Call> FakeBackend::requestsLike(std::string_view start) const {
    std::vector<Call> calls;
    for (const Call& call : requests)
        if (call.is(start)) calls.push_back(call);
    return calls;
}

std::string FakeBackend::add(std::string_view className, const Value& row) {
    // This goes past answer: nothing is added to requests, the row is stamped with the time last
    // set, and a Refusal reaches the caller.
    return data.create(className, row)["objectId"].text();
}

}  // namespace platform
