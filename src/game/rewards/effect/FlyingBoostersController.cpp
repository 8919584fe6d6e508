#include "game/rewards/effect/FlyingBoostersController.h"

#include "game/app/GamePlayConfig.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/tools/MathUtils.h"
#include "game/rewards/Bonus.h"
#include "game/rewards/BoosterIconFactory.h"
#include "game/rewards/effect/ItemsTransformConfig.h"
#include "game/rewards/effect/RewardItem.h"
#include "game/rewards/effect/SimplePresent.h"

namespace game {

namespace {

constexpr double BETWEEN_ITEMS = 0.25, BELOW_THE_SCREEN = 200;

bool isOfCollection(const GiftData& gift) {
    const Bonus* bonus = Bonus::find(gift.bonusName);
    return bonus && bonus->family == Bonus::COLLECTION;
}

}  // namespace

void FlyingBoostersController::onStart() {
    _sparkLayer = own(effectsContainer->addChild(make<Group>()));
    _itemLayer = own(effectsContainer->addChild(make<Group>()));
    const auto entries = shownEntries();
    const auto places = PresentLook::of(_model->presentType).hasItemsAround
                            ? ItemsTransformConfig::getPositionsAroundPresent(entries.size())
                            : ItemsTransformConfig::getPositionsForNonChestByCount(entries.size());
    for (size_t index = 0; index < entries.size(); ++index)
        show(entries[index], places[index],
             ItemsTransformConfig::getItemScale(entries[index].bonusName, entries.size()),
             BETWEEN_ITEMS * static_cast<double>(index));
    if (_items.empty()) complete();
}

/// The collection's items come last, as far as it can draw them: the rare ones singly, all others as one.
std::vector<GiftBoosterData> FlyingBoostersController::shownEntries() const {
    std::vector<GiftBoosterData> entries, rare;
    GiftBoosterData common{GamePlayConfig::COLLECTION_ITEM, 0};
    for (const GiftBoosterData& item : _model->items) {
        if (!isOfCollection(item))
            entries.push_back(item);
        else if (item.bonusName == GamePlayConfig::COLLECTION_UNIQ_ITEM)
            rare.push_back(item);
        else
            common.count = MathUtils::addUpToLimit(common.count, item.count);
    }
    if (Bonus::lookOf(common.bonusName).createIcon) {
        entries.insert(entries.end(), rare.begin(), rare.end());
        if (common.count > 0) entries.push_back(common);
    }
    while (entries.size() > ItemsTransformConfig::MOST_ITEMS) entries.pop_back();
    return entries;
}

void FlyingBoostersController::show(const GiftBoosterData& entry, Point place, double scale, double delay) {
    Node* picture = BoosterIconFactory::createIcon(entry);
    if (!picture) return;
    picture->alignPivot();
    Bonus::lookOf(entry.bonusName).asReward.applyTo(picture);
    picture->setScale(scale);

    RewardItem* item = _items.emplace_back(own(make<RewardItem>(picture, place)));
    _itemLayer->addChild(item->content());
    item->popOut(delay, tied([this] {
                     if (++_openedCount == _items.size()) showAnimationCompleted.dispatch();
                 }));

    if (entry.count == 0 || !Bonus::find(entry.bonusName)->showsCount()) return;
    BoostersBlueCounter* counter = _counters.emplace_back(own(make<BoostersBlueCounter>(entry)));
    effectsContainer->addChild(counter->content());
    counter->setPosition(place + PresentLook::of(_model->presentType).counterOffset);
    counter->growIn(0.3 + delay);
}

void FlyingBoostersController::startHideAnimation() {
    const double bottom = _itemLayer->globalToLocal({0, DeviceInfo::stageHeight() + BELOW_THE_SCREEN}).y;
    const auto onFlown = tied([this] {
        if (++_flownCount == _items.size()) complete();
    });
    for (int index = 0; RewardItem * item : _items) {
        item->flyTo({-100.0 + 50 * index, bottom}, 0.2 + BETWEEN_ITEMS * index, _sparkLayer, onFlown);
        ++index;
    }
    for (int index = 0; BoostersBlueCounter * counter : _counters)
        counter->startHideTween(BETWEEN_ITEMS * index++);
}

}  // namespace game
