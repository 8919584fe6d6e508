#pragma once
#include "game/play/boosters/BonusIcon.h"

namespace game {

class BoosterSaleDialog;

/// One offer in a level: the sign at its booster's button, the dialog behind that, and its countdown.
class BoosterSaleIconController : public Controller {
public:
    explicit BoosterSaleIconController(BonusIcon& button) : kind(button.kind), _button(&button) {}

    const BoosterKind& kind;

    void start();
    void openDialog();
    /// An open dialog goes with it. A payment that is under way still brings its boosters.
    void destroy() override;

    EventSender<int> boosterBought{this};
    EventSender<> dialogClosed{this};
    EventSender<> completed{this};  // it was bought, or its time is over

private:
    void createSign(const std::string& discount);
    void createTag(const std::string& discount);
    void wiggle(Node* sign);
    void onSignTouched();
    void startCountdown();
    void log(std::string_view what) const;

    Ref<BonusIcon> _button;
    Ref<BoosterSaleDialog> _dialog;
};

}  // namespace game
