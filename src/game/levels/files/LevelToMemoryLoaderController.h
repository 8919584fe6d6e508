#pragma once
#include <deque>

#include "core/EventSender.h"
#include "game/levels/files/LevelAnswer.h"
#include "game/levels/files/LevelsFileLoader.h"

namespace game {

/// Keeps one file of levels in memory, and reads single levels out of it. Requests take their turns, and each
/// is answered once: at once when its file is there.
class LevelToMemoryLoaderController : public Object {
public:
    /// The file that should hold the level, then those that will do when it doesn't, or can't be read.
    using Places = std::vector<LevelsFileConfigVO>;

    void loadPack(PackLevelLoadVO level, Places places, Callback<bool /*isLoaded*/> done);
    void getLevelDataByNumAndPack(const PackLevelLoadVO& level, Places places, Callback<LevelAnswer> answer);

    bool isLevelPackLoaded(std::string_view packName) const { return _content && _content->find(packName); }
    /// Where the file in memory came from, and for which pack.
    const LevelsFileConfigVO* loadedFile() const { return _content ? &_file : nullptr; }
    /// The file may have a newer one in its place.
    void forget() { _content = nullptr; }

    EventSender<LevelsFileConfigVO> fileLostEvent{this};  // the first of a request's places

private:
    struct Request {
        PackLevelLoadVO level;
        Places places;
        Callback<bool> done;
    };

    bool isInMemory(const Request& request) const;
    void serve();
    void tryPlace(size_t place);
    void finish(bool isLoaded);
    LevelAnswer read(const PackLevelLoadVO& level) const;

    const Ref<LevelsFileLoader> _loader = make<LevelsFileLoader>();
    std::deque<Request> _requests;
    bool _isLoading = false;  // for the first of them
    LevelsFileLoader::Content _content;
    LevelsFileConfigVO _file;
    std::string _wantedPath;  // of the file for which it was loaded
};

}  // namespace game
