#pragma once
#include <functional>
#include <map>
#include <optional>

#include "engine/ui/ListRow.h"
#include "engine/ui/ScrollArea.h"

namespace engine {

/// Rows one below the other, each with a view of its own, however many there are. Views are built before the
/// next picture: what is set on the rows right after they were given still counts.
class List : public ScrollArea {
public:
    using Rows = std::vector<Ref<Object>>;
    using MakeView = std::function<ListRow*()>;

    using ScrollArea::ScrollArea;

    /// How a kind of row looks; where all are alike, the kind is "".
    void setView(std::string_view kind, MakeView make);
    void setView(MakeView make) { setView("", std::move(make)); }
    void setKindOf(std::function<std::string(const Object* row)> kindOf) { _kindOf = std::move(kindOf); }

    /// In place of those before. The list stays scrolled as far as it was.
    void setRows(Rows rows);
    const Rows& rows() const { return _rows; }
    /// A row has changed.
    void refresh(const Object* row);
    /// The view of a row, or nothing while it has none.
    ListRow* viewOf(const Object* row) const;

    void setPadding(double above, double below);

    /// Brings a row to the top, as far as the list can be scrolled.
    void scrollToIndex(int index, double seconds);

    EventSender<RowEvent> rowEvent{this};
    /// The first rows have their views.
    EventSender<> created{this};

    void dispose() override;

protected:
    void build() override;
    void refreshWindow() override;
    Point measure() const override { return {0, _end}; }

private:
    struct View {
        std::string kind;
        Ref<Object> row;
        Ref<ListRow> view;
        bool isStale = true;
    };
    struct Goal {
        int index;
        double seconds;
    };

    void findViews();
    ListRow* makeView(const std::string& kind);
    void showRows();
    void placeRows();
    void placeRowsLater();
    void onRowSent(Object*, const RowEvent& event) { rowEvent.dispatch(event); }

    std::map<std::string, MakeView, std::less<>> _makers;
    std::function<std::string(const Object*)> _kindOf;
    Rows _rows;
    std::vector<View> _views;
    bool _areRowsNew = false, _arePlaced = true, _wasCreated = false;
    double _above = 0, _below = 0, _end = 0;
    std::optional<Goal> _goal;
};

}  // namespace engine
