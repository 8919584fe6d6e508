#include "game/map/strip/PartsController.h"

#include <cmath>
#include <ranges>

#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/levels/booking/LevelModes.h"
#include "game/map/strip/LevelPackButton.h"
#include "game/map/strip/LevelPosData.h"
#include "game/names/levelMap.h"

namespace game {

namespace {

/// Three stars, strewn by hand.
void addTrail(MeshBatch* trail, Point from, Point to) {
    const auto stray = [] { return MathUtils::getRandomInt(-20, 20); };
    for (const double way : {5 / 8.0, 4 / 8.0, 3 / 8.0}) {
        Image* star = ImageUtil::createImage(Controller::levelMapAtlas(), levelMap::shufflingEffect,
                                             from + (to - from) * way + Point(stray(), stray()));
        star->alignPivot();
        star->setScale(0.1 * MathUtils::getRandomInt(3, 6));
        star->setRotation(toRadians(MathUtils::getRandomInt(0, 360)));
        trail->add(*star);
    }
}

}  // namespace

void PartsController::update(double scrollX) {
    const int current = static_cast<int>(std::lround(scrollX / LevelPosData::PART_WIDTH));
    const int first = std::max(0, current - 1), last = std::min(current + 1, LevelPosData::partsCount() - 1);
    std::erase_if(_parts, [&](const auto& part) {
        const bool hasLeft = part.first < first || part.first > last;
        if (hasLeft) free(part.second.group);
        return hasLeft;
    });
    for (int index = first; index <= last; ++index)
        if (!_parts.contains(index)) _parts[index] = createPart(index);
}

void PartsController::reDraw() {
    for (auto& [index, part] : _parts) {
        free(part.group);
        part = createPart(index);
    }
}

PartsController::OneLevelsPart PartsController::createPart(int partIndex) {
    OneLevelsPart part{addChild(make<Group>()), {}};
    part.group->setX(partIndex * LevelPosData::PART_WIDTH);
    MeshBatch* trail = part.group->addChild(ImageUtil::createMeshBatch());
    trail->setTouchable(false);

    const int before = partIndex * LevelPosData::PatternCount, left = LevelPosData::levelsCount() - before;
    for (int index = 0; index < std::min(left, LevelPosData::PatternCount); ++index) {
        const Point place = LevelPosData::getButtonPoint(index);
        if (index + 1 < left) addTrail(trail, place, LevelPosData::getButtonPoint(index + 1));
        part.buttons.emplace_back(part.group->addChild(createButton(before + index + 1)))->setPosition(place);
    }
    return part;
}

LevelPackButton* PartsController::createButton(int level) {
    auto state = LevelIconView::stateOf(level);
    if (state == LevelIconView::LOCKED && isLevelHard(level) && !std::exchange(_isShowedNextHard, true))
        state = LevelIconView::LOCKED_HARD;
    return make<LevelPackButton>(level, state);
}

std::vector<int> PartsController::viewIndexes() const {
    const auto indexes = std::views::keys(_parts);
    return {indexes.begin(), indexes.end()};
}

LevelPackButton* PartsController::getLevelButtonByNumber(int level) const {
    const auto part = _parts.find(LevelPosData::getPathIndexByLevelNum(level));
    if (part == _parts.end()) return nullptr;
    for (LevelPackButton* button : part->second.buttons)
        if (button->levelNum == level) return button;
    return nullptr;
}

}  // namespace game
