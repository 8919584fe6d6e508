#pragma once
#include <any>

#include "engine/scene/Group.h"

namespace engine {

/// What a row has to tell, such as "claimButtonClicked" with the gift.
struct RowEvent {
    std::string name;
    std::any data;
};

/// The view of a row in a list, which disposes it. It is given its row to show, again whenever that has
/// changed, and when that has gone perhaps another one of the same kind.
class ListRow : public Group {
public:
    /// Without a height it is as high as what it shows.
    explicit ListRow(double height = 0) : _height(height) {}

    /// Builds everything anew from the row.
    virtual void show(Object* row) = 0;

    double rowHeight() const { return _height > 0 ? _height : bounds(this).bottom(); }

    /// Tells the list, which passes it on as its `rowEvent`.
    void send(std::string name, std::any data = {}) { sent.dispatch({std::move(name), std::move(data)}); }
    EventSender<RowEvent> sent{this};

private:
    double _height;
};

}  // namespace engine
