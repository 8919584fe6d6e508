#include "game/events/build/location/BuildEventCurrencyCounter.h"

#include "game/app/AppLayers.h"
#include "game/events/build/BuildEventArt.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/dialogs/BuildLook.h"
#include "game/events/build/location/BuildBonusAnimator.h"
#include "game/events/build/names/ui.h"
#include "game/events/build/progress/BuildEventPurse.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/Lift.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"
#include "game/play/giver/OpeningBonus.h"
#include "game/shop/DiamondsCounter.h"

namespace game {

namespace {

constexpr Point PLATE{328, 130};
constexpr double X = 566;

}  // namespace

void BuildEventCurrencyCounter::build() {
    QuickView::build();
    setPosition({X, DiamondsCounter::rowY()});
    drawGraphics(ui::ui_counter_bg);
    size(static_cast<int>(PLATE.x), static_cast<int>(PLATE.y));
    _shown = buildPurse()->shown();
    _number = addChild(makeTextAround({206, 60}, join(_shown), 86, {.maxWidth = 190}));

    const BuildLook& look = buildLook();
    _icon = addChild(ImageUtil::createNewImage(buildUIAtlas(), buildUi::bigger_game_el1));
    _icon->setPosition(look.currency + Point{_icon->width(), _icon->height()} * (look.currencyScale / 2));
    _icon->alignPivot();
    _icon->setScale(look.currencyScale);
}

void BuildEventCurrencyCounter::show(int count) {
    playCurrencySound();
    if (count < _shown) playDecrease();
    if (count > _shown) pop();
    _shown = count;
    _number->setText(join(count));
}

void BuildEventCurrencyCounter::pop() {
    constexpr double BEAT = 0.1;
    const double scale = buildLook().currencyScale;
    globalClock()->removeTweens(_icon);
    _icon->setScale(scale);
    tween(_icon, BEAT).to(SCALE, scale + 0.05).repeat(2, true);
}

void BuildEventCurrencyCounter::playDecrease() {
    if (!_icon->isVisible()) return;  // the last one still goes
    _icon->setVisible(false);
    const auto end = [this] { _icon->setVisible(true); };
    drawAni(buildUi::game_el_anim_decrease_a2, ONCE,
            {.vanishes = true, .onEnd = tied<Object*>(end), .library = buildUIAnimLib()})
        ->setPosition(_icon->position());
}

// ---- in

void BuildEventCurrencyCounter::countArriving(Callback<> done) {
    auto* animator = own(make<BuildBonusAnimator>(content()->localToGlobal(_icon->position())));
    animator->particleCountStrategy =
        theBuildEvent()->config().isCard() ? cardParticleCount : generalParticleCount;
    appLayers()->superDialog->addChild(animator->content());
    animator->onSelectedPanel();
    Lift* lift = own(make<Lift>(content(), appLayers()->superDialog));
    listen(animator->landed, [this](Object*, int share) { show(_shown + share); });
    listenOnce(animator->EventBonusesEndFly, [=, this] {
        buildPurse()->onArrived();
        free(lift);
        after(OpeningBonus::REMOVAL_TIME, [animator] { free(animator); });
        done();
    });
    const std::string name(buildUi::decoration_tile_element);
    animator->startBoostersAnimation({{{name, buildPurse()->arriving()}}},
                                     Point{DeviceInfo::stageWidth(), DeviceInfo::stageHeight()} * 0.5,
                                     "decoration");
}

// ---- out

void BuildEventCurrencyCounter::pay(Point target, Callback<> done) {
    constexpr int LIGHTS = 16;
    constexpr double FIRST = 0.8, NEXT = 0.07;
    show(buildPurse()->shown());
    for (int i = 1; i <= LIGHTS; ++i)
        after(FIRST + NEXT * (i - 1), [=, this] { launch(target, i == LIGHTS ? done : Callback<>()); });
}

void BuildEventCurrencyCounter::launch(Point target, const Callback<>& done) {
    constexpr double SPEED = 1600;
    playSound(AddBoosterS);
    const Point start = content()->localToGlobal(_icon->position());
    Image* light = own(appLayers()->superDialog->addChild(
        ImageUtil::createNewImage(buildUIAtlas(), buildUi::decoration_tile_element)));
    light->alignPivot();
    light->setPosition(start);
    light->setScale(0.5);
    tween(light, (target - start).length() / SPEED)
        .along(BuildBonusAnimator::pathOf(start, target))
        .onComplete(tied([=] {
            free(light);
            done();
        }));
}

}  // namespace game
