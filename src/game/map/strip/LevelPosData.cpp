#include "game/map/strip/LevelPosData.h"

#include <cmath>

#include "game/app/AppData.h"
#include "game/app/Config.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/levels/FTUEManager.h"

namespace game {

namespace {

// It leaves its lowest point flatly, or who stands there would hide the next level.
constexpr Point WINDING[] = {{964, 180},   {1086, 420},  {1064, 700}, {1022, 990}, {1100, 1290}, {1338, 1500},
                             {1618, 1440}, {1636, 1140}, {1556, 845}, {1524, 545}, {1636, 250}};
constexpr int WINDING_LEVELS = std::size(WINDING), FIRST_LEVEL_AT = 2;
// Long phones have larger avatars, which at these levels step out of a neighbour's way.
constexpr Point AVATAR_DODGE[WINDING_LEVELS] = {{}, {},         {}, {}, {},         {-150, 0},
                                                {}, {-64, -20}, {}, {}, {-130, -60}};
constexpr double WINDING_WIDTH = LevelPosData::PART_WIDTH / 2, WINDING_LEFT = 300 - WINDING_WIDTH;
constexpr double WINDING_TOP = 220, WINDING_HEIGHT = 1330;

constexpr int SCROLL_LIMIT_LEVELS = 20;

}  // namespace

void LevelPosData::build() {
    const int roominess = DeviceInfo::isiPhoneX() ? 2 : DeviceInfo::isPhone() ? 1 : 0;
    _top = DeviceInfo::safeZoneTop() + 500 + 30 * roominess;  // no avatar reaches the counters
    _height = bannerTop() - (360 + 20 * roominess) - _top;
}

int LevelPosData::levelsCount() {
    if (!FTUEManager::getInstance()->abTestAvailable()) return Config::LEVEL_COUNT;
    return std::min(Config::LEVEL_COUNT, appData()->maxDoneLevel() + SCROLL_LIMIT_LEVELS);
}

double LevelPosData::buttonScale() {
    return DeviceInfo::isPhoneLong() ? 1.3 : DeviceInfo::isPhone() ? 1 : 0.9;
}

Point LevelPosData::getButtonPoint(int indexInPart) {
    const auto* band = singleton<LevelPosData>();
    const auto [windings, step] = std::div(indexInPart + FIRST_LEVEL_AT, WINDING_LEVELS);
    const auto [x, y] = WINDING[step];
    return {WINDING_LEFT + windings * WINDING_WIDTH + x,
            std::trunc(band->_top + band->_height * (y - WINDING_TOP) / WINDING_HEIGHT)};
}

Point LevelPosData::getIconPositionByNumber(int levelsDone) {
    const auto [part, index] = std::div(std::max(0, levelsDone), PatternCount);
    return getButtonPoint(index) + Point{part * PART_WIDTH, 0};
}

Point LevelPosData::getFBIconPositionByNumber(int levelsDone) {
    const Point place = getIconPositionByNumber(levelsDone) + Point{35 * buttonScale(), -180};
    if (!DeviceInfo::isPhoneLong()) return place;
    const Point dodge = AVATAR_DODGE[(std::max(0, levelsDone) + FIRST_LEVEL_AT) % WINDING_LEVELS];
    return place + dodge + Point{40, -100 * place.y / DeviceInfo::stageHeight()};
}

}  // namespace game
