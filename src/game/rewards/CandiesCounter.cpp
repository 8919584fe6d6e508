/*
 * Starts with the count given to the constructor and reads the saved one only when
 * collectibleChanged fires or showSavedCount is called, so an earlier number can stay up until
 * then.
 */
#include "game/rewards/CandiesCounter.h"

#include "game/app/AppData.h"
#include "game/kit/texts/TextUtil.h"
#include "game/names/ui.h"

namespace game {

void CandiesCounter::build() {
    QuickView::build();
    drawGraphics(ui::key_counter_bg_mc);
    drawGraphics(ui::candyIcon)->setPosition(CANDY_MIDDLE);
    align();
    _count = addChild(makeText(join(_firstCount), 72, {.x = 120, .y = 18, .maxWidth = 120}));
    listen(appData()->collectibleChanged, on<&CandiesCounter::showSavedCount>(this));
}

void CandiesCounter::showSavedCount() { _count->setText(join(appData()->collectibleCount())); }

}  // namespace game
