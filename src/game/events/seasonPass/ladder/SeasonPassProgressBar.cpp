/*
 * Draws the coins on the way to the next step and animates their growth. show() takes a PassBar
 * and tweens a single value from 0 to 1; setWay() turns it into both the filling and the count, so
 * the two can't drift apart. The returned seconds tell the caller how long to wait.
 */
#include "game/events/seasonPass/ladder/SeasonPassProgressBar.h"

#include <cmath>

#include "game/events/seasonPass/names/Looks.h"
#include "game/events/seasonPass/names/level.h"
#include "game/events/seasonPass/names/ui.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/KitArt.h"

namespace game {

namespace {

constexpr double BAR_LENGTH = 560, BAR_HEIGHT = 92, PULSE = 0.3;

}  // namespace

void SeasonPassProgressBar::build() {
    QuickView::build();
    _filling =
        addChild(ImageUtil::createPsevStaticMovie(seasonPass::s_pass_blue_progress_bar_load_a4, _library));
    _filling->setPosition(0, -BAR_HEIGHT / 2);
    _count = addChild(makePassText(_look, {BAR_LENGTH / 2, 4}, "0", 62, 300));
    addChild(ImageUtil::createNewImage(_atlas, seasonPass::s_pass_coin_gift_icon_s1))->alignPivot();
    _pack = addChild(make<Group>());
    _pack->setPosition(BAR_LENGTH + 40, 6);
}

double SeasonPassProgressBar::show(const PassBar& bar) {
    constexpr Property WAY = property<&SeasonPassProgressBar::way, &SeasonPassProgressBar::setWay>();
    constexpr double MOST_SECONDS = 1.5, FOR_A_COIN = 0.3;
    // A former run must stop first, or two tweens would pull at the same value.
    globalClock()->removeTweens(this);
    _bar = bar;
    drawPack(!bar.moves() && bar.isFull());
    setWay(0);
    if (!bar.moves()) return 0;
    // Two coins take 0.6 seconds and ten are held to 1.5; a hasty bar halves that. A full bar adds
    // 0.6 for the pack's two pulses, but a hasty one doesn't wait for them.
    const double whole = std::min(MOST_SECONDS, FOR_A_COIN * std::abs(bar.to - bar.from));
    const double seconds = _look.isBarHasty ? whole / 2 : whole;
    tween(this, seconds).to(WAY, 1);
    tween(_count, seconds).to(SCALE, 1.2).ease("easeOutBack");
    tween(_count, 0.2).delay(seconds).to(SCALE, 1);
    if (!bar.isFull()) return seconds;
    after(seconds, [this] {
        drawPack(true);
        tween(_pack, PULSE).to(SCALE, 1.1).ease("easeInOutBack").repeat(2, true);
    });
    return _look.isBarHasty ? seconds : seconds + 2 * PULSE;
}

void SeasonPassProgressBar::setWay(double way) {
    constexpr int LAST_FRAME = 99;
    _way = way;
    const double end = passBarFill(_bar.to, _bar.total);
    // A hasty bar fills from empty, though its count still starts at the old number.
    const double start = _look.isBarHasty && _bar.moves() ? 0 : passBarFill(_bar.from, _bar.total);
    _filling->goTo(static_cast<int>(LAST_FRAME * (start + (end - start) * way)));
    // Rounded up, so the first coin counts as soon as the bar moves: from 3 to 5, a way of 0.1
    // shows 4 already, and 0 still shows 3.
    const double count = _bar.from + std::ceil((_bar.to - _bar.from) * way);
    _count->setText(join(static_cast<int>(count), "/", _bar.total));
}

void SeasonPassProgressBar::drawPack(bool isFull) {
    while (_pack->childCount() > 0) free(_pack->childAt(0));
    _pack->addChild(ImageUtil::createStaticMovie(
        isFull ? seasonPass::s_pass_open_pack_green_c2 : seasonPass::s_pass_close_pack_red_c2, _library));
    // A step's pack bears its number; the bank has a diamond instead.
    if (!_bar.isBank) {
        _pack->addChild(makePassText(_look, {0, 14}, join(_bar.number), 68, 110));
        return;
    }
    Image* diamond = _pack->addChild(ImageUtil::createNewImage(_atlas, ui::diamonds, {.rotation = 15}));
    diamond->alignPivot();
    diamond->setScale(0.6);
}

}  // namespace game
