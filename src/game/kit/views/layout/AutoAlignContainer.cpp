/*
 * Keeps a row centred on its own place: after each change the pivot goes to the middle across and
 * back to 0 in height.
 */
#include "game/kit/views/layout/AutoAlignContainer.h"

namespace game {

double AutoAlignContainer::placeOf(int index) const { return distributedWidthRaw * index; }

void AutoAlignContainer::addChildAt(Node* child, int index) {
    // Counted before the child is in: at a distance of 50, the third gets x 100.
    if (distributedWidthRaw != 0) child->setX(placeOf(childCount()));
    Group::addChildAt(child, index);
    center();
}

void AutoAlignContainer::rearrangeChildren(double scale) {
    for (int i = 0; i < childCount(); ++i) {
        childAt(i)->setScale(scale);
        childAt(i)->setX(placeOf(i));
    }
    center();
}

void AutoAlignContainer::center() {
    alignPivot();
    setPivotY(0);
}

}  // namespace game
