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
    /// Of each child in its cell, and of all together in the box.
    Align horizontal = Align::START, vertical = Align::START;
    double left = 0, top = 0, right = 0, bottom = 0;  // margins inside the box
};

/// Places its children by a layout: at once when one comes or goes, so that its size is right, and again
/// before the next picture, since children are often changed after they were added. It covers its box: a size
/// that it is given, that of its background, or what its children need.
class LayoutGroup : public Group {
public:
    explicit LayoutGroup(const Layout& layout = {}) : _layout(layout) {}

    /// 0 leaves that side to the background or the children.
    void setBox(double width, double height);
    double boxWidth() const { return _box.x; }
    double boxHeight() const { return _box.y; }
    /// Lies behind the children at the top left, and is none of them in the layout.
    void setBackground(Node* background);

    /// Needed when children change their size later on.
    virtual void layoutNow();

    void addChildAt(Node* child, int index) override;
    Node* removeChildAt(int index, Then then = Then::KEEP) override;
    void addBounds(Bounds& bounds, const Matrix& matrix) const override;

private:
    struct Cells;

    void onChildrenChanged();
    Cells measure() const;
    Point findBox(const Cells& cells) const;

    Layout _layout;
    Point _given, _box;
    Ref<Node> _background;
    bool _isWaiting = false;  // for the next picture
};

}  // namespace engine
