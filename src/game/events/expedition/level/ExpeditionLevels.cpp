#include "game/events/expedition/level/ExpeditionLevels.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/calendar/EventMap.h"
#include "game/calendar/LossBadge.h"
#include "game/events/common/LivesShop.h"
#include "game/events/expedition/ExpeditionManager.h"
#include "game/events/expedition/dialogs/ExpeditionDialogs.h"
#include "game/events/expedition/house/ExpeditionLocationScreen.h"
#include "game/events/expedition/house/HouseArt.h"
#include "game/events/expedition/level/ExpeditionLevelLook.h"
#include "game/events/expedition/map/ExpeditionOnMap.h"
#include "game/events/expedition/run/ExpeditionLog.h"
#include "game/events/expedition/run/ExpeditionPrizes.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/views/ImageUtil.h"
#include "game/levels/booking/LevelModes.h"
#include "game/play/LevelScreen.h"

namespace game {

namespace {

/// When the time is over, only what lies behind a block still counts.
bool isWorthWinning(int block) {
    const ExpeditionRun run = theExpedition()->run();
    const bool isLast = run.grid().openBlocks() == ExpeditionGrid::BLOCKS - 1;
    return !run.isLate() || isLast || !expeditionPrizes::behind(block).empty();
}

/// Who tries a level again may have lost it too often, and is shown an easier one; or he has no life, and is
/// told how to get one. That the time is over the house says by itself.
Ref<Screen> startLevel(int block) {
    const bool isAgain = app()->screenManager->isOn(ScreenNames::LEVEL_SCREEN);
    EventLives* lives = theExpedition()->lives();
    theExpedition()->chosenBlock = block;
    const bool isHinted = lives->count() > 0 && theExpedition()->run().hint() > 0;
    if (!isWorthWinning(block) || (isAgain && isHinted)) {
        if (isAgain) ExpeditionLevels::open(OwnLevels::AFTER_LOSS);
        return nullptr;
    }
    if (lives->reserve()) return make<LevelScreen>(GameMode::EXPEDITION_EVENT);
    if (isAgain)
        ExpeditionLevels::open(OwnLevels::FOR_LIVES);
    else
        showDialog<LivesShop>(app(), lives, expeditionLivesLook());
    return nullptr;
}

}  // namespace

OwnLevels ExpeditionLevels::card() {
    return {
        .modes = {GameMode::EXPEDITION_EVENT},
        .pack =
            [] {
                const ExpeditionDestinationConfig* house = theExpedition()->run().house();
                return house ? house->levelPack : "";
            },
        .loggedMode = []() -> int {
            return LevelModes::EXPEDITION_EVENT +
                   std::max(0, theExpedition()->saved.progress.currentIterationId);
        },
        .next = [] { return theExpedition()->canPlay() ? 1 : 0; },
        .open = open,
        .start = startLevel,
        .look = expeditionLevelLook,
        .isWorthWinning = isWorthWinning,
    };
}

/// If the pictures have gone meanwhile, what was won waits until they are back.
void ExpeditionLevels::open(OwnLevels::Visit visit) {
    const bool isThere = theExpedition()->bundles()->areThere();
    if (visit != OwnLevels::ARRIVING && isThere)
        app()->changeScreen(make<ExpeditionLocationScreen>(visit));
    else if (isThere && theExpedition()->enter())
        app()->changeScreen(make<ExpeditionLocationScreen>());
    else if (!EventMap::get().screen())
        app()->goToMap();
    else
        ExpeditionOnMap::tellWhyItIsClosed();
}

Value ExpeditionLevels::noteWin(bool) {
    if (!GameMode::isExpeditionEvent()) return {};
    return toValue(ExpeditionManager::Win{theExpedition()->saved.progress.runsBegun, appData()->levelNum});
}

void ExpeditionLevels::bookWin(const Value& note) {
    theExpedition()->book(fromValue<ExpeditionManager::Win>(note));
}

void ExpeditionLevels::bookLoss() {
    if (!GameMode::isExpeditionEvent()) return;
    theExpedition()->change([](ExpeditionRun& run) { run.lose(appData()->levelNum); });
    theExpedition()->lives()->onLost();
}

Ref<View> ExpeditionInLevelDialogs::createLossBadge() {
    if (!GameMode::isExpeditionEvent()) return nullptr;
    return make<LossBadge>(ImageUtil::createNewImage(expeditionAtlas(), expedition::live_icon_e3), 1);
}

void ExpeditionInLevelDialogs::onPlay(int) {
    const bool isTaught = std::exchange(theExpedition()->isTaught, false);
    if (isTaught && GameMode::isExpeditionEvent()) ExpeditionLog::logLesson(ExpeditionLog::PLAY_TAPPED);
}

}  // namespace game
