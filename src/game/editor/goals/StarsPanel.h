#pragma once
#include "game/board/LevelData.h"
#include "game/editor/widgets/EditorNumberInput.h"

namespace game {

/// What the three stars take: scores, or percents of all pieces that the level asks for.
class StarsPanel : public View {
public:
    StarsPanel(LevelData& level, Point place) : _level(level), _place(place) {}

    /// The goals have changed.
    void updateCounts();
    void setDefaultValues();

protected:
    void build() override;

private:
    void draw();
    void change(int star, int value);

    LevelData& _level;
    Point _place;
    std::array<Ref<EditorNumberInput>, 3> _inputs;
    std::array<Ref<SmartTextField>, 3> _counts;
};

}  // namespace game
