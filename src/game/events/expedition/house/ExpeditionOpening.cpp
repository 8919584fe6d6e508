#include "game/events/expedition/house/ExpeditionOpening.h"

#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/events/expedition/ExpeditionManager.h"
#include "game/events/expedition/house/ExpeditionBar.h"
#include "game/events/expedition/house/ExpeditionHouse.h"
#include "game/events/expedition/house/ExpeditionLocationScreen.h"
#include "game/events/expedition/house/HouseArt.h"
#include "game/events/expedition/names/Sounds.h"
#include "game/events/expedition/names/expedition_ui.h"
#include "game/events/expedition/names/location.h"
#include "game/events/expedition/run/ExpeditionPrizes.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/layout/LockImage.h"
#include "game/names/ui.h"
#include "game/rewards/effect/RewardEffectController.h"

namespace game {

namespace {

constexpr double UNTIL_SEEN = 0.75;  // after the curtain
constexpr double CHEST_IN_CELL = 0.74, ACORN_ON_BAR = 0.34;

/// Of the acorn: the middle of the screen. On tablets it is higher, or the prizes would lie on the words
/// below them.
Point openingPlace() {
    constexpr double PRIZES_AND_WORDS = 940;
    return {DeviceInfo::stageWidth() / 2,
            std::min(DeviceInfo::stageHeight() / 2, bannerTop() - PRIZES_AND_WORDS)};
}

}  // namespace

void ExpeditionOpening::onStart() {
    _busy = own(_place->dialogsQueueLock.hold());
    _touches = own(LockImage::hold());
    if (_what == ACORN) return flyAcorn();
    const int block = theExpedition()->run().wonBlock();
    after(UNTIL_SEEN, [=, this] { hitBlock(block); });
}

void ExpeditionOpening::onCompleted() {
    _touches = free(_touches);
    _busy = free(_busy);
    BaseViewController::onCompleted();
}

// ---- a room

void ExpeditionOpening::hitBlock(int block) {
    _place->house()->raiseBlock(block);
    _place->house()->block(block)->breakApart(tied([=, this] { enterRoom(block); }));
}

/// What was in it comes while the squirrel runs there.
void ExpeditionOpening::enterRoom(int block) {
    const bool isChest = expeditionPrizes::faceOf(block).kind == BlockFace::CHEST;
    if (isChest) layChest(block);
    _place->house()->openRoom(block);
    _reward = expeditionPrizes::payBlock();
    _place->bar()->follow();
    const bool isEmpty = !isChest && !_reward;
    _place->house()->squirrel()->walk({block}, block, isEmpty ? tied([this] { complete(); }) : Callback<>());
    if (!isEmpty) isChest ? flyChest() : show({});
}

/// It stands there without its ice.
void ExpeditionOpening::layChest(int block) {
    _flying =
        _place->house()->addChild(ImageUtil::createStaticMovie(expedition::game_el4_fly, houseLibrary()));
    _flying->setPosition(ExpeditionHouse::middleOf(block));
    _flying->setScale(CHEST_IN_CELL);
}

/// Into the middle of the house, where it opens.
void ExpeditionOpening::flyChest() {
    constexpr double FLIGHT = 0.6;
    constexpr Point MIDDLE{705, 556};
    Group* house = _place->house()->content();
    tween(_flying, FLIGHT)
        .to(X, MIDDLE.x)
        .to(Y, MIDDLE.y)
        .to(SCALE, 1)
        .ease("linear")
        .onComplete(tied([=, this] {
            free(_flying);
            globalClock()->add(house->addChild(ImageUtil::createOnePlayMovie(
                expedition::game_el4_open, houseLibrary(), {.x = MIDDLE.x, .y = MIDDLE.y})));
            show(house->localToGlobal(MIDDLE));
        }));
}

// ---- the acorn

/// It is the player's before it opens.
void ExpeditionOpening::flyAcorn() {
    constexpr double DARKENING = 0.25, FLIGHT = 1, UNTIL_IT_OPENS = 1.75;
    _reward = expeditionPrizes::payAcorn();
    const Point from = _place->bar()->takeAcorn();
    if (!_reward) return complete();
    _dark = own(app()->layers->diamonds->addChild(
        ImageUtil::createSquare(app()->uiAtlas, ui::blackBackReal,
                                {.width = DeviceInfo::stageWidth(), .height = DeviceInfo::stageHeight()})));
    _dark->setAlpha(0);
    tween(_dark, DARKENING).to(ALPHA, 0.85);
    Movie* acorn = ImageUtil::createOnePlayMovie(expedition::present_open, houseLibrary(),
                                                 {.x = from.x, .y = from.y, .onEnd = tied<Object*>([] {})});
    _flying = own(app()->layers->diamonds->addChild(acorn));
    acorn->setScale(ACORN_ON_BAR);
    tween(acorn, FLIGHT)
        .delay(DARKENING)
        .to(SCALE, 1)
        .to(X, openingPlace().x)
        .to(Y, openingPlace().y)
        .ease("linear");
    after(DARKENING, [acorn] { globalClock()->add(acorn); });
    after(UNTIL_IT_OPENS, on<&ExpeditionOpening::burstAcorn>(this));
}

/// The present's own acorn takes its place, and opens. The lights end by themselves.
void ExpeditionOpening::burstAcorn() {
    constexpr int LIGHTS = 30;
    constexpr double LIGHT = 200, LATEST = 1;
    playSound(expedition::Complete_event_levelS);
    for (int i = 0; i < LIGHTS; ++i) {
        const double x = MathUtils::getRandom(0, DeviceInfo::stageWidth() - LIGHT);
        const double y = MathUtils::getRandom(0, DeviceInfo::stageHeight() - LIGHT);
        Movie* light = ImageUtil::createOnePlayMovie(expedition::prise_effect, expeditionLibrary(),
                                                     {.x = x, .y = y, .vanishes = true});
        light->setScale(MathUtils::getRandom(0.5, 2.5));
        light->setAlpha(0);
        app()->layers->diamonds->addChild(light);
        globalClock()
            ->tween(light, 0.1)
            .delay(MathUtils::getRandom(0, LATEST))
            .to(ALPHA, 1)
            .onComplete(on(light, [light] { globalClock()->add(light); }));
    }
    tween(_flying, 0.1).delay(0.15).to(ALPHA, 0);
    tween(_dark, 0.25).to(ALPHA, 0).ease("easeIn");  // the prizes darken the screen meanwhile
    show(openingPlace());
}

// ---- what was in it

void ExpeditionOpening::show(std::optional<Point> position) {
    if (!_reward) return complete();
    _touches = free(_touches);
    const auto effect = make<RewardEffectController>(
        _reward, RewardStage{.position = position, .endsInLight = _what == ACORN});
    listen(effect->completed(), [this] { complete(); });
    addController(effect);
}

}  // namespace game
