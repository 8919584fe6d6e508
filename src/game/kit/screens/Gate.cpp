/*
 * Runs the curtain from closing to opening. `build` plays the closing movie with a text and
 * perhaps a tip; at its end `changeEvent` goes out, or `changeEventManual`, after which
 * `startChangingScreen` has to be called. `resume` then plays the opening movie, whose end sends
 * `destroyEvent`. Text and tip may be absent, so later steps check for them.
 */
#include "game/kit/screens/Gate.h"

#include "engine/anim/Tween.h"
#include "game/app/AppData.h"
#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/kit/screens/GateFactory.h"
#include "game/kit/texts/Language.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/names/gate.h"

namespace game {

namespace {

constexpr double ABOVE_MIDDLE = 200, TEXT_ABOVE_BOW = 400;
// Both are multiplied by `bannerTop()`: if that is 2048, the text lies at 1922 and the tip at
// 1500.
constexpr double TEXT_Y = 1922.0 / 2048, TIP_Y = 1500.0 / 2048;  // of the stage's height

// Seconds
constexpr double UNTIL_TEXT = 0.4, TEXT_COMES = 0.5, TEXT_GOES = 0.35;
constexpr double UNTIL_TIP = 0.3, TIP_STAYS = 0.5, TIP_GOES = 0.2;

double tipScale() {
    if (DeviceInfo::isPhoneLong()) return 1.6;
    return DeviceInfo::isPhone() ? 1.4 : 1.3;
}

/// Below a tip its hand would cross the text.
double textY(bool hasTips) {
    // On a stage 2048 high, a text with tips lies at 1024 - 200 - 400 = 424.
    return hasTips ? DeviceInfo::stageHeight() / 2 - ABOVE_MIDDLE - TEXT_ABOVE_BOW : TEXT_Y * bannerTop();
}

}  // namespace

void Gate::build() {
    // Comes first, since sounds, movies, text and tips below all read it. Subclasses change the
    // look by overriding it.
    _gateData = createGateData();
    createContent(appLayers()->gate);
    own(AndroidBackButton::getInstance()->lock());
    playSound(_gateData.soundClassStart);
    playGateMovie(_gateData.openMovieName, on<&Gate::onClosed>(this));
    createTouchBlocker();
    createText();
    if (_gateData.showTips) after(UNTIL_TIP, on<&Gate::createTipMovie>(this));
}

GateData Gate::createGateData() { return {.frondelLibrary = app()->gateLib}; }

// Used for closing and for opening. `_gateMovie` is overwritten, so the earlier movie has to be
// freed before.
void Gate::playGateMovie(MovieName name, Callback<Object*> onEnd) {
    _gateMovie = ImageUtil::createOnePlayMovie(name, _gateData.frondelLibrary, {.onEnd = std::move(onEnd)});
    _gateMovie->setPosition(DeviceInfo::stageWidth() / 2, DeviceInfo::stageHeight() / 2 - ABOVE_MIDDLE);
    content()->addChild(_gateMovie);
    globalClock()->add(_gateMovie);
}

void Gate::createTouchBlocker() {
    // Made invisible below, it is there for touches alone.
    Image* blocker = ImageUtil::createNewImage(app()->gateAtlas, gate::blackBackGate, {.touchable = true});
    blocker->setSize(DeviceInfo::stageWidth(), DeviceInfo::stageHeight());
    blocker->setAlpha(0);
    content()->addChild(blocker);
}

void Gate::createText() {
    // Leaves `_txtLoading` and `_txtContainer` empty, which `updateProgress` and `resume` allow
    // for.
    if (app()->commonLoad && !app()->commonLoad->wasUILoadingFinished()) return;  // there is no font yet
    _txtLoading = makeText(getText("loading"), 68, {.align = Align::CENTER, .color = _gateData.textColor});
    _txtContainer = content()->addChild(make<Group>());
    _txtContainer->addChild(_txtLoading);
    _txtContainer->setPosition(DeviceInfo::stageWidth() / 2, textY(_gateData.showTips));
    _txtContainer->setAlpha(0);
    globalClock()->tween(_txtContainer, TEXT_COMES).delay(UNTIL_TEXT).to(ALPHA, 1);
}

void Gate::updateProgress(double ratio) {
    // A ratio of 0.347 is shown as 35%.
    if (_txtLoading) _txtLoading->setText(join(getText("loading"), " ", std::lround(100 * ratio), "%"));
}

void Gate::createTipMovie() {
    const MovieName name = GateFactory::getMovieStrByMaxDoneLevel(appData()->maxDoneLevel());
    // Players at the start have no tip yet, and `_tipMovie` stays empty.
    if (name.empty()) return;
    _tipMovie = ImageUtil::createOnePlayMovie(name, app()->gateLib);
    _tipMovie->setPosition(DeviceInfo::stageWidth() / 2, TIP_Y * bannerTop());
    _tipMovie->setScale(tipScale());
    content()->addChild(_tipMovie);
    globalClock()->add(_tipMovie);
}

void Gate::onClosed() {
    // Set before the events, so that their listeners already see `isClosed()` as true.
    _isClosed = true;
    // Read only when the movie has ended, so the flag can still be set while the curtain closes.
    if (changeScreenManually)
        changeEventManual.dispatch();
    else
        change();
}

void Gate::startChangingScreen() {
    if (changeScreenManually) change();
}

void Gate::change() {
    // The flag is set before the event goes out, so a second call, even from a listener, sends
    // nothing.
    if (!std::exchange(_wasChangeSent, true)) changeEvent.dispatch();
}

void Gate::resume() {
    playSound(_gateData.soundClassFin);
    if (_txtContainer) {
        // The text may still be fading in, or waiting to; that tween would pull the alpha the
        // other way.
        globalClock()->removeTweens(_txtContainer);
        globalClock()->tween(_txtContainer, TEXT_GOES).to(ALPHA, 0);
    }
    free(_gateMovie);
    isDestroyStarted = true;
    playGateMovie(_gateData.closeMovieName, on(this, [this] { destroyEvent.dispatch(); }));
    if (_tipMovie) letTipLinger();
}

/// It is seen for longer than the curtain takes to open.
void Gate::letTipLinger() {
    // Moved from the gate's content to the layer, so that it can outlast the gate. The emptied
    // member's reference lives until the end of this statement, when the layer already has the
    // movie.
    Movie* tip = appLayers()->gate->addChild(std::exchange(_tipMovie, nullptr).get());
    globalClock()->add(tip);  // it has left its clock on the way
    // Bound to the tip and not to the gate, which may be gone by then. The tip is away 0.5 + 0.2 =
    // 0.7 seconds after `resume`.
    globalClock()->tween(tip, TIP_GOES).delay(TIP_STAYS).to(ALPHA, 0).onComplete(on(tip, [tip] {
        free(tip);
    }));
}

}  // namespace game
