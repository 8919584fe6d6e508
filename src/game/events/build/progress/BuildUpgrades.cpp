#include "game/events/build/progress/BuildUpgrades.h"

namespace game {

int BuildUpgrades::stateOf(int objectId) const {
    const auto saved = std::ranges::find(data.upgradeObjects, objectId, &BuildEventUpgradeObjData::id);
    const BuildEventUpgradeObjectsConfig* object = content.find(objectId);
    if (saved == data.upgradeObjects.end() || !object) return 1;
    return std::clamp(saved->openStateId, 1, object->lastState());
}

bool BuildUpgrades::isMet(const std::optional<UpgradeObjectDependency>& dependency) const {
    return !dependency || stateOf(dependency->parentId) >= dependency->id;
}

int BuildUpgrades::count() const {
    int bought = 0;
    for (const auto& object : content.objects) bought += stateOf(object.id) - 1;
    return bought;
}

bool BuildUpgrades::areAllDone() const { return data.isEventCompleted || !next(); }

const BuildEventUpgradeObjectsConfig* BuildUpgrades::next() const {
    const auto isUnfinished = [this](const auto& object) { return stateOf(object.id) < object.lastState(); };
    const auto found = std::ranges::find_if(content.objects, isUnfinished);
    return found == content.objects.end() ? nullptr : &*found;
}

int BuildUpgrades::priceOf(int objectId) const {
    const BuildEventUpgradeObjectsConfig* object = content.find(objectId);
    const int state = stateOf(objectId);
    return object && state < object->lastState() ? object->rules(state + 1).cost : 0;
}

int BuildUpgrades::priceUpTo(int objectId) const {
    int price = 0;
    for (int id = 1; id <= objectId; ++id) price += priceOf(id);
    return price;
}

int BuildUpgrades::affordable(int currency) const {
    int purchases = 0;
    if (data.isEventCompleted) return purchases;
    for (const auto& object : content.objects)
        for (int state = stateOf(object.id); state < object.lastState(); ++state, ++purchases)
            if ((currency -= object.rules(state + 1).cost) < 0) return purchases;
    return purchases;
}

int BuildUpgrades::openedPresents() const {
    const int bought = count();
    return static_cast<int>(std::ranges::count_if(
        content.presents.gifts, [&](const BuildEventGiftData& gift) { return gift.progress <= bought; }));
}

}  // namespace game
