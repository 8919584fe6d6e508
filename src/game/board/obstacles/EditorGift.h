#pragma once
#include "game/board/obstacles/Gift.h"

namespace game {

class TouchButton;

/// A gift as the level editor shows it: above the pieces, pale, and ready to be turned or taken away.
class EditorGift : public Gift {
public:
    /// What the designer holds: nothing for gifts, the Alt key, or a cell of the gift panel.
    enum class Tool { NONE, TURN, REMOVE, SELECT };

    using Gift::Gift;

    /// The editor answers with `use`, and lets go of the gift that was selected before.
    EventSender<> touchEvent{this};
    void use(Tool tool);
    void touchEnable(bool isEnabled);

    /// While it is selected it has a button that turns it.
    bool isSelected() const { return _rotateButton; }
    void setSelected(bool isSelected);
    void hideButtons() { setSelected(false); }

private:
    void draw() override;
    void turn() { setRotateNum(rotateNum() + 1); }

    Weak<TouchButton> _button;
    TouchButton* _rotateButton = nullptr;
};

}  // namespace game
