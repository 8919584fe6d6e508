/*
 * Declares a panel that edits one spawner's four numbers in place.
 */
#pragma once
#include "game/board/LevelData.h"
#include "game/editor/widgets/EditorButtons.h"
#include "game/kit/views/View.h"

namespace game {

/// How often something falls in from above.
class SpawnerPanel : public View {
public:
    static constexpr Point SIZE{270, 560};

    SpawnerPanel(SpawnerData& spawner, std::string_view title, Point place)
        : _spawner(spawner), _title(title), _place(place) {}

protected:
    void build() override;

private:
    void addValue(std::string_view name, int& value, double y);

    // Not owned: the data must outlive the panel, as the buttons write through this reference.
    SpawnerData& _spawner;
    std::string _title;
    Point _place;
};

}  // namespace game
