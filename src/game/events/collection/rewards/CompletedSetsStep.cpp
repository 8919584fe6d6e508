/*
 * Shows the completed pages of the album one scene at a time, with the items in an arc and the
 * gift popping out below them. showNext pays a page and builds its scene; startHideAnimation fades
 * that scene, sends the gift away and leads back to showNext. The step completes when no pending
 * page can be paid any more. _scene, _gift and _count belong to the scene that is on show.
 */
#include "game/events/collection/rewards/CompletedSetsStep.h"

#include "game/events/collection/names/Sounds.h"
#include "game/events/collection/names/gifts.h"
#include "game/events/collection/rewards/CollectionPrizes.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/rewards/Bonus.h"
#include "game/rewards/BoosterIconFactory.h"
#include "game/rewards/BoostersModel.h"
#include "game/rewards/effect/ItemsTransformConfig.h"
#include "game/rewards/effect/RewardItem.h"

namespace game {

namespace {

constexpr Point GIFT{0, 400}, BELOW{0, 600};
constexpr double GIFT_DELAY = 2;

/// From the middle outwards, by turns to the left and to the right, along an arc.
Point placeInArc(size_t index) {
    constexpr double DROPS[] = {0, 12, 34, 64, 98};
    // Index 0 stands in the middle, 1 and 2 one step to the left and right of it, 3 and 4 two
    // steps. Index 3 gives step 2 and side -1, so x is -200 and y is top + 34. Beyond step 4 the
    // last drop is used again.
    const size_t step = (index + 1) / 2;
    const double side = index % 2 == 1 ? -1 : 1, top = DeviceInfo::isPhoneLong() ? -500 : -120;
    return {side * 100 * static_cast<double>(step), top + DROPS[std::min(step, std::size(DROPS) - 1)]};
}

}  // namespace

void CompletedSetsStep::giveUnseen() {
    // A page can be paid and yet have no gift, so the gift is tested before its counters are
    // updated.
    for (const std::string& id : collection()->album().pendingCompletedSets())
        if (const Ref<BoostersModel> gift = CollectionPrizes::paySet(id).gift) gift->updateCounters();
}

void CompletedSetsStep::showNext() {
    // The list is asked for anew with each scene, and the loop returns after the first page that
    // could be paid, so one call builds one scene. Pages that paySet turns down are passed over.
    for (const std::string& id : collection()->album().pendingCompletedSets()) {
        const CollectionPrizes::PaidSet paid = CollectionPrizes::paySet(id);
        if (!paid.isPaid) continue;
        if (paid.gift) paid.gift->updateCounters();
        const CollectionSet set = *collection()->album().findSet(id);
        setTitle(getText("collection_set_comp_dg_title"));
        _scene = own(effectsContainer->addChild(make<Group>()));
        showItems(set);
        // Only the first item of the gift gets a picture, though updateCounters was called on the
        // whole of it.
        return showGift(paid.gift ? GiftData(paid.gift->items.front()) : GiftData());
    }
    complete();
}

void CompletedSetsStep::showItems(const CollectionSet& set) {
    constexpr double BETWEEN = 0.2, SPEED = 1000;
    const bool isLong = DeviceInfo::isPhoneLong();
    Movie* light =
        _scene->addChild(ImageUtil::createLoopPlayMovie(collection::set_complited_ball_vfx, lights()));
    globalClock()->add(light);
    light->setPosition(0, isLong ? -480 : -90);
    light->setAlpha(0);
    tween(light, 0.5).delay(1.5).to(ALPHA, 1);
    playSound(collection::CollectionSetRewardS);
    // Counts down so that the middle items are added last and lie on top of the outer ones, while
    // the delay still lets the middle one start first. The test comes before the decrement because
    // size_t can't go below zero; an empty set draws nothing.
    for (size_t index = set.items.size(); index-- > 0;) {
        const auto item = make<CollectionSetItemView>(set.items[index], itemArt());
        Group* picture = _scene->addChild(item->content());
        const Point place = placeInArc(index);
        picture->setPosition(BELOW);
        picture->setScale(0);
        // The time follows from the distance, so near and far items move equally fast. On a phone
        // that isn't long the middle one goes from y 600 to -120, which is 720 units and takes
        // 0.72 seconds.
        tween(picture, (place - BELOW).length() / SPEED)
            .delay(BETWEEN * static_cast<double>(index))
            .to(X, place.x)
            .to(Y, place.y)
            .to(SCALE, isLong ? 1.1 : 1)
            .ease("easeOutBack");
    }
    SmartTextField* words = _scene->addChild(makeTextAround({0, 170}, getText("collection_set_comp_dg_desc"),
                                                            86, {.maxWidth = 1400, .shadow = TextShadow{}}));
    words->setAlpha(0);
    tween(words, 0.4).delay(1.2).to(ALPHA, 1);
}

/// A page without one that can be seen waits for the tap, too.
void CompletedSetsStep::showGift(const GiftData& gift) {
    const auto shown = tied([this] { showAnimationCompleted.dispatch(); });
    Node* picture = BoosterIconFactory::createBoosterIcon(gift.bonusName, gift.count);
    if (!picture) {
        // Waits as long as a gift would before it pops out, so that the items have time to gather.
        after(GIFT_DELAY, [shown] { shown(); });
        return;
    }
    Movie* light =
        _scene->addChild(ImageUtil::createLoopPlayMovie(collection::prize_set_compl_vfx, lights()));
    globalClock()->add(light);
    // For diamonds the light sits 26 higher, at y 374 in place of 400.
    light->setPosition(GIFT - Point{0, gift.bonusName == "diamonds" ? 26.0 : 0});
    light->setAlpha(0);
    tween(light, 0.5).delay(GIFT_DELAY + 0.5).to(ALPHA, 1);

    picture->alignPivot();
    Bonus::lookOf(gift.bonusName).asReward.applyTo(picture);
    picture->setScale(ItemsTransformConfig::getItemScale(gift.bonusName, 1));
    _gift = own(make<RewardItem>(picture, GIFT));
    // The gift and its counter are put beside _scene and not into it, so the fading of the scene
    // leaves them visible and the gift can fly off by itself.
    effectsContainer->addChild(_gift->content())->setPosition(BELOW);
    _gift->popOut(GIFT_DELAY, shown);
    _count = own(make<BoostersBlueCounter>(gift));
    effectsContainer->addChild(_count->content());
    _count->setPosition(GIFT + Point{100, 90});
    _count->growIn(GIFT_DELAY + 0.3, 1);
}

void CompletedSetsStep::startHideAnimation() {
    tween(_scene, 0.25).to(ALPHA, 0);
    const auto next = tied([this] {
        _scene = free(_scene);
        showNext();
    });
    // The field is emptied here and filled again only by a page whose gift has a picture. A page
    // without one therefore takes the short way below.
    RewardItem* gift = std::exchange(_gift, nullptr);
    if (!gift || gift->isDisposed()) {
        // A little longer than the fade of 0.25, so the scene can't be seen any more when it is
        // freed.
        after(0.3, [next] { next(); });
        return;
    }
    if (BoostersBlueCounter* count = std::exchange(_count, nullptr)) count->startHideTween(0);
    gift->flyTo({-100, DeviceInfo::stageHeight() + 200}, 0.2, effectsContainer, next);
}

}  // namespace game
