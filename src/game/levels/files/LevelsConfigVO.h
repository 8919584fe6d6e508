#pragma once
#include "core/Record.h"
#include "game/app/Framework.h"

namespace game {

/// Where level files are read from. The numbers are saved.
enum LevelsSource : int {
    NO_CONFIG_ID = -1,
    LOCAL_CONFIG_ID = 1,  // came with the game
    PARSE_CONFIG_ID = 2,  // the server
    APPDATA_CONFIG_ID = 3,
    CACHE_CONFIG_ID = 4,  // was downloaded
};

/// What stands before the path of a file from that source.
std::string prefixString(LevelsSource source);

/// A range of a pack's levels, and the file that holds it. One file may hold several.
struct LevelsFileConfigVO {
    int lvlFrom = 0, lvlTo = 0;
    std::string path = {}, levelPack = {}, name = {}, pathPrefix = {};
    LevelsSource configSourceId = LOCAL_CONFIG_ID;

    bool holds(std::string_view packName, int level) const;
    std::string fullFilePath() const { return pathPrefix + path; }
    /// The same file in another place.
    LevelsFileConfigVO from(LevelsSource source) const;

    using Self = LevelsFileConfigVO;
    static constexpr auto fields = record<&Self::lvlFrom, &Self::lvlTo, &Self::path, &Self::levelPack,
                                          &Self::name, &Self::pathPrefix, &Self::configSourceId>();
};

/// Files that have one version, and are renewed together.
struct LevelsGroupVO {
    std::string name;  // may repeat; the id doesn't
    int version = -1, id = -1;
    std::vector<LevelsFileConfigVO> group;
    bool needUpdate = false;

    void setPathPrefixByType(LevelsSource source);
    /// All of the other's, with the files in that place.
    void setData(const LevelsGroupVO& other, LevelsSource source, bool needToUpdate);
    /// Only the name, and the ranges of files that pair up.
    void setDataShort(const LevelsGroupVO& other);

    using Self = LevelsGroupVO;
    static constexpr auto fields =
        record<&Self::name, &Self::version, &Self::id, &Self::group, &Self::needUpdate>();
};

/// Which level files there are, and where. One comes with the game, one from the server, and the saved one is
/// made of both.
struct LevelsConfigVO {
    static constexpr std::string_view MAIN_PACK = "MLP";

    std::vector<LevelsGroupVO> level_packs;
    std::optional<std::vector<LevelsGroupVO>> packs_to_update;  // newer groups that aren't in the cache yet
    LevelsSource configSourceId = NO_CONFIG_ID;
    bool filesSavedToLocalCache = false;

    static LevelsConfigVO parseFromObject(const Value& object);

    bool isConfigValid() const;
    /// Merging it could only take levels away: it has no groups, one without files, or a file without levels.
    bool isBroken() const;
    bool hasWaitingGroups() const { return packs_to_update && !packs_to_update->empty(); }
    /// The first file that holds the level, or nothing.
    const LevelsFileConfigVO* fileOf(std::string_view packName, int level) const;
    std::string toDevString() const;

    void setPathPrefixByType(LevelsSource source);
    /// Groups are matched by id, and the higher version wins: a shipped one at once, the server's only when
    /// its files are in the cache. Tells whether anything was newer.
    bool merge(const LevelsConfigVO& external, LevelsSource source);
    /// The groups with this file wait for a download, as if they were newer.
    void fetchAgain(const LevelsFileConfigVO& lost);
    /// These have waited and are in the cache now: they take their places.
    void allGroupsSavedToLocalCache(const std::vector<LevelsGroupVO>& groups);

    using Self = LevelsConfigVO;
    static constexpr auto fields = record<&Self::level_packs, &Self::packs_to_update, &Self::configSourceId,
                                          &Self::filesSavedToLocalCache>();

private:
    bool mergeKnownGroups(const LevelsConfigVO& external, LevelsSource source);
    void addNewGroups(const LevelsConfigVO& external);
};

}  // namespace game
