#include "game/events/seasonPass/around/SeasonPassProgressCounterView.h"

#include "game/calendar/Events.h"
#include "game/events/seasonPass/ladder/SeasonPassMainDialog.h"
#include "game/events/seasonPass/look/PassArt.h"
#include "game/events/seasonPass/names/Sounds.h"
#include "game/events/seasonPass/names/level.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/KitArt.h"
#include "game/names/Sounds.h"

namespace game {

namespace {

using namespace seasonPass;

constexpr Point COIN{0, -46}, FILLING{-165, 36}, PACK{168, 66};
constexpr double COIN_SCALE = 1.44;
constexpr double ARRIVAL = 2, COUNTING = 2.6, FILLS = 3, SHINES = 3.2, OPENS = 3.45;  // seconds
constexpr int LAST_FRAME = 99;

int frameOf(int points, const PassBar& bar) {
    return static_cast<int>(LAST_FRAME * passBarFill(points, bar.total));
}

MovieName arrivalOf(int points) {
    switch (points) {
        case 2:
            return s_pass_coin_gift_icon_a2;
        case 3:
            return s_pass_coin_gift_icon_a3;
        case 5:
            return s_pass_coin_gift_icon_a5;
        default:
            return s_pass_coin_gift_icon_a1;
    }
}

}  // namespace

void SeasonPassProgressCounterView::build() {
    QuickView::build();
    const ResourceLoadLibrary art = SeasonPassResourceManager::smallArt("level");
    _libraryDefault = eventLibrary(art);
    _atlasDefault = game::eventAtlas(art);
    auto* pass = theSeasonPass();
    listen(pass->seasonClosed, on<&View::destroy>(this));
    draw(counterBar(pass->season(), _before, false));
}

void SeasonPassProgressCounterView::draw(const PassBar& bar) {
    const PassLook& look = *theSeasonPass()->look();
    _drawn = addChild(make<Group>());
    _filling = _drawn->addChild(
        ImageUtil::createPsevStaticMovie(s_pass_blue_progress_bar_load_a3, libraryDefault()));
    _filling->setPosition(FILLING);
    _filling->goTo(frameOf(bar.from, bar));
    _count = _drawn->addChild(
        makePassText(look, FILLING + Point{165, 44}, join(bar.from, "/", bar.total), 56, 210));
    addCoins();
    drawPack(bar, bar.isFull() && !bar.moves());
    TouchButton* button =
        _drawn->addChild(makeUnseenButton({460, 300}, on<&SeasonPassProgressCounterView::onTap>(this)));
    button->setPosition(-210, -150);
    button->setName("coins");
    if (_points > 0) arrive(bar);
    if (bar.isFull() && !bar.moves()) beat();
}

void SeasonPassProgressCounterView::addCoins() {
    _coin = _drawn->addChild(ImageUtil::createNewImage(atlasDefault(), s_pass_coin_gift_icon_s1));
    _coin->alignPivot();
    _coin->setPosition(COIN);
    _coin->setScale(COIN_SCALE);
}

void SeasonPassProgressCounterView::drawPack(const PassBar& bar, bool isFull) {
    _pack = free(_pack);
    _pack = _drawn->addChild(make<Group>());
    _pack->setPosition(PACK);
    _pack->addChild(ImageUtil::createStaticMovie(
        isFull || bar.isBank ? s_pass_open_pack_green_c1 : s_pass_close_pack_red_c1, libraryDefault()));
    if (bar.isBank) {
        Image* diamond =
            _pack->addChild(ImageUtil::createNewImage(uiAtlas(), ui::diamonds, {.rotation = 15}));
        diamond->alignPivot();
        diamond->setScale(0.6);
    } else {
        _pack->addChild(makePassText(*theSeasonPass()->look(), {0, 8}, join(bar.number), 64, 110));
    }
}

/// The coins fly in, the number counts, the bar fills, and what is full springs open.
void SeasonPassProgressCounterView::arrive(const PassBar& bar) {
    after(ARRIVAL, [this] {
        playSound(CoinsPurchasedS);
        Movie* coins = _drawn->addChild(ImageUtil::createOnePlayMovie(arrivalOf(_points), libraryDefault()));
        globalClock()->add(coins);
        coins->setPosition(COIN);
        coins->setScale(1.25);
        _coin->setVisible(false);
    });
    if (!bar.moves()) return;
    after(COUNTING, [this, bar] {
        _count->tweenNumberSuffix = join("/", bar.total);
        _count->tweenNumber(bar.to, bar.from, 1);
    });
    after(FILLS, [this, bar] {
        _filling->goTo(frameOf(bar.from, bar))->playTo(frameOf(bar.to, bar));
        globalClock()->add(_filling);
    });
    if (!bar.isFull()) return;
    after(SHINES, [this] {
        constexpr double FLASH = 0.25;
        Node* glow = drawGraphics(season_pass_icon_effect_s1);
        glow->alignPivot();
        glow->setPosition(COIN);
        glow->setScale(1.56);
        glow->setAlpha(0);
        tween(glow, FLASH).to(SCALE, 2.75).to(ALPHA, 1);
        tween(glow, FLASH).delay(FLASH).to(SCALE, 2.9).to(ALPHA, 0);
    });
    after(OPENS, [this, bar] {
        if (!bar.isBank) drawPack(bar, true);
        tween(_pack, 0.2).to(SCALE, 1.1).repeat(2, true);
        beat();
    });
}

/// Like a heart: it calls for a visit to the ladder.
void SeasonPassProgressCounterView::beat() {
    constexpr double PAUSE = 0.5, GROWS = 0.2, SHRINKS = 0.4, BEAT = GROWS + SHRINKS;
    for (const double start : {PAUSE, PAUSE + BEAT}) {
        tween(_drawn, GROWS).delay(start).to(SCALE, 1.05);
        tween(_drawn, SHRINKS).delay(start + GROWS).to(SCALE, 1);
    }
    after(PAUSE + 2 * BEAT, on<&SeasonPassProgressCounterView::beat>(this));
}

void SeasonPassProgressCounterView::onTap() {
    playSound(ClickS);
    if (SeasonPassMainDialog* ladder = SeasonPassMainDialog::open())
        listen(ladder->removeEvent, on<&SeasonPassProgressCounterView::onLadderClosed>(this));
}

void SeasonPassProgressCounterView::onLadderClosed() {
    const Season& season = theSeasonPass()->season();
    if (!season.takesPoints() && season.owedPrizes().empty()) return destroy();
    removeAllDelayedCalls();
    while (content()->childCount() > 0) free(content()->childAt(0));
    _points = 0;
    draw(counterBar(season, _before, true));
}

}  // namespace game
