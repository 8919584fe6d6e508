/*
 * Decides whether the map shows the album's icon and which single thing of the collection comes
 * next. tryToShowDialog() goes through a fixed order and stops at the first step that starts
 * something; true tells the caller so. What has been shown already is read from the user record,
 * which the lessons here and the dialogs and flows they start keep up to date. The icon uses the
 * same order when it is tapped before the welcome.
 */
#include "game/events/collection/map/CollectionOnMap.h"

#include "game/app/Application.h"
#include "game/calendar/EventBundle.h"
#include "game/calendar/EventMap.h"
#include "game/cloud/CloudManager.h"
#include "game/events/collection/album/CollectionResourceManager.h"
#include "game/events/collection/dialogs/CollectionMainDialog.h"
#include "game/events/collection/dialogs/CollectionWelcomeDialog.h"
#include "game/events/collection/map/CollectionFlows.h"
#include "game/events/collection/names/collection_marks.h"
#include "game/events/collection/rewards/CollectionPrizes.h"
#include "game/events/common/EventIcon.h"
#include "game/kit/screens/Screen.h"
#include "game/kit/tools/Clocks.h"
#include "game/rewards/popup/CommonGiftsPopupFactory.h"

namespace game {

namespace {

CollectionFeatureManager* collectionOfMap() { return CollectionFeatureManager::getInstance(); }
CollectionUserData& recordOfMap() { return collectionOfMap()->userData(); }
CollectionResourceManager* artOfMap() { return CollectionResourceManager::getInstance(); }

/// Both halves are full: nothing is left to be found.
bool isAllDone() {
    const CollectionAlbum& album = collectionOfMap()->album();
    // A full simple album doesn't count, because the grand one can still follow.
    return !album.isSimple() && album.isAllSetsCompleted();
}

/// The album, when it has been downloaded.
class CollectionIcon : public EventIcon {
public:
    CollectionIcon() : EventIcon("collection_icon") {}

private:
    EventFace face() const override;
    void onTap() override;

    Ref<ExpeditionPrizePopup> _hint;
};

EventFace CollectionIcon::face() const {
    EventFace face{.entrance = collection::steep_turns_2024_a1_icon_in,
                   .library = eventLibrary(CollectionResourceManager::marksSet()),
                   .place = {110, 98}};
    if (artOfMap()->isResourcesReady()) {
        face.picture = collection::collections_A1_icon;
        // A finished album gets no mark: a tap then shows only a hint and not the pages where new
        // items could be seen.
        const bool isNew = collectionOfMap()->album().hasNewItems() && !isAllDone();
        face.news = isNew ? IconRedNotificationCounter::EXCLAMATION : 0;
    } else {
        face.state = EventFace::LOADING;
        // Until the pictures are there, the icon shows how far the current event's bundle has
        // come.
        face.progress = artOfMap()->bundleOf(collectionOfMap()->eventName())->progress();
    }
    return face;
}

void CollectionIcon::onTap() {
    // This runs the map's whole order, so the tap may bring the farewell to an earlier album
    // instead of the welcome.
    if (!recordOfMap().welcomeShown) {
        CollectionOnMap::tryToShowDialog(*EventMap::get().screen());
        return;
    }
    if (!isAllDone()) {
        CollectionMainDialog::open();
        return;
    }
    // One hint at a time: further taps do nothing until the hiding animation has ended and the
    // listener has cleared the pointer.
    if (_hint) return;
    _hint = addChild(CommonGiftsPopupFactory{.alignPosition = PopupAlign::CORNER_RIGHT}.createTextPopup(
        getText("collection_icon_pop_up")));
    _hint->setPosition({110, 20});
    listen(_hint->hideAnimationCompleted, [this] { _hint = free(_hint); });
    _hint->startShowAnimation();
}

// ---- what is due

/// The pictures of an album that is over may have left the device. The map doesn't wait for them.
bool sayGoodbyeTo(Owner& map, const CollectionUserData& record, const std::string& name) {
    EventBundle* bundle = artOfMap()->bundleOf(name);
    // If the pictures aren't there after this, the answer is false and nothing is recorded, so a
    // later call can try again.
    if (!bundle->isThere()) bundle->fetch();
    return bundle->isThere() && showDialog<CollectionTimeOverDialog>(&map, name, record.collectionType);
}

bool sayGoodbyeToLast(Owner& map) {
    const auto& last = collectionOfMap()->lastIterationUserData;
    // Who never began an earlier album's tutorial gets no farewell to it.
    if (!last || last->tutorialStep == 0 || last->timeOverShown) return false;
    // The last record's turn comes when it belongs to another event than the current one, or to
    // the same event after its end date.
    const bool isItsTurn =
        last->name != collectionOfMap()->eventName() || !collectionOfMap()->availableByEndDate();
    return isItsTurn && sayGoodbyeTo(map, *last, last->name);
}

// Answers true whatever the flow does, so that callers can return it as "something was started".
template <typename Flow>
bool begin(Owner& map) {
    map.run(make<Flow>());
    return true;
}

/// A lesson has to have something to point at.
bool isIconThere() { return EventMap::get().icon("collection") != nullptr; }

// Catches up on the lesson for a player who was welcomed but not yet taught, for example because
// the flow ended early. The welcome flow moves the same tutorialStep, so the lesson isn't begun by
// both.
bool teach(Owner& map) {
    if (!recordOfMap().welcomeShown || recordOfMap().tutorialStep > 0 || !isIconThere()) return false;
    recordOfMap().tutorialStep = 1;
    collectionOfMap()->save();
    app()->cloudManager->syncPlayerData();
    return begin<CollectionIconLesson>(map);
}

/// As soon as he could buy a chest, and doesn't know yet.
bool teachCrowns(Owner& map) {
    const CollectionAlbum& album = collectionOfMap()->album();
    const CollectionRewardConfig* rewards = collectionOfMap()->rewardConfig();
    // Either flag is enough to skip the lesson: one is set when it begins, the other when the
    // player opens the crown dialog on his own.
    const bool isDue = recordOfMap().duplicatesTutorialStep == 0 && !recordOfMap().duplicatesShown &&
                       rewards && rewards->sellsFor(album.crowns()) && !album.isAllSetsCompleted() &&
                       isIconThere();
    if (!isDue) return false;
    recordOfMap().duplicatesTutorialStep = 1;
    collectionOfMap()->save();
    return begin<CollectionIconLesson>(map);
}

/// Also to who has never opened it.
bool sayGoodbye(Owner& map) {
    // While the server's time is unknown, the album isn't taken to be over.
    const bool isOver = isServerTimeKnown() && !collectionOfMap()->availableByEndDate();
    return isOver && !recordOfMap().timeOverShown &&
           sayGoodbyeTo(map, recordOfMap(), collectionOfMap()->eventName());
}

}  // namespace

QuickView* CollectionOnMap::createIcon(IconColumn&) {
    // The library of the marks set has to be loaded as well, since face() draws the icon from it.
    const bool isShown = collectionOfMap()->eventAvailable() && !collectionOfMap()->album().sets.empty() &&
                         eventLibrary(CollectionResourceManager::marksSet());
    return isShown ? make<CollectionIcon>() : nullptr;
}

// True for full sets that are still unpaid, and for a main prize of which the game can give at
// least something.
bool CollectionOnMap::isPrizeDue() {
    return !collectionOfMap()->album().pendingCompletedSets().empty() || CollectionPrizes::canPayMainPrize();
}

bool CollectionOnMap::tryToShowDialog(Owner& map) {
    auto* collection = collectionOfMap();
    if (!collection->IsEventReady() || collection->presentations.isHeld()) return false;
    // Comes before the check of the current album's pictures, since an earlier album has a bundle
    // of its own.
    if (sayGoodbyeToLast(map)) return true;
    if (artOfMap()->isResourcesReady() && !collection->album().sets.empty()) {
        const bool isRunning = collection->eventAvailable();
        // The welcome has to come before the lessons: teach() refuses as long as welcomeShown is
        // unset.
        if (isRunning && !recordOfMap().welcomeShown) return begin<CollectionWelcomeFlow>(map);
        if (isRunning && (teach(map) || teachCrowns(map))) return true;
        // Doesn't ask whether the event is running, so what was earned is still shown after its
        // end.
        if (isPrizeDue()) return begin<CollectionEarnedFlow>(map);
        // The golden pages have to be fetched. With them comes their welcome.
        if (collection->tryStartGrandCollection()) return false;
    }
    return sayGoodbye(map);
}

}  // namespace game
