#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/calendar/Events.h"
#include "game/events/storySale/StorySaleCheatDialog.h"
#include "game/events/storySale/StorySaleDialog.h"
#include "game/events/storySale/StorySaleIcon.h"
#include "game/events/storySale/StorySaleSaveData.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/shop/products/Products.h"
#include "game/shop/purchase/PurchaseLedger.h"

namespace game {

namespace {

StorySaleEventManager* theSale() { return StorySaleEventManager::getInstance(); }

/// A book without a page left can still be read.
QuickView* createSaleIcon(IconColumn&) {
    const bool isDue = theSale()->isOffered() && eventAtlas(theSale()->iconSet()) &&
                       (!theSale()->areAllOwned() || theSale()->sale().isConfigWithImage());
    return isDue ? make<StorySaleIcon>() : nullptr;
}

class StorySaleInLevelDialogs : public LevelDialogEvents::Row {
    bool offerBeforeRetry(const Callback<>& then) override {
        if (!GameMode::isNormal() || !theSale()->canShowDialogAtDefeat()) return false;
        StorySaleDialog* dialog = StorySaleDialog::open(app()->screenManager->currentScreen);
        if (dialog) dialog->removeEvent.addListener(on(app(), [then] { then(); }));
        return dialog;
    }
};

Value saleOf(std::string_view /*product*/) {
    return Value::record({{"iteration", StorySaleSaveData::getInstance()->storySaleIteration}});
}

/// One that was sold in an earlier sale may be bought in this one, too.
bool noteBoughtPack(const PurchaseRequest& pack) {
    if (pack.contents["iteration"] == StorySaleSaveData::getInstance()->storySaleIteration)
        theSale()->processPackPurchased(pack.product);
    return true;
}

}  // namespace

Event storySaleEvent() {
    return {.name = "storySale",
            .manager = the<StorySaleEventManager>,
            .saved = {the<StorySaleSaveData>},
            .configs = {"story_sale_image_config", "story_sale_no_image_config"},
            .art = {{[] { return theSale()->iconSet(); }, Event::Art::MAP}},
            .icons = {{"storySale", createSaleIcon}},
            .dialogs = {{"storySale",
                         [](Owner& map) {
                             return theSale()->canShowDialogAtLevelPack() && StorySaleDialog::open(&map);
                         }}},
            .aroundLevel = makes<StorySaleInLevelDialogs>,
            .sells = Product::isOf<Product::STORY_SALE>,
            .contents = saleOf,
            .onPurchased = noteBoughtPack,
            .cheats = {{"StorySale", makes<StorySaleCheatDialog>}}};
}

}  // namespace game
