#pragma once
#include "game/kit/views/Controller.h"

namespace game {

class TouchButton;

/// The avatars that stand at one level, in a pile with the first on top. A tap fans them out.
class UsersBook : public Controller {
public:
    /// They have their parent, and all stand on the same spot. The player's own pile doesn't open.
    UsersBook(std::vector<Ref<Node>> avatars, bool isReceivingTouch, bool isOpen)
        : _avatars(std::move(avatars)),
          _isReceivingTouch(isReceivingTouch),
          _isOpen(isOpen && isReceivingTouch) {}

    bool isOpen() const { return _isOpen; }
    void hideAllUsers() { fan(false); }
    EventSender<> openingEvent{this};

protected:
    void build() override;

private:
    void bringToFront();
    void fan(bool isOpen);
    Point placeOf(int index) const;
    Rectangle extent() const;

    std::vector<Ref<Node>> _avatars;
    bool _isReceivingTouch, _isOpen;
    Point _anchor;
    Ref<TouchButton> _area;
};

}  // namespace game
