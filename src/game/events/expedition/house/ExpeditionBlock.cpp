#include "game/events/expedition/house/ExpeditionBlock.h"

#include "game/events/expedition/house/HouseArt.h"
#include "game/events/expedition/names/location.h"
#include "game/events/expedition/run/ExpeditionGrid.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/rewards/Bonus.h"

namespace game {

namespace {

constexpr double UNTIL_IT_BREAKS = 53 / 60.0;  // the pick's last stroke has landed
constexpr double CORNER = -ExpeditionBlock::SIZE / 2;

}  // namespace

void ExpeditionBlock::build() {
    QuickView::build();
    _libraryDefault = houseLibrary();
    _atlasDefault = houseAtlas();
    if (_face.gift) {
        _treasure = _face.kind == BlockFace::LIVES
                        ? ImageUtil::createNewImage(houseAtlas(), expedition::game_el1)
                        : Bonus::createIcon(_face.gift->bonusName, _face.gift->count);
        if (_treasure) {
            addChild(_treasure)->alignPivot();
            _treasure->setVisible(false);
        }
    }
    const bool isChest = _face.kind == BlockFace::CHEST;
    _waiting = play(moviesOf(_number, _face.kind).waiting, isChest ? LOOP : ONCE,
                    {.onEnd = tied<Object*>([this] { wait(); })});
    if (!isChest && MathUtils::random() < 0.5) {
        _waiting->stopAt(0);
        wait();
    }
    _button =
        addChild(makeUnseenButton({SIZE, SIZE}, tied<TouchButton*>([this] { tapped.dispatch(_number); })));
    _button->setPosition(CORNER, CORNER);
    _button->setName(join("block ", _number));
}

Movie* ExpeditionBlock::play(MovieName name, Play play, const AniLook& look) {
    Movie* movie = drawAni(name, play, look);
    movie->setPosition(CORNER, CORNER);
    return movie;
}

/// A glint runs over it now and then.
void ExpeditionBlock::wait() {
    after(MathUtils::getRandom(3, 8), [this] { _waiting->goTo(0)->playOnce(); });
}

// ---- the pick

void ExpeditionBlock::breakApart(Callback<> done) {
    _button = free(_button);
    removeAllDelayedCalls();
    Movie* pick = drawAni(expedition::pick_hit_animation, ONCE);
    if (ExpeditionGrid::column(_number) == 0) pick->setScaleX(-1);
    after(UNTIL_IT_BREAKS, [=, this] { burst(done); });
}

void ExpeditionBlock::burst(Callback<> done) {
    _waiting->setVisible(false);
    if (_treasure) _treasure->setVisible(true);
    Movie* pieces = play(moviesOf(_number, _face.kind).breaking, ONCE,
                         {.vanishes = true, .onEnd = tied<Object*>([=, this] { showTreasure(done); })});
    content()->setChildIndex(pieces, content()->childIndex(_waiting));
}

void ExpeditionBlock::showTreasure(const Callback<>& done) {
    if (!_treasure) return done();
    tween(_treasure, 0.3).to(SCALE, 1.6).to(ALPHA, 0).onComplete(done);
}

// ---- for the player's eyes

void ExpeditionBlock::blink() {
    constexpr double BRIGHTER = 0.5, SECONDS = 0.28;
    constexpr int TIMES = 6;
    constexpr bool AND_BACK = true;
    const Ref light = make<Group>();  // its alpha is how bright the block is
    light->setAlpha(0);
    tween(light, SECONDS)
        .to(ALPHA, BRIGHTER)
        .repeat(TIMES, AND_BACK)
        .onUpdate(tied([=, this] { _waiting->setFilter(ColorMatrix().adjustBrightness(light->alpha())); }))
        .onComplete(tied([this] { _waiting->removeFilter(); }));
}

void ExpeditionBlock::pulse() {
    constexpr double SECONDS = 0.6;
    constexpr bool AND_BACK = true;
    Node* light = drawGraphics(expedition::stroke_light);
    light->setScale(1.2);
    light->setPosition(CORNER - 25, CORNER - 25);
    light->setAlpha(0.2);
    tween(light, SECONDS).to(ALPHA, 1).repeat(0, AND_BACK);
    tween(content(), SECONDS).to(SCALE, 1.1).repeat(0, AND_BACK);
}

}  // namespace game
