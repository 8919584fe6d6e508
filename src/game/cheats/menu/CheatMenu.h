#pragma once
#include "game/cheats/menu/CheatRows.h"
#include "game/kit/views/QuickView.h"

namespace game {

/// The developers' menu: it drops in over whatever is shown, and a tap beside its buttons closes it.
class CheatMenu : public QuickView {
public:
    /// A tap beside the buttons asks for its end, and so do most buttons.
    explicit CheatMenu(Callback<> onDone) : _onDone(std::move(onDone)) {}

    /// Moves it out; then it ends.
    void close();

protected:
    void build() override;

private:
    void fill();
    void addButton(const CheatRow& row, Point place);
    void addIdentity();
    void slide(double y, double shade, std::string_view easing);

    const Callback<> _onDone;
    Ref<Node> _shade;
    Ref<Group> _rows;
};

}  // namespace game
