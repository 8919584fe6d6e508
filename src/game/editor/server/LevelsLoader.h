#pragma once
#include "game/editor/server/LevelServer.h"
#include "game/levels/LevelDataProvider.h"

namespace game {

/// A pack of levels, as the server numbers it.
struct LevelPackData {
    std::string name;
    int levelPackId = 0;
    int groupId = 0;  // its column in the browser

    /// The place of a pack in a list; that of the first when it isn't there.
    static size_t getIndexById(const std::vector<LevelPackData>& packs, int id);
};

/// A level of the server, with its number there, its account and its pack.
struct StoredLevel {
    LevelDataProvider::Level level;
    XmlElement received;  // whole, so that what the editor doesn't know can go back, too

    /// As the server wraps it: <levelVal levelId="7" author="anna"><level …/></levelVal>
    static std::optional<StoredLevel> from(const XmlElement& wrapper, int levelPackId);
};

/// A page of them, or why there is none.
struct LoadedLevels {
    std::vector<StoredLevel> levels = {};
    int allLevelsCount = 0, minLevelNum = 0, maxLevelNum = 0;  // on all pages together
    std::string problem = {};
};

/// Reads from the level server. Each request is answered once, unless a newer one takes its place.
class LevelsLoader : public Object {
public:
    static constexpr int LEVELS_PER_PAGE = 10;

    std::vector<StoredLevel> levels;  // the last that came

    /// "Main" comes first, and alone when the server fails.
    void getLevelPacks(Callback<std::vector<LevelPackData>, std::string /*problem*/> done);
    /// A page of the current account and pack, counted from 1.
    void loadPage(int pageNum, Callback<LoadedLevels> done);
    /// The one with that id, or none.
    void loadLevel(int levelId, Callback<LoadedLevels> done);

private:
    void load(const LevelServerForm& form, std::string_view type, Callback<LoadedLevels> done);

    platform::Job _packs, _levels;
};

}  // namespace game
