#pragma once
#include <climits>

#include "engine/scene/Group.h"

namespace engine {

/// How children are laid out: in rows of so many. A column is as wide as its widest child, a row as high as
/// its highest.
struct Layout {
    static constexpr int ALL = INT_MAX;

    int columns = 1;            // 1: one below the other; ALL: side by side
    double gapX = 0, gapY = 0;  // less than 0: they overlap
    /// Of each child in its cell.
    Align horizontal = Align::START, vertical = Align::START;
    double left = 0, top = 0, right = 0, bottom = 0;  // margins around them
};

/// Places its children by a layout: at once when one comes or goes, so that its size is right, and again
/// before the next picture, since children are often changed after they were added. It covers its box: what
/// they need, with the margins.
class LayoutGroup : public Group {
public:
    explicit LayoutGroup(const Layout& layout = {}) : _layout(layout) {}

    double boxWidth() const { return _box.x; }
    double boxHeight() const { return _box.y; }

    /// Needed when children change their size later on.
    virtual void layoutNow();

    void addChildAt(Node* child, int index) override;
    Node* removeChildAt(int index, Then then = Then::KEEP) override;
    void addBounds(Bounds& bounds, const Matrix& matrix) const override;

private:
    struct Cells;

    void onChildrenChanged();
    Cells measure() const;

    Layout _layout;
    Point _box;
    bool _isWaiting = false;  // for the next picture
};

}  // namespace engine
