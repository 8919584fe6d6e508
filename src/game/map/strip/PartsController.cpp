#include "game/map/strip/PartsController.h"

#include <cmath>
#include <ranges>

#include "game/kit/device/DeviceInfo.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/map/names/levelMap.h"
#include "game/map/strip/LevelPackButton.h"
#include "game/map/strip/LevelPosData.h"

namespace game {

namespace {

/// A road of ice, and three stars strewn on it.
void addTrail(MeshBatch* trail, Point from, Point to) {
    Image* road = ImageUtil::createImage(Controller::levelMapAtlas(), levelMap::trail_band, from);
    road->alignPivot(Align::START);
    road->setScaleY(LevelPosData::buttonScale());
    road->setWidth((to - from).length());
    road->setRotation(std::atan2(to.y - from.y, to.x - from.x));
    trail->add(*road);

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
    // How far a part reaches from its 0, with the glow of its outermost levels.
    constexpr double LEFT_END = 100, RIGHT_END = 2610;
    const auto partsUpTo = [](double x) {
        return static_cast<int>(std::floor(x / LevelPosData::PART_WIDTH));
    };
    const int first = std::max(0, partsUpTo(scrollX - RIGHT_END) + 1);
    const int last =
        std::min(partsUpTo(scrollX + DeviceInfo::stageWidth() - LEFT_END), LevelPosData::partsCount() - 1);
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
    OneLevelsPart part{make<Group>(), {}};
    // Its road ends under the first level of the next one.
    const auto earlier =
        std::ranges::count_if(_parts, [&](const auto& other) { return other.first < partIndex; });
    content()->addChildAt(part.group, static_cast<int>(earlier));
    part.group->setX(partIndex * LevelPosData::PART_WIDTH);
    MeshBatch* trail = part.group->addChild(ImageUtil::createMeshBatch());
    trail->setTouchable(false);

    const int before = partIndex * LevelPosData::PatternCount, left = LevelPosData::levelsCount() - before;
    for (int index = 0; index < std::min(left, LevelPosData::PatternCount); ++index) {
        const Point place = LevelPosData::getButtonPoint(index);
        if (index + 1 < left) addTrail(trail, place, LevelPosData::getButtonPoint(index + 1));
        part.buttons.emplace_back(part.group->addChild(make<LevelPackButton>(before + index + 1)))
            ->setPosition(place);
    }
    return part;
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
