/*
 * Builds the pages for moves, avatars, adverts, level skipping and events as lists of columns,
 * where an empty row stands for a gap. Small makers at the top turn a number or an avatar type
 * into a row whose act runs when pressed. The acts look up the level, the map or the event at that
 * moment, so a page may stay open while the game changes beneath it. Acts that set fields of
 * appData() directly call write() afterwards to store them.
 */
#include "game/cheats/dialogs/CheatPages.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/cheats/menu/CheatActs.h"
#include "game/cloud/server/ParseDB.h"
#include "game/kit/device/DeactivationManager.h"
#include "game/kit/tools/Log.h"
#include "game/levels/OpenLevelAtOnce.h"
#include "game/map/LevelPack.h"
#include "game/mobile/ads/AdUtils.h"
#include "game/profile/avatars/AvatarDataProvidersStorage.h"
#include "game/profile/avatars/AvatarsCloudService.h"
#include "game/profile/avatars/AvatarsManager.h"
#include "platform/Time.h"

namespace game {

namespace {

// A negative number brings its own minus sign from join, so a plus is put only before the others:
// -5 reads "-5 moves", 1 reads "+1 move".
CheatRow changeMoves(int by) {
    return {join(by < 0 ? "" : "+", by, std::abs(by) == 1 ? " move" : " moves"), WHITE, [by] {
                // A loss is held to what is left: with 3 moves, -10 becomes max(-10, -3) = -3, so
                // the count stops at zero. Outside a level nothing happens.
                if (loc()) loc()->moves->add(std::max(by, -loc()->moves->leftMoves()));
            }};
}

/// Without an event for it there is none to give.
CheatRow addAvatar(std::string_view label, int type, std::optional<AvatarRewardData> avatar = {}) {
    // The optional reward is copied into the act. When it is absent the event makes up its own
    // reward at each press, not when the page is built.
    return {std::string(label), WHITE, [=] {
                IAvatarDataProvider* event =
                    AvatarDataProvidersStorage::getInstance()->getDataProviderByAvatarType(type);
                if (event) event->addAvatarReward(avatar ? *avatar : event->createAvatarRewardData());
            }};
}

// It takes the type alone: which of the type's avatars goes is left to the event.
CheatRow removeAvatar(std::string_view label, int type) {
    return {std::string(label), WHITE, [type] {
                IAvatarDataProvider* event =
                    AvatarDataProvidersStorage::getInstance()->getDataProviderByAvatarType(type);
                if (event) event->removeAvatarReward();
            }};
}

// Empties the stored list on the device first, then sends an empty list to the server, so that
// both agree. The avatars that AvatarsManager holds are not touched here.
void clearAvatarsOnline() {
    appData()->avatarsSavedOnline.clear();
    appData()->write();
    app()->parseDB->updatePlayer(Value::record({{"avatars", Value::List()}}));
}

void tellAvatars() {
    std::string ids;
    // Each id brings its own leading space, giving "Avatars: 3 7" for ids 3 and 7, and plain
    // "Avatars:" when none is open.
    for (const AvatarRewardData& avatar : app()->avatarsManager->openedAvatarsIDs())
        ids += join(' ', avatar.avatarId);
    Log::showDevDialog(join("Avatars:", ids));
}

// The choice is stored before the cloud save is asked for. The picture is redrawn just when the
// map is open, since it is the map that shows it.
void chooseDefaultAvatar() {
    appData()->selectedAvatarId = AvatarType::SANTA;
    appData()->write();
    AvatarsCloudService::save();
    if (LevelPack* map = LevelPack::current()) map->updateUserPicture();
}

/// The game stands still, so the device has to wake it.
void pauseForFiveSeconds() {
    app()->deactivateManager->deactivate();
    // The wake-up call is arranged after the game has been stopped. Nobody keeps the timer's
    // handle, so it is detached to run on by itself.
    global<platform::Time>()
        ->after(5000, on<&DeactivationManager::activate>(app()->deactivateManager.get()))
        .detach();
}

// The last level done is read at the press, not when the page is built. With 40 done and a count
// of 50, levels 41 to 90 are won, both ends included; then the map opens with its gate argument
// false.
CheatRow openLevels(int count) {
    return {join("open next ", count), WHITE, [count] {
                constexpr bool WITH_GATE = false;
                const int done = appData()->maxDoneLevel();
                winLevels({.first = done + 1, .last = done + count});
                app()->goToMap({}, WITH_GATE);
            }};
}

}  // namespace

// One column: the losses, a gap, then the gains.
std::vector<CheatColumn> gamePlayCheats() {
    return {{changeMoves(-10),
             changeMoves(-5),
             changeMoves(-1),
             {},
             changeMoves(10),
             changeMoves(5),
             changeMoves(1)}};
}

// Three columns: give, take away, and look after the lists. The gaps in the first two fall after
// the same groups, which keeps an avatar's two buttons near each other.
std::vector<CheatColumn> avatarCheats() {
    constexpr int COLLECTION = AvatarType::COLLECTION_01;
    // Rows with a reward written out give exactly that one; the season passes and the expedition
    // leave it to their events. The three collection rows share one type and differ in the last
    // two numbers, so a single "Rem Collection" row serves them.
    return {{addAvatar("Add Husky", AvatarType::HUSKY, AvatarRewardData{AvatarType::HUSKY, 1, 1}),
             addAvatar("Add Slime", AvatarType::SLIME, AvatarRewardData{AvatarType::SLIME, 1, 1}),
             {},
             addAvatar("Add SPChinese", AvatarType::CHINESE_SEASON_PASS),
             addAvatar("Add SPSpring", AvatarType::SEASON_PASS),
             {},
             addAvatar("Add Expedition", AvatarType::EXPEDITION),
             {},
             addAvatar("Add Collection 1", COLLECTION, AvatarRewardData{COLLECTION, 1, 0}),
             addAvatar("Add Collection 2", COLLECTION, AvatarRewardData{COLLECTION, 1, 1}),
             addAvatar("Add Collection 3", COLLECTION, AvatarRewardData{COLLECTION, 2, 0})},
            {removeAvatar("Rem Husky", AvatarType::HUSKY),
             removeAvatar("Rem Slime", AvatarType::SLIME),
             {},
             removeAvatar("Rem SPChinese", AvatarType::CHINESE_SEASON_PASS),
             removeAvatar("Rem SPSpring", AvatarType::SEASON_PASS),
             {},
             removeAvatar("Rem Expedition", AvatarType::EXPEDITION),
             {},
             removeAvatar("Rem Collection", COLLECTION)},
            {{"ClearCloud", WHITE, clearAvatarsOnline},
             {"ClearAvatarList", WHITE, AvatarsManager::removeAllAvatars},
             {"UploadCloud", WHITE, AvatarsCloudService::updateCloudAvatars},
             {},
             {"GetAvatars", WHITE, tellAvatars},
             {},
             {"AvatarSet0", WHITE, chooseDefaultAvatar}}};
}

std::vector<CheatColumn> advertCheats() {
    // "Deactivate" closes the dialog and arranges no wake-up, unlike the five-second row below it,
    // which leaves the dialog open.
    const auto pause = [] { app()->deactivateManager->deactivate(); };
    return {{{"interstitial ad", WHITE, cheats::showInterstitial},
             {"rewarded ad", WHITE, cheats::showRewarded},
             {},
             {"Deactivate", WHITE, pause, CheatRow::CLOSES},
             {"Deactivate5sec", WHITE, pauseForFiveSeconds}}};
}

// The three rows share one act and differ in the count alone, so pressing 50 and then 100 counts
// on from wherever the first press left the player.
std::vector<CheatColumn> leaderBoardCheats() { return {{openLevels(50), openLevels(100), openLevels(200)}}; }

// Rows with a label alone are doors: CheatListDialog looks the label up among the known dialogs.
// Changing such a text changes which dialog is found, and an unknown one makes the button vanish
// without a message.
std::vector<CheatColumn> otherEventsCheats() {
    // Zero puts the last update at the very start of the time scale, whatever the clock says now.
    const auto layCandies = [] {
        appData()->candiesLastUpdateTimestamp = 0;
        appData()->write();
    };
    return {{{"Starter Packs"},
             {"MusicBox"},
             {},
             {"LevelUp"},
             {"Double Profit"},
             {"BuildEvent"},
             {},
             {"Pot cheats"},
             {"LeaderBoard"}},
            {{"Expedition"},
             {"StorySale"},
             {},
             {"Reset Candies Time", WHITE, layCandies},
             {"Avatars"},
             {"TimeBoosters"}}};
}

}  // namespace game
