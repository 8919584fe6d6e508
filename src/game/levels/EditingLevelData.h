#pragma once
#include "game/app/Framework.h"
#include "game/board/LevelData.h"

namespace game {

class BackMatrix;
class TileMatrix;

/// The level that the editor works on or tries out. It lives in `AppData::editingLevelData` and is never
/// saved.
class EditingLevelData : public Object, public LevelData {
public:
    /// With a level's settings, goals and gifts, and no board yet. Its number becomes the current one.
    static Ref<EditingLevelData> createFromLevelData(const LevelData& levelData);

    /// Notes what stands on the editor's board, or on a running one, in the terms of any level. Colours that
    /// aren't fixed are left to chance. Gifts stay as they are.
    void takeBoard(const BackMatrix& backMatrix, const TileMatrix& tileMatrix);
    bool hasBoard() const { return rowCount() > 0; }

    /// It comes before all levels of the editor's server.
    bool isPriorityData = false;

    int getColorTaskCount() const;
    bool isAtLeastOneColorGoal() const { return getColorTaskCount() > 0; }
    bool isConeInColorTasks() const;
};

}  // namespace game
