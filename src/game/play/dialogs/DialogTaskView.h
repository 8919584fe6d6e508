#pragma once
#include "game/board/Goals.h"
#include "game/kit/views/QuickView.h"

namespace game {

/// A goal in a dialog, on the plate of the levels' look: its piece and how many it takes. After a level, a
/// mark tells whether it was met.
class DialogTaskView : public QuickView {
public:
    /// With the last, only the number that is missing stands there, or the mark.
    enum Mark { WITHOUT_MARK, WITH_MARK, STILL_MISSING };
    DialogTaskView(const Goal& goal, Mark mark) : _goal(goal), _mark(mark) {}

    /// All of them side by side; the place is the middle of the row's upper edge.
    static void createRow(View* dialog, const std::vector<Goal>& goals, Point place, Mark mark);

protected:
    void build() override;

private:
    void createImage();
    void createNumber();
    void createMark();
    bool isMet() const { return _goal.grabbedDataCount >= _goal.goalCount; }

    Goal _goal;
    Mark _mark;
};

}  // namespace game
