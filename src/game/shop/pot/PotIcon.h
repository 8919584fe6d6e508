#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

class IconColumn;
class SmartTextField;

/// The pot at the edge of the map: asleep until it can be bought, and with its countdown when it is full.
class PotIcon : public QuickView {
public:
    /// Nothing before the pot's first level.
    static QuickView* createIfDue(IconColumn& column);

private:
    void build() override;
    void createButton();

    void redraw();
    SmartTextField* addPlate(double y, std::string_view text = "");
    void createCountdown();
    /// The count, "full" and "buy" take turns.
    void showInTurn(SmartTextField* label, size_t turn);

    Ref<Group> _face;  // all that changes with the pot
    Ref<Movie> _pot;
};

}  // namespace game
