/*
 * Runs a reward as a sequence of steps in front of a darkened screen. onStart builds the groups,
 * adds the flight as the first step, lets events add theirs, and calls startAnimate unless the
 * stage's owner wants to do so. From then on control goes back and forth: a step reports that it
 * has shown its things, the tap text appears, and the tap tells that same step to hide them. The
 * model's counters are updated once, after the flight or at the latest on disposal.
 */
#include "game/rewards/effect/RewardEffectController.h"

#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/calendar/Events.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/sound/OwnedSound.h"
#include "game/kit/texts/Language.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/Transform.h"
#include "game/kit/views/motion/LingeringShade.h"
#include "game/names/ui.h"
#include "game/rewards/effect/FlyingBoostersController.h"
#include "game/rewards/effect/ItemsTransformConfig.h"
#include "game/rewards/effect/SimplePresent.h"
#include "game/rewards/effect/TapToActionController.h"

namespace game {

namespace {

constexpr double DARKENING = 0.25;

}  // namespace

RewardEffectController::RewardEffectController(BoostersModel* model, RewardStage stage)
    : _model(model), _stage(std::move(stage)), _container(_stage.container), _title(_stage.title) {}

void RewardEffectController::onStart() {
    if (!_model) throw Error("Model == null");
    // Containers and sequence must exist before the first addStep, which hands the containers to
    // the step and adds it to the sequence.
    createContainers();
    _sequence = own(make<ViewControllersSequence>(this));
    listen(_sequence->completed(), on<&RewardEffectController::complete>(this));

    const auto flight = make<FlyingBoostersController>(_model);
    // Counters change as soon as the flight ends, without waiting for the steps of events.
    listen(flight->completed(), on<&RewardEffectController::updateCounters>(this));
    addStep(flight);
    // Asked after the flight was added, so that the events' steps come behind it.
    askEvents(events(), &Event::afterReward, *this, *_model);
    if (_stage.tune) _tune = own(make<OwnedSound>(*_stage.tune, OwnedSound::AGAIN_AND_AGAIN));
    if (!_stage.waitsForStartAnimate) startAnimate();
}

void RewardEffectController::createContainers() {
    if (!_container) _container = app()->layers->diamonds;
    // Darkness, present, title and effects all hang on this one group, so the end can fade or free
    // them together.
    _scene = _container->addChild(make<Group>());
    _blackBack = _scene->addChild(ImageUtil::createNewImage(app()->uiAtlas, ui::blackBackReal));
    _blackBack->setAlpha(0);
    Transform::stretchToScreen(_blackBack);

    const auto addAt = [this](Point place) {
        Group* group = _scene->addChild(make<Group>());
        group->setPosition(place);
        return group;
    };
    _presentContainer = addAt(effectPosition());
    _titleContainer = addAt({DeviceInfo::stageWidth() / 2, 0});
    _effectsContainer = addAt(effectPosition());
    if (_title) _titleContainer->addChild(_title);
}

Point RewardEffectController::effectPosition() const {
    const double top = DeviceInfo::safeZoneTop(), bottom = bannerTop();
    // With a safe zone from 40 and a banner at 1640 the middle is 840, and the present stands at
    // 720.
    return _stage.position.value_or(Point{DeviceInfo::stageWidth() / 2, (top + bottom) / 2 - 120});
}

void RewardEffectController::addStep(RewardStep* step) {
    step->effectsContainer = _effectsContainer;
    step->titleContainer = _titleContainer;
    listen(step->showAnimationCompleted, on<&RewardEffectController::onStepShown>(this));
    _sequence->add(step);
}

void RewardEffectController::startAnimate() {
    _blackBack->setTouchable(true);
    tween(_blackBack, DARKENING).to(ALPHA, 0.85);
    _titleContainer->setAlpha(0);  // until one can't read what lies behind it any more
    tween(_titleContainer, DARKENING).to(ALPHA, 1).delay(DARKENING);
    _tap = make<TapToActionController>(
        _stage.actionText.empty() ? getText("tap_to_continue") : _stage.actionText, _container);
    listen(_tap->onTapTouched, on<&RewardEffectController::onTap>(this));
    addController(_tap);

    // The present appears 0.35 s before the sequence starts, so it is there when the first items
    // come out of it.
    after(0.15, [this] {
        _present = make<SimplePresent>(PresentLook::of(_model->presentType));
        _presentContainer->addChild(_present->content());
    });
    after(0.5, [this] { _sequence->start(); });
}

void RewardEffectController::onStepShown(Object* step) {
    // The cast holds because addStep is the one place that connects this handler, and it does so
    // for RewardSteps. A step that shows several times is set here anew each time.
    _waitingStep = static_cast<RewardStep*>(step);
    // With 11 items or more the present closes before the tap; with 10 or fewer it stays until
    // then. The model's items count here, not the entries that the flight shows.
    if (_model->items.size() > ItemsTransformConfig::MOST_AROUND_A_PRESENT) closePresent();
    _tap->createTapTextOrSetVisible();
    tapToContinueShowedEvent.dispatch();
}

void RewardEffectController::onTap() {
    _tune = free(_tune);
    _tap->hideTapText();
    closePresent();
    // Asked before the step hides, while it is still the current one, since hiding may complete
    // it.
    if (_stage.endsInLight && _sequence->isLast()) tween(_blackBack, DARKENING).to(ALPHA, 0);
    // Taking the step out lets one showing be hidden once. A second tap finds none, and so can't
    // send the same items off again.
    if (RewardStep* step = std::exchange(_waitingStep, nullptr)) step->startHideAnimation();
}

void RewardEffectController::closePresent() {
    // Both onStepShown and onTap come here, for each step; after the first call there is nothing
    // left to close.
    if (SimplePresent* present = std::exchange(_present, nullptr)) present->startCloseAnimation();
}

void RewardEffectController::updateCounters() {
    // The flag is set before the update, so the flight's end and dispose can both call this. The
    // model may be null if onStart threw.
    if (_model && !std::exchange(_areCountersUpdated, true)) _model->updateCounters();
}

/// Its owner goes on at once and disposes it, so the darkness and the last sparks fade by themselves.
void RewardEffectController::onCompleted() {
    // Taking the scene out keeps dispose from freeing it while it fades. If the controller is
    // disposed before it completes, the scene is still there and goes at once.
    letLinger(std::exchange(_scene, nullptr));
    BaseViewController::onCompleted();
}

void RewardEffectController::dispose() {
    updateCounters();  // what waits for the flight mustn't be lost with it
    BaseViewController::dispose();
    _scene = free(_scene);
}

}  // namespace game
