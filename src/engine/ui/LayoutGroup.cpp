/*
 * Arranges children in a grid whose columns and rows are as large as their largest child.
 * measure() collects the bounds and cell sizes, and layoutNow() moves the children and works out
 * the box, which is what the group reports as its bounds. When the box changes, a layout group
 * around it is laid out too, and so on outwards.
 */
#include "engine/ui/LayoutGroup.h"

#include <numeric>

#include "core/Context.h"
#include "engine/Display.h"

namespace engine {

namespace {

double total(const std::vector<double>& sizes, double gap) {
    return std::accumulate(sizes.begin(), sizes.end(),
                           sizes.empty() ? 0 : gap * (static_cast<double>(sizes.size()) - 1));
}

}  // namespace

struct LayoutGroup::Cells {
    struct Child {
        Node* node;
        Rectangle bounds;
    };

    std::vector<Child> children;
    std::vector<double> widths, heights;  // of columns and rows
};

void LayoutGroup::addChildAt(Node* child, int index) {
    Group::addChildAt(child, index);
    onChildrenChanged();
}

Node* LayoutGroup::removeChildAt(int index, Then then) {
    Node* child = Group::removeChildAt(index, then);
    onChildrenChanged();
    return child;
}

void LayoutGroup::onChildrenChanged() {
    layoutNow();
    // However many changes come before the later layout, it is asked for once.
    if (std::exchange(_isWaiting, true)) return;
    global<Display>()->layOutLater(on(this, [this] {
        _isWaiting = false;
        layoutNow();
    }));
}

void LayoutGroup::addBounds(Bounds& bounds, const Matrix& matrix) const {
    bounds.add({0, 0, _box.x, _box.y}, matrix);
}

void LayoutGroup::layoutNow() {
    const Cells cells = measure();
    const Point before =
        std::exchange(_box, {_layout.left + total(cells.widths, _layout.gapX) + _layout.right,
                             _layout.top + total(cells.heights, _layout.gapY) + _layout.bottom});
    const double partX = partBefore(_layout.horizontal), partY = partBefore(_layout.vertical);

    auto child = cells.children.begin();
    double y = _layout.top;
    for (const double height : cells.heights) {
        double x = _layout.left;
        for (const double width : cells.widths) {
            if (child == cells.children.end()) break;
            const auto& [node, bounds] = *child++;
            // Moves the child by the distance from its bounds to its place, as its origin needn't
            // be its corner. At x 30 with bounds from 25, it goes to 5 for a cell at 0 when
            // nothing is before it. Doing it again moves nothing.
            node->setPosition(node->x() + x + (width - bounds.width) * partX - bounds.x,
                              node->y() + y + (height - bounds.height) * partY - bounds.y);
            x += width + _layout.gapX;
        }
        y += height + _layout.gapY;
    }
    // `_box` is new by now, so the outer group measures the right size. An unchanged box ends the
    // chain.
    if (auto* outer = dynamic_cast<LayoutGroup*>(parent()); outer && _box != before) outer->layoutNow();
}

LayoutGroup::Cells LayoutGroup::measure() const {
    Cells cells;
    for (int i = 0; i < childCount(); ++i) cells.children.push_back({childAt(i), childAt(i)->bounds(this)});
    const size_t count = cells.children.size();
    // No more columns than children, or ALL would ask for INT_MAX widths; at least one otherwise,
    // even if the layout says 0.
    const size_t columns = std::min<size_t>(count, std::max(1, _layout.columns));
    cells.widths.resize(columns);
    // Rounded up: seven children in three columns need (7 + 2) / 3 = 3 rows. Without children
    // there are no columns to divide by.
    cells.heights.resize(columns ? (count + columns - 1) / columns : 0);
    for (size_t i = 0; i < count; ++i) {
        const Rectangle& bounds = cells.children[i].bounds;
        double &width = cells.widths[i % columns], &height = cells.heights[i / columns];
        width = std::max(width, bounds.width);
        height = std::max(height, bounds.height);
    }
    return cells;
}

}  // namespace engine
