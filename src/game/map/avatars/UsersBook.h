#pragma once
#include "game/kit/views/Controller.h"

namespace game {

class TouchButton;

/// The avatars that stand at one level, in a pile with the first on top. A tap fans them out.
class UsersBook : public Controller {
public:
    /// Those before them are gone; these have their parent, and all stand on the same spot. An open pile
    /// stays open, and a finger that lies on it still counts. The player's own doesn't open.
    void show(std::vector<Ref<Node>> avatars, bool canOpen);
    void hideAllUsers() { fan(false); }
    EventSender<> openingEvent{this};

private:
    void layArea();
    void bringToFront();
    void fan(bool isOpen);
    Point placeOf(int index) const;
    Rectangle extent() const;

    std::vector<Ref<Node>> _avatars;
    bool _isOpen = false;
    Point _anchor;
    Ref<TouchButton> _area;
};

}  // namespace game
