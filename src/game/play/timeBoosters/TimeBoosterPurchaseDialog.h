#pragma once
#include "game/shop/DialogWithBuy.h"
#include "game/wallet/TimeBooster.h"
#include "game/wallet/TimeBoostersEventConfig.h"

namespace game {

/// Sells a few of a booster that is taken into a level.
class TimeBoosterPurchaseDialog : public DialogWithBuy {
public:
    explicit TimeBoosterPurchaseDialog(TimeBooster::Id type) : _type(type) {}

private:
    DialogLook look() const override { return {.frame = {TimeBooster::of(_type).purchaseFrame, 1008, 1056}}; }
    void fill() override;
    void createOffer(const TimeBoosterPurchaseData& offer);

    TimeBooster::Id _type;
};

}  // namespace game
