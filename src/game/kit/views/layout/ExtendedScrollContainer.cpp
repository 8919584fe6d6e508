/*
 * Lets the content scroll past its far ends by an offset, and limits how far one throw can carry
 * it.
 */
#include "game/kit/views/layout/ExtendedScrollContainer.h"

namespace game {

double ExtendedScrollContainer::maxScrollX() const {
    // Content of 300 in a window of 400 would give -100; the minimum keeps the range from turning
    // round.
    return std::max(minScrollX(), contentWidth() - windowWidth() + maxScrollPositionOffsetX);
}

double ExtendedScrollContainer::maxScrollY() const {
    return std::max(minScrollY(), contentHeight() - windowHeight() + maxScrollPositionOffsetY);
}

void ExtendedScrollContainer::throwTo(double x, double y, double seconds) {
    const auto limited = [this](double target, double from) {
        // From 100 with a speedMax of 50, a target of 400 becomes 150. NaN is handed on as it is,
        // and a speedMax of 0 sets no limit.
        return speedMax > 0 && !std::isnan(target) ? std::clamp(target, from - speedMax, from + speedMax)
                                                   : target;
    };
    ScrollArea::throwTo(limited(x, scrollX()), limited(y, scrollY()), seconds);
}

}  // namespace game
