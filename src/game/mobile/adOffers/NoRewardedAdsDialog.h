#pragma once
#include "game/kit/dialogs/InfoDialog.h"
#include "game/mobile/names/ui.h"

namespace game {

/// Tells why there is no reward: no advert to watch, or one that wasn't watched to its end.
class NoRewardedAdsDialog : public InfoDialog {
public:
    explicit NoRewardedAdsDialog(std::string_view text) : InfoDialog(text, POP_UP_FRAME) {}

protected:
    void createText() override { addText(_text, {.y = 320}); }
    void createIcon() override {
        drawGraphics(ui::video_icon)->setPosition(middle().x, 34);
        align()->setScale(0.8);
        drawGraphics(ui::prohibition_sign)->setPosition(middle().x, 40);
        align();
        rotate(-27.7);
    }
};

}  // namespace game
