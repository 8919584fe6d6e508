#include "game/analytics/LogHelper.h"

#include "game/analytics/AppsFlyerSavedData.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/app/GamePlayConfig.h"
#include "game/calendar/EventFacts.h"
#include "game/kit/device/DeviceServices.h"
#include "game/levels/booking/LevelModes.h"
#include "game/levels/booking/LevelReport.h"

namespace game {

namespace {

constexpr int APPS_FLYER_LEVELS_LOG[] = {3,   9,   18,  24,  30,   36,   50,   70,   75,   100,  150,  200,
                                         250, 375, 500, 750, 1000, 1500, 2000, 3000, 5000, 7500, 10196};

void countTowardsTenth(int& count, std::string_view milestone) {
    if (++count == 10) LogHelper::registerEvent(milestone);
    appData()->write();
}

/// An event knows the mode of its levels without a board; a journey only while the player is somewhere.
bool isModeOfEventKnown() { return !GameMode::isNormal() && getLevelMode() != LevelModes::TravelMode; }

}  // namespace

void LogHelper::registerEvent(std::string_view message, const Value& params) {
    DeviceServices::registerAttributionEvent(message, params);
    DeviceServices::logFireBaseEvent(message, params);
}

int LogHelper::getLastLevelMode(bool useCompetitionConversion) {
    if (loc()) return _lastLevelMode = useCompetitionConversion ? getLoggedLevelMode() : getLevelMode();
    const bool isOfEvent = isModeOfEventKnown();
    if (isOfEvent) _lastLevelMode = getLevelMode();
    const bool isUnconverted = isOfEvent || LevelModes::isOfCampaign(_lastLevelMode);
    if (useCompetitionConversion && isUnconverted && EventFacts::get().isRaceOn())
        _lastLevelMode = LevelModes::withCompetition(_lastLevelMode, false);
    return _lastLevelMode;
}

std::string_view LogHelper::getDetailedLogTypeByLevelMode() { return LevelModes::typeOf(getLastLevelMode()); }
int LogHelper::getAliasByLevelMode() { return LevelModes::aliasOf(getLastLevelMode()); }

void LogHelper::boosterUsed(std::string_view boosterType) {
    CommonLogger::logBoosterUsed(boosterType);
    if (boosterType == GamePlayConfig::BONUS_BOMB1)
        countTowardsTenth(appData()->appsFlyerData->firstBoosterUsedCount, "10_bombs");
}

void LogHelper::normalLevelWon(int levelNum) {
    if (std::ranges::count(APPS_FLYER_LEVELS_LOG, levelNum)) registerEvent(join("level", levelNum));
}

void LogHelper::spinFortuneWheel() {
    countTowardsTenth(appData()->appsFlyerData->fortuneSpinsCount, "10_fortune_wheel");
}

void LogHelper::openCandyGift(int candyChestId) {
    AppsFlyerSavedData& saved = *appData()->appsFlyerData;
    bool* const opened[] = {&saved.firstCandyGiftOpen, &saved.secondCandyGiftOpen, &saved.thirdCandyGiftOpen};
    if (candyChestId < 1 || candyChestId > std::ssize(opened)) return;
    if (!std::exchange(*opened[candyChestId - 1], true)) appData()->write();
}

}  // namespace game
