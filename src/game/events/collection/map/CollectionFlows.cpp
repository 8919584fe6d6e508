/*
 * Leads the player from the welcome to the album's icon. CollectionWelcomeFlow grants the first
 * items, then shows the dialog, the reward and the lesson, each started by the end of the one
 * before. It and CollectionIconLesson hold the map's dialog queue while they run, and end at once
 * when what they need is not there.
 */
#include "game/events/collection/map/CollectionFlows.h"

#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/calendar/EventMap.h"
#include "game/cloud/CloudManager.h"
#include "game/events/collection/dialogs/CollectionLesson.h"
#include "game/events/collection/dialogs/CollectionWelcomeDialog.h"
#include "game/events/collection/rewards/CollectionPrizes.h"
#include "game/kit/screens/Screen.h"
#include "game/rewards/effect/RewardEffectController.h"

namespace game {

// ---- the welcome

void CollectionWelcomeFlow::onStart() {
    Screen* map = EventMap::get().screen();
    // The map is checked first, because welcome() grants the items and marks them as given;
    // without a screen that would be used up unseen.
    _reward = map ? CollectionPrizes::welcome() : nullptr;
    if (!_reward) return complete();
    own(map->dialogsQueueLock.hold());
    auto* dialog = showDialog<CollectionWelcomeDialog>(this);
    listen(dialog->removeEvent, on<&CollectionWelcomeFlow::onDialogClosed>(this));
}

void CollectionWelcomeFlow::onDialogClosed() {
    // The event may have ended while the dialog was open. The items were granted in onStart(), so
    // only their show is skipped.
    if (!CollectionFeatureManager::getInstance()->eventAvailable()) return complete();
    const auto show =
        make<RewardEffectController>(_reward, RewardStage{.container = app()->layers->superDialog});
    listen(show->completed(), on<&CollectionWelcomeFlow::teach>(this));
    addController(show);
}

void CollectionWelcomeFlow::teach() {
    auto* collection = CollectionFeatureManager::getInstance();
    if (collection->userData().tutorialStep > 0) return complete();
    // Stored before the lesson starts, so a player who leaves halfway isn't taught again.
    collection->userData().tutorialStep = 1;
    collection->save();
    app()->cloudManager->syncPlayerData();
    const auto lesson = make<CollectionIconLesson>();
    listen(lesson->completed(), on<&CollectionWelcomeFlow::complete>(this));
    addController(lesson);
}

// ---- the way to the album

void CollectionIconLesson::onStart() {
    constexpr double FROM_ABOVE = 150;
    Screen* map = EventMap::get().screen();
    const Node* icon = map ? EventMap::get().icon("collection") : nullptr;
    if (!icon) return complete();
    own(map->dialogsQueueLock.hold());
    const Point middle = icon->localToGlobal({110, 110});
    const auto lesson = make<CollectionLesson>(0.8);
    app()->layers->superDialog->addChild(own(lesson)->content());
    lesson->point(middle + Point{-90, -130}, FROM_ABOVE);
    EventMap::get().liftIcon(*this, "collection", lesson->stage(),
                             on<&CollectionIconLesson::onIconGone>(this));
    // A dialog that gets added to the map ends the lesson too, not just a tap on the icon.
    listen(map->onDialogAdded, on<&CollectionIconLesson::complete>(this));
}

/// What has waited goes on.
void CollectionIconLesson::onIconGone() {
    // The lesson holds the queue's lock, so it completes before the queue is started again. The
    // screen is looked up anew, as it may be gone by now.
    complete();
    if (Screen* map = EventMap::get().screen()) map->startShowDialogsFromQueue();
}

// ---- what was earned

CollectionEarnedFlow::CollectionEarnedFlow()
    : RewardOnMap(make<BoostersModel>(std::vector<GiftBoosterData>()),
                  {.container = app()->layers->superDialog}) {}

}  // namespace game
