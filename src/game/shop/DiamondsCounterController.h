#pragma once
#include "game/kit/flows/BaseViewController.h"
#include "game/shop/DiamondsCounter.h"

namespace game {

/// The diamond counter of a screen or a dialog, above the ordinary dialogs. Its plus opens the shop, and is
/// away while that is open.
class DiamondsCounterController : public BaseViewController {
public:
    explicit DiamondsCounterController(bool withButton = true, double y = DiamondsCounter::rowY())
        : _withButton(withButton), _y(y) {}

    /// From the start on.
    DiamondsCounter* counter() const { return _diamondCounter; }
    void showDiamondDialog();

private:
    void onStart() override;
    void takePlace();

    const bool _withButton;
    const double _y;
    Ref<DiamondsCounter> _diamondCounter;
};

}  // namespace game
