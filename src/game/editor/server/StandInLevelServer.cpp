/*
 * Answers the level editor's form requests inside the program and keeps what it saves as one XML
 * file per level. `answer` picks a handler by the form's fields, and the handlers look levels up
 * through `find`, which prefers a saved record to a shipped one. `stored` reads the folder once,
 * when it is first needed; after that `keep` changes file and map together, so the map mirrors the
 * disk. Shipped levels are not copied there: they are turned from JSON to XML when asked for,
 * until a save or a removal under their ID takes their place.
 */
#include "game/editor/server/StandInLevelServer.h"

#include <algorithm>

#include "game/app/Config.h"
#include "game/editor/format/XMLtoLevelDataParser.h"
#include "game/editor/server/PersonData.h"
#include "game/levels/JSONtoLevelDataParser.h"
#include "game/levels/LevelPackIdsConfig.h"
#include "game/levels/files/LevelsConfigVO.h"
#include "platform/Files.h"

namespace game {

namespace {

constexpr const char* FOLDER = "levelServer";

// The numbers of levels that ship tell where they stand; those of others count from 1.
constexpr int FIRST_SHIPPED = 100'000'000, IN_A_PACK = 100'000;

// Level 7 of pack 3 gets 100,300,007. `find` takes this apart again by division and remainder,
// which works only while a level's number stays below IN_A_PACK. An int has room for about 20,000
// packs.
int idOfShipped(int levelPackId, int num) { return FIRST_SHIPPED + levelPackId * IN_A_PACK + num; }

platform::Path fileOf(int id) { return platform::Path(FOLDER) / join(id, ".xml").c_str(); }

// A missing field reads the same as one that was sent empty. The reference points into the form or
// to the static text, so it may be used as long as the form lives.
const std::string& field(const StandInLevelServer::Form& form, const std::string& name) {
    static const std::string NONE;
    const auto found = form.find(name);
    return found == form.end() ? NONE : found->second;
}

int numberIn(const StandInLevelServer::Form& form, const std::string& name) {
    return toInt32(toNumber(field(form, name)));
}

XmlElement element(const char* name, std::vector<std::pair<std::string, std::string>> attributes) {
    return {name, std::move(attributes), {}, {}};
}

XmlElement granted(std::vector<std::pair<std::string, std::string>> attributes = {}) {
    attributes.insert(attributes.begin(), {"status", "success"});
    return element("reply", std::move(attributes));
}

XmlElement refused(std::string reason) {
    return element("reply", {{"status", "error"}, {"msg", std::move(reason)}});
}

// The level becomes the one child of the wrapper. `find` and `isListed` take a record without
// children for a removed level, so whatever is to be found again has to be wrapped here.
XmlElement levelVal(int id, std::string_view account, XmlElement level) {
    XmlElement wrapper =
        element("levelVal", {{"levelId", std::to_string(id)}, {"author", std::string(account)}});
    wrapper.children.push_back(std::move(level));
    return wrapper;
}

// Goes through LevelData to the editor's XML, so that shipped levels have the same shape as saved
// ones. `value` counts on the text just written being readable again.
XmlElement asDocument(const std::string& record) {
    const LevelData level = JSONtoLevelDataParser::parseOneLevelDataFromJSON(record);
    return parseXml(XMLtoLevelDataParser::traceEditorMatrix(level)).value();
}

/// Whether a level stands in the list that is asked for. What players get is nobody's private business.
bool isListed(const XmlElement& level, const StandInLevelServer::Form& form) {
    // A record without children was removed and is passed over. The fields are compared as texts,
    // just as they were sent: pack "07" is not pack "7".
    const std::string& account = field(form, "userId");
    return !level.children.empty() && level.attribute("author") == account &&
           level.attribute("levelPackId") == field(form, "levelPackId") &&
           (account == PersonData::PRODUCTION_PERSON ||
            level.attribute("isPrivate") == field(form, "isPrivate"));
}

}  // namespace

// The order of the tests matters: a single level is shown without a game ID or a user, and the
// packs are listed without a user. Whatever comes after those has a user, whom `save` writes down
// as the author.
XmlElement StandInLevelServer::answer(const Form& form) {
    const std::string& type = field(form, "type");
    if (type == "getOne") return showLevel(form);
    if (field(form, "gameId") != Config::CONFIG().levelServerGameId) return refused("Wrong game ID!");
    if (field(form, "action") == "levelPackId") return listPacks();
    if (field(form, "userId").empty()) return refused("User is undefined!");
    if (type == "getAll") return listLevels(form);
    if (type == "save") return save(form);
    if (type == "removeOne") return remove(form);
    return refused("Unknown type!");
}

// ---- what there is

StandInLevelServer::Stored& StandInLevelServer::stored() {
    if (_stored) return *_stored;
    _stored.emplace();
    const auto* files = global<platform::Files>();
    // `atoi` takes the digits ahead of the ending, so "12.xml" gives 12, and a name that doesn't
    // begin with a positive number is skipped. A file that can't be parsed becomes an empty
    // element: it counts as removed, but its ID stays taken.
    for (const auto& entry : files->list(platform::Root::STORAGE, FOLDER))
        if (const int id = std::atoi(entry.name.c_str()); id > 0)
            (*_stored)[id] = parseXml(files->read(platform::Root::STORAGE, fileOf(id)).value_or(""))
                                 .value_or(XmlElement());
    return *_stored;
}

// The mark of a removal also wins over a shipped level: the answer is then nothing, and the pack
// isn't asked.
std::optional<XmlElement> StandInLevelServer::find(int id) {
    if (const auto level = stored().find(id); level != stored().end())
        return level->second.children.empty() ? std::nullopt : std::optional(level->second);
    if (id < FIRST_SHIPPED) return {};
    // For 100,300,007 the quotient is pack 3 and the remainder level 7.
    const ShippedLevels::Pack& pack = _shipped.of((id - FIRST_SHIPPED) / IN_A_PACK);
    const auto record = pack.find((id - FIRST_SHIPPED) % IN_A_PACK);
    if (record == pack.end()) return {};
    return levelVal(id, PersonData::PRODUCTION_PERSON, asDocument(record->second));
}

/// In the order of their numbers. Of those that ship, what was saved under a number takes the place.
std::vector<StandInLevelServer::Place> StandInLevelServer::placesOf(const Form& form) {
    std::vector<Place> places;
    std::set<int> taken;
    for (const auto& [id, level] : stored())
        if (isListed(level, form)) {
            places.push_back({toInt32(level.number("levelNum")), id});
            taken.insert(places.back().num);
        }
    if (field(form, "userId") == PersonData::PRODUCTION_PERSON) {
        const int packId = numberIn(form, "levelPackId");
        // A shipped level gives way in two cases: something, even a removal, was saved under its
        // own ID, or a listed level already has its number in this pack.
        for (const auto& [num, record] : _shipped.of(packId))
            if (const int id = idOfShipped(packId, num); !stored().contains(id) && !taken.contains(num))
                places.push_back({num, id});
    }
    // Places compare by number and then by ID, so levels that share a number keep the same order
    // from page to page.
    std::ranges::sort(places);
    return places;
}

XmlElement StandInLevelServer::listPacks() const {
    XmlElement reply = granted();
    for (const auto& [name, id, group] : LevelPackIdsConfig::packs())
        if (name != LevelsConfigVO::MAIN_PACK)
            reply.children.push_back(element("levelPack", {{"name", std::string(name)},
                                                           {"id", std::to_string(id)},
                                                           {"groupLP", std::to_string(group)}}));
    return reply;
}

XmlElement StandInLevelServer::listLevels(const Form& form) {
    const std::vector<Place> places = placesOf(form);
    // These are the ends of the whole sorted list, not of the page that is sent.
    const int least = places.empty() ? 0 : places.front().num, most = places.empty() ? 0 : places.back().num;
    XmlElement reply = granted({{"count", std::to_string(places.size())},
                                {"minLevelNum", std::to_string(least)},
                                {"maxLevelNum", std::to_string(most)}});
    // Page 3 at ten a page starts at 10 * (3 - 1) = 20, so of 25 levels it shows the last five.
    // Page numbers below 1 count as 1, and a page past the end is granted without levels.
    const size_t size = std::clamp(numberIn(form, "levelsPerPage"), 1, 100);
    const size_t start = size * (std::max(numberIn(form, "pageNum"), 1) - 1);
    for (size_t place = start; place < std::min(start + size, places.size()); ++place)
        reply.children.push_back(find(places[place].id).value());
    return reply;
}

XmlElement StandInLevelServer::showLevel(const Form& form) {
    auto level = find(numberIn(form, "levelId"));
    if (!level) return refused("There is no such level!");
    XmlElement reply = granted({{"count", "1"}});
    reply.children.push_back(std::move(*level));
    return reply;
}

// ---- what changes

/// A new level whose answer was lost comes again with the same key. 0 for a level that never was.
int StandInLevelServer::idFor(const Form& form) {
    // A removed level still counts as known here, so a save to its ID is accepted.
    if (form.contains("levelId")) {
        const int id = numberIn(form, "levelId");
        return stored().contains(id) || find(id) ? id : 0;
    }
    // The map runs upwards, so `last` ends as the highest ID below the shipped range. Removed
    // levels count, too, which keeps their IDs from being given out anew: after 1, 2 and 5 comes
    // 6.
    int last = 0;
    for (const auto& [id, level] : stored()) {
        if (form.contains("saveKey") && level.attribute("saveKey") == field(form, "saveKey")) return id;
        if (id < FIRST_SHIPPED) last = id;
    }
    return last + 1;
}

XmlElement StandInLevelServer::save(const Form& form) {
    auto document = parseXml(field(form, "levelXML"));
    if (!document || document->name != "level") return refused("That is no level!");
    const int id = idFor(form);
    if (id == 0) return refused("There is no such level!");
    XmlElement level = levelVal(id, field(form, "userId"), std::move(*document));
    // `isListed`, `placesOf` and `idFor` read these back from the record. It is built anew at each
    // save, so a field that is left out then becomes empty.
    for (const char* name : {"levelPackId", "levelNum", "isPrivate", "saveKey"})
        level.attributes.emplace_back(name, field(form, name));
    if (!keep(id, std::move(level))) return refused("The disk is full!");
    return granted({{"levelId", std::to_string(id)}, {"msg", "The level was saved"}});
}

XmlElement StandInLevelServer::remove(const Form& form) {
    const int id = numberIn(form, "levelId");
    if (!find(id)) return refused("There is no such level!");
    // The file isn't deleted but overwritten with an element that has no children. This hides a
    // shipped level as well.
    return keep(id, element("removed", {})) ? granted() : refused("The disk is full!");
}

bool StandInLevelServer::keep(int id, XmlElement level) {
    // The file comes first: if it can't be written, the map stays as it was and still agrees with
    // the disk.
    if (!global<platform::Files>()->write(fileOf(id), toXml(level))) return false;
    stored()[id] = std::move(level);
    return true;
}

void useStandInLevelServer(platform::FakeBackend* backend) {
    if (!backend) return;
    // One server is made here and kept in the function, so its map stays loaded between requests.
    // Refusals go out with 200 as well; the outcome stands in the reply's own "status".
    backend->answerForm = [server = make<StandInLevelServer>()](const platform::FakeBackend::Form& form) {
        return platform::Reply{200, toXml(server->answer(form.fields))};
    };
}

}  // namespace game
