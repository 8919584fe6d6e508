#pragma once

namespace game {

class Dialog;

/// The counters and icons around the level map.
class ILevelPackUIElements {
public:
    virtual void createUIElements() = 0;
    virtual void dialogAdded(Dialog* dialog) = 0;    // before it is seen
    virtual void dialogRemoved(Dialog* dialog) = 0;  // before the map's own work

protected:
    ~ILevelPackUIElements() = default;
};

}  // namespace game
