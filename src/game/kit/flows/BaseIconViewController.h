#pragma once
// Nothing calls it yet: it is for flows that show an icon at the edge of a screen.
#include "engine/scene/Group.h"
#include "game/kit/flows/BaseViewController.h"

namespace game {

class Application;

/// A step that shows an icon as long as it runs:
///     icon->setParent(column)->setPosition({30, 40})->setScale(1.2);
///     addController(icon);
class BaseIconViewController : public BaseViewController {
public:
    BaseIconViewController* setPosition(Point position);
    BaseIconViewController* setScale(double scale);
    BaseIconViewController* setParent(Group* parent);

    void updateIconYPosition(int y);
    void updateIconXPosition(int x);

    void dispose() override;

protected:
    /// For `onStart`, which keeps what comes in `_icon`; nothing without a parent.
    virtual Ref<Node> createAndAddIcon();
    virtual Ref<Node> createConcreteIcon() { return nullptr; }

    static Atlas* atlas();  // of the level map, as the library
    static LibraryFrondel* frondelLibrary();

    Ref<Node> _icon;

private:
    Point _position;
    double _scale = 1;
    Ref<Group> _parent;
};

}  // namespace game
