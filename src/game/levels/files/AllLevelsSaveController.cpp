#include "game/levels/files/AllLevelsSaveController.h"

#include "core/Json.h"
#include "core/Log.h"
#include "game/levels/JSONtoLevelDataParser.h"

namespace game {

namespace {

/// A single broken level would stop the player for good, where the file before has a sound one.
bool isPlayable(const Value& content, const LevelsFileConfigVO& file) {
    if (file.levelPack.empty()) return true;  // nobody can ask for it
    try {
        const Value& pack = content[file.levelPack];
        if (!pack.isList() || pack.list().empty()) throw Error("No levels of " + file.levelPack);
        for (const Value& record : pack.list()) JSONtoLevelDataParser::parseJSONLevel(record);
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
