#include "game/events/build/location/BuildPurchase.h"

#include <cmath>

#include "game/events/build/BuildEventArt.h"
#include "game/events/build/dialogs/BuildLook.h"
#include "game/events/build/location/BuildActionButtons.h"
#include "game/events/build/location/BuildEventCurrencyCounter.h"
#include "game/events/build/location/BuildEventLocationScreen.h"
#include "game/events/build/location/BuildEventProgressBar.h"
#include "game/events/build/location/BuildEventUpgradeLocation.h"
#include "game/events/build/names/Cards.h"
#include "game/events/build/names/Sounds.h"
#include "game/events/build/names/location.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/layout/LockImage.h"
#include "game/names/Sounds.h"
#include "game/rewards/effect/RewardEffectController.h"

namespace game {

void BuildPurchase::onStart() {
    _busy = own(_place->dialogsQueueLock.hold());
    holdTouches(true);
    next();
}

void BuildPurchase::next() {
    constexpr void (BuildPurchase::*STEPS[])() = {&BuildPurchase::payPrice,    &BuildPurchase::waitForDialogs,
                                                  &BuildPurchase::changeThing, &BuildPurchase::fillBar,
                                                  &BuildPurchase::rest,        &BuildPurchase::openPresent,
                                                  &BuildPurchase::takePhoto,   &BuildPurchase::playFinale};
    if (_step == std::size(STEPS)) return complete();
    (this->*STEPS[_step++])();
}

void BuildPurchase::onCompleted() {
    holdTouches(false);
    _busy = free(_busy);
    _place->showInterface(true);
    BaseViewController::onCompleted();
}

void BuildPurchase::holdTouches(bool isHeld) {
    free(_touches);
    _touches = isHeld ? own(LockImage::hold()) : nullptr;
}

void BuildPurchase::payPrice() {
    _place->buttons()->trembleUpgrade();
    const Group* button = _place->buttons()->upgradeButton();
    const Group* thing = _place->upgradeLocation()->getBuildUpgradeElement(_bought.object.id)->buttonHolder();
    const Point target = button ? button->localToGlobal({112, 0}) : thing->localToGlobal({});
    _place->currency()->pay(target, tied(on<&BuildPurchase::next>(this)));
}

/// Nobody should miss how the thing wakes up.
void BuildPurchase::waitForDialogs() {
    constexpr double MOMENT = 0.4;
    if (!_place->isHaveActiveDialogs()) return next();
    holdTouches(false);
    after(MOMENT, [this] {
        holdTouches(true);
        waitForDialogs();
    });
}

void BuildPurchase::changeThing() {
    constexpr double UNTIL_LIGHT = 0.2;
    _place->showInterface(false);
    const auto isFirstOfTwo = std::make_shared<bool>(true);
    const auto oneHasEnded = tied([=, this] {
        if (!std::exchange(*isFirstOfTwo, false)) next();
    });
    _place->upgradeLocation()->getBuildUpgradeElement(_bought.object.id)->change(oneHasEnded);
    after(UNTIL_LIGHT, [=, this] { gatherLight(oneHasEnded); });
}

void BuildPurchase::gatherLight(const Callback<>& then) {
    const Point from =
        _place->upgradeLocation()->getBuildUpgradeElement(_bought.object.id)->startEffectPosition();
    const auto play = [&](MovieName name, Callback<> onEnd) {
        const auto end = tied<Object*>([onEnd] { onEnd(); });
        Movie* movie = own(ImageUtil::createOnePlayMovie(
            name, buildLocationAnimLib(), {.x = from.x, .y = from.y, .vanishes = true, .onEnd = end}));
        globalClock()->add(_place->content()->addChild(movie));
    };
    if (_bought.object.name == "Background") play(buildLocation::new_effect_appear_h2022_a2, {});
    play(buildLocation::effect_color_firefly_start_a1, tied([=, this] {
             playSound(buildSounds::RewardInCounterS);
             const BuildEventProgressBar* bar = _place->progressBar();
             if (!bar) return then();
             sendLight(from, bar->content()->localToGlobal({}), then);
         }));
}

/// Three lights, the later the paler. The last one's arrival is the end.
void BuildPurchase::sendLight(Point from, Point to, const Callback<>& then) {
    constexpr double FLIGHT = 0.6, NEXT = 0.1, FARTHEST = 1500;
    const double distance = std::trunc((to - from).length());
    Point middle = (from + to) * 0.5 + Point{0.3 * distance, 0};
    if (middle.x > FARTHEST) middle.x -= 0.6 * distance;
    for (int i = 0; i < 3; ++i) {
        Movie* light = own(ImageUtil::createLoopPlayMovie(
            buildLocation::effect_color_firefly_idle_a1, buildLocationAnimLib(), {.x = from.x, .y = from.y}));
        globalClock()->add(_place->content()->addChild(light));
        light->setAlpha(i == 0 ? 1 : 0.6 - 0.2 * i);
        light->setScale(1 - 0.1 * i);
        tween(light, FLIGHT).delay(NEXT * i).along(Path({middle, to})).onComplete(tied([=] {
            free(light);
            if (i == 0) playSound(Star3S);
            if (i == 2) then();
        }));
    }
}

void BuildPurchase::fillBar() {
    if (BuildEventProgressBar* bar = _place->progressBar())
        bar->update(tied(on<&BuildPurchase::next>(this)));
    else
        next();
}

void BuildPurchase::rest() {
    constexpr double REST = 0.8;
    if (_bought.state.showShare || _bought.isLast)
        after(REST, on<&BuildPurchase::next>(this));
    else
        next();
}

void BuildPurchase::openPresent() {
    if (!_bought.present) return next();
    holdTouches(false);
    const auto effect = make<RewardEffectController>(_bought.present);
    listen(effect->completed(), on<&BuildPurchase::next>(this));
    addController(effect);
}

void BuildPurchase::takePhoto() {
    if (!_bought.state.showShare) return next();
    holdTouches(false);
    const std::string& name = _bought.object.name;
    _place->takePhoto({"show_" + name, "share_" + name}, _bought.object.screenshotOffset,
                      tied(on<&BuildPurchase::next>(this)));
}

/// The whole place is glad.
void BuildPurchase::playFinale() {
    constexpr double UNTIL_SECOND_SOUND = 2.5, Y = 26;
    if (!_bought.isLast || !buildLook().hasFinale) return next();
    holdTouches(true);
    playSound(buildSounds::CardShuffleS);
    after(UNTIL_SECOND_SOUND, [] { playSound(buildSounds::CardApperanceS); });
    _place->upgradeLocation()->startFinalAnimations();
    const auto end = tied<Object*>([this] { next(); });
    Movie* finale = own(ImageUtil::createOnePlayMovie(buildCards::final_animation, buildLocationAnimLib(),
                                                      {.x = DeviceInfo::stageWidth() / 2,
                                                       .y = _place->upgradeLocation()->content()->y() + Y,
                                                       .onEnd = end}));
    globalClock()->add(_place->content()->addChild(finale));
}

}  // namespace game
