#pragma once
#include "game/kit/dialogs/FrondelDialog.h"
#include "game/shop/products/IAPData.h"

namespace game {

class DiamondsCounter;
class TimerElement;
struct TimerLook;

/// The base of the offers' dialogs, which lie above the diamond counter and keep clear of the banner. One
/// stays while the store asks, and closes when its offer is bought or its time is over.
class ShopDiscountsDialogBase : public FrondelDialog {
public:
    /// Of a starter pack or a special offer. The awesome deal comes by its controller.
    static Ref<ShopDiscountsDialogBase> create(const IAPData& offer);

    void destroy() override;

protected:
    explicit ShopDiscountsDialogBase(IAPData offer) : _data(std::move(offer)) {}

    /// For its subclass to finish.
    DialogLook look() const override;
    void fill() final;
    Node* closeButtonContent() override;
    virtual void createWindow() = 0;

    /// Its place is the middle of the text. There is none while the store reviews the game.
    static bool hasCountdown();
    TimerElement* createCountdown(const TimerLook& look, Point place);
    /// Buy.
    virtual void onYes();
    void askStore();
    void startDestroy() override;

    IAPData _data;

private:
    Ref<DiamondsCounter> _counter;
    bool _isBuyTapped = false;
};

}  // namespace game
