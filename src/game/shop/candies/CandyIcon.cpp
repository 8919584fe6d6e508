/*
 * Draws a candy jar with a bar and a number, and sends clicked when it is tapped. Each change of
 * the candies brings bar and number up to date through refresh. A repeating timer rattles the jar,
 * but only while the candies pay for the cheapest present; the bar is measured against the
 * dearest.
 */
#include "game/shop/candies/CandyIcon.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/shop/candies/CollectiblesConfig.h"
#include "game/shop/names/levelMap.h"

namespace game {

namespace {

constexpr int FULL_BAR = CollectiblesConfig::PRICE_COUNT[2];
constexpr Point JAR_FOOT{110, 190};

}  // namespace

int CandyIcon::progressFrame(int candies) {
    // Whole numbers, so it multiplies before it divides: 10 of 25 candies give 40 - 1 = frame 39.
    // None would give -1 and is raised to 0; 25 or more give 99.
    return std::max(0, std::min(candies, FULL_BAR) * 100 / FULL_BAR - 1);
}

void CandyIcon::build() {
    QuickView::build();
    // Set before the first drawing, as the calls below rely on these defaults.
    _atlasDefault = levelMapAtlas();
    _libraryDefault = app()->levelMapAnimationLib;
    _jar = drawGraphics(levelMap::candy_jar);
    // The pivot at the foot lets rattle tilt the jar about it; the position has to take the same
    // point into account, or the jar would be displaced.
    _jar->setPivot(JAR_FOOT.x, JAR_FOOT.y);
    _jar->setPosition(JAR_FOOT - Point{1, 2});
    draw(levelMap::Counter_Bg_eMc, {.x = 15, .y = 177});
    // Between background and border, so that the border covers the edge of the bar.
    _progress = addChild(
        ImageUtil::createPsevStaticMovie(levelMap::Counter_progressMc, _libraryDefault, {.x = 17, .y = 177}));
    draw(levelMap::Counter_boarder_lMc, {.x = 10, .y = 172});
    _text = addChild(makeTextAround({110, 202}, "", 48, {.maxWidth = 160}));

    addIconButton(this, "candies", on(this, [this] { clicked.dispatch(); }));
    listen(appData()->collectibleChanged, on<&CandyIcon::refresh>(this));
    // The event tells only of later changes, so the first state is filled in here.
    refresh();
    every(3, on<&CandyIcon::rattle>(this));
}

/// While there is enough in it for a present.
void CandyIcon::rattle() {
    if (appData()->collectibleCount() < CollectiblesConfig::PRICE_COUNT[0]) return;
    double delay = 0;
    // Each swing starts when the one before ends, 0.5 in all, and the last returns to 0 so that
    // the jar stands upright again.
    for (const double degrees : {-10, 9, -6, 3, 0}) {
        tween(_jar, 0.1).to(ROTATION, toRadians(degrees)).delay(delay).ease("easeInOut");
        delay += 0.1;
    }
}

void CandyIcon::refresh() {
    _progress->goTo(progressFrame(appData()->collectibleCount()))->stop();
    _text->setText(join(appData()->collectibleCount(), "/", FULL_BAR));
}

}  // namespace game
