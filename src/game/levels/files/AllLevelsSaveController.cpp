#include "game/levels/files/AllLevelsSaveController.h"

#include <set>

#include "core/Json.h"
#include "core/Log.h"
#include "game/levels/JSONtoLevelDataParser.h"
#include "game/levels/files/LevelAnswer.h"

namespace game {

namespace {

/// A single level that is broken or missing would stop the player for good, where the file before has a sound
/// one.
bool isPlayable(const Value& content, const LevelsFileConfigVO& file) {
    if (file.levelPack.empty()) return true;  // nobody can ask for it
    try {
        std::set<int> levels;
        for (const Value& record : content[file.levelPack].list()) {
            const LevelData level = JSONtoLevelDataParser::parseJSONLevel(record);
            requirePlayable(level);
            if (file.holds(file.levelPack, level.num)) levels.insert(level.num);
        }
        levels.erase(0);
        const int wanted = file.lvlTo - std::max(file.lvlFrom, 1) + 1;
        if (std::ssize(levels) < wanted)
            throw Error(join("Of ", wanted, " levels of ", file.levelPack, " it has ", levels.size()));
        return true;
    } catch (const Error& broken) {
        log(Level::WARNING, "The server's ", file.path, " is refused. ", broken.what());
        return false;
    }
}

}  // namespace

bool AllLevelsSaveController::isMissingFromCache(const LevelsFileConfigVO& file) {
    const auto path = LevelsFileLoader::checked(file.path);
    return file.configSourceId == CACHE_CONFIG_ID &&
           !(path && global<platform::Files>()->stat(platform::Root::STORAGE, *path));
}

void AllLevelsSaveController::startGroup(size_t group) {
    if (group == _groups.size()) return _done(true);
    _group = group;
    _retries = 0;
    const auto isUsable = [](const LevelsFileConfigVO& file) {
        return LevelsFileLoader::checked(file.path).has_value();
    };
    if (files().empty() || !std::ranges::all_of(files(), isUsable)) return _done(false);
    download(0);
}

void AllLevelsSaveController::download(size_t file) {
    if (file == files().size()) return writeNextFile();
    const LevelsFileConfigVO& entry = files()[file];
    const auto take = [this, file, &entry](const LevelsFileLoader::Content& content) {
        if (!content || !isPlayable(*content, entry)) return retry();
        _downloaded[entry.path] = content;
        download(file + 1);
    };
    if (const auto known = _downloaded.find(entry.path); known != _downloaded.end())
        return take(known->second);
    _loader->load(PARSE_CONFIG_ID, entry.path, LevelsFileLoader::WHOLE,
                  tied<LevelsFileLoader::Content>(take));
}

void AllLevelsSaveController::retry() {
    _downloaded.clear();
    if (_retries++ == RETRIES) return _done(false);
    after(RETRY_DELAY, [this] { download(0); });
}

void AllLevelsSaveController::writeNextFile() {
    if (_downloaded.empty()) return startGroup(_group + 1);
    const auto file = _downloaded.extract(_downloaded.begin());
    const auto goOn = [this](bool isWritten) { isWritten ? writeNextFile() : _done(false); };
    _writing = global<platform::Files>()->writeLater(*LevelsFileLoader::checked(file.key()),
                                                     toJson(*file.mapped()), tied<bool>(goOn));
}

}  // namespace game
