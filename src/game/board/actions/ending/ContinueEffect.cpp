#include "game/board/actions/ending/ContinueEffect.h"

#include "game/app/AppLayers.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/actions/bombs/RandomBombCreator.h"
#include "game/board/effects/MovieEffect.h"
#include "game/board/names/common.h"
#include "game/board/turn/TileManager.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/names/common.h"

namespace game {
namespace {

struct IconBounce {
    double seconds;
    Point growth, skew;
};
constexpr IconBounce ICON_BOUNCES[] = {{0.1, {0.29, 0.57}, {0, -19}},
                                       {0.16, {0.3, 0.74}, {-14, 0.3}},
                                       {0.12, {0.22, 0.09}, {0, -1.6}},
                                       {0.16, {0, 0}, {0, 0}}};

constexpr double ICON_FLIGHT_TIME = 0.4, MOVE_GAP = 0.2, DARKENING_TIME = 0.2;
// From the start.
constexpr double ICON_TAKES_OFF = 0.78, ICON_LANDS = ICON_TAKES_OFF + ICON_FLIGHT_TIME,
                 MOVES_COME = ICON_LANDS + 0.24, DARKNESS_LIFTS = MOVES_COME + Moves::PER_CONTINUE * MOVE_GAP,
                 BOMBS_COME = DARKNESS_LIFTS + DARKENING_TIME;

}  // namespace

void ContinueEffect::build() {
    BoardElement::build();
    for (int move = 0; move < Moves::PER_CONTINUE; ++move)
        after(MOVES_COME + move * MOVE_GAP, on<&ContinueEffect::addMove>(this));
    after(BOMBS_COME, on<&ContinueEffect::putNextBomb>(this));
    if (!hasShow()) return;

    playSound(ExtraMovesS);
    own(AndroidBackButton::getInstance()->lock());
    createContent(appLayers()->dialog);
    darken();
    if (loc()->panels) liftCounter();
    if (_icon) takeIcon();
}

/// A star bursts on the number, which stands in the lower half of the counter.
void ContinueEffect::addMove() {
    loc()->moves->add(1);
    if (!_counter) return;
    const Rectangle area = _counter->bounds(nullptr);
    const Spot star = {.scale = 0.4, .rotation = 360 * loc()->showChance.real()};
    show<MovieEffect>(common::particl_star_2, Point{area.x + 0.5 * area.width, area.y + 0.65 * area.height},
                      appLayers()->gate, star);
}

void ContinueEffect::putNextBomb() {
    const auto left = std::ranges::find_if(_extraBombs, [](int count) { return count > 0; });
    if (left == _extraBombs.end()) return finish();
    --*left;
    auto* creator = own(make<RandomBombCreator>(TileBomb1 + static_cast<int>(left - _extraBombs.begin())));
    listen(creator->finishedEvent, on<&ContinueEffect::putNextBomb>(this));
    creator->init();
}

void ContinueEffect::finish() {
    destroy();
    loc()->outcome.isPreDefeated = false;
    if (_hasBombs)
        loc()->tileManager->checkOnStartFalling();
    else
        loc()->checkOnLevelFinishing();
}

/// It takes all touches, also when it has faded.
void ContinueEffect::darken() {
    Image* dark = addChild(ImageUtil::createSquare(
        commonAtlas(), common::blackBack,
        {.width = DeviceInfo::stageWidth(), .height = DeviceInfo::stageHeight(), .touchable = true}));
    dark->setAlpha(0);
    tween(dark, DARKENING_TIME, globalClock()).to(ALPHA, 1);
    tween(dark, DARKENING_TIME).delay(DARKNESS_LIFTS).to(ALPHA, 0);
}

/// The counter shines above the darkness.
void ContinueEffect::liftCounter() {
    _counter = loc()->panels->movesCounter();
    if (!_counter) return;
    _counterHome = _counter->parent();
    _counterDepth = _counterHome->childIndex(_counter);
    Group* holder = addChild(make<Group>());
    holder->setPosition(_counterHome->localToGlobal({}));
    holder->addChild(_counter);
    after(ICON_LANDS, on<&ContinueEffect::bumpCounter>(this));
}

void ContinueEffect::destroy() {
    const Ref<Node> counter = std::exchange(_counter, nullptr);
    if (counter && !counter->isDisposed() && !_counterHome->isDisposed())
        _counterHome->addChildAt(counter, std::min(_counterDepth, _counterHome->childCount()));
    BoardElement::destroy();
}

/// It stays where the player saw it, and as large.
void ContinueEffect::takeIcon() {
    const Rectangle seen = _icon->bounds(nullptr);
    addChild(_icon)->alignPivot();
    _icon->setPosition(content()->globalToLocal({seen.x + seen.width / 2, seen.y + seen.height / 2}));
    _icon->setSize(seen.width, seen.height);
    bounceIcon();
    after(ICON_TAKES_OFF, on<&ContinueEffect::flyIcon>(this));
}

void ContinueEffect::bounceIcon() {
    double time = 0;
    for (const auto& [seconds, growth, skew] : ICON_BOUNCES) {
        tween(_icon, seconds)
            .delay(time)
            .to(SCALE_X, _icon->scaleX() + growth.x)
            .to(SCALE_Y, _icon->scaleY() + growth.y)
            .to(SKEW_X, toRadians(skew.x))
            .to(SKEW_Y, toRadians(skew.y));
        time += seconds;
    }
    after(time, [this] { show<MovieEffect>(common::particl_star_2, _icon->position(), appLayers()->gate); });
}

void ContinueEffect::flyIcon() {
    const Point to = content()->globalToLocal(loc()->movesCounterPlace());
    const double scale = _icon->scale() * 188 / std::max(_icon->height(), 1.0);
    tween(_icon, ICON_FLIGHT_TIME)
        .to(X, to.x)
        .to(Y, to.y)
        .to(SCALE, scale)
        .ease("easeInQuad")
        .onComplete(tied([this] { _icon = free(_icon); }));
}

void ContinueEffect::bumpCounter() {
    const double x = _counter->x(), scale = _counter->scale();
    tween(_counter, 0.08).to(X, x - 12).to(SCALE, 1.2 * scale);
    tween(_counter, 0.16).delay(0.08).to(X, x).to(SCALE, scale);
}

}  // namespace game
