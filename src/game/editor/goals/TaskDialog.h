#pragma once
#include "game/editor/goals/ElementCell.h"
#include "game/editor/goals/StarsPanel.h"

namespace game {

/// What the level asks of the player, what brings the stars, and what falls in. All of it is the level's at
/// once. It slides in from above, and a tap beside it sends it back.
class TaskDialog : public View {
public:
    explicit TaskDialog(LevelData& level) : _level(level) {}

    void hide();

protected:
    void build() override;

private:
    void addCells(std::initializer_list<int> kinds, double y);
    void addStars(double y);
    void addSpawners(double y);

    LevelData& _level;
    Ref<Group> _panel;
    Ref<StarsPanel> _stars;
    std::vector<Ref<ElementCell>> _cells;
};

}  // namespace game
