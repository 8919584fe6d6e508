#pragma once
#include "game/kit/buttons/DisplayContainerButton.h"

namespace game {

/// An avatar in the panel, around its middle. A mark at its corner says that it is new, or chosen.
class AvatarSelectorButton : public DisplayContainerButton {
public:
    static constexpr double CELL_SIZE = 160;

    AvatarSelectorButton(int avatarId, Point pos, TouchFunction onTouched);

    const int idOfResource;

    void showAsNew();
    void select();
    void deselect() { _mark = free(_mark); }

protected:
    /// The finger may only want to scroll: it bounces when it is chosen.
    void onButtonTouch() override { _pressedAt = placeOnStage(); }
    void makeTouch() override;

private:
    void mark(Node* sign);
    Point placeOnStage() const { return parent()->localToGlobal(position()); }

    Ref<Node> _mark;
    Point _pressedAt;
};

}  // namespace game
