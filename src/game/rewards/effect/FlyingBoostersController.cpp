/*
 * Chooses which items of a reward to show, gives each a place and a staggered delay, and lets them
 * pop out; startHideAnimation later sends them below the screen. The number of entries is settled
 * first, because places, delays and scales all depend on it. The end of each phase is found by
 * counting callbacks against _items: once all have opened, showAnimationCompleted is dispatched,
 * and once all have flown, the step completes.
 */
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

constexpr double BETWEEN_ITEMS = 0.25, LONGEST_PARADE = 2.5;  // many items follow each other faster
constexpr double BELOW_THE_SCREEN = 200;

bool isOfCollection(const GiftData& gift) {
    const Bonus* bonus = Bonus::find(gift.bonusName);
    return bonus && bonus->family == Bonus::COLLECTION;
}

}  // namespace

void FlyingBoostersController::onStart() {
    _sparkLayer = effectsContainer->addChild(make<Group>());  // sparks end by themselves, later than this
    _itemLayer = own(effectsContainer->addChild(make<Group>()));
    const auto entries = shownEntries();
    const auto places = PresentLook::of(_model->presentType).hasItemsAround
                            ? ItemsTransformConfig::getPositionsAroundPresent(entries.size())
                            : ItemsTransformConfig::getPositionsForNonChestByCount(entries.size());
    // Must be set before the first show(), since delayOf divides by it.
    _entryCount = entries.size();
    for (size_t index = 0; index < entries.size(); ++index)
        show(entries[index], places[index], delayOf(index));
    // Without items no callback would come to complete the step.
    if (_items.empty()) complete();
}

/// The collection's items come last, as far as it can draw them: the rare ones singly, all others as one.
std::vector<GiftBoosterData> FlyingBoostersController::shownEntries() const {
    std::vector<GiftBoosterData> entries, rare;
    // Gathers the counts of the collection's common items: 2 of one and 3 of another become a
    // single entry of 5.
    GiftBoosterData common{GamePlayConfig::COLLECTION_ITEM, 0};
    for (const GiftBoosterData& item : _model->items) {
        if (!isOfCollection(item))
            entries.push_back(item);
        else if (item.bonusName == GamePlayConfig::COLLECTION_UNIQ_ITEM)
            rare.push_back(item);
        else
            common.count = MathUtils::addUpToLimit(common.count, item.count);
    }
    // Without an icon for the common item the rare ones are left out as well. Standing last, the
    // collection's entries are also the first to go when there are more than MOST_ITEMS.
    if (Bonus::hasIcon(common.bonusName)) {
        entries.insert(entries.end(), rare.begin(), rare.end());
        if (common.count > 0) entries.push_back(common);
    }
    while (entries.size() > ItemsTransformConfig::MOST_ITEMS) entries.pop_back();
    return entries;
}

double FlyingBoostersController::delayOf(size_t index) const {
    // Up to 10 entries follow each other by 0.25 s, so the last of 5 starts at 1 s. With 25 the
    // gap is 2.5 / 25 = 0.1 s and the last starts at 2.4 s.
    return static_cast<double>(index) *
           std::min(BETWEEN_ITEMS, LONGEST_PARADE / static_cast<double>(_entryCount));
}

void FlyingBoostersController::show(const GiftBoosterData& entry, Point place, double delay) {
    const PresentLook present = PresentLook::of(_model->presentType);
    Node* picture = BoosterIconFactory::createIcon(entry);
    // An entry without a picture leaves its place empty and still counts in _entryCount, but it
    // isn't in _items, so nothing waits for it.
    if (!picture) return;
    picture->alignPivot();
    Bonus::lookOf(entry.bonusName).asReward.applyTo(picture);
    // Set after applyTo so that this scale is the one that stays; getItemScale already contains
    // the look's own.
    picture->setScale(ItemsTransformConfig::getItemScale(entry.bonusName, _entryCount) * present.itemScale);

    RewardItem* item = _items.emplace_back(own(make<RewardItem>(picture, place)));
    _itemLayer->addChild(item->content());
    item->popOut(delay, tied([this] {
                     // The size is read when a pop ends, by which time onStart has added all
                     // items.
                     if (++_openedCount == _items.size()) showAnimationCompleted.dispatch();
                 }));

    if (entry.count == 0 || !Bonus::find(entry.bonusName)->showsCount()) return;
    BoostersBlueCounter* counter = _counters.emplace_back(own(make<BoostersBlueCounter>(entry)));
    effectsContainer->addChild(counter->content());
    const double scale = ItemsTransformConfig::getCounterScale(_entryCount) * present.itemScale;
    counter->setPosition(place + present.counterOffset * scale);
    // The badge stands at its final place from the start, unseen, and grows 0.3 s after its item
    // sets off.
    counter->growIn(0.3 + delay, scale);
}

void FlyingBoostersController::startHideAnimation() {
    // flyTo works in the item layer's coordinates, so the point below the screen is converted into
    // them.
    const double bottom = _itemLayer->globalToLocal({0, DeviceInfo::stageHeight() + BELOW_THE_SCREEN}).y;
    const auto onFlown = tied([this] {
        if (++_flownCount == _items.size()) complete();
    });
    // The ends lie 50 apart from -100 on: the first item goes to x -100, the fifth to 100.
    for (size_t index = 0; index < _items.size(); ++index)
        _items[index]->flyTo({-100 + 50 * static_cast<double>(index), bottom}, 0.2 + delayOf(index),
                             _sparkLayer, onFlown);
    // A badge takes 0.15 s to shrink and its item leaves 0.2 s after its own delay. As some items
    // have no badge, a badge's index is at most its item's, so it is gone before the item moves.
    for (size_t index = 0; index < _counters.size(); ++index)
        _counters[index]->startHideTween(delayOf(index));
}

}  // namespace game
