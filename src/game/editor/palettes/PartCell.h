/*
 * A button that shows one tool and can be marked as chosen.
 */
#pragma once
#include "game/editor/palettes/Tool.h"
#include "game/kit/buttons/TouchButton.h"

namespace game {

/// A cell of a palette.
class PartCell : public TouchButton {
public:
    // A cell is 84 wide, so 4 are left between neighbours.
    static constexpr double PITCH = 88;

    PartCell(const Tool& tool, Point place, TouchFunction onTap);

    void setSelected(bool isSelected) { _selector->setVisible(isSelected); }

protected:
    void additionAct() override;

private:
    const Tool& _tool;
    Ref<Image> _selector;
};

}  // namespace game
