/*
 * Draws the candy jar with a bar and a text that follow the saved candy count, and passes taps on
 * through clicked. build() makes the bar and the text before its own first refresh(), which needs
 * both; later refreshes come from collectibleChanged.
 */
#include "game/rewards/candies/CandyIcon.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/levelMap.h"
#include "game/rewards/candies/CollectiblesConfig.h"

namespace game {

namespace {

constexpr int FULL_BAR = CollectiblesConfig::PRICE_COUNT[2];

}  // namespace

int CandyIcon::progressFrame(int candies) {
    // Multiplying before the integer division keeps the percentage. Frames count from 0: a full
    // bar or more gives 100 - 1 = 99, and no candies give -1, which is raised to 0.
    return std::max(0, std::min(candies, FULL_BAR) * 100 / FULL_BAR - 1);
}

void CandyIcon::build() {
    QuickView::build();
    _atlasDefault = levelMapAtlas();
    _libraryDefault = app()->levelMapAnimationLib;
    drawGraphics(levelMap::candy_jar);
    move(-1, -2);
    drawGraphics(levelMap::Counter_Bg_eMc);
    move(15, 177);
    _progress = addChild(
        ImageUtil::createPsevStaticMovie(levelMap::Counter_progressMc, _libraryDefault, {.x = 17, .y = 177}));
    drawGraphics(levelMap::Counter_boarder_lMc);
    move(10, 172);
    _text = addChild(makeTextAround({110, 202}, "", 48, {.maxWidth = 160}));

    addIconButton(this, "candies", on(this, [this] { clicked.dispatch(); }));
    listen(appData()->collectibleChanged, on<&CandyIcon::refresh>(this));
    refresh();
}

void CandyIcon::refresh() {
    _progress->goTo(progressFrame(appData()->collectibleCount()))->stop();
    // Unlike the bar, the text isn't capped, so it can show more candies than FULL_BAR.
    _text->setText(join(appData()->collectibleCount(), "/", FULL_BAR));
}

}  // namespace game
