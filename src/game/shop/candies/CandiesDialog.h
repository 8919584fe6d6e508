#pragma once
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

class CandiesCounter;
class ExpeditionPrizePopup;

/// Tells how candies are won, and offers the three presents. A tap on one shows what it holds.
class CandiesDialog : public FrondelDialog {
public:
    /// Sends the present, from 0 to 2.
    EventSender<int> buyItemClicked{this};

    void showNotEnough(int index);

protected:
    DialogLook look() const override;
    void fill() override;

private:
    void createRules();
    void createPanel(int index);
    void createBuyButton(int index);
    void createCounter();
    void showContents(int index);
    /// One at a time: while one shows, a tap only hides it.
    void togglePopup(ExpeditionPrizePopup* popup, Point place);

    Ref<CandiesCounter> _counter;
    Ref<ExpeditionPrizePopup> _popup;
};

}  // namespace game
