/*
 * Merges several sources into the list of avatars that can be chosen: the fixed ones, the prizes
 * saved on this device and the copy of the server's list. What is new follows from comparing that
 * list with the ids already seen, which opening the panel brings up to date. The lists live in the
 * app data and last only once write() is called. The panel borrows the avatar's node from its
 * parent, and the end of the panel is what brings it back.
 */
#include "game/profile/avatars/AvatarsManager.h"

#include "game/app/AppData.h"
#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/cloud/friends/FriendsManager.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/views/Transform.h"
#include "game/profile/avatars/AvatarDataProvidersStorage.h"
#include "game/profile/avatars/AvatarFramesFactory.h"
#include "game/profile/avatars/AvatarSelectionPanel.h"
#include "game/profile/avatars/AvatarsDataConverter.h"
#include "game/profile/avatars/AvatarsResources.h"

namespace game {

namespace {

constexpr double PANEL_GAP = 26;

// A reference to the saved list itself, so changes through it take effect at once.
std::vector<AvatarRewardData>& earned() { return *appData()->avatarsList; }

// An iterator, to be compared with earned().end() before use.
auto findEarned(int id) { return std::ranges::find(earned(), id, &AvatarRewardData::avatarId); }

bool isAmong(const std::vector<int>& ids, int id) { return std::ranges::find(ids, id) != ids.end(); }

/// Santa and one's own photo are no news.
std::vector<int> seenOrKnown() {
    // An empty list means that the panel has never been opened. markAsSeen stores these two along
    // with the rest, so the default is needed only until then.
    const std::vector<int>& seen = appData()->avatarsSeenIDs;
    return seen.empty() ? std::vector<int>{AvatarType::SANTA, AvatarType::FACEBOOK} : seen;
}

}  // namespace

void AvatarsManager::build() {
    Controller::build();
    _resources = own(make<AvatarsResources>());
}

// ---- prizes

const AvatarRewardData* AvatarsManager::getAvatarDataById(int id) {
    // The pointer leads into the saved list and holds only until an avatar is added or removed.
    const auto found = findEarned(id);
    return found == earned().end() ? nullptr : &*found;
}

void AvatarsManager::addAvatarReward(const AvatarRewardData& avatar) {
    // Keeps each id once in the list. A new background for a prize already won goes through
    // updateSavedData instead.
    if (isHasAvatarWithID(avatar.avatarId)) return;
    earned().push_back(avatar);
    appData()->write();
}

void AvatarsManager::removeAvatarReward(int id) {
    std::erase_if(earned(), [=](const AvatarRewardData& avatar) { return avatar.avatarId == id; });
    // openedAvatarsIDs merges this list in, so an avatar erased only from the prizes would come
    // back from here. An entry that can't be read is kept.
    std::erase_if(appData()->avatarsSavedOnline, [=](const Value& entry) {
        const auto avatar = AvatarsDataConverter::convertToAvatarRewardData(entry);
        return avatar && avatar->avatarId == id;
    });
    appData()->write();
}

void AvatarsManager::removeAllAvatars() {
    earned().clear();
    appData()->write();
}

bool AvatarsManager::canUpdateAvatarBack(const AvatarRewardData& avatar) {
    const AvatarRewardData* won = getAvatarDataById(avatar.avatarId);
    return won && won->backgroundId != avatar.backgroundId;
}

// Changes only the background, and does nothing for an avatar that wasn't won. Unlike adding and
// removing, it doesn't write the app data itself.
void AvatarsManager::updateSavedData(const AvatarRewardData& avatar) {
    if (isHasAvatarWithID(avatar.avatarId)) findEarned(avatar.avatarId)->backgroundId = avatar.backgroundId;
}

// ---- what can be chosen

std::vector<AvatarRewardData> AvatarsManager::openedAvatarsIDs() const {
    // The order here is the order of the result: Santa, the photo if it is loaded, the animal,
    // then prizes, then what only the server knows.
    std::vector<AvatarRewardData> opened{{AvatarType::SANTA}};
    if (app()->friendsManager->profilePictureBitmap) opened.push_back({AvatarType::FACEBOOK});
    opened.push_back({AvatarType::ANIMAL});

    // An event's provider may stand for an avatar that is already listed, so the id is checked
    // before it is added.
    const auto addIfWon = [&](int id) {
        const bool isListed = std::ranges::count(opened, id, &AvatarRewardData::avatarId);
        if (const AvatarRewardData* won = getAvatarDataById(id); won && !isListed) opened.push_back(*won);
    };
    addIfWon(AvatarType::SLIME);
    addIfWon(AvatarType::HUSKY);
    for (const IAvatarDataProvider* provider :
         AvatarDataProvidersStorage::getInstance()->avatarDataProviders())
        if (provider->avatarAvailable()) addIfWon(provider->avatarType());

    // In place, or a background that was left to chance would be another at every look.
    AvatarsDataConverter::convertOldData(appData()->avatarsSavedOnline);
    // Comes last because ids already listed are passed over: for a prize won here, this device's
    // background wins over the server's.
    AvatarsDataConverter::addNewOnes(opened, appData()->avatarsSavedOnline);
    return opened;
}

std::optional<AvatarRewardData> AvatarsManager::openedAvatar(int id) const {
    // The full list is built anew at each call, so the answer is a copy and stays good when the
    // saved lists change.
    for (const AvatarRewardData& avatar : openedAvatarsIDs())
        if (avatar.avatarId == id) return avatar;
    return {};
}

std::vector<int> AvatarsManager::unseenAchievedAvatars() const {
    const std::vector<int> seen = seenOrKnown();
    std::vector<int> unseen;
    for (const AvatarRewardData& avatar : openedAvatarsIDs())
        if (!isAmong(seen, avatar.avatarId)) unseen.push_back(avatar.avatarId);
    return unseen;
}

// Unseen alone isn't enough: with 5 and 7 unseen and 5 in lastUnseenAvatarsList, it is 7 that
// makes this true. Once 7 is in that list too, it is false, though both are still unseen.
bool AvatarsManager::areNewAvatarsAchieved() const {
    return std::ranges::any_of(unseenAchievedAvatars(),
                               [](int id) { return !isAmong(appData()->lastUnseenAvatarsList, id); });
}

bool AvatarsManager::hasBeenSeen(int id) { return isAmong(appData()->avatarsSeenIDs, id); }

void AvatarsManager::markAsSeen() {
    std::vector<int> seen = seenOrKnown();
    for (const int id : unseenAchievedAvatars()) seen.push_back(id);
    // The exchange stores the new list and hands back the old one, so the app data is written only
    // if something was added.
    if (std::exchange(appData()->avatarsSeenIDs, seen) != seen) appData()->write();
}

// ---- the chosen one

Group* AvatarsManager::createAvatar(double size, bool withPointer) {
    return AvatarFramesFactory::createPortrait(appData()->selectedAvatarId, size, withPointer);
}

bool AvatarsManager::isResourceReadyToLoad() const { return _resources->isReadyToBeLoaded(); }

// ---- the panel

/// It opens towards the middle of the screen.
void AvatarsManager::openSelectorPanel(Node* objectToStickTo, double objectOpticalSize) {
    if (isPanelOpened()) throw Error("Panel exist");
    Group* layer = appLayers()->superDialog;
    // Measures the object in the layer's space, whatever the scale of its parents. With a size of
    // 100 at scale 1.5, the corner lies 75 to the right of the centre, so half is 75.
    const Matrix toLayer = objectToStickTo->matrixTo(layer);
    const Point centre = toLayer.apply(Point{0.5, 0.5} * objectOpticalSize);
    const double half = toLayer.apply({objectOpticalSize, objectOpticalSize}).x - centre.x;
    const bool isLeft = centre.x < DeviceInfo::stageWidth() / 2,
               isAbove = centre.y <= DeviceInfo::stageHeight() / 2;

    _panel =
        make<AvatarSelectionPanel>(isLeft ? Align::START : Align::END, isAbove ? Align::START : Align::END);
    // The panel starts at the object's outer edge and runs inwards, past the gap. In the upper
    // left, a centre of 200 300 with half 75 gives 125 401: 200 - 75, and 300 + 75 + 26.
    _panel->setPosition(centre + Point{isLeft ? -half : half, (isAbove ? 1 : -1) * (half + PANEL_GAP)});
    _panel->listenOnce(app()->screenManager->onChangeEvent, [this] { disposePanel(); });
    // Needs _panel, whose end it listens for, and comes after the measuring, since it moves the
    // object to another parent. The panel's content is added next and so lies above the object.
    borrow(objectToStickTo);
    layer->addChild(_panel->content());
    markAsSeen();
}

/// Until the panel ends. By then the map may have gone, and there is nobody to give it back to.
void AvatarsManager::borrow(Node* object) {
    // Parent, position and scale are noted before swapParent changes them. The references let the
    // end of the panel find out whether the object and its home still exist.
    const auto giveBack = [this, object = Ref<Node>(object), home = Ref<Group>(object->parent()),
                           place = object->position(), scale = object->scale()] {
        // Cleared on both paths, so that another panel can be opened even when the object has no
        // home left.
        _panel = nullptr;
        if (home->isDisposed() || object->isDisposed()) {
            free(object);
            return;
        }
        home->addChild(object)->setPosition(place);
        object->setScale(scale);
    };
    listenOnce(_panel->onDestroyed(), giveBack);
    Transform::swapParent(object, appLayers()->superDialog);
}

bool AvatarsManager::isPanelOpened() const { return _panel; }

void AvatarsManager::destroyPanelAndRevertAvatar() {
    if (_panel) _panel->silentlyCancel();
    disposePanel();  // one that is shrinking away has nothing to cancel
}

// The borrowed object isn't handled here: it goes back through the listener that borrow put on the
// panel's end.
void AvatarsManager::disposePanel() { free(_panel); }

void AvatarsManager::log(std::string_view actionName) {
    CloudLog::logDialogsShowing(actionName, "AvatarActions");
}

}  // namespace game
