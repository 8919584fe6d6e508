#pragma once
#include "engine/ui/ScrollArea.h"
#include "game/app/Framework.h"

namespace game {

/// A scroll area that goes farther than its content, and whose throws don't go too far.
class ExtendedScrollContainer : public ScrollArea {
public:
    using ScrollArea::ScrollArea;

    /// The longest way of a throw in each direction; 0 sets no limit.
    int speedMax = 0;
    /// Before the content's start and behind its end.
    double minScrollPositionOffsetX = 0, maxScrollPositionOffsetX = 0;
    double minScrollPositionOffsetY = 0, maxScrollPositionOffsetY = 0;

    double minScrollX() const override { return -minScrollPositionOffsetX; }
    double minScrollY() const override { return -minScrollPositionOffsetY; }
    double maxScrollX() const override;
    double maxScrollY() const override;
    void throwTo(double x, double y, double seconds) override;
};

}  // namespace game
