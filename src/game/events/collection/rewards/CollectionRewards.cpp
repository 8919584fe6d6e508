/*
 * Puts the collection's steps into the showing of a reward, and draws the balls that stand for a
 * number of items. addSteps takes the dropped items out of the save, splits them into screens, and
 * then adds a step for full pages and one for the main prize if they are due. No step is added
 * while the event or its resources aren't ready.
 */
#include "game/events/collection/rewards/CollectionRewards.h"

#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/calendar/EventMap.h"
#include "game/calendar/Events.h"
#include "game/events/collection/names/collection_marks.h"
#include "game/events/collection/rewards/CollectionPrizes.h"
#include "game/events/collection/rewards/CompletedSetsStep.h"
#include "game/events/collection/rewards/DroppedItemsStep.h"
#include "game/events/collection/rewards/MainPrizeStep.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/rewards/Bonus.h"
#include "game/rewards/effect/RewardEffectController.h"
#include "game/rewards/names/ui.h"

namespace game {

namespace {

// A bonus name that isn't known counts as none of the collection's.
bool bringsItems(const BoostersModel& reward) {
    return std::ranges::any_of(reward.items, [](const GiftData& gift) {
        const Bonus* bonus = Bonus::find(gift.bonusName);
        return bonus && bonus->family == Bonus::COLLECTION;
    });
}

Node* createBall(PictureName picture, double scale, std::string_view count) {
    constexpr Point COUNT{40, 50};
    const Atlas* atlas = eventAtlas(CollectionResourceManager::marksSet());
    // Without the marks there is no ball, so whoever asks for one has to expect null.
    if (!atlas) return nullptr;
    Group* ball = make<Group>();
    ball->setTouchable(false);
    Image* face = ball->addChild(ImageUtil::createNewImage(atlas, picture));
    face->alignPivot();
    face->setScale(scale);
    Node* plate = ball->addChild(ImageUtil::createStaticMovie(ui::s_pass_white_counter1_c2, app()->uiLib));
    plate->alignPivot();
    plate->setPosition(COUNT);
    ball->addChild(makeTextAround(COUNT, count, 44, {.maxWidth = 74}));
    return ball;
}

}  // namespace

void CollectionRewards::addSteps(RewardEffectController& show, const BoostersModel& reward) {
    constexpr size_t TOGETHER = GamePlayConfig::COLLECTION_MAX_SCREEN_REWARD;
    auto* collection = CollectionFeatureManager::getInstance();
    if (!collection->IsEventReady() || !CollectionResourceManager::getInstance()->isResourcesReady()) return;
    if (bringsItems(reward)) {
        // The list is emptied and saved before anything is shown, so the same items can't be shown
        // again by a later reward.
        const std::vector<SetItem> items = std::exchange(collection->userData().pendingReward, {});
        if (!items.empty()) collection->save();
        int crowns = DroppedItemsStep::crownsOf(items);
        // If TOGETHER is 6, 8 items make a step of 6 and one of 2; std::min keeps the last range
        // inside the list.
        for (size_t from = 0; from < items.size(); from += TOGETHER) {
            const std::vector part(items.begin() + from,
                                   items.begin() + std::min(from + TOGETHER, items.size()));
            // What is left belongs to the screens behind this one. With parts worth 5 and 3
            // crowns, the first step gets 3 and the second 0.
            crowns -= DroppedItemsStep::crownsOf(part);
            show.addStep(make<DroppedItemsStep>(part, crowns));
        }
    }
    // Then the map may have more to tell, as of the golden album.
    show.completed().addListener(on(collection, [] { EventMap::get().ask("collection"); }));
    // These two are only asked whether they are due. They pay when they begin, and ask again then.
    if (!collection->album().pendingCompletedSets().empty()) show.addStep(make<CompletedSetsStep>());
    if (CollectionPrizes::canPayMainPrize()) show.addStep(make<MainPrizeStep>());
}

Node* CollectionRewards::createSilverBall(int count) {
    return createBall(collection::collection_silver_reward, 1.23, join("x", count));
}

Node* CollectionRewards::createGoldenBall(int count) {
    return createBall(collection::collection_gold_reward, 1.27,
                      join(count, " ", getText("collection_new_ball_reward")));
}

}  // namespace game
