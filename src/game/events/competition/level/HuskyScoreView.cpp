/*
 * Plays a short show over the screen after a level won in the race for coins: shade, host, plate
 * with the number, then the multiplying. Each step sets the timer for what follows, build for host
 * and plate, createPlate for multiply, multiply for leave. A tap may call leave at any moment, so
 * leave cannot rely on the later parts being there. Its art must be ready beforehand, which
 * celebrate checks.
 */
#include "game/events/competition/level/HuskyScoreView.h"

#include "game/calendar/Events.h"
#include "game/events/competition/names/Looks.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/resources/ResourceMapper.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/motion/LingeringShade.h"
#include "game/names/ui.h"

namespace game {

namespace {

// The size of the plate's picture, of which half is taken off to center it.
constexpr Point PLATE{620, 250};
constexpr double PLATE_Y = 214;

}  // namespace

ResourceLoadLibrary HuskyScoreView::art() { return ResourceMapper::createInstalledLibrary("husky_score"); }

Movie* HuskyScoreView::createMultiplier(int multiplier) {
    const LibraryFrondel* library = eventLibrary(art());
    // Null without the library or for a number other than 3 and 5, so callers have to test the
    // result.
    if (!library || (multiplier != 3 && multiplier != 5)) return nullptr;
    Movie* effect = ImageUtil::createOnePlayMovie(
        multiplier == 5 ? competition::multiplier_effect_a_x5 : competition::multiplier_effect_a_x3, library,
        {.vanishes = true});
    // The movie is already running on the clock when it is returned; the caller only has to place
    // it.
    globalClock()->add(effect);
    return effect;
}

void HuskyScoreView::build() {
    // The plate comes 0.3 + 0.2 + 1.65 = 2.15 seconds after the start, when the host has grown and
    // had some time alone.
    constexpr double UNTIL_HOST = 0.3, UNTIL_PLATE = UNTIL_HOST + 0.2 + 1.65;
    QuickView::build();
    _libraryDefault = eventLibrary(art());
    _shadow = drawGraphics(ui::blackBackReal, {.touchable = true, .atlas = uiAtlas()});
    _shadow->setSize(DeviceInfo::stageWidth(), DeviceInfo::stageHeight());
    _shadow->setAlpha(0);
    tween(_shadow, 0.35).to(ALPHA, 0.8);
    _scene = addChild(make<Group>());
    // Added after the scene, so it lies over it and gets the tap wherever it falls.
    _tap = addChild(makeScreenButton(on<&HuskyScoreView::leave>(this)));
    _tap->setName("on");
    _scene->setPosition(DeviceInfo::stageWidth() / 2, DeviceInfo::stageHeight() / 2);
    after(UNTIL_HOST, on<&HuskyScoreView::createHost>(this));
    after(UNTIL_PLATE, on<&HuskyScoreView::createPlate>(this));
}

void HuskyScoreView::createHost() {
    Movie* host = ImageUtil::createLoopPlayMovie(competition::coin_h_character_a3, libraryDefault());
    globalClock()->add(_scene->addChild(host));
    // Kept for leave, which lets the host shrink.
    _host = host;
    host->setY(150);
    host->setScale(0.5);
    host->setAlpha(0);
    tween(host, 0.2).to(SCALE, 1.2).to(ALPHA, 1);
}

void HuskyScoreView::createPlate() {
    constexpr double COUNTING = 0.3, UNTIL_MULTIPLIED = 0.7 + 1;
    Group* plate = _scene->addChild(make<Group>());
    plate->setY(PLATE_Y + 60);
    // Shifted by -310 and -125, the middle of the picture lies on the plate's origin, around which
    // it scales and turns.
    plate->addChild(ImageUtil::createStaticMovie(competition::counter_big_collect_bg1, libraryDefault(),
                                                 {.x = -PLATE.x / 2, .y = -PLATE.y / 2}));
    _number = plate->addChild(makeTextAround({0, -6}, "0", 154, {.maxWidth = 480, .shadow = TextShadow{}}));
    // With multiplier 0 the coins bring nothing, so the number stays at 0.
    _number->tweenNumber(_multiplier > 0 ? _coins : 0, 0, COUNTING);
    plate->setScale(1.28);
    plate->setRotation(toRadians(-5.5));
    tween(plate, 0.2).to(SCALE, 0.83).to(ROTATION, 0).onComplete(tied([this, plate] {
        tween(plate, 0.5).to(SCALE, 1).ease("easeOut");
    }));
    after(UNTIL_MULTIPLIED, on<&HuskyScoreView::multiply>(this));
}

void HuskyScoreView::multiply() {
    constexpr int BEGINNING = 40;  // of the movie
    Movie* effect = createMultiplier(_multiplier);
    // Without a movie the number is not multiplied; it stays for one more second.
    if (!effect) {
        after(1, on<&HuskyScoreView::leave>(this));
        return;
    }
    _scene->addChild(effect)->setPosition(230, 76);
    effect->setScale(1.84);
    effect->goTo(BEGINNING);
    // Eight coins with multiplier 3 run from 8 to 24, one second into the movie.
    after(1, [this] { _number->tweenNumber(_coins * _multiplier, _coins, 0.2); });
    after(2.6, on<&HuskyScoreView::leave>(this));
}

void HuskyScoreView::leave() {
    // Stops the steps still to come, and with them the timer for leave itself. As the button is
    // freed too, leave runs once.
    removeAllDelayedCalls();
    _tap = free(_tap);
    // A tap within the first 0.3 seconds comes before there is a host.
    if (_host) tween(_host, 0.25).to(SCALE, 0.5);
    tween(_scene, 0.25).to(ALPHA, 0).onComplete(tied([this] {
        letLinger(this);
        // Sent after the fade, so whoever waits for the end goes on only when the scene can no
        // longer be seen.
        left.dispatch();
    }));
}

}  // namespace game
