#pragma once
#include "game/app/Application.h"
#include "game/kit/flows/BaseDialogViewController.h"
#include "game/mobile/adOffers/RewardedAdsDialog.h"

namespace game {

/// The step after a shop that was left without a purchase: a diamond for a video. Meanwhile the counter
/// doesn't lead back to the shop.
class RewardedAdsDialogController : public BaseDialogViewController {
public:
    void dispose() override {
        if (!isDisposed()) app()->showPlusSignEvent.dispatch();
        BaseDialogViewController::dispose();
    }

protected:
    void onStart() override {
        app()->hidePlusSignEvent.dispatch();
        addDialog(make<RewardedAdsDialog>());
    }
};

}  // namespace game
