#pragma once
#include "engine/scene/Group.h"
#include "game/app/Framework.h"

namespace game {

/// A row of children at even distances, whose middle stays on its own place. It hangs from its upper edge.
class AutoAlignContainer : public Group {
public:
    /// From one child to the next; 0 leaves them where they are.
    int distributedWidthRaw = 0;

    void addChildAt(Node* child, int index) override;
    /// Puts all into the row again, each at this scale.
    void rearrangeChildren(double scale = 1);

private:
    double placeOf(int index) const;
    void center();
};

}  // namespace game
