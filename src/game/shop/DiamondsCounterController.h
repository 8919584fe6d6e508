#pragma once
#include "game/kit/flows/BaseViewController.h"
#include "game/shop/DiamondsCounter.h"

namespace game {

/// The diamond counter of a screen or a dialog. Its plus opens the shop, and is away while that is open; it
/// steps back for dialogs that have to cover it.
class DiamondsCounterController : public BaseViewController {
public:
    explicit DiamondsCounterController(bool withButton = true, double y = DiamondsCounter::rowY())
        : _withButton(withButton), _y(y) {}

    /// From the start on.
    DiamondsCounter* counter() const { return _diamondCounter; }
    void showDiamondDialog();

    /// Below all dialogs, and above the ordinary ones.
    void bringBack();
    void bringFront();

private:
    void onStart() override;

    const bool _withButton;
    const double _y;
    Ref<DiamondsCounter> _diamondCounter;
};

}  // namespace game
