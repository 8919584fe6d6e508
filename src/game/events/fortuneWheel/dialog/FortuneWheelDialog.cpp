/*
 * Runs the booth as a cycle around showState, which reads the manager's state, releases the hold
 * _show and arms the hub if a spin is possible. A tap on the hub takes the hold again and asks the
 * manager for a spin; the wheel then turns to the sector it was given, and its stop starts the
 * reward effect. After the prize the cycle returns to showState, either at once or after one wheel
 * has rolled away and the next has rolled in. Every way out of a tap has to end in showState, or
 * the hold would stay taken.
 */
#include "game/events/fortuneWheel/dialog/FortuneWheelDialog.h"

#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/app/DiamondsBehind.h"
#include "game/app/GamePlayConfig.h"
#include "game/calendar/TimerElement.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/events/fortuneWheel/dialog/FortuneHero.h"
#include "game/events/fortuneWheel/dialog/FortuneWheel.h"
#include "game/events/fortuneWheel/dialog/FreeSpinButtons.h"
#include "game/events/fortuneWheel/names/Sounds.h"
#include "game/events/fortuneWheel/names/fortuneWheel.h"
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/sound/MusicManager.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/mobile/ads/RewardedAdsManager.h"
#include "game/names/Sounds.h"
#include "game/rewards/effect/RewardEffectController.h"
#include "game/shop/candies/CandiesCounter.h"

namespace game {

namespace {

constexpr Point HUB{655, 968}, WHEEL_BUTTONS{655, 212};
constexpr double MUSIC_FADE = 0.245;
// With FROM_RIGHT the new wheel starts at x = 1500 and the old one ends at x = -1500; FROM_LEFT
// swaps the signs.
constexpr double HOP = 40, GROUND = 186, WAY = 1500;  // of a wheel that leaves its axis, or comes to it

FortuneWheelManager* manager() { return FortuneWheelManager::getInstance(); }

// Two states are excluded and the others pass, so the tutorial and a spin for an advert count as
// ready, too.
bool canSpin() {
    const FortuneRules::State state = manager()->state();
    return state != FortuneRules::TIMER && state != FortuneRules::VIEW_LIMIT_REACHED;
}

/// Above a ticket that was won.
Node* ticketTitle() {
    const double top = DeviceInfo::safeZoneTop();
    Group* title = make<Group>();
    // Heights count from the lower edge of the safe zone, so a notch moves both lines down
    // together.
    const auto add = [&](std::string_view text, double size, double y) {
        title->addChild(makeTextAround({0, top + y}, text, size, {.maxWidth = 1420, .shadow = TextShadow{}}));
    };
    add(getText("fortune_ticket_title"), 140, 300);
    add(getText("fortune_ticket_desc"), 78, 430);
    return title;
}

}  // namespace

// ---- the booth

DialogLook FortuneWheelDialog::look() const {
    const ResourceLoadLibrary set = FortuneWheelManager::dialogSet();
    return {.frame = {fortuneWheel::fortune_wheel_dialog_pb, 1310, 1656, -32, 780, {-66, -24}},
            .title = getText("fortune_title"),
            .isLockedUntilItStands = true,
            .library = eventLibrary(set),
            .atlas = eventAtlas(set)};
}

// The same test is repeated in showState, because the event can end while the booth is open.
bool FortuneWheelDialog::isStillDue() const { return manager()->IsEventReady(); }

/// Below it stands the penguin. Where there is little room he is smaller, and the booth, too.
void FortuneWheelDialog::adaptDialogSize() {
    // With a frame 1656 high and room for 2000, the scale is (2000 - 440) / 1656 = 0.94 and no
    // rest remains. With room for 2396 the scale stops at 1, the rest is 300 and the booth moves
    // down by a third of it, 100. Below a scale of 0.72 the rest is negative, and max keeps the
    // booth from sliding upwards.
    constexpr double TOP = 110, HERO = 440;
    const double room = bannerTop() - DeviceInfo::safeZoneTop() - TOP;
    const double scale = std::clamp((room - HERO) / frame().height, 0.72, 1.0);
    const double rest = room - HERO - frame().height * scale;
    _panel->setScale(scale);
    _panel->setPosition((DeviceInfo::stageWidth() - frame().width * scale) / 2,
                        DeviceInfo::safeZoneTop() + TOP + std::max(0.0, rest / 3));
}

void FortuneWheelDialog::fill() {
    const int first = manager()->rules().firstWheel();
    // This must precede addWheel, which asks the manager for the current step and builds the wheel
    // with that step's prizes.
    if (first != manager()->wheelStep()) manager()->swapWheelState(first);
    _diamondsBehind = own(DiamondsBehind::hold());
    app()->mus->playLoop(fortuneWheel::FortuneDialogMusic, MUSIC_FADE);
    // The stage is added before the spin button, so that wheels put on it later still turn behind
    // the hub.
    _stage = addChild(make<Group>());
    _stage->setPosition(HUB);
    _wheel = addWheel();
    addSpinButton();
    _buttons = addChild(make<FreeSpinButtons>(eventLibrary(), tied<int>([this](int wheel) {
                                                  // The manager changes first: changeWheel only moves
                                                  // pictures, and rollIn later builds whichever wheel
                                                  // the manager then names.
                                                  manager()->swapWheelState(wheel);
                                                  changeWheel(FROM_RIGHT);
                                              })));
    _buttons->setPosition(WHEEL_BUTTONS);
    addHero();
    showHub(PLAIN);
    // showHub(PLAIN) has hidden the sign and disabled the button. The sign may show already while
    // the dialog arrives, but taps wait for showState.
    _spinSign->setVisible(canSpin());
    CloudLog::logDialogsShowing("fortune_wheel_dialog", "FortuneWheel");
}

FortuneWheel* FortuneWheelDialog::addWheel() {
    const int step = manager()->wheelStep();
    const Ref wheel =
        make<FortuneWheel>(step, manager()->config().prizesOf(step), eventLibrary(), eventAtlas());
    _stage->addChild(wheel->content());
    // Events belong to one wheel object, so each wheel that rolls in has to be connected anew
    // here.
    listen(wheel->startSlowingEvent, on<&FortuneWheelDialog::onSlowing>(this));
    listen(wheel->stopEvent, on<&FortuneWheelDialog::onStopped>(this));
    return wheel;
}

void FortuneWheelDialog::addSpinButton() {
    Group* face = make<Group>();
    face->addChild(ImageUtil::createStaticMovie(fortuneWheel::btn_spin, eventLibrary(), {.touchable = true}));
    _spinSign = face->addChild(ImageUtil::createNewImage(eventAtlas(), fortuneWheel::arrow_spin));
    // The pivot goes to the middle, or the endless-looking turn would swing the sign around its
    // corner.
    _spinSign->alignPivot();
    _spinSign->setScale(1.32);
    tween(_spinSign, 2).to(ROTATION, toRadians(360)).ease("linear").repeat(0);
    _spinButton = addChild(ButtonUtil::createDisplayObjectsButton(
        face, nullptr, std::nullopt, on<&FortuneWheelDialog::onSpinTapped>(this)));
    _spinButton->setPosition(HUB);
    _spinButton->setName("spin");
}

void FortuneWheelDialog::addHero() {
    constexpr double HEIGHT = 640, FROM_EDGE = 250, ABOVE_BANNER = 50;
    // The hero fills what is left between booth and banner, so the panel needs its final position
    // and scale before this. If 500 is left, he gets (500 + 60) / 640 = 0.875; he is full-sized
    // from 580 on and never smaller than 0.66.
    const double below = bannerTop() - _panel->y() - frame().height * _panel->scaleY();
    const double scale = std::clamp((below + 60) / HEIGHT, 0.66, 1.0);
    _hero = make<FortuneHero>(eventLibrary(), eventAtlas());
    content()->addChild(_hero->content());
    _hero->setPosition({DeviceInfo::stageWidth() - FROM_EDGE * scale, bannerTop() - ABOVE_BANNER});
    _hero->content()->setScale(scale);
    _hero->come();
}

void FortuneWheelDialog::onDialogShowEnd() {
    EventDialog::onDialogShowEnd();
    showState();
}

void FortuneWheelDialog::step() {
    EventDialog::step();
    // There is no wheel between the end of changeWheel's roll and the start of rollIn.
    if (_wheel) _wheel->step();
}

void FortuneWheelDialog::startDestroy() {
    // The hero is made only in fill, so he tells whether the booth was ever filled. Without that
    // the day's plays stay as they are.
    if (_hero) {
        _hero->leave();
        manager()->resetDayPlays();
    }
    EventDialog::startDestroy();
}

void FortuneWheelDialog::destroy() {
    // The same sign is used for the music: only fill started the booth's tune, so only then is the
    // map's tune put back.
    if (_hero) app()->mus->playLoop(MenuS, MUSIC_FADE);
    EventDialog::destroy();
}

// ---- what the player can do now

void FortuneWheelDialog::showState() {
    if (isClosing()) return;
    // The hold is released before the state is judged, so that each of the branches below leaves
    // the dialog open to taps.
    _show.release();
    if (!manager()->IsEventReady()) return forceClose();  // it has been switched off meanwhile
    const FortuneRules::State state = manager()->state();
    _buttons->refresh();
    showHub(canSpin() ? TO_BE_TURNED : PLAIN);
    // The old countdown goes first, whatever the state, so two can never lie over each other on
    // the hub.
    _countdown = free(_countdown);
    if (state == FortuneRules::TIMER) showCountdown();

    // The first spin is a present that nobody should miss.
    const bool canLeave =
        state != FortuneRules::TUTORIAL || manager()->rules().spinCount(manager()->wheelStep()) == 0;
    // In the tutorial the door is shut only while the current wheel has a spin left; with none,
    // the player could otherwise neither spin nor leave. The back button gets the same answer, and
    // since it captures the value, it is set anew on each call.
    _closeBtn->setEnabled(canLeave);
    setAndroidBackButtonAction(on(this, [this, canLeave] {
        if (canLeave) onClose();
    }));

    // At the limit the booth closes by itself after a short look, unless a free spin remains that
    // can be reached through the buttons. The hero has no tip for this state.
    if (state == FortuneRules::VIEW_LIMIT_REACHED) {
        if (!manager()->rules().hasFreeSpin()) after(0.7, [this] { forceClose(); });
        return;
    }
    _hero->say(tip());
}

// The general tip is what remains: the tutorial, and a spin that is ready on the wooden wheel.
std::string FortuneWheelDialog::tip() const {
    const FortuneRules::State state = manager()->state();
    const int wheel = manager()->wheelStep();
    if (state == FortuneRules::TIMER) return getText("fortune_on_timer");
    if (state == FortuneRules::CAN_WATCH_AD) return getText("fortune_pre_spin");
    const bool hasTicket = state == FortuneRules::CAN_SPIN;
    if (hasTicket && wheel == FortuneWheelData::SILVER) return getText("fortune_tip_first_ticket");
    if (hasTicket && wheel == FortuneWheelData::GOLD) return getText("fortune_tip_second_ticket");
    return getText("fortune_tip_dialog");
}

void FortuneWheelDialog::showHub(Hub hub) {
    constexpr double FIRST_HINT = 2;
    // A waiting hint and a visible hand are both dropped on every change, so at most one chain of
    // hints runs and no hand points at a disabled hub.
    free(_nextHint.get());
    _hint = free(_hint);
    _spinButton->setEnabled(hub == TO_BE_TURNED);
    _spinSign->setVisible(hub == TO_BE_TURNED);
    const double scale = hub == AWAY ? 0 : 1;
    // No tween starts if the size is right already; going from PLAIN to TO_BE_TURNED must not make
    // the hub bounce.
    if (_spinButton->scale() != scale)
        tween(_spinButton, 0.4).to(SCALE, scale).ease(hub == AWAY ? "easeInBack" : "easeOutElastic");
    if (hub == TO_BE_TURNED) _nextHint = after(FIRST_HINT, on<&FortuneWheelDialog::showHint>(this));
}

// Renews itself: the first hand comes 2 seconds after the hub is armed, the next ones 5 seconds
// after the one before. The chain ends when showHub frees _nextHint.
void FortuneWheelDialog::showHint() {
    constexpr double PAUSE = 5;
    free(_hint);
    _hint = addChild(ImageUtil::createOnePlayMovie(
        fortuneWheel::hand_anim, eventLibrary(),
        {.x = HUB.x + 30, .y = HUB.y + 30, .onEnd = tied<Object*>([this] { _hint = free(_hint); })}));
    globalClock()->add(_hint);
    _nextHint = after(PAUSE, on<&FortuneWheelDialog::showHint>(this));
}

void FortuneWheelDialog::showCountdown() {
    _countdown = addChild(
        make<TimerElement>(TimerLook{.maxWidth = 180, .size = 72, .color = WHITE, .mode = TimerData::SHORT}));
    _countdown->setPosition(HUB - Point{0, 40});
    // The pause before the new state is asked for hangs on the countdown, not on the dialog, so it
    // goes when changeWheel frees the countdown. The listener is set before the timer starts, so
    // that an early end is heard.
    listen(_countdown->TimerExpiredEvent, [this] {
        // Not if another wheel is chosen in this very moment.
        _countdown->after(0.1, [this] {
            if (RewardedAdsManager::isAdAvailable()) playSound(fortuneWheel::Fortune_sound1);
            showState();
        });
    });
    _countdown->StartTimer(manager()->rules().getTimeForNewSpin());
}

// ---- a spin

void FortuneWheelDialog::onSpinTapped() {
    // The hold is taken before the manager is asked, because the answer comes by callback and a
    // second tap must not ask again. An empty answer leads to showState, which gives the hold
    // back.
    _show = lock();
    showHub(PLAIN);
    manager()->spin(_wheel->sectors(), tied<std::optional<FortuneSpin>>(
                                           [this](const auto& spin) { spin ? show(*spin) : showState(); }));
}

void FortuneWheelDialog::show(const FortuneSpin& spin) {
    // Kept beyond this call: onStopped and onPrizeTaken read the prize and the next wheel from it.
    _spin = spin;
    playSound(fortuneWheel::FortuneSpinTapS);
    _hero->hush();
    _hero->act(FortuneHero::CLAPPING);
    _buttons->refresh();
    Movie* burst =
        ImageUtil::createOnePlayMovie(fortuneWheel::effect_wheel, eventLibrary(), {.vanishes = true});
    burst->setAlpha(0.6);
    burst->setBlend(Blend::ADD);
    globalClock()->add(_stage->addChild(burst));
    // The manager was given this wheel's own sectors, in the order in which they lie, so the
    // number fits the wheel that is showing.
    _wheel->spin(spin.sector);
}

void FortuneWheelDialog::onSlowing() {
    after(1, [this] {
        _hero->act(FortuneHero::TENSE);
        playSound(fortuneWheel::FortunePenguinWateS);
    });
}

/// The diamonds' counter comes back above the booth for the prize, with its darkness: on tablets it covers
/// the title.
void FortuneWheelDialog::onStopped() {
    playSound(fortuneWheel::FortuneWinS);
    _hero->act(FortuneHero::GLAD);
    const bool isTicket = _spin->prize.ticketFor() > 0;
    if (_spin->prize.gift().bonusName == GamePlayConfig::BONUS_CANDY) showCandies();
    const auto effect = make<RewardEffectController>(
        _spin->reward, isTicket
                           ? RewardStage{.title = ticketTitle(), .tune = fortuneWheel::Fortune_win_ticket}
                           : RewardStage{});
    listen(effect->completed(), on<&FortuneWheelDialog::onPrizeTaken>(this));
    // The hold is given up before the effect runs and taken again in onPrizeTaken.
    _diamondsBehind = free(_diamondsBehind);
    run(effect);
}

void FortuneWheelDialog::showCandies() {
    // The counter hangs in a layer outside the dialog, so the dialog owns it to have it end with
    // itself.
    _candies = own(make<CandiesCounter>(Point{50, 0}));
    appLayers()->diamonds->addChild(_candies->content());
    _candies->slideIn();
}

void FortuneWheelDialog::onPrizeTaken() {
    // The pointer is emptied before the counter slides out, so a later prize without candies
    // cannot send the same one away again.
    if (CandiesCounter* candies = std::exchange(_candies, nullptr)) candies->slideOut();
    _diamondsBehind = own(DiamondsBehind::hold());
    // A ticket brings its wheel from the right; a mere change of wheel after the spin comes from
    // the left. Neither sets the step, so the manager must have moved on already. Without a change
    // the cycle closes here.
    if (_spin->prize.ticketFor() > 0) return changeWheel(FROM_RIGHT);
    if (_spin->nextWheel != _spin->wheel) return changeWheel(FROM_LEFT);
    showState();
}

// ---- another wheel

/// The old one hops off its axis and rolls away.
void FortuneWheelDialog::changeWheel(Direction direction) {
    // After a spin the hold is still taken; after a tap on the wheels' buttons it is not.
    if (!_show.isHeld()) _show = lock();
    playSound(fortuneWheel::Fortune_change_wheel_1);
    _countdown = free(_countdown);
    _hero->hush();
    _buttons->refresh();
    showHub(AWAY);
    _wheel->showArrow(false);
    Group* leaving = _wheel->content();
    // The three tweens follow one another by their delays: up from 0.5 to 0.6 seconds, down to the
    // ground until 0.95, then rolling until 1.95. Changing one duration means shifting the later
    // delays.
    tween(leaving, 0.1).to(Y, -HOP).delay(0.5).ease("easeOut");
    tween(leaving, 0.35).to(Y, GROUND).delay(0.6).ease("easeOutBounce");
    tween(leaving, 1)
        .to(X, -WAY * direction)
        .to(ROTATION, toRadians(-180 * direction))
        .delay(0.95)
        .ease("easeIn")
        .onComplete(tied([this, direction] {
            // The old wheel is freed before the next is made, and step copes with the gap. Only a
            // wheel from the right is announced with its number.
            _wheel = free(_wheel);
            const auto next = tied([this, direction] { rollIn(direction); });
            direction == FROM_RIGHT ? showNumber(next) : next();
        }));
}

void FortuneWheelDialog::showNumber(Callback<> then) {
    playSound(fortuneWheel::Fortune_round);
    std::string text = getText("fortune_round");
    // Three characters are the length of the placeholder; a translation without it is shown as it
    // is.
    if (const size_t place = text.find("{0}"); place != text.npos)
        text.replace(place, 3, join(manager()->wheelStep()));
    Node* number = _stage->addChild(makeTextAround({0, -400}, text, 140, {.shadow = TextShadow{.y = 10}}));
    number->setAlpha(0);
    tween(number, 0.1).to(Y, -200).to(ALPHA, 1).ease("linear");
    // The number is visible by 0.1 seconds, stays until 1.4 and is gone at 1.6. It is freed before
    // the next step begins.
    tween(number, 0.2).to(Y, 0).to(ALPHA, 0).delay(1.4).ease("linear").onComplete(tied([number, then] {
        free(number);
        then();
    }));
}

void FortuneWheelDialog::rollIn(Direction direction) {
    playSound(fortuneWheel::Fortune_change_wheel_2);
    _wheel = addWheel();
    Group* coming = _wheel->content();
    // The wheel starts half a turn away, so rotation and way reach 0 together after 1 second. Then
    // it hops from the ground at 186 to -40 and drops onto the axis at 1.4 seconds, where
    // showState frees the taps.
    coming->setPosition(WAY * direction, GROUND);
    coming->setRotation(toRadians(180 * direction));
    tween(coming, 1).to(X, 0).to(ROTATION, 0).ease("easeOut");
    tween(coming, 0.17).to(Y, -HOP).delay(1).ease("easeInOut");
    tween(coming, 0.23)
        .to(Y, 0)
        .delay(1.17)
        .ease("easeOutBounce")
        .onComplete(on<&FortuneWheelDialog::showState>(this));
}

}  // namespace game
