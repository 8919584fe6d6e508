#include "game/events/build/BuildEventGate.h"

#include "game/events/build/BuildEventManager.h"
#include "game/events/build/names/gate.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/resources/SharedArt.h"
#include "game/kit/screens/Screen.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

struct Curtain {
    Ref<SharedArt> art;
};

Ref<SharedArt>& curtainArt() { return singleton<Curtain>()->art; }

}  // namespace

Ref<Gate> BuildEventGate::createFor(const Screen* incoming) {
    const GameMode::Mode mode = incoming->gameMode();
    if ((mode == GameMode::BUILD_EVENT || mode == GameMode::CARD_EVENT) && areResourcesLoaded())
        return make<BuildEventGate>();
    disposeResources();
    return make<Gate>();
}

void BuildEventGate::loadResources(const ResourceLoadLibrary& set) { curtainArt() = SharedArt::of(set); }

/// Those of an earlier event don't count.
bool BuildEventGate::areResourcesLoaded() {
    const bool isOfAnother = theBuildEvent()->isBundleResourcesReady() &&
                             SharedArt::find(theBuildEvent()->bundle()->gate()) != curtainArt().get();
    return curtainArt() && curtainArt()->library() && !isOfAnother;
}

void BuildEventGate::disposeResources() { curtainArt() = nullptr; }

void BuildEventGate::build() {
    constexpr double COMES = 0.5, UNTIL_WORDS = 0.4, Y = 1922.0 / 2048;
    Gate::build();
    if (!curtainArt()->library()->containsStaticMovie(buildGate::sign)) return;  // in older bundles
    _sign = ImageUtil::createStaticMovie(buildGate::sign, curtainArt()->library(),
                                         {.x = DeviceInfo::stageWidth() / 2, .y = Y * bannerTop() + 40});
    content()->addChildAt(_sign, content()->childCount() - 1);
    _sign->setAlpha(0);
    tween(_sign, COMES).delay(UNTIL_WORDS).to(ALPHA, 1);
}

void BuildEventGate::resume() {
    _sign = free(_sign);
    Gate::resume();
}

GateData BuildEventGate::createGateData() {
    GateData data{.frondelLibrary = curtainArt()->library(), .showTips = false, .soundClassFin = GateBeginS};
    if (theBuildEvent()->isBundleResourcesReady())
        data.textColor = theBuildEvent()->content().settings.gateTextColor;
    return data;
}

}  // namespace game
