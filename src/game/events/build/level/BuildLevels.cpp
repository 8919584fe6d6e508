#include "game/events/build/level/BuildLevels.h"

#include "game/analytics/AppsFlyerAggregatedLevelsLogger.h"
#include "game/analytics/LogHelper.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/events/build/BuildEventFacade.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/BuildLivesLook.h"
#include "game/events/build/level/BuildLevelLook.h"
#include "game/events/build/progress/BuildEventPurse.h"
#include "game/events/common/LivesShop.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/levels/booking/LevelModes.h"
#include "game/levels/booking/LevelReport.h"
#include "game/play/LevelScreen.h"

namespace game {

namespace {

BuildEventManager* build() { return BuildEventManager::getInstance(); }

int nextLevel() {
    return build()->canShowBuildEventIcon() && build()->canPlayLevel() ? build()->nextLevel() : 0;
}

/// At the location the player hears that the event is over, or how to get a life.
Ref<Screen> startLevel(int) {
    const bool isThereOne = nextLevel() != 0;
    if (isThereOne && build()->lives()->reserve())
        return make<LevelScreen>(build()->config().isCard() ? GameMode::CARD_EVENT : GameMode::BUILD_EVENT);
    if (app()->screenManager->isOn(ScreenNames::LEVEL_SCREEN))
        BuildEventFacade::getInstance()->openLocation(isThereOne ? OwnLevels::FOR_LIVES
                                                                 : OwnLevels::AFTER_LOSS);
    else if (isThereOne)
        showDialog<LivesShop>(app(), build()->lives(), buildLivesLook());
    return nullptr;
}

/// When the event is over, only what mends one more thing still counts.
bool isWorthWinning(int) {
    const int earned = BuildLevels::currencyGrabbed() * build()->eventData().multiplier();
    return !build()->window().isOver() || buildPurse()->affordable(earned) > buildPurse()->affordable();
}

/// What the currency looks like on the board.
std::string elementName() {
    const std::string& ofConfig = build()->config().gameplayElementName;
    return ofConfig.empty() && build()->isBundleResourcesReady()
               ? build()->content().settings.gameplayElementName
               : ofConfig;
}

/// The logs have what was earned: keys as a goal of their own, lights as often as they count.
void report(std::vector<GoalExecution>& goals, bool isLost) {
    const BuildEventConfig& config = build()->config();
    if (config.isCard()) {
        if (!isLost)
            goals.push_back({TileCardEventResource, BuildLevels::currencyGrabbed(), config.startCurrency});
        return;
    }
    for (GoalExecution& goal : goals)
        if (goal.kind == config.gameplayElementId) goal.collected *= build()->eventData().multiplier();
}

}  // namespace

OwnLevels BuildLevels::card() {
    return {
        .modes = {GameMode::BUILD_EVENT, GameMode::CARD_EVENT},
        .pack = [] { return build()->config().levelPack; },
        .loggedMode = []() -> int {
            return build()->config().isCard() ? LevelModes::CardEvent : LevelModes::BUILD_EVENT;
        },
        .next = nextLevel,
        .open = [](OwnLevels::Visit visit) { BuildEventFacade::getInstance()->openLocation(visit); },
        .start = startLevel,
        .look = buildLevelLook,
        .isWorthWinning = isWorthWinning,
        .report = report,
    };
}

/// The currency has a picture of its own: as a piece that falls at the fair, as a goal with the cards.
void BuildLevels::setUp(BoardSetup& setup) {
    if (!GameMode::isUpgradeEvent()) return;
    setup.eventElementId =
        GameMode::isCardEvent() ? TileCardEventResource : build()->config().gameplayElementId;
    setup.eventElementName = elementName();
}

int BuildLevels::currencyGrabbed() {
    const BuildEventConfig& config = build()->config();
    if (!loc()) return 0;
    return config.isCard() ? config.startCurrency + loc()->statistics.paidBombs
                           : getTileGrabbedCount(config.gameplayElementId);
}

Value BuildLevels::noteWin(bool) {
    if (!GameMode::isUpgradeEvent()) return {};
    const BuildEventConfig& config = build()->config();
    return toValue(Win{config.name, config.startTime.milliseconds, appData()->levelNum, currencyGrabbed()});
}

void BuildLevels::book(const Win& win) {
    BuildEventDataProvider* event = BuildEventDataProvider::of(win.event, {win.window});
    if (!event) return;
    BuildEventData& data = event->saved.data;
    if (event == build()->inPlay())
        buildPurse()->earn(win.currency);
    else
        data.addCurrency(win.currency);
    data.maxDoneLevel = std::max(data.maxDoneLevel, win.level);
    event->lives()->onWon();
    const int levels = ++(appData()->*event->traits().completedLevels);
    if (levels % 10 == 0)
        LogHelper::registerEvent(join(event->traits().nameInAnalytics, "_event_10_levels_completed"));
    AppsFlyerAggregatedLevelsLogger::logTenAggregatedLevelsCompleted();
    appData()->write();
}

void BuildLevels::bookLoss() {
    if (GameMode::isUpgradeEvent()) build()->lives()->onLost();
}

}  // namespace game
