#pragma once
#include "engine/anim/Clock.h"
#include "engine/input/Touch.h"
#include "engine/scene/Group.h"

namespace engine {

/// A window on free children that is scrolled with a finger. It never takes a touch from a child: a small
/// drag both scrolls and taps. The content reaches to the farthest right and bottom edge of any child, also
/// of one without size, and begins at 0 wherever the first live child stands.
class ScrollArea : public Group {
public:
    ScrollArea(double width, double height);

    /// The children that scroll; `addChild` of the area itself puts things that stand still.
    Group* content() const { return _content; }

    void resizeWindow(double width, double height);
    double windowWidth() const { return _width; }
    double windowHeight() const { return _height; }

    void setScrolls(bool horizontally, bool vertically);
    void setElastic(bool isElastic,
                    double elasticity = 0.2);  // whether a drag goes beyond the ends, and how far
    void setClips(bool isClipped);             // true at first
    void setEasing(std::string_view name);     // of `scrollTo`

    double scrollX() const { return _scrollX; }
    double scrollY() const { return _scrollY; }
    /// Any place, also outside the range. With new content it counts once that has been measured.
    void setScrollX(double x);
    void setScrollY(double y);
    void scrollTo(double x, double y, double seconds);
    void stopScrolling();

    virtual double minScrollX() const;
    virtual double maxScrollX() const;
    virtual double minScrollY() const;
    virtual double maxScrollY() const;

    /// Where a throw ends: the finger left the area while it moved.
    virtual void throwTo(double x, double y, double seconds);

    EventSender<> scrolled{this};  // at every change
    EventSender<> scrollStarted{this}, scrollCompleted{this};

    /// Measures and places the content; the display does it for all areas before each picture.
    void layOut();

    void dispose() override;
    Node* hit(Point point) override;
    void draw(Painter& painter, const DrawState& outer) override;

protected:
    void build() override;
    void onAddedToStage() override;

    /// After each layout that changed something; the first one on a frame after the area was built.
    virtual void onLaidOut() {}

private:
    void onTouched(Object* sender, const Touch& touch);

    double _width, _height;
    Ref<Group> _content;
    double _scrollX = 0, _scrollY = 0;
    bool _scrollsX = true, _scrollsY = true, _isElastic = true, _isClipped = true;
    double _elasticity = 0.2;
    std::string _easing = "easeOut";
};

}  // namespace engine
