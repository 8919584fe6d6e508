#pragma once
// Nothing calls it yet: it is for menus that drop down.
#include "engine/ui/List.h"

namespace engine {

/// A drop-down list. It slides out from under its upper edge and back again, and a tap selects a row. A pick
/// doesn't close it.
class Picker : public List {
public:
    using List::List;

    void open(double seconds, std::string_view easing);
    void close(double seconds, std::string_view easing);
    /// From the end of an opening to the end of a closing, each of which sends `slid`.
    bool isOpen() const { return _isOpen; }
    EventSender<> slid{this};

    int selectedIndex() const { return _selected; }
    void select(int index);  // -1 for none
    /// Sent the row, or nothing, after every change.
    EventSender<Object*> selected{this};

    void dispose() override;
    Node* hit(Point point) override;

protected:
    void build() override;
    void refreshWindow() override;

private:
    void slide(bool isOpening, double seconds, std::string_view easing);
    void onTouched(Object* sender, const Touch& touch);

    int _selected = -1;
    bool _isOpen = false, _isSliding = false;
};

}  // namespace engine
