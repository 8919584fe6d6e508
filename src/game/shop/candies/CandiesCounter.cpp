/*
 * Shows the number of candies and writes it anew whenever collectibleChanged is sent. The slides
 * move the content between a place above the screen and the row of the counters, and sliding out
 * ends with the view destroyed.
 */
#include "game/shop/candies/CandiesCounter.h"

#include "game/app/AppData.h"
#include "game/kit/texts/TextUtil.h"
#include "game/names/KitArt.h"
#include "game/shop/DiamondsCounter.h"
#include "game/shop/names/ui.h"

namespace game {

namespace {

constexpr double ABOVE_THE_SCREEN = -200, SLIDE = 0.3;

}  // namespace

void CandiesCounter::build() {
    QuickView::build();
    setPosition(_place);
    drawGraphics(ui::key_counter_bg_mc);
    drawGraphics(ui::candyIcon)->setPosition(CANDY_MIDDLE);
    align();
    _text = addChild(makeText("", 82, {.x = 120, .y = 18, .maxWidth = 124}));
    updateCount();
    listen(appData()->collectibleChanged, on<&CandiesCounter::updateCount>(this));
}

void CandiesCounter::updateCount() {
    // The exchange empties _viewCount, so a given number is shown once: with 7 given and 8 stored,
    // build writes 7 and the next change writes the stored count.
    _text->setText(join(std::exchange(_viewCount, {}).value_or(appData()->collectibleCount())));
}

void CandiesCounter::slideIn() {
    content()->setY(ABOVE_THE_SCREEN);
    tween(content(), SLIDE).to(Y, DiamondsCounter::rowY()).ease("easeOutBack");
}

void CandiesCounter::slideOut() {
    tween(content(), SLIDE).to(Y, ABOVE_THE_SCREEN).ease("easeInBack").onComplete(on<&View::destroy>(this));
}

}  // namespace game
