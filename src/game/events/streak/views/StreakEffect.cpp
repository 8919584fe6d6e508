#include "game/events/streak/views/StreakEffect.h"

#include "game/app/AppLayers.h"
#include "game/board/GameLocation.h"
#include "game/board/actions/bombs/RandomBombCreator.h"
#include "game/board/turn/HintManager.h"
#include "game/events/streak/StreakEventManager.h"
#include "game/events/streak/names/ui.h"
#include "game/events/streak/views/StreakBadges.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/tools/MathUtils.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"

namespace game {

namespace {

struct BadgePose {
    double seconds, scaleX, scaleY, skewX, skewY;  // the skews in degrees
    double delay = 0;
    std::string_view ease = "linear";
};

constexpr BadgePose BOUNCE[] = {
    {0.10, 1.29, 1.57, 0, -19}, {0.16, 1.30, 1.74, -14, 0.3},          {0.12, 1.22, 1.09, 0, -1.6},
    {0.16, 1, 1, 0, 0},         {0.40, 0, 0, 0, 0, 0.8, "easeInBack"},
};

/// Asked anew each time: the window may close while the player is away.
std::span<const int> bombsToPlace() { return StreakEventManager::getInstance()->currentStreakBoosters(); }

}  // namespace

void StreakEffect::build() {
    QuickView::build();
    appLayers()->dialog->addChild(content());
    Node* blocker = drawGraphics(ui::blackBack, {.touchable = true});
    blocker->setSize(DeviceInfo::stageWidth(), DeviceInfo::stageHeight());
    blocker->setAlpha(0);
    loc()->hintManager->hideHints();
    after(_delay, on<&StreakEffect::showBadge>(this));
}

void StreakEffect::showBadge() {
    if (bombsToPlace().empty()) return placeNextBomb();
    _startImage = addChild(make<Group>());
    _startImage->addChild(createGraphics(ui::music_box_light));
    _startImage->addChild(createGraphics(streakBadgeName()))->setScale(1.5);
    _startImage->setPosition(DeviceInfo::stageWidth() / 2, DeviceInfo::stageHeight() / 2);
    _startImage->setScale(0);
    playSound(StreakAppearingS);
    bounce(0);
}

void StreakEffect::bounce(size_t pose) {
    if (pose == std::size(BOUNCE)) return placeNextBomb();
    const BadgePose& next = BOUNCE[pose];
    tween(_startImage, next.seconds)
        .to(SCALE_X, next.scaleX)
        .to(SCALE_Y, next.scaleY)
        .to(SKEW_X, toRadians(next.skewX))
        .to(SKEW_Y, toRadians(next.skewY))
        .delay(next.delay)
        .ease(next.ease)
        .onComplete(tied([this, pose] { bounce(pose + 1); }));
}

void StreakEffect::placeNextBomb() {
    if (_placedBoosters >= bombsToPlace().size() || loc()->outcome.isDecided()) {
        destroy();
        return _done();
    }
    auto* creator = own(
        make<RandomBombCreator>(bombsToPlace()[_placedBoosters++], RandomBombCreator::Neighbours::NO_BOMBS));
    listen(creator->finishedEvent, on<&StreakEffect::placeNextBomb>(this));
    loc()->hintManager->hideHints();
    creator->init();
}

}  // namespace game
