#pragma once
#include "game/kit/flows/Owner.h"

namespace game {

class IconColumn;
class Lift;
class QuickView;

/// Holds an icon of the map above the dialogs, also when it is made anew:
///     const auto close = on<&WheelTip::forceClose>(this);
///     _icon = own(map->uiElements()->lift("fortuneWheel", appLayers()->diamonds, close));
class IconLift : public Owner {
public:
    /// `onGone` hears that there is no such icon, perhaps at once.
    IconLift(IconColumn* column, std::string_view place, Group* layer, Callback<> onGone)
        : _column(column), _place(place), _layer(layer), _onGone(std::move(onGone)) {}

    /// Nothing while there is none.
    QuickView* icon() const;

    void dispose() { endOwned(); }
    bool isDisposed() const { return isRetired(); }

private:
    void build() override;
    void follow();

    Weak<IconColumn> _column;
    std::string_view _place;
    Ref<Group> _layer;
    Callback<> _onGone;
    Ref<QuickView> _lifted;
    Ref<Lift> _lift;
};

}  // namespace game
