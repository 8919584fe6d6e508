#pragma once
#include "game/play/sale/BoosterSaleData.h"
#include "game/shop/DialogWithBuy.h"
#include "game/wallet/BoosterKind.h"

namespace game {

/// Sells a pack of boosters for less than the shop does. The timed offer has another look, and a countdown.
class BoosterSaleDialog : public DialogWithBuy {
public:
    BoosterSaleDialog(const BoosterKind& kind, BoosterSaleTerms terms, bool isTimed)
        : _kind(kind), _terms(terms), _isTimed(isTimed) {}

    void updateTimer(std::string_view text);
    /// The boosters are the player's already.
    EventSender<> purchaseEvent{this};

protected:
    DialogLook look() const override;
    void fill() override;
    void onPurchaseSuccessful() override;

private:
    void fillPlain();
    void fillTimed();
    void addBooster(Point place);
    Group* addSeal(StaticMovieName seal, Point place, std::string_view upper, std::string_view lower);
    void buy();

    const BoosterKind& _kind;
    BoosterSaleTerms _terms;
    bool _isTimed;
    Ref<SmartTextField> _countdown;
};

}  // namespace game
