#pragma once
#include "game/kit/views/Controller.h"
#include "game/levels/files/LevelsFileLoader.h"

namespace game {

/// Downloads groups of level files into the cache, one after the other, up to the first that fails. Nothing
/// of a group is written before all of it has come and can be played, so a bad download costs no cached
/// level.
class AllLevelsSaveController : public Controller {
public:
    static constexpr int RETRIES = 3;
    static constexpr double RETRY_DELAY = 1;  // seconds

    AllLevelsSaveController(std::vector<LevelsGroupVO> groups, Callback<bool /*areSaved*/> done)
        : _groups(std::move(groups)), _done(std::move(done)) {}
    void start() { startGroup(0); }

    static bool isMissingFromCache(const LevelsFileConfigVO& file);

private:
    const std::vector<LevelsFileConfigVO>& files() const { return _groups[_group].group; }
    void startGroup(size_t group);
    void download(size_t file);
    void retry();
    void writeNextFile();

    const std::vector<LevelsGroupVO> _groups;
    const Callback<bool> _done;
    const Ref<LevelsFileLoader> _loader = make<LevelsFileLoader>();
    size_t _group = 0;
    int _retries = 0;
    std::map<std::string, LevelsFileLoader::Content> _downloaded;  // by path
    platform::Job _writing;
};

}  // namespace game
