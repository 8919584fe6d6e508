#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: the data of any level, by game mode. So far all levels have the same board, and there is
/// nothing to load.
class LevelDataProvider : public Object {
public:
    EventSender<> loadLevelDataCompleteEvent{this};
    EventSender<std::string> loadLevelDataErrorEvent{this};  // what went wrong

    /// One of the two answers, perhaps before this returns.
    void loadLevelDataByPreLevel(int levelNum);
};

}  // namespace game
