#pragma once
#include "game/kit/dialogs/InfoDialog.h"
#include "game/mobile/adOffers/NoAdsSign.h"

namespace game {

/// Thanks the player for the first purchase: there are no adverts any more.
class AdsRemovedSuccessDialog : public InfoDialog {
public:
    AdsRemovedSuccessDialog() : InfoDialog(getText("ads_removed"), POP_UP_FRAME) {}

protected:
    void createText() override { addText(_text, {.y = 320}); }
    void createIcon() override {
        NoAdsSign* sign = addChild(make<NoAdsSign>());
        sign->setPosition({middle().x, 40});
        sign->content()->setScale(0.908);
    }
};

}  // namespace game
