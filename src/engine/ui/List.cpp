/*
 * Keeps one view for each row and stacks them in a scrolled area. The setters mostly just note
 * what has changed; refreshWindow() then does the work in a fixed order: find views, let them show
 * their rows, place them, scroll. Each step sets the flags that the next one reads.
 */
#include "engine/ui/List.h"

#include "core/Error.h"
#include "core/Text.h"

namespace engine {

void List::build() {
    ScrollArea::build();
    setScrolls(false, true);
}

void List::dispose() {
    rowEvent.destroy();
    created.destroy();
    ScrollArea::dispose();
}

void List::setView(std::string_view kind, MakeView make) {
    _makers.insert_or_assign(std::string(kind), std::move(make));
}

void List::setRows(Rows rows) {
    _rows = std::move(rows);
    _areRowsNew = true;
    contentChanged();
}

void List::refresh(const Object* row) {
    // Only marked here, so several changes to a row before the next refresh show it once.
    for (View& view : _views)
        if (view.row == row) view.isStale = true;
    refreshWindowLater();
}

ListRow* List::viewOf(const Object* row) const {
    for (const View& view : _views)
        if (view.row == row) return view.view;
    return nullptr;
}

void List::setPadding(double above, double below) {
    _above = above;
    _below = below;
    placeRowsLater();
}

void List::scrollToIndex(int index, double seconds) {
    _goal = Goal{index, seconds};
    refreshWindowLater();
}

void List::refreshWindow() {
    if (isDisposed()) return;
    if (std::exchange(_areRowsNew, false)) findViews();
    showRows();
    // Comes after showRows(), because the height of a row may depend on what it shows.
    if (!std::exchange(_arePlaced, true)) placeRows();
    ScrollArea::refreshWindow();
    // The goal waits until the rows are placed, as it reads their positions. It is used up even if
    // there are no rows. Index 99 of ten rows becomes 9.
    if (const auto goal = std::exchange(_goal, std::nullopt); goal && !_views.empty()) {
        const int index = std::clamp(goal->index, 0, static_cast<int>(_views.size()) - 1);
        scrollTo(scrollX(), _views[index].view->y() - _above, goal->seconds);
    }
    if (!_views.empty() && !std::exchange(_wasCreated, true)) created.dispatch();
}

/// Each row takes a view of its kind that is there already, or a new one.
void List::findViews() {
    std::vector<View> old = std::exchange(_views, {});
    for (Object* row : _rows) {
        const std::string kind = _kindOf ? _kindOf(row) : "";
        const auto spare = std::ranges::find(old, kind, &View::kind);
        // The new entry starts out stale, so a view taken over is given its new row by showRows().
        _views.push_back({kind, row, spare == old.end() ? makeView(kind) : spare->view.get()});
        // Taken out of the old ones, so that no two rows get the same view. What remains at the
        // end is disposed of.
        if (spare != old.end()) old.erase(spare);
        content()->addChild(_views.back().view);
    }
    for (const View& left : old) content()->removeChild(left.view, Then::DISPOSE);
    _arePlaced = false;
}

ListRow* List::makeView(const std::string& kind) {
    const auto maker = _makers.find(kind);
    if (maker == _makers.end()) throw ArgumentError(join("No view for rows of the kind \"", kind, "\""));
    ListRow* view = maker->second();
    // What a row sends comes out as the list's own `rowEvent`.
    view->sent.addListener(on<&List::onRowSent>(this));
    return view;
}

void List::showRows() {
    for (View& view : _views) {
        if (!std::exchange(view.isStale, false)) continue;
        _arePlaced = false;
        view.view->show(view.row);
    }
}

void List::placeRowsLater() {
    _arePlaced = false;
    refreshWindowLater();
}

void List::placeRows() {
    // With 10 above, 5 below and rows of 40 and 60, they stand at 10 and 50, and the content ends
    // at 115.
    double y = _above;
    for (const View& view : _views) {
        view.view->setY(y);
        y += view.view->rowHeight();
    }
    _end = y + _below;
    contentChanged();
}

}  // namespace engine
