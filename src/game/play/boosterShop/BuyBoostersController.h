#pragma once
#include "game/kit/views/Controller.h"

namespace game {

/// The visits of the booster shop during one level, which stands still meanwhile.
class BuyBoostersController : public Controller {
public:
    /// For a booster from 1 to 4. Nothing happens while the shop is open.
    void showDialog(int number);
    /// In any of them.
    bool boosterWasBought() const { return _boosterWasBought; }

    EventSender<int> boosterBought{this};  // its number; the shop is about to close
    EventSender<bool> closed{this};        // whether something was bought this time

private:
    void onBought(int number);
    void onRemoveDialog();

    Ref<OwnedHold> _pause;  // while the shop is open
    bool _boosterWasBought = false, _isBoughtNow = false;
};

}  // namespace game
