#pragma once
#include "game/board/Goals.h"
#include "game/kit/views/QuickView.h"

namespace game {

/// A goal in a dialog: its piece and how many it takes. After a level, a mark tells whether it was met.
class DialogTaskView : public QuickView {
public:
    enum Mark { WITHOUT_MARK, WITH_MARK };
    DialogTaskView(const Goal& goal, Mark mark) : _goal(goal), _mark(mark) {}

    /// All of them side by side; the place is the middle of the row's upper edge.
    static void createRow(View* dialog, const std::vector<Goal>& goals, Point place, Mark mark);

protected:
    void build() override;

private:
    void createImage();
    void createMark();

    Goal _goal;
    Mark _mark;
};

}  // namespace game
