#include "game/play/dialogs/PreCompleteDialog.h"

#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/board/GameLocation.h"
#include "game/calendar/LevelLook.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/motion/LingeringShade.h"
#include "game/levels/booking/LevelModes.h"
#include "game/levels/booking/LevelReport.h"
#include "game/levels/lessons/TipFactory.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"
#include "game/play/dialogs/names/ui.h"
#include "game/shop/pot/DiamondsInPotDialog.h"
#include "game/shop/pot/GoldenPotManager.h"

namespace game {

namespace {

constexpr double BEAT = 0.3;

std::string randomExclamation() {
    const auto oneOf = [](std::string_view list, int count) {
        return std::string(
            getText(TextKey::composed(join(list, "_exclamation", MathUtils::getRandomInt(1, count)))));
    };
    const int mode = getLoggedLevelMode();  // in a race, a candy isn't what the level is about
    if (mode == LevelModes::ofCampaign({.hasCandy = true}) ||
        mode == LevelModes::ofCampaign({.isHard = true, .hasCandy = true}))
        return oneOf("candy", 4);
    // A journey's level whose place has closed meanwhile.
    return oneOf(mode == LevelModes::TravelMode ? "world" : "regular", 5);
}

bool hasEndPhase() {
    return levelLook().hasEndPhase && GameMode::hasFromLevel(GamePlayConfig::MOVES_TO_BOMBS_FROM_LEVEL);
}

bool isPotNext() { return hasEndPhase() && GameMode::campaignLevel() >= GoldenPotManager::POT_FROM_LEVEL; }

/// The golden pot, or the win's dialog. It comes while it is still dark.
bool isDialogNext() { return isPotNext() || !hasEndPhase(); }

}  // namespace

void PreCompleteDialog::build() {
    QuickView::build();
    appLayers()->dialog->addChild(content());
    loc()->outcome.isPreCompleted = true;
    playSound(LevelCompletedS);
    createBlackBack();
    Movie* confetti =
        drawAni(ui::particl_completedMc, ONCE, {.onEnd = on<&PreCompleteDialog::tweenOut>(this)});
    createGreeting();
    confetti->setPosition(_greeting->position());
}

void PreCompleteDialog::createBlackBack() {
    _blackBack = drawGraphics(ui::blackBackReal, {.touchable = true});
    _blackBack->setSize(DeviceInfo::stageWidth(), DeviceInfo::stageHeight());
    _blackBack->setAlpha(0);
    tween(_blackBack, BEAT / 2).to(ALPHA, 0.6);
}

void PreCompleteDialog::createGreeting() {
    _greeting = addChild(makeTextAround({}, randomExclamation(), 140,
                                        {.maxWidth = 1300, .shadow = TextShadow{.alpha = 1, .y = 10}}));
    _greeting->setPosition(DeviceInfo::stageWidth() / 2, DeviceInfo::stageHeight() / 2 - 50);
    _greeting->setScale(0.1);
    _greeting->setRotation(toRadians(-5));
    tween(_greeting, BEAT).to(SCALE, 1.1).to(ROTATION, toRadians(2)).ease("easeInOut");
    tween(_greeting, BEAT).to(SCALE, 1).to(ROTATION, 0).delay(BEAT).ease("easeIn");
}

void PreCompleteDialog::tweenOut() {
    tween(_greeting, BEAT)
        .to(SCALE, 0.1)
        .to(ROTATION, toRadians(-7))
        .to(ALPHA, 0)
        .ease("easeIn")
        .onComplete(on(this, [this] {
            if (isDialogNext()) return handOver();
            tween(_blackBack, BEAT).to(ALPHA, 0).onComplete(on<&PreCompleteDialog::handOver>(this));
        }));
}

void PreCompleteDialog::handOver() {
    letLinger(this);
    GameLocation* board = loc();
    const int level = GameMode::campaignLevel();
    board->outcome.isPreCompleteClosed = true;
    if (!hasEndPhase())
        board->complete();
    else if (isPotNext())
        board->own(
            make<DiamondsInPotDialog>(GoldenPotManager::Win{.movesLeft = board->moves->leftMoves(),
                                                            .isHard = isLevelHard(level),
                                                            .isLesson = TipFactory::isTipInTheLevel(level)}));
    else
        board->startEndPhase();
}

}  // namespace game
