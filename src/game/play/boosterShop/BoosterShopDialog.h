#pragma once
#include "game/play/boosterShop/BoosterItemData.h"

namespace game {

/// Sells a bundle of the booster that has run out.
class BoosterShopDialog : public DialogWithBuy {
public:
    explicit BoosterShopDialog(int boosterNum) : _bundle(BoosterItemData::of(boosterNum)) {}

    EventSender<> bought{this};

private:
    DialogLook look() const override;
    void fill() override;
    void createBoosterLook();
    void onPurchaseSuccessful() override;

    const BoosterItemData& _bundle;
};

}  // namespace game
