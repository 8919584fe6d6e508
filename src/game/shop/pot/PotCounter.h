#pragma once
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/QuickView.h"
#include "game/names/ui.h"

namespace game {

/// How many diamonds are in the pot, on a plate around its 0 0.
class PotCounter : public QuickView {
public:
    void setText(std::string_view text) { _text->setText(text); }

private:
    void build() override {
        QuickView::build();
        drawGraphics(ui::counter_bgMc);
        sizeRatio(1.4, 1.2);
        drawGraphics(ui::diamonds);
        align();
        move(-124, -2);
        _text = addChild(makeTextAround({30, 6}, "", 84, {.maxWidth = 190, .shadow = TextShadow{}}));
    }

    Ref<SmartTextField> _text;
};

}  // namespace game
