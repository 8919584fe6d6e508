#include "game/map/strip/ScrollElement.h"

#include "game/kit/device/DeviceInfo.h"
#include "game/kit/views/layout/ExtendedScrollContainer.h"
#include "game/levels/FTUEManager.h"
#include "game/map/strip/LevelPosData.h"
#include "game/map/strip/PartsController.h"

namespace game {

namespace {

constexpr int MAX_SPEED = 5000;  // the longest way of a throw
constexpr double BEHIND_THE_LAST_LEVEL = 500;
constexpr double NEAR_THE_START = 300;  // on the first visits the first winding is seen whole

/// As long as the campaign, however few of its levels exist.
class CustomScrollContainer : public ExtendedScrollContainer {
public:
    CustomScrollContainer() : ExtendedScrollContainer(DeviceInfo::stageWidth(), DeviceInfo::stageHeight()) {}

    static double length() {
        return LevelPosData::getFBIconPositionByNumber(LevelPosData::levelsCount()).x + BEHIND_THE_LAST_LEVEL;
    }

private:
    Point measure() const override { return {length(), 0}; }
};

}  // namespace

/// Behind the left icons stands neither who has come so far, nor the level from which he comes.
double ScrollElement::positionOf(int levelsDone) {
    constexpr double ICONS_END = 420;  // with half an avatar
    const auto placeOf = [](int level) { return LevelPosData::getFBIconPositionByNumber(level).x; };
    const double x = std::min(placeOf(levelsDone) - DeviceInfo::stageWidth() / 2 + 80,
                              placeOf(levelsDone - 1) - ICONS_END);
    if (x < NEAR_THE_START) return 0;
    return std::min(x, CustomScrollContainer::length() - DeviceInfo::stageWidth());
}

void ScrollElement::build() {
    QuickView::build();
    _area = addChild(make<CustomScrollContainer>());
    _area->speedMax = MAX_SPEED;
    _area->setScrolls(true, false);
    const bool isShort = FTUEManager::getInstance()->abTestAvailable();
    _area->setElastic(isShort, isShort ? 0.1 : 0.2);
    _area->setScrollX(_startX);

    _parts = make<PartsController>();
    scroller()->addChild(_parts->content());
    _parts->update(_startX);
    listen(_area->refreshed, [this] { _parts->update(scrollX()); });
    listenOnce(_area->refreshed, [this] { onUpdateFirstTime.dispatch(); });
}

double ScrollElement::scrollX() const { return _area->scrollX(); }
void ScrollElement::stopScrolling() { _area->stopScrolling(); }
Group* ScrollElement::scroller() const { return _area->content(); }

}  // namespace game
