/*
 * Asks the level server for packs and levels and turns its XML into `LevelPackData` and
 * `StoredLevel`. Pages and single levels both pass through `load`, which on success replaces
 * `levels` and the list of the app's level provider before it calls back. `StoredLevel::from` is
 * the common reader of wrapped levels.
 */
#include "game/editor/server/LevelsLoader.h"

#include <algorithm>

#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/editor/format/XMLtoLevelDataParser.h"
#include "game/editor/server/EditorApplication.h"
#include "game/editor/server/PersonData.h"

namespace game {

namespace {

/// For outsiders the team's levels are read only, so they have their own.
void keepGuestsPrivate() {
    // Once the levels are private this does nothing more, so the settings are written a single
    // time.
    if (!PersonData::GUEST_MODE || appData()->isPrivateLevels) return;
    // "anna" becomes "guest0", while "guest3" stays.
    if (appData()->personName.find("guest") == std::string::npos) appData()->personName = "guest0";
    appData()->isPrivateLevels = 1;
    appData()->write();
}

LevelPackData packOf(const XmlElement& element) {
    return {element.attribute("name"), toInt32(element.number("id")), toInt32(element.number("groupLP"))};
}

LoadedLevels readLevels(const LevelServerReply& reply, int levelPackId) {
    const XmlElement& page = reply.element;
    LoadedLevels loaded{.allLevelsCount = toInt32(page.number("count")),
                        .minLevelNum = toInt32(page.number("minLevelNum")),
                        .maxLevelNum = toInt32(page.number("maxLevelNum")),
                        .problem = reply.problem};
    // A wrapper without a level in it is passed over, so a page can hold fewer levels than the
    // server sent wrappers.
    for (const XmlElement* wrapper : page.childrenNamed("levelVal"))
        if (const auto level = StoredLevel::from(*wrapper, levelPackId)) loaded.levels.push_back(*level);
    return loaded;
}

}  // namespace

size_t LevelPackData::getIndexById(const std::vector<LevelPackData>& packs, int id) {
    const auto found = std::ranges::find(packs, id, &LevelPackData::levelPackId);
    // With the ids 0, 4 and 9, looking for 9 gives 2 and looking for 5 gives 0. An empty list
    // gives 0 too, so it must not be indexed unchecked.
    return found == packs.end() ? 0 : found - packs.begin();
}

std::optional<StoredLevel> StoredLevel::from(const XmlElement& wrapper, int levelPackId) {
    const XmlElement* document = wrapper.child("level");
    if (!document) return {};
    LevelData level = XMLtoLevelDataParser::parseOneLevelDataFromXML(*document);
    // Id, account and pack are set after parsing, so they replace whatever the document itself led
    // to.
    level.id = toInt32(wrapper.number("levelId"));
    level.author = wrapper.attribute("author");
    level.levelPackId = levelPackId;
    return StoredLevel{std::make_shared<const LevelData>(std::move(level)), *document};
}

void LevelsLoader::getLevelPacks(Callback<std::vector<LevelPackData>, std::string> done) {
    const auto onReply = [done](const LevelServerReply& reply) {
        // This entry has the default id 0 and group 0; the server's packs are added behind it.
        std::vector<LevelPackData> packs = {{"Main"}};
        for (const XmlElement* element : reply.element.childrenNamed("levelPack"))
            packs.push_back(packOf(*element));
        done(packs, reply.problem);
    };
    _packs = postToLevelServer("levelPackId", "getAll", {{"gameId", Config::CONFIG().levelServerGameId}},
                               on(this, onReply));
}

void LevelsLoader::loadPage(int pageNum, Callback<LoadedLevels> done) {
    // Must come before the form is built, since it may change the account and the private flag
    // that go into it.
    keepGuestsPrivate();
    load({{"gameId", Config::CONFIG().levelServerGameId},
          {"userId", appData()->personName},
          {"isPrivate", std::to_string(appData()->isPrivateLevels)},
          {"levelPackId", std::to_string(editorApp()->selectedLevelPackId)},
          {"pageNum", std::to_string(pageNum)},
          {"levelsPerPage", std::to_string(LEVELS_PER_PAGE)}},
         "getAll", std::move(done));
}

// It shares the job with `loadPage`, so it takes the place of a page still on its way, and its
// result replaces the list of that page.
void LevelsLoader::loadLevel(int levelId, Callback<LoadedLevels> done) {
    load({{"levelId", std::to_string(levelId)}}, "getOne", std::move(done));
}

void LevelsLoader::load(const LevelServerForm& form, std::string_view type, Callback<LoadedLevels> done) {
    // The pack is noted when the request goes out; the selection may have changed by the time the
    // reply comes, and the levels would be given the wrong pack.
    const auto onReply = [this, done,
                          pack = editorApp()->selectedLevelPackId](const LevelServerReply& reply) {
        const LoadedLevels loaded = readLevels(reply, pack);
        // After a failure both lists keep the levels of the last success, and the caller learns
        // the problem from `loaded`.
        if (reply.isGranted()) {
            levels = loaded.levels;
            app()->levelDataProvider->levelsDataFromDB.clear();
            for (const StoredLevel& level : levels)
                app()->levelDataProvider->levelsDataFromDB.push_back(level.level);
        }
        done(loaded);
    };
    _levels = postToLevelServer("levels", type, form, on(this, onReply));
}

}  // namespace game
