#pragma once
#include "game/levels/files/ConfigGetterController.h"
#include "game/levels/files/LevelToMemoryLoaderController.h"

namespace game {

/// Owns the level files. At the start it finds out which are in play, opens the one that the player has come
/// to, and brings newer ones into the cache. Levels can be had in every state of that.
class LevelsManager : public Controller {
public:
    enum State {
        NOT_INIT,
        START_FETCH,
        START_CHECK_CACHE,
        START_LOAD_TO_MEM,  // by the saved configuration
        SUCCESS_LOAD_TO_MEM,
        FAILED_LOAD_TO_MEM,
        START_DOWNLOAD_TO_CACHE,
        START_LOAD_LOCAL_TO_MEM,  // by the shipped one, while the cache isn't whole
        SUCCESS_LOAD_LOCAL_TO_MEM,
    };
    State state() const { return _currentState; }
    static std::string_view stateToString(State state);

    /// Throws unless it is the first run, or the one before has ended well.
    void fetchConfigs();
    /// For developers: the same fetch, and nothing follows from it.
    void loadConfigOnly();

    /// Answers once, perhaps before this returns.
    void getLevelDataByNumAndPack(const PackLevelLoadVO& level, Callback<LevelAnswer> answer);

    LevelsSource loadedConfigType() const;
    std::string loadedLevelPackName() const;
    ConfigGetterController* configGetter() const { return _configGetter; }

protected:
    void build() override;

private:
    void onConfigs(bool isUsable);
    void checkCache();
    bool hasAllCachedFiles();
    void preload(State state, const LevelsConfigVO& config);
    void onPreloaded(bool isLoaded);
    void startDownloadToCache();
    void onDownloaded(bool areSaved, const std::vector<LevelsGroupVO>& groups);
    void onFileLost(Object*, const LevelsFileConfigVO& file);
    LevelToMemoryLoaderController::Places placesOf(const PackLevelLoadVO& level,
                                                   const LevelsConfigVO& config) const;
    [[noreturn]] void refuse(State wanted) const;

    const Ref<ConfigGetterController> _configGetter = own(make<ConfigGetterController>());
    const Ref<LevelToMemoryLoaderController> _levePackToMemoryLoader = make<LevelToMemoryLoaderController>();
    State _currentState = NOT_INIT;
};

}  // namespace game
