#pragma once
#include <array>

#include "game/kit/views/QuickView.h"

namespace game {

class ExpeditionPrizePopup;
class IconRedNotificationCounter;

/// The buttons of the three wheels, with the spins that the player has for each.
class FreeSpinButtons : public QuickView {
public:
    FreeSpinButtons(LibraryFrondel* library, Callback<int /*wheel*/> choose);

    void refresh();

private:
    void build() override;
    void onTapped(int wheel);
    void showRest();

    struct Button {
        Ref<Group> face;
        Ref<IconRedNotificationCounter> count;
    };

    Callback<int> _choose;
    std::array<Button, 3> _buttons;
    Ref<ExpeditionPrizePopup> _refusal;
    Ref<Group> _rest;  // until the next spin for an advert
};

}  // namespace game
