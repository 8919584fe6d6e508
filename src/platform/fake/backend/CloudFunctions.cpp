/*
 * Answers a named server function by finding it in a table and running the matching method of a
 * CloudCall, which borrows the backend, its database and the parameters for that one call. What
 * the methods keep, they write to the database. Required parameters pass through need, so a
 * missing one ends the call with a Refusal. Collection rows hold a player's counts and states, and
 * getSets joins them with the calendar's album pages. A race update saves the player's own row
 * first, then reads his group back, adds rivals and ranks it.
 */
#include "platform/fake/backend/CloudFunctions.h"

#include <algorithm>

#include "core/Text.h"
#include "platform/fake/backend/FakeBackend.h"
#include "platform/fake/backend/Refusal.h"
#include "platform/fake/backend/Rivals.h"

namespace platform {

namespace {

// Upper bound for the limit that a race update brings along: with a limit of 250 the rivals are
// made with 100, with one of 30 it stays 30.
constexpr int MOST_RIVALS = 100;

Value where(std::initializer_list<core::Member> conditions) { return Value::record(conditions); }

// Goes through lists and records to any depth, so a pointer inside an item is found as well as one
// that is the value itself.
bool holdsPointer(const Value& value) {
    if (value.isList()) return std::ranges::any_of(value.list(), holdsPointer);
    return value["__type"] == "Pointer" || std::ranges::any_of(value.members(), [](const auto& member) {
               return holdsPointer(member.value);
           });
}

/// The real server saves them with its master key, so they may name no other row, and no part of a column.
const Value& cells(const Value& fields) {
    // Database::write would take a dotted name as one member of a column, so it is refused before
    // it gets there.
    for (const auto& [name, value] : fields.members())
        if (name.find('.') != name.npos)
            throw Refusal{Refusal::BAD_COLUMN_NAME, "Invalid field name: " + name};
    if (holdsPointer(fields)) throw Refusal{Refusal::FUNCTION_FAILED, "A pointer has no place here"};
    return fields;
}

/// One call of a function.
struct CloudCall {
    // These are references, so a CloudCall must not outlive its call. runCloudFunction makes it as
    // a temporary and gives the result by value.
    FakeBackend& backend;
    Database& data;
    const Value& params;

    /// A search without its key would find everybody.
    const Value& text(std::string_view name) const { return need(name, !params[name].textContent().empty()); }
    const Value& number(std::string_view name) const { return need(name, params[name].isNumber()); }
    const Value::List& list(std::string_view name) const { return need(name, params[name].isList()).list(); }
    // The caller makes the test, and this turns its failure into the refusal.
    const Value& need(std::string_view name, bool isThere) const {
        if (!isThere) throw Refusal{Refusal::FUNCTION_FAILED, core::join(name, " is missing")};
        return params[name];
    }

    Value find(std::string_view className, const Value& conditions) const {
        Value::List rows = data.find(className, {conditions});
        for (Value& row : rows) row = Database::named(className, std::move(row));
        return rows;
    }

    Value getCountryCode() const { return backend.countryCode; }
    Value isGDPR() const { return backend.isGDPR; }
    Value timestamp() const { return data.now; }

    // players and their devices

    Value createPlayer() const { return Database::named("Player", data.create("Player", cells(params))); }

    Value removePlayer() const {
        // An heir who is missing, or who is the player himself, means that nobody takes over.
        const Value &id = text("playerId"), &heir = params["newId"], his = where({{"playerId", id}});
        // Without an heir the devices go here, and the loop below finds none. With one they stay,
        // and the loop points them at him.
        if (heir == id || !heir.flag())
            for (const char* name : {"Device", "PlayerSets", "CompetitionData"}) data.remove(name, his);
        // The loop walks over copies, so updating the class inside it does not disturb the walk.
        for (const Value& device : data.find("Device", {his}))
            data.update("Device", device["objectId"],
                        where({{"playerId", Database::pointer("Player", heir)}}));
        data.remove("Player", where({{"objectId", id}}));
        data.remove("GlobalBoard", where({{"objectId", params["globalBoardPlayerId"]}}));
        return {};
    }

    Value removeDevice() const {
        data.remove("Device", where({{"objectId", text("deviceId")}}));
        return {};
    }

    Value removeClassEntries() const {
        // A class that does not exist gives 0 and is no failure.
        const size_t count = data.remove(text("className").text(), where({{"playerId", text("playerId")}}));
        return Value::record({{"found", count}});
    }

    // The result is the list of matching devices, empty when there is none, and not a yes or no.
    Value isDeviceIFAinDB() const { return find("Device", where({{"uniqueId", text("uniqueId")}})); }
    Value getDeviceCountLinkedToFb() const { return devicesOf({"fbId", text("fbId")}, "fbActive"); }
    Value getDeviceCountLinkedToAppleUserId() const {
        return devicesOf({"appleUID", text("userId")}, "appleActive");
    }
    // The account is in the player's row and a device only points to him, so this takes two steps:
    // the ids of the players with the account, then the devices whose playerId is among them.
    // Without such a player the $in list is empty and fits no device. The caller gets the devices
    // themselves, not their number.
    Value devicesOf(const core::Member& account, const char* isActive) const {
        Value::List players;
        // The $ne test also lets through a player who lacks the flag; only an explicit false shuts
        // him out.
        for (const Value& player :
             data.find("Player", {where({account, {isActive, where({{"$ne", false}})}})}))
            players.push_back(player["objectId"]);
        return find("Device", where({{"playerId", where({{"$in", players}})}}));
    }

    Value findPlayersByFbIds() const { return playersWith("fbId", list("fbIds")); }
    Value findPlayersByAppleUIDs() const { return playersWith("appleUID", list("appleUIDs")); }
    Value playersWith(const char* column, const Value::List& ids) const {
        return find("Player", where({{column, where({{"$in", ids}, {"$ne", ""}})}}));
    }

    // the collection: a row for each player, kind and iteration counts the copies of each item

    Value getSets() const {
        // The same record is the search and the first cells of a new row, so the next call with
        // these three values finds the row made here. Asking for the sets can therefore write to
        // the database.
        const Value key = where({{"playerId", Database::pointer("Player", text("playerId"))},
                                 {"collectionType", number("collectionType")},
                                 {"iteration", number("iteration")}});
        Value row = data.first("PlayerSets", key);
        if (row.isNone()) row = data.create("PlayerSets", key);
        Value::List sets;
        const Value album = backend.calendar().rowOf("CollectionAlbum", params["iteration"].integer());
        // The place of a page in the album numbers its set from 1, so the third page becomes set3.
        for (const Value& page : album["pages"].list())
            sets.push_back(setOf(row, page, static_cast<int>(sets.size()) + 1));
        return sets;
    }

    // Lays the player's progress over a copy of the calendar's page. Saved states are looked up by
    // the id made here, so another form of id would cut players off from what they have stored.
    static Value setOf(const Value& row, const Value& page, int order) {
        Value set = page;
        const std::string id = core::join("set", order);
        set["id"] = id;
        set["order"] = order;
        for (const char* name : {"collectionType", "iteration"}) set[name] = row[name];
        set["parentObjectId"] = row["objectId"];
        set["duplicates"] = row["states"][id]["duplicates"].integer();
        set["rewarded"] = row["states"][id]["rewarded"].flag();
        set["items"] = itemsOf(row, page, order);
        for (const char* name : {"colors", "rarities"}) set.members().erase(name);
        return set;
    }

    // Item numbers run on from page to page. With 9 rarities on each page, the first item of set 2
    // is (2 - 1) * 9 + 0 + 1 = 10, which gives ball000010. The formula uses this page's own
    // length, so it counts on pages of equal length, and on numbers of at most six digits.
    static Value::List itemsOf(const Value& row, const Value& page, int set) {
        constexpr int GOLD = 3;
        constexpr size_t DIGITS = 6;
        Value::List items;
        const Value::List& rarities = page["rarities"].list();
        for (const Value& rarity : rarities) {
            const size_t place = items.size();
            const std::string number = std::to_string((set - 1) * rarities.size() + place + 1),
                              id = core::join("ball", std::string(DIGITS - number.size(), '0'), number);
            items.push_back(Value::record({{"id", id},
                                           {"order", place + 1},
                                           {"rarity", rarity},
                                           {"colorIndex", page["colors"][place]},
                                           {"itemType", rarity == GOLD ? "gold" : "silver"},
                                           {"amount", row["amounts"][id].integer()},
                                           {"parentObjectId", row["objectId"]}}));
        }
        return items;
    }

    Value saveCollectedItems() const {
        // The row is read again for each item, so the same item twice in one list counts twice: 1
        // becomes 2, then 3. An unknown parentObjectId makes the update refuse, and the items
        // before it stay counted.
        for (const Value& item : list("items")) {
            const Value &rowId = item["parentObjectId"],
                        row = data.first("PlayerSets", where({{"objectId", rowId}}));
            Value amounts = row["amounts"];
            Value& amount = amounts[item["id"].text()];
            amount = amount.integer() + 1;
            data.update("PlayerSets", rowId, Value::record({{"amounts", amounts}}));
        }
        return {};
    }

    Value updatePlayerSets() const {
        // Starts as a record because write takes none as the deletion of a column. An empty list
        // of sets thus stores an empty record.
        Value states = Value::record();
        for (const Value& set : list("playerSets"))
            states[set["id"].text()] =
                Value::record({{"duplicates", set["duplicates"]}, {"rewarded", set["rewarded"]}});
        // This replaces the whole column, so a set that is not in the list loses its saved state.
        data.update("PlayerSets", text("parentObjectId"), Value::record({{"states", cells(states)}}));
        return {};
    }

    Value clearAllCollectionData() const {
        data.remove("PlayerSets", where({{"playerId", text("playerId")}}));
        return {};
    }

    // the race: players of one league meet in groups

    Value competitionUpdate() const {
        const core::Member race{"eventId", number("eventId")}, league{"league", number("league")};
        // A race may have been made by hand or come from the calendar. For any other the call
        // still succeeds, and the error is part of its result.
        if (data.first("CompetitionConfig", where({race})).isNone() &&
            !backend.calendar().hadRow("CompetitionConfig", race.value, data.now))
            return Value::record({{"error", 1}, {"message", "There is no such race"}});
        const Value known = racer();
        Value fields = cells(params);
        for (const char* name : {"limit", "version", "platform"}) fields.members().erase(name);
        // Another of his devices may know of more.
        if (known["collected"].real() > fields["collected"].real()) fields["collected"] = known["collected"];
        // He keeps his group while he stays in the league. On his first call, or in another
        // league, a group is sought before his row is written, so he is not counted in it himself.
        const Value group = fields["group"] =
            known["league"] == league.value ? known["group"] : freeGroup(race, league);
        known.isNone() ? data.create("CompetitionData", fields)
                       : data.update("CompetitionData", known["objectId"], fields);

        // His row has just been written, so this finds at least one, and rivals depends on that.
        Value::List rows = data.find("CompetitionData", {where({race, league, {"group", group}})});
        for (Value& rival : rivals(rows)) rows.push_back(std::move(rival));
        // The highest collected comes first, and among equals the latest updatedAt. The dates are
        // wrapped only afterwards, because the key reads updatedAt as text.
        std::ranges::sort(rows, std::greater(), [](const Value& row) {
            return std::pair(row["collected"].real(), row["updatedAt"].text());
        });
        for (int index = 0; Value & row : rows) {
            row.members().erase("objectId");
            row["index"] = index++;
            for (const char* date : {"createdAt", "updatedAt"})
                row[date] = Value::record({{"__type", "Date"}, {"iso", row[date]}});
        }
        return rows;
    }

    /// They fill the groups of the calendar's races.
    Value::List rivals(const Value::List& players) const {
        const Value race = params["eventId"];
        // A race that is not in the calendar has groups of players alone.
        if (!backend.calendar().hadRow("CompetitionConfig", race, data.now)) return {};
        const Value config = backend.calendar().rowOf("CompetitionConfig", race.integer());
        // The result is used without a test, so players must not be empty. The oldest row gives
        // the group its beginning, which later players do not shift.
        const Value& first = *std::ranges::min_element(
            players, {}, [](const Value& row) { return row["createdAt"].date().milliseconds; });
        return rivalsOf({.race = race.integer(),
                         .league = params["league"].integer(),
                         .number = first["group"].integer(),
                         .hasCoins = config["eventType"] == "Husky",
                         .start = config["startAt"]["iso"].date().milliseconds,
                         .end = config["endAt"]["iso"].date().milliseconds,
                         .beginning = first["createdAt"].date().milliseconds},
                        std::min(params["limit"].integer(), MOST_RIVALS), static_cast<int>(players.size()),
                        data.now);
    }

    Value freeGroup(const core::Member& race, const core::Member& league) const {
        // The falling order puts the highest group in front, and only that one is considered, so
        // places in earlier groups are not filled again. With a limit of 30, a group 4 of 29 rows
        // takes one more, while 30 rows lead to group 5. Rivals are not stored and take no place.
        const Value::List rows = data.find("CompetitionData", {where({race, league}), "-group"});
        if (rows.empty()) return 1;
        const Value& last = rows.front()["group"];
        const auto size = std::ranges::count(rows, last, [](const Value& row) { return row["group"]; });
        return last.integer() + (size < params["limit"].integer() ? 0 : 1);
    }

    Value competitionFindPlayerProgress() const {
        const Value row = racer();
        // An empty record still reaches the client as a result, which none would not.
        if (row.isNone()) return Value::record();
        return Value::record({{"collected", row["collected"]}, {"league", row["league"]}});
    }

    // competitionUpdate looks here before it creates a row, which keeps it to one row for a player
    // and race.
    Value racer() const {
        return data.first("CompetitionData",
                          where({{"eventId", number("eventId")}, {"playerId", text("playerId")}}));
    }
};

// Only what is listed can be called by name, so helpers such as devicesOf and racer stay out of
// reach. A new function needs an entry here, and has to be a const method without parameters that
// returns a Value.
constexpr std::pair<std::string_view, Value (CloudCall::*)() const> FUNCTIONS[] = {
    {"getCountryCode", &CloudCall::getCountryCode},
    {"isGDPR", &CloudCall::isGDPR},
    {"timestamp", &CloudCall::timestamp},
    {"createPlayer", &CloudCall::createPlayer},
    {"removePlayer", &CloudCall::removePlayer},
    {"removeDevice", &CloudCall::removeDevice},
    {"removeClassEntries", &CloudCall::removeClassEntries},
    {"isDeviceIFAinDB", &CloudCall::isDeviceIFAinDB},
    {"getDeviceCountLinkedToFb", &CloudCall::getDeviceCountLinkedToFb},
    {"getDeviceCountLinkedToAppleUserId", &CloudCall::getDeviceCountLinkedToAppleUserId},
    {"findPlayersByFbIds", &CloudCall::findPlayersByFbIds},
    {"findPlayersByAppleUIDs", &CloudCall::findPlayersByAppleUIDs},
    {"getSets", &CloudCall::getSets},
    {"saveCollectedItems", &CloudCall::saveCollectedItems},
    {"updatePlayerSets", &CloudCall::updatePlayerSets},
    {"clearAllCollectionData", &CloudCall::clearAllCollectionData},
    {"competitionUpdate", &CloudCall::competitionUpdate},
    {"competitionFindPlayerProgress", &CloudCall::competitionFindPlayerProgress},
};

}  // namespace

Value runCloudFunction(FakeBackend& backend, std::string_view name, const Value& params) {
    for (const auto& [known, function] : FUNCTIONS)
        if (known == name) return (CloudCall{backend, backend.data, params}.*function)();
    throw Refusal{Refusal::FUNCTION_FAILED, core::join("Invalid function: \"", name, '"')};
}

}  // namespace platform
