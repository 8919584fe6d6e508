#pragma once
#include "engine/ui/ScrollArea.h"

namespace engine {

/// Shows how far down an area is scrolled, and scrolls it by its thumb. It stands beside the area or over it.
class ScrollBar : public Group {
public:
    ScrollBar(ScrollArea* area, Node* track, Node* thumb) : _area(area), _track(track), _thumb(thumb) {}

protected:
    void build() override;

private:
    void placeThumb();
    void onThumbTouched(Object* sender, const Touch& touch);
    double freeWay() const { return _track->height() - _thumb->height(); }

    Weak<ScrollArea> _area;
    Ref<Node> _track, _thumb;
    double _grip = 0;  // where on the thumb the finger lies
};

}  // namespace engine
