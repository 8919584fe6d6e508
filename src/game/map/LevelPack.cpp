/*
 * Runs the level map: a scrolling strip of levels, the counters around it, and the dialogs that
 * meet the player. add() builds the parts, and the first update of a strip leads to
 * continueOnDialogs(), which either starts the avatar's walk to the next level or opens the
 * dialogs. After the walk the events have their turn, and then the ground and the dialog queue are
 * let go. When a sync brings other progress, the whole strip is replaced along with its avatars.
 * _walk is both a lock and the sign that the walk is still to be finished.
 */
#include "game/map/LevelPack.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/calendar/EventSupplies.h"
#include "game/calendar/Events.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/PlayerLevelsProgressManager.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/events/common/SpecialEventsManager.h"
#include "game/kit/buttons/LockableGroup.h"
#include "game/kit/resources/ResourceManager.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/sound/MusicManager.h"
#include "game/levels/CollectiblesManager.h"
#include "game/map/avatars/FriendsSync.h"
#include "game/map/avatars/PlayerAvatar.h"
#include "game/map/avatars/UserAndFBFriendsShower.h"
#include "game/map/dialogs/LevelPackDialogPriorityResolver.h"
#include "game/map/hud/LevelPackUIElementsContainer.h"
#include "game/map/strip/LevelPackButton.h"
#include "game/map/strip/LevelPosData.h"
#include "game/map/strip/PartsController.h"
#include "game/map/strip/ScrollElement.h"
#include "game/mobile/ads/RewardedAdsManager.h"
#include "game/names/Sounds.h"
#include "game/profile/avatars/AvatarsManager.h"
#include "game/profile/avatars/AvatarsResources.h"
#include "game/shop/purchase/SuccessPurchaseResolver.h"

namespace game {

namespace {

constexpr char LEVEL_MAP[] = "levelMap";

}  // namespace

// Null while another screen is shown.
LevelPack* LevelPack::current() {
    return dynamic_cast<LevelPack*>(app()->screenManager->currentScreen.get());
}

void LevelPack::build() {
    Screen::build();
    CloudLog::logInitStep(8);
}

std::vector<ResourceLoadLibrary> LevelPack::getResourcesLibraryForDownload() {
    std::vector resources{ResourceMapper::createInstalledLibrary(LEVEL_MAP), createResourceForBack()};
    // The avatars join only when their resources are ready, so the map doesn't wait for them.
    if (app()->avatarsManager->isResourceReadyToLoad())
        resources.push_back(AvatarsResources::createResources());
    return resources;
}

void LevelPack::add() {
    Screen::add();
    app()->levelMapAnimationLib = app()->resourceManager->getFrondelLibrary(LEVEL_MAP);
    refreshFeatures();
    createBackGround();
    createSnow();
    _ground = addChild(make<LockableGroup>());
    // Both locks are taken before the strip is made, because createStrip() asks _walk whether to
    // draw the next level as locked.
    if (_data.moving) {
        _walk = _ground->lock.hold();
        _walkBeforeDialogs = dialogsQueueLock.hold();
    }
    createStrip(ScrollElement::positionOf(levelToCentre()));
    _hud = addChild(make<LevelPackUIElementsContainer>());
    _dialogManager = own(make<LevelPackDialogPriorityResolver>(this, _data));
    // Comes after the strip and the counters, since a sync may replace the one and refresh the
    // other.
    followSyncs();
    listen(singleton<EventSupplies>()->artArrived, on<&LevelPack::updateUiIcons>(this));
    app()->mus->playLoop(MenuS);
}

void LevelPack::refreshFeatures() {
    app()->rewardedAdsManager->refreshRVAttempts();
    app()->eventsManager->refreshData();
    CollectiblesManager::tryToInitCollectibles();
}

// Level 0 counts as on the map and is kept. With a number of -1 and nothing done yet, the last
// line gives level 1 and not 0.
int LevelPack::levelToCentre() const {
    if (_data.fromColLvl) return appData()->maxDoneLevel();
    const bool isOnTheMap = _data.fromLevelNum >= 0 && _data.fromLevelNum <= LevelPosData::levelsCount();
    return isOnTheMap ? _data.fromLevelNum : std::max(1, appData()->maxDoneLevel());
}

void LevelPack::createStrip(double scrollX) {
    app()->avatarsManager->destroyPanelAndRevertAvatar();
    free(_strip);
    // Remembered with the strip, so that updateLevelButtons() compares later progress with what is
    // really drawn.
    _shown = Progress::saved();
    _strip = make<ScrollElement>(scrollX);
    _ground->addChild(_strip->content());
    // The next level looks locked until the avatar sets out for it; moveToNextLevel() then plays
    // the opening. Past the last button there is no icon, hence the check.
    if (_walk.isHeld() && nextLevel()) nextLevel()->lookLocked();
    decorateStrip();
    _avatars = make<UserAndFBFriendsShower>(_walk.isHeld());
    _strip->scroller()->addChild(_avatars->content());
    listen(_avatars->player()->tapped, [this] { _strip->stopScrolling(); });
    listen(_strip->onUpdateFirstTime, on<&LevelPack::continueOnDialogs>(this));
}

// An event may return no view, and then nothing is added for it.
void LevelPack::decorateStrip() {
    for (const Event& event : events())
        if (event.onStrip)
            guarded([&] {
                if (const Ref<View> own = event.onStrip(*_strip))
                    _strip->scroller()->addChild(own->content());
            });
}

void LevelPack::destroy() {
    Screen::destroy();
    app()->levelMapAnimationLib = nullptr;
}

// ---- the arrival

/// Every strip gets here, so a walk that a sync has cut short begins again.
void LevelPack::continueOnDialogs() {
    constexpr double UNTIL_WALK = 1;
    // The flag is set on the first call, so the default dialogs come once, however many strips
    // follow. A later strip does something here only if the walk is still held.
    const bool isFirst = !std::exchange(_hasContinued, true);
    if (isFirst) _dialogManager->showDefaultDialogs();
    if (_walk.isHeld())
        _strip->after(UNTIL_WALK, on<&LevelPack::moveToNextLevel>(this));
    else if (isFirst)
        _dialogManager->showDialogsWithoutMoving();
}

void LevelPack::moveToNextLevel() {
    _avatars->tweenPictureToMaxDoneLevel(on<&LevelPack::onMoveToNextLevelDone>(this));
    if (LevelIconView* next = nextLevel()) next->createOpenLevelEffect();
}

LevelIconView* LevelPack::nextLevel() const {
    const auto* button = _strip->partsController()->getLevelButtonByNumber(appData()->maxDoneLevel() + 1);
    return button ? button->levelIconView() : nullptr;
}

/// The ground stays held for the events, but a sync no longer begins the walk again.
void LevelPack::onMoveToNextLevelDone() {
    // The new hold is taken before the old one is let go, so the ground isn't free for a moment in
    // between.
    _arrival = _ground->lock.hold();
    _walk.release();
    letEventsArrive(0, false);
}

/// One after the other.
void LevelPack::letEventsArrive(size_t next, bool hasOneBegun) {
    for (; next < events().size(); ++next) {
        const auto onArrival = events()[next].onArrival;
        // Stays false if the event fails before it answers, and the loop then goes on to the next.
        bool hasBegun = false;
        guarded([&] {
            hasBegun = onArrival && onArrival(*this, tied([=, this] { letEventsArrive(next + 1, true); }));
        });
        if (hasBegun) return;
    }
    // Reached once the list is done, also when it is empty. The locks go and the visit stops
    // counting as moving before any dialog is asked for.
    _arrival.release();
    _walkBeforeDialogs.release();
    _dialogManager->visit.moving = false;
    if (hasOneBegun)
        _dialogManager->showDialogsWithoutMoving();
    else
        _dialogManager->showDialogAfterEndMove();
}

// ---- what changes from outside

void LevelPack::followSyncs() {
    _friends = own(make<FriendsSync>());
    listen(_friends->pictureChanged, on<&LevelPack::updateUserPicture>(this));
    listen(_friends->friendsChanged, on<&LevelPack::showFriends>(this));
    // Started after its two listeners are in place, so that an early change isn't missed.
    _friends->start();
    listen(app()->cloudManager->maxDoneLevelUpdatedEvent, on<&LevelPack::updateLevelButtons>(this));
    listen(app()->playerProgressManager->starsUpdatedEvent, on<&LevelPack::updateLevelButtons>(this));
    listen(app()->onActivatedEvent, on<&LevelPack::onActivated>(this));
    listen(SuccessPurchaseResolver::getInstance()->completed, on<&LevelPack::updateUiIcons>(this));
}

void LevelPack::onActivated() {
    // A sync during the walk could replace the strip under the moving avatar.
    if (appData()->isFacebookConnected && !_walk.isHeld()) app()->cloudManager->sync();
}

void LevelPack::showFriends() {
    _friends->areFriendsShown() ? _avatars->displayFbFriends() : _avatars->removeFBFriends();
}

LevelPack::Progress LevelPack::Progress::saved() {
    return {appData()->maxDoneLevel(), appData()->getTotalStarCount(), appData()->collectiblesLevels};
}

void LevelPack::updateLevelButtons() {
    const Progress now = Progress::saved();
    // Levels and stars have an event each, and one sync may raise both. The first rebuild stores
    // the new progress, so the second call ends here.
    if (now == _shown) return;
    // With the same highest level, say 12, and only more stars, the player's scroll position is
    // kept. Going from 12 to 13 moves the map to 13.
    if (now.maxDoneLevel == _shown.maxDoneLevel) {
        createStrip(_strip->scrollX());
    } else {
        createStrip(ScrollElement::positionOf(now.maxDoneLevel));
        updateUiIcons();
    }
    // The new strip has new avatars without friends. This can't be done in createStrip(), which
    // first runs before _friends exists.
    showFriends();
}

void LevelPack::updateUiIcons() {
    if (_hud) _hud->updateIcons();
}

void LevelPack::updateUserPicture() {
    if (_avatars) _avatars->player()->createAndUpdateUserProfilePicture();
}

void LevelPack::onDisableAds() {
    if (_hud) _hud->updateButtonPosition();
}

// ---- dialogs

void LevelPack::addDialog(Dialog* dialog) {
    // The counters hear of a dialog before the screen does, here and on removal, as
    // ILevelPackUIElements promises.
    if (_hud) _hud->dialogAdded(dialog);
    if (_strip) _strip->stopScrolling();
    Screen::addDialog(dialog);
}

void LevelPack::onRemoveDialog(Dialog* dialog) {
    if (_hud) _hud->dialogRemoved(dialog);
    Screen::onRemoveDialog(dialog);
}

// Does nothing when the map isn't the current screen or has no dialog manager yet.
void LevelPack::ask(std::string_view place) {
    if (const LevelPack* map = current(); map && map->_dialogManager) map->_dialogManager->showNext(place);
}

// Shows them again even if continueOnDialogs() has already done so.
void LevelPack::forceShowDefaultDialogs() {
    if (_dialogManager) _dialogManager->showDefaultDialogs();
}

}  // namespace game
