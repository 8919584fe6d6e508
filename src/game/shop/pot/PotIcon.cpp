/*
 * Shows the pot's state on the map and opens its dialog. Whatever depends on the pot or the
 * language lives in one group, which is thrown away and built anew on each change, while the
 * button stays. A full pot with time left gets two plates, one with changing words and one with
 * the countdown; otherwise a single plate has the count or "full".
 */
#include "game/shop/pot/PotIcon.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/calendar/TimerElement.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/shop/names/levelMap.h"
#include "game/shop/pot/GoldenPotManager.h"
#include "game/shop/pot/PotDialog.h"

namespace game {

namespace {

constexpr double ICON_SIZE = 220, PLATE_Y = 218;
constexpr int PLATE_TEXT_WIDTH = 176, PLATE_TEXT_SIZE = 42;

}  // namespace

// The level itself counts: with 49 done there is no icon, with 50 there is.
QuickView* PotIcon::createIfDue(IconColumn&) {
    return appData()->maxDoneLevel() >= GoldenPotManager::POT_FROM_LEVEL ? make<PotIcon>().get() : nullptr;
}

void PotIcon::build() {
    QuickView::build();
    // An expired pot is emptied before the first drawing, so the icon doesn't begin with a pot
    // that is already gone.
    GoldenPotManager::clearPotIfTimerIsExpired();
    GoldenPotManager::checkMaxDiamondsCount();
    redraw();
    createButton();
    listen(app()->diamondsInPotClearedEvent, on<&PotIcon::redraw>(this));
    listen(app()->diamondsInPotAddedEvent, on<&PotIcon::redraw>(this));
    listen(appData()->languageIsChangedEvent, on<&PotIcon::redraw>(this));
}

void PotIcon::createButton() {
    TouchButton* button = addIconButton(this, "potIcon", on(this, [this] { showDialog<PotDialog>(this); }));
    button->setSize(ICON_SIZE, ICON_SIZE);
    button->setPosition(0, 0);
    // The callbacks look up `_pot` at the moment of the touch, so they still reach the right movie
    // after a redraw has replaced it.
    button->addTouchCallbacks(tied([this] { _pot->setFilter(ColorMatrix().adjustBrightness(-0.1)); }),
                              tied([this] { _pot->removeFilter(); }));
}

void PotIcon::redraw() {
    free(_face);
    _face = make<Group>();
    // At the bottom, so that a new face doesn't cover the button, which outlives it.
    content()->addChildAt(_face, 0);
    const MovieName picture =
        GoldenPotManager::isPotAvailableForBuy() ? levelMap::pot_icon_active : levelMap::pot_icon_inactive;
    _pot = _face->addChild(ImageUtil::createLoopPlayMovie(picture, app()->levelMapAnimationLib));
    globalClock()->add(_pot);
    if (GoldenPotManager::isPotExpiredTimerAvailable()) return createCountdown();
    addPlate(PLATE_Y, GoldenPotManager::isPotFull() ? getText("full_word") : join(appData()->diamondsInPot));
}

// Both parts go into the face and so vanish with it. The label is returned for `createCountdown`
// to animate.
SmartTextField* PotIcon::addPlate(double y, std::string_view text) {
    _face->addChild(ImageUtil::createStaticMovie(levelMap::pot_icon_panel, app()->levelMapAnimationLib,
                                                 {.x = ICON_SIZE / 2, .y = y}));
    return _face->addChild(
        makeText(text, PLATE_TEXT_SIZE,
                 {.x = ICON_SIZE / 2, .y = y - 24, .align = Align::CENTER, .maxWidth = PLATE_TEXT_WIDTH}));
}

void PotIcon::createCountdown() {
    constexpr double UPPER_Y = PLATE_Y - 26, LOWER_Y = PLATE_Y + 28;
    showInTurn(addPlate(UPPER_Y), 0);
    // Its label stays empty, as the timer brings its own text to the same place.
    addPlate(LOWER_Y);
    const Ref timer =
        make<TimerElement>(TimerLook{.maxWidth = PLATE_TEXT_WIDTH, .size = PLATE_TEXT_SIZE, .color = WHITE});
    _face->addChild(timer->content());
    timer->setPosition({ICON_SIZE / 2, LOWER_Y - 24});
    // The pot is emptied first, so the redraw finds it without a countdown. Should time still be
    // left, the redraw starts a new timer.
    listen(timer->TimerExpiredEvent, [this] {
        GoldenPotManager::clearPotIfTimerIsExpired();
        redraw();
    });
    timer->StartTimer(std::ceil(GoldenPotManager::timeToPotExpired()));
}

// Each text fades in for 0.5 seconds, stays for 1 and fades out for 0.5; then the next turn
// begins. The turn wraps around the three texts, so turn 4 shows "full" again, and the count is
// read afresh every time.
void PotIcon::showInTurn(SmartTextField* label, size_t turn) {
    constexpr double FADE = 0.5, STAY = 1;
    const std::string texts[] = {join(appData()->diamondsInPot), getText("full_word"),
                                 getText("pot_count_buy")};
    label->setText(texts[turn % std::size(texts)]);
    label->setAlpha(0);
    tween(label, FADE).to(ALPHA, 1).repeat(2, true, STAY).onComplete(on(this, [=, this] {
        showInTurn(label, turn + 1);
    }));
}

}  // namespace game
