#pragma once
#include "game/play/hud/TaskCell.h"

namespace game {

/// The goals of the level, in a row along the top. It only shows what the board's `Goals` count.
class TaskPanel : public HudView {
public:
    /// In the order of the goals.
    const std::vector<Ref<TaskCell>>& taskCells() const { return _taskCells; }
    std::optional<Point> getElementTaskPosByColor(int colorNum) const;

protected:
    void build() override;

private:
    void place();
    void onTaskUpdated(Object* goals, int index);
    void logTaskComplete(Object* goals, int index);
    void logFirstSteps();

    std::vector<Ref<TaskCell>> _taskCells;
};

}  // namespace game
