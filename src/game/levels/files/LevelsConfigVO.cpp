/*
 * Works out which level files are in play and which wait for a download. merge() updates the
 * groups known by id, then adds those with new names. What the server has newer goes to
 * packs_to_update, while level_packs keeps the older files in play; fetchAgain() makes groups with
 * a lost file wait there too, and allGroupsSavedToLocalCache() moves the downloaded groups over
 * and empties the list. A file's prefix and source belong together, so both are changed through
 * from().
 */
#include "game/levels/files/LevelsConfigVO.h"

#include "game/app/Config.h"
#include "platform/Files.h"

namespace game {

namespace {

bool hasFile(const LevelsConfigVO& config, auto isIt) {
    return std::ranges::any_of(config.level_packs, [&](const LevelsGroupVO& group) {
        return std::ranges::any_of(group.group, isIt);
    });
}

auto* groupWith(auto& groups, auto member, const auto& wanted) {
    const auto found = std::ranges::find(groups, wanted, member);
    return found == groups.end() ? nullptr : &*found;
}

/// The campaign's files needn't name their pack.
void nameMainPack(std::vector<LevelsGroupVO>& groups) {
    for (LevelsGroupVO& group : groups)
        for (LevelsFileConfigVO& file : group.group)
            if (group.name == LevelsConfigVO::MAIN_PACK && file.levelPack.empty())
                file.levelPack = group.name;
}

}  // namespace

std::string prefixString(LevelsSource source) {
    switch (source) {
        case PARSE_CONFIG_ID:
            return Config::CONFIG().staticFilesUrl;
        case APPDATA_CONFIG_ID:
            return "";
        case CACHE_CONFIG_ID:
            return global<platform::Files>()->storageUrl();
        default:
            return "assets/";
    }
}

// ---- a file

bool LevelsFileConfigVO::holds(std::string_view packName, int level) const {
    return levelPack == packName && lvlFrom <= level && level <= lvlTo;
}

LevelsFileConfigVO LevelsFileConfigVO::from(LevelsSource source) const {
    return {lvlFrom, lvlTo, path, levelPack, name, prefixString(source), source};
}

// ---- a group

void LevelsGroupVO::setPathPrefixByType(LevelsSource source) {
    for (LevelsFileConfigVO& file : group) file = file.from(source);
}

void LevelsGroupVO::setData(const LevelsGroupVO& other, LevelsSource source, bool needToUpdate) {
    *this = other;
    needUpdate = needToUpdate;
    setPathPrefixByType(source);
}

void LevelsGroupVO::setDataShort(const LevelsGroupVO& other) {
    name = other.name;
    // Files are paired by position, so with lists of different length only the name is taken.
    if (group.size() != other.group.size()) return;
    for (size_t place = 0; place < group.size(); ++place) {
        group[place].lvlFrom = other.group[place].lvlFrom;
        group[place].lvlTo = other.group[place].lvlTo;
    }
}

// ---- all of it

LevelsConfigVO LevelsConfigVO::parseFromObject(const Value& object) {
    auto config = fromValue<LevelsConfigVO>(object);
    // A key that is there without a list becomes an empty list, so that after parsing nullopt
    // means the key is absent; fixLocalOldBadData() treats the two differently.
    if (object.find("packs_to_update") && !config.packs_to_update) config.packs_to_update.emplace();
    nameMainPack(config.level_packs);
    if (config.packs_to_update) nameMainPack(*config.packs_to_update);
    return config;
}

bool LevelsConfigVO::isConfigValid() const {
    return !level_packs.empty() && (configSourceId == LOCAL_CONFIG_ID || configSourceId == PARSE_CONFIG_ID ||
                                    configSourceId == CACHE_CONFIG_ID);
}

bool LevelsConfigVO::isBroken() const {
    const auto holdsNoLevel = [](const LevelsFileConfigVO& file) {
        // Levels count from 1: a range 0-0 holds none, as 0 < 1, nor does 5-4, as 4 < 5, while 1-1
        // holds one.
        return file.lvlTo < std::max(file.lvlFrom, 1);
    };
    const auto hasNoFile = [](const LevelsGroupVO& group) { return group.group.empty(); };
    return level_packs.empty() || std::ranges::any_of(level_packs, hasNoFile) || hasFile(*this, holdsNoLevel);
}

const LevelsFileConfigVO* LevelsConfigVO::fileOf(std::string_view packName, int level) const {
    for (const LevelsGroupVO& group : level_packs)
        for (const LevelsFileConfigVO& file : group.group)
            if (file.holds(packName, level)) return &file;
    return nullptr;
}

std::string LevelsConfigVO::toDevString() const {
    std::string text = join("source ", +configSourceId, "\n");
    for (const LevelsGroupVO& group : level_packs) {
        text += join(group.id, " ", group.name, ", version ", group.version, "\n");
        for (const LevelsFileConfigVO& file : group.group)
            text += join("  ", file.name, " ", file.lvlFrom, "-", file.lvlTo, ", source ",
                         +file.configSourceId, ": ", file.fullFilePath(), "\n");
    }
    return text;
}

void LevelsConfigVO::setPathPrefixByType(LevelsSource source) {
    for (LevelsGroupVO& group : level_packs) group.setPathPrefixByType(source);
}

bool LevelsConfigVO::merge(const LevelsConfigVO& external, LevelsSource source) {
    if (external.level_packs.empty()) return false;
    if (level_packs.empty()) {
        *this = {external.level_packs, {}, source};
        setPathPrefixByType(source);
        return true;
    }
    const auto lacksPrefix = [](const LevelsFileConfigVO& file) { return file.pathPrefix.empty(); };
    // Must come before the groups are merged: it gives all files the source of this config, which
    // would be wrong for groups just taken from the other.
    if (configSourceId > 0 && hasFile(*this, lacksPrefix)) setPathPrefixByType(configSourceId);
    const bool wasNewer = mergeKnownGroups(external, source);
    addNewGroups(external);
    // A group that only the server has is missed at home, and so comes to be downloaded.
    for (LevelsGroupVO& group : level_packs)
        if (std::ranges::count(group.group, PARSE_CONFIG_ID, &LevelsFileConfigVO::configSourceId))
            group.setPathPrefixByType(configSourceId);
    // Changed last, because the loop above gives added groups the source this config had before.
    // Groups that were only added don't count as newer.
    if (wasNewer) configSourceId = source;
    return wasNewer;
}

// With an own version of 3, the server's 5 leaves the group alone and puts a copy among the
// waiting; the server's 3 renews only name and ranges, and a 2 does nothing. A shipped 3 or 5
// takes over at once.
bool LevelsConfigVO::mergeKnownGroups(const LevelsConfigVO& external, LevelsSource source) {
    bool wasNewer = false;
    std::vector<LevelsGroupVO> waiting;
    for (LevelsGroupVO& group : level_packs) {
        const LevelsGroupVO* other = groupWith(external.level_packs, &LevelsGroupVO::id, group.id);
        if (!other || other->version < group.version) continue;
        const bool isNewer = other->version > group.version;
        wasNewer |= isNewer;
        if (source != PARSE_CONFIG_ID)
            group.setData(*other, source, !isNewer);
        else if (isNewer)
            waiting.emplace_back().setData(*other, source, true);
        else
            group.setDataShort(*other);
    }
    // A new list replaces the old one whole; when nothing is newer, groups that still wait stay.
    if (!waiting.empty()) packs_to_update = std::move(waiting);
    return wasNewer;
}

/// Names decide here, not ids.
void LevelsConfigVO::addNewGroups(const LevelsConfigVO& external) {
    // Sizes are compared first: with three groups on each side nothing is added, even if a name
    // differs.
    if (level_packs.size() >= external.level_packs.size()) return;
    // A copy from before the loop, so that two new groups of the same name both get in.
    const std::vector known = level_packs;
    for (const LevelsGroupVO& group : external.level_packs)
        if (!groupWith(known, &LevelsGroupVO::name, group.name)) level_packs.push_back(group);
}

// Paths are compared without their prefix, so a file matches wherever it was lost. The group
// itself stays in level_packs and a copy with the server's prefix waits; if one with its id waits
// already, perhaps a newer one, that is kept.
void LevelsConfigVO::fetchAgain(const LevelsFileConfigVO& lost) {
    for (const LevelsGroupVO& group : level_packs) {
        if (!std::ranges::count(group.group, lost.path, &LevelsFileConfigVO::path)) continue;
        auto& waiting = packs_to_update ? *packs_to_update : packs_to_update.emplace();
        if (!groupWith(waiting, &LevelsGroupVO::id, group.id))
            waiting.emplace_back().setData(group, PARSE_CONFIG_ID, true);
        // isAssetsConfigUsed() is false with this source, so checkCache() doesn't skip its look
        // into the cache.
        configSourceId = PARSE_CONFIG_ID;
        filesSavedToLocalCache = false;
    }
}

// Say version 5 was downloaded: a group at 3 takes the cached files, while one that has come to 6
// in the meantime keeps its own.
void LevelsConfigVO::allGroupsSavedToLocalCache(const std::vector<LevelsGroupVO>& groups) {
    filesSavedToLocalCache = true;
    configSourceId = CACHE_CONFIG_ID;
    for (const LevelsGroupVO& cached : groups)
        for (LevelsGroupVO& group : level_packs)
            if (group.id == cached.id && group.version <= cached.version)  // an update may have overtaken it
                group.setData(cached, CACHE_CONFIG_ID, false);
    packs_to_update.emplace();
}

}  // namespace game
