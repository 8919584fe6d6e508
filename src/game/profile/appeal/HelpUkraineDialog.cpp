#include "game/profile/appeal/HelpUkraineDialog.h"

#include "game/kit/texts/TextUtil.h"
#include "game/profile/names/ui.h"

namespace game {

namespace {

constexpr uint32_t APPEAL_BLUE = 0x1557B8, APPEAL_RED = 0xD42B3F, APPEAL_YELLOW = 0xFFE34D;
constexpr double TEXT_WIDTH = 860, TEXT_SIZE = 50;

}  // namespace

DialogLook HelpUkraineDialog::look() const {
    return {.frame = {ui::dialogue_cross_promo_stop_war_c1, 1010, 1320},
            .title = getText("dialog_patriot_title"),
            .titleColor = APPEAL_YELLOW};
}

void HelpUkraineDialog::fill() {
    addParagraph("dialog_patriot_block1_title1"_text, 490, 130, APPEAL_BLUE);
    addParagraph("dialog_patriot_block1_title2"_text, 630, 130, APPEAL_RED);
    addParagraph("dialog_patriot_block1_title3"_text, 744, 76, APPEAL_BLUE);
    addLine(getText("dialog_patriot_block2_title1"),
            {.y = 816, .size = 60, .width = TEXT_WIDTH, .color = APPEAL_BLUE});
    addParagraph("dialog_patriot_block2_title2"_text, 990, 190, APPEAL_BLUE);
    addLastLine();
    addButton(GreenLargeButton, {.text = getText("dialog_patriot_btn"), .minSize = 260}, on(this, [this] {
                  helpClicked.dispatch();
                  forceClose();
              }));
}

void HelpUkraineDialog::addParagraph(TextKey key, double y, double height, uint32_t color) {
    addText(getText(key), {.y = y, .size = TEXT_SIZE, .width = TEXT_WIDTH, .height = height, .color = color});
}

void HelpUkraineDialog::addLastLine() {
    constexpr double Y = 1146, GAP = 20;
    Node* text = addChild(
        makeText(getText("dialog_patriot_block3"), TEXT_SIZE, {.color = APPEAL_BLUE, .maxWidth = 720}));
    Node* flag = drawGraphics(ui::flag_ua_s1);
    const double left = middle().x - (text->width() + GAP + flag->width()) / 2;
    text->setPosition(left, Y - text->height() / 2);
    flag->setPosition(left + text->width() + GAP, Y - flag->height() / 2);
}

}  // namespace game
