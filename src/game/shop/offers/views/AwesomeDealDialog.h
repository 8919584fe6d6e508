#pragma once
#include "game/shop/offers/ShopDiscountsDialogBase.h"

namespace game {

class DialogArt;

/// The awesome deal fills the screen: a heap of diamonds in the night, with what it costs now and otherwise.
class AwesomeDealDialog : public ShopDiscountsDialogBase {
public:
    explicit AwesomeDealDialog(IAPData deal) : ShopDiscountsDialogBase(std::move(deal)) {}

    /// The true time has come, and the deal ends sooner or later than it seemed.
    void updateTimer(const IAPData& deal);

private:
    void prepare(Callback<> draw) override;
    void giveUp();
    DialogLook look() const override;
    void createFrame() override;
    void adaptDialogSize() override;
    void createWindow() override;
    void tweenDialog() override;
    void tweenPanelOut() override;
    void onYes() override;

    void createTexts();
    void createTimeContainer();
    void createGoods();
    void createPrices();
    void createBadge();
    void onPurchased(Object* sender, const std::string& product);

    Ref<DialogArt> _art;
    Ref<Image> _night;
    Ref<TimerElement> _countdown;
};

}  // namespace game
