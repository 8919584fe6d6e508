#pragma once
#include "game/app/saves/GiftData.h"
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

class DiamondsCounter;

/// Something that costs diamonds, and how the logs tell of it.
struct Purchase {
    int price = 0;
    GiftData goods = {};
    /// What else is paid for. Its owner is whoever gets it, never the dialog: without him nothing is paid.
    Callback<> deliver = {};

    std::string source = {}, economyLocation = {};  // for analytics, and for the server
    int itemPType = 0, itemPAmount = 0;             // of what isn't goods
};

/// A dialog that sells for diamonds. It is locked while it pays, and what is paid for arrives even if the
/// dialog is gone by then.
class DialogWithBuy : public FrondelDialog {
protected:
    void makePurchase(const Purchase& purchase);
    /// The goods are there already. It rings the till, and closes.
    virtual void onPurchaseSuccessful();
    /// Too few diamonds: it opens the shop, and stays.
    virtual void onPurchaseFailed();

    /// The green one with a diamond, where `addButton` puts one.
    void addPriceButton(const Purchase& purchase);
    /// The counter comes and goes with the dialog.
    enum Plus { WITH_PLUS, WITHOUT_PLUS };
    void createDiamondCounter(Plus plus = WITH_PLUS);
    void startDestroy() override;

    Ref<DiamondsCounter> _diamondsCounter;

private:
    void onAnswer(bool isPaid);

    Hold _payment;
};

}  // namespace game
