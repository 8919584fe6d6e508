#pragma once
#include "engine/anim/Clock.h"
#include "engine/anim/Property.h"
#include "engine/input/FingerDrag.h"
#include "engine/input/Touch.h"
#include "engine/scene/Group.h"
#include "engine/ui/ScrollAxis.h"

namespace engine {

/// A window on free children that is scrolled with a finger. It never takes a touch from a child: a small
/// drag both scrolls and taps. The content reaches to the farthest right and bottom edge of any child, also
/// of one without size, and begins at 0 wherever the first live child stands.
class ScrollArea : public Group, public Animatable {
public:
    ScrollArea(double width, double height);

    /// The nearest one that a node lies in, or is; else nothing.
    static ScrollArea* around(Node* node);

    /// The children that scroll; `addChild` of the area itself puts things that stand still.
    Group* content() const { return _content; }

    double windowWidth() const { return _width; }
    double windowHeight() const { return _height; }

    void setScrolls(bool horizontally, bool vertically);
    /// Whether a finger can pull the content beyond an end, and by what part of the window at most.
    void setElastic(bool isElastic, double elasticity = 0.2);
    void setClips(bool isClipped);  // true at first

    double scrollX() const { return _x.position(); }
    double scrollY() const { return _y.position(); }
    /// Any place, also outside the range. With new content it counts once that has been measured.
    void setScrollX(double x);
    void setScrollY(double y);
    /// Within the range, at once or with time.
    void scrollTo(double x, double y, double seconds);
    /// Ends a throw or a drag, and never beyond an end.
    void stopScrolling();
    bool isScrolling() const { return _isScrolling; }

    virtual double minScrollX() const { return 0; }
    virtual double minScrollY() const { return 0; }
    virtual double maxScrollX() const { return std::max(0.0, contentWidth() - _width); }
    virtual double maxScrollY() const { return std::max(0.0, contentHeight() - _height); }
    double contentWidth() const { return _reach.x; }
    double contentHeight() const { return _reach.y; }

    /// The finger left the area while it moved, and the content flies on to this place, which may lie beyond
    /// an end. What isn't a number means no throw in that direction.
    virtual void throwTo(double x, double y, double seconds);
    /// The wheel of a mouse has turned. It goes down, or to the right where there is no way down.
    void roll(double notches);

    EventSender<> scrolled{this};  // at every change
    EventSender<> scrollStarted{this}, scrollCompleted{this};
    /// Sent once before the next picture when the content, the window or the position has changed. The first
    /// time comes on a frame after the area was built.
    EventSender<> refreshed{this};

    /// Measures the content anew, when children have moved or changed their size. It happens by itself,
    /// before the next picture, when children of the content came or went.
    void layOut();

    void dispose() override;
    Node* hit(Point point) override;
    void draw(Painter& painter, const DrawState& outer) override;
    void addBounds(Bounds& bounds, const Matrix& matrix) const override;  // its window

    void advanceTime(double seconds) override;
    bool isOver() const override { return isDisposed(); }

protected:
    void build() override;
    void onAddedToStage() override;
    void onRemovedFromStage() override;

    /// Finds the content's place, and sends `refreshed`.
    virtual void refreshWindow();
    void refreshWindowLater();
    void contentChanged();  // it has to be measured anew
    /// How far the content reaches to the right and down.
    virtual Point measure() const;

private:
    class Content;

    void onTouched(Object* stage, const Touch& touch);
    void take(int finger, Point place);
    void drag(Point way);
    void letGo(int finger);
    void throwOn();
    void dropFingers();

    ScrollRange rangeX() const;
    ScrollRange rangeY() const;
    Point alongScrolling(Point way) const;
    void put(ScrollAxis& axis, double position, const ScrollRange& range);
    void fitIntoRange();
    void showPosition();
    void showMotion();

    double _width, _height;
    Ref<Group> _content;
    Point _reach;
    bool _scrollsX = true, _scrollsY = true, _isElastic = true, _isClipped = true;
    double _elasticity = 0.2;

    ScrollAxis _x, _y;
    FingerDrag _fingers;
    Point _slack;  // how far a finger went before it began to scroll
    bool _isDragged = false, _isScrolling = false;

    Rectangle _seen;            // on the stage, when it was last drawn
    bool _isContentNew = true;  // and not measured yet
    bool _isWaiting = false;    // for its layout
    bool _wasLaidOut = false;
};

inline constexpr Property SCROLL_X = property<&ScrollArea::scrollX, &ScrollArea::setScrollX>();
inline constexpr Property SCROLL_Y = property<&ScrollArea::scrollY, &ScrollArea::setScrollY>();

}  // namespace engine
