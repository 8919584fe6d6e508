/*
 * Reads the levels that are installed with the program, one pack at a time, and keeps each pack
 * after its first use. The config tells which files hold a pack, and each record is stored as text
 * under its number. A file that is missing or can't be parsed adds no levels and raises no error.
 */
#include "game/editor/server/ShippedLevels.h"

#include <algorithm>
#include <set>

#include "core/Json.h"
#include "game/levels/LevelPackIdsConfig.h"
#include "game/levels/files/LevelsConfigVO.h"
#include "platform/Files.h"

namespace game {

namespace {

std::string shippedFile(std::string_view path) {
    const auto file = platform::Path::from(join("assets/", path));
    return file ? global<platform::Files>()->read(platform::Root::INSTALL, *file).value_or("") : "";
}

std::set<std::string> filesOf(std::string_view packName) {
    const Value config = parseJson(shippedFile("levels/config.json")).value_or(Value());
    // A set, so that a file named by several groups is read once.
    std::set<std::string> paths;
    for (const LevelsGroupVO& group : LevelsConfigVO::parseFromObject(config).level_packs)
        for (const LevelsFileConfigVO& file : group.group)
            if (file.levelPack == packName) paths.insert(file.path);
    return paths;
}

/// Each record begins with it.
int numberOf(std::string_view record) {
    constexpr std::string_view START = R"({"n":)";
    // A record that starts with {"n":12, gives 12, as `atoi` stops at the comma; one that starts
    // otherwise gives 0.
    return record.starts_with(START) ? std::atoi(record.data() + START.size()) : 0;
}

}  // namespace

const ShippedLevels::Pack& ShippedLevels::of(int levelPackId) {
    // The entry is made even for an id without a name, which then stays an empty pack. A known one
    // is filled only by the call that made it.
    const auto [place, isNew] = _packs.try_emplace(levelPackId);
    const auto packs = LevelPackIdsConfig::packs();
    const auto named = std::ranges::find(packs, levelPackId, &LevelPackIdsConfig::Pack::id);
    if (!isNew || named == packs.end()) return place->second;
    constexpr int PACKS_AND_THEIR_LISTS = 2;
    for (const std::string& path : filesOf(named->name)) {
        const Value content = outlineJson(shippedFile(path), PACKS_AND_THEIR_LISTS).value_or(Value());
        for (const Value& record : content[named->name].list())
            place->second.emplace(numberOf(record.textContent()), record.textContent());
    }
    return place->second;
}

}  // namespace game
