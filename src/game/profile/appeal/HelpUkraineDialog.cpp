#include "game/profile/appeal/HelpUkraineDialog.h"

namespace game {

namespace {

constexpr uint32_t APPEAL_BLUE = 0x1557B8, APPEAL_RED = 0xD42B3F, APPEAL_YELLOW = 0xFFE34D;
constexpr double TEXT_WIDTH = 840, PARAGRAPH_GAP = 24;

TextField* makeBoldText(TextKey key, uint32_t color) {
    return make<TextField>(
        getText(key),
        TextFormat{.font = std::string(TextGetter::ARIAL), .size = 46, .color = color, .isBold = true});
}

}  // namespace

DialogLook HelpUkraineDialog::look() const {
    return {.frame = {ui::dialogue_cross_promo_stop_war_c1, 1010, 1320},
            .title = getText("dialog_patriot_title"),
            .titleColor = APPEAL_YELLOW};
}

void HelpUkraineDialog::fill() {
    double y = addParagraph("dialog_patriot_block1_title1", 190, APPEAL_BLUE);
    y = addParagraph("dialog_patriot_block1_title2", y + PARAGRAPH_GAP, APPEAL_RED);
    addParagraph("dialog_patriot_block1_title3", y + PARAGRAPH_GAP, APPEAL_BLUE);
    addLine(getText("dialog_patriot_block2_title1"),
            {.y = 660, .size = 60, .width = TEXT_WIDTH, .color = APPEAL_BLUE});
    addParagraph("dialog_patriot_block2_title2", 760, APPEAL_BLUE);
    addLastLine();
    addButton(GreenLargeButton, {.text = getText("dialog_patriot_btn"), .minSize = 260}, on(this, [this] {
                  helpClicked.dispatch();
                  forceClose();
              }));
}

double HelpUkraineDialog::addParagraph(TextKey key, double y, uint32_t color) {
    TextField* text = addChild(makeBoldText(key, color));
    text->wrapIn(TEXT_WIDTH, 0, TextField::Fit::BOX_DOWNWARDS);
    text->setPosition(middle().x - TEXT_WIDTH / 2, y);
    return y + text->boxHeight();
}

void HelpUkraineDialog::addLastLine() {
    constexpr double Y = 1090, GAP = 20;
    Node* text = addChild(makeBoldText("dialog_patriot_block3", APPEAL_BLUE));
    Node* flag = drawGraphics(ui::flag_ua_s1);
    const double left = middle().x - (text->width() + GAP + flag->width()) / 2;
    text->setPosition(left, Y - text->height() / 2);
    flag->setPosition(left + text->width() + GAP, Y - flag->height() / 2);
}

}  // namespace game
