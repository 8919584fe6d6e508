/*
 * Answers requests for levels from the one file held in memory, and loads another when the wanted
 * level isn't covered by it. loadPack() queues a request; serve() takes the first, tryPlace() goes
 * through its places until one can be read, and finish() answers and serves the next. Since a
 * later request may replace the file, getLevelDataByNumAndPack() reads its level inside that
 * answer, before it does anything else.
 */
#include "game/levels/files/LevelToMemoryLoaderController.h"

#include <charconv>

#include "core/Json.h"
#include "game/board/Goals.h"
#include "game/levels/JSONtoLevelDataParser.h"

namespace game {

namespace {

/// Our own files begin each record with its number, which spares parsing the hundreds that aren't wanted.
bool hasLevelNum(std::string_view record, int levelNum) {
    // A record such as {"n":12,... is decided by its first number alone. One with a space before
    // the number, or with another field first, is parsed in full.
    constexpr std::string_view START = R"({"n":)";
    if (int number = 0; record.starts_with(START))
        if (std::from_chars(record.data() + START.size(), record.data() + record.size(), number).ec ==
            std::errc())
            return number == levelNum;
    const auto parsed = parseJson(record);
    return parsed && (*parsed)["n"] == Value(levelNum);
}

LevelAnswer failure(MemoryLoaderError::Code code, std::string message, const PackLevelLoadVO& level,
                    const Value& file = {}) {
    MemoryLoaderError error{code, std::move(message), level.levelPackName, level.levelNum};
    for (const Member& pack : file.members()) error.actualPackNames.push_back(pack.name);
    return {.error = std::move(error)};
}

/// Without the first place, those whose levels came with the game.
std::vector<LevelsFileConfigVO> shippedOnes(const std::vector<LevelsFileConfigVO>& places) {
    std::vector<LevelsFileConfigVO> shipped;
    for (size_t place = 1; place < places.size(); ++place)
        if (places[place].configSourceId == LOCAL_CONFIG_ID) shipped.push_back(places[place]);
    return shipped;
}

}  // namespace

void requirePlayable(const LevelData& level) {
    const std::string name = join("Level ", level.num, " has no ");
    if (level.moves < 1) throw Error(name + "moves");
    if (goalsOf(level).empty()) throw Error(name + "goals");
}

void LevelToMemoryLoaderController::loadPack(PackLevelLoadVO level, Places places, Callback<bool> done) {
    _requests.push_back({std::move(level), std::move(places), std::move(done)});
    serve();
}

void LevelToMemoryLoaderController::getLevelDataByNumAndPack(const PackLevelLoadVO& level, Places places,
                                                             Callback<LevelAnswer> answer) {
    using enum MemoryLoaderError::Code;
    if (level.levelPackName.empty())
        return answer(failure(EXPECTED_PACK_NAME_EMPTY, "Expected pack name empty", level));
    loadPack(level, places, on(this, [=, this](bool isLoaded) {
                 if (!isLoaded) return answer(failure(FAILED_LOAD_TO_MEMORY, "Failed load to mem", level));
                 const LevelAnswer found = read(level);
                 // A file was read, but the level in it may be missing or broken, so the shipped
                 // files get a try: from {cached, shipped, server} the second round gets {shipped}
                 // and leaves none for a third. If that fails too, the first error is the answer.
                 const Places others = shippedOnes(places);
                 if (found.level || others.empty()) return answer(found);
                 getLevelDataByNumAndPack(level, others, on(this, [=](const LevelAnswer& older) {
                                              answer(older.level ? older : found);
                                          }));
             }));
}

bool LevelToMemoryLoaderController::isInMemory(const Request& request) const {
    // The path compared is that of the first place, not of the file that was read: after a
    // fallback, later requests for the lost file are served from memory and don't try it again.
    return _content && _wantedPath == request.places[0].fullFilePath() &&
           _file.holds(request.level.levelPackName, request.level.levelNum);
}

void LevelToMemoryLoaderController::serve() {
    // While a load is under way the request just waits; finish() calls this again.
    if (_isLoading || _requests.empty()) return;
    if (!_requests.front().places.empty() && isInMemory(_requests.front())) return finish(true);
    _isLoading = true;
    tryPlace(0);
}

void LevelToMemoryLoaderController::tryPlace(size_t place) {
    const Places& places = _requests.front().places;
    // A request without places ends here too, at place 0.
    if (place == places.size()) return finish(false);
    const auto onRead = [this, place, wanted = places[0],
                         file = places[place]](LevelsFileLoader::Content content) {
        if (!content) {
            if (place == 0) fileLostEvent.dispatch(wanted);
            return tryPlace(place + 1);
        }
        // Set only on success, so a failed request leaves the former file in memory.
        _content = std::move(content);
        _file = file;
        _wantedPath = wanted.fullFilePath();
        finish(true);
    };
    _loader->load(places[place].configSourceId, places[place].path, LevelsFileLoader::OUTLINE,
                  on(this, onRead));
}

void LevelToMemoryLoaderController::finish(bool isLoaded) {
    // The callback is copied and the request removed before the answer, because the answer may
    // call loadPack() and so serve() again, which must find the next request in front and no load
    // under way.
    const Callback<bool> done = _requests.front().done;
    _requests.pop_front();
    _isLoading = false;
    // One who throws at its answer must not keep the others from theirs.
    guarded([&] { done(isLoaded); });
    serve();
}

LevelAnswer LevelToMemoryLoaderController::read(const PackLevelLoadVO& level) const {
    using enum MemoryLoaderError::Code;
    // Called only after a load was answered with true, so _content is there.
    const Value& file = *_content;
    const Value* pack = file.find(level.levelPackName);
    if (!pack)
        return failure(CANT_FIND_PACK_NAME, "Level data == null, Can`t find:" + level.levelPackName, level,
                       file);
    const auto isWanted = [&](const Value& record) {
        return hasLevelNum(record.textContent(), level.levelNum);
    };
    const auto record = std::ranges::find_if(pack->list(), isWanted);
    if (record == pack->list().end()) return failure(CANT_FIND_LEVEL, "Level data == null", level, file);
    try {
        LevelData data = JSONtoLevelDataParser::parseOneLevelDataFromJSON(record->textContent());
        requirePlayable(data);
        data.levelPackName = level.levelPackName;
        return {std::make_shared<const LevelData>(std::move(data))};
    } catch (const Error& broken) {
        // A level that can't be played counts as not found, which lets the caller fall back to a
        // shipped one.
        return failure(CANT_FIND_LEVEL, broken.what(), level, file);
    }
}

}  // namespace game
