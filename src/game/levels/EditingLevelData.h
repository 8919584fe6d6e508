#pragma once
#include "game/app/Framework.h"
#include "game/levels/LevelData.h"

namespace game {

/// The level that the editor works on or tries out. It lives in `AppData::editingLevelData` and is never
/// saved.
class EditingLevelData : public Object, public LevelData {
public:
    /// With a level's settings, goals and gifts, and no board yet. Its number becomes the current one.
    static Ref<EditingLevelData> createFromLevelData(const LevelData& levelData);

    /// It comes before all levels of the editor's server.
    bool isPriorityData = false;

    int getColorTaskCount() const;
    bool isAtLeastOneColorGoal() const { return getColorTaskCount() > 0; }
    bool isConeInColorTasks() const;
};

}  // namespace game
