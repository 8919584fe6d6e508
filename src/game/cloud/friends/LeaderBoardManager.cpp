/*
 * Supplies the friends' leaderboard, whose rows are built afresh from FriendsManager and the
 * player's saved data at each call. Scores of a level are fetched separately through the progress
 * manager, and their arrival is signalled with the level's index.
 */
#include "game/cloud/friends/LeaderBoardManager.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/app/saves/LeaderBoardSavableData.h"
#include "game/cloud/PlayerLevelsProgressManager.h"
#include "game/cloud/friends/FbManager.h"
#include "game/cloud/friends/FriendsManager.h"
#include "game/kit/texts/Language.h"

namespace game {

void LeaderBoardManager::processCloud(int levelIndex) {
    if (!appData()->isFacebookConnected) return;
    // The campaign counts from 1: level 5 becomes index 4, and 0 becomes -1, which the next line
    // turns away.
    if (levelIndex == -1) levelIndex = GameMode::campaignLevel() - 1;
    if (levelIndex < 0) return;
    PlayerLevelsProgressManager* progress = app()->playerProgressManager;
    // Scores that are there already bring neither a request nor a signal.
    if (!progress->getPreLoadedScoreDataByLevel(levelIndex).empty()) return;
    std::vector<std::string> playerIds;
    for (const FriendData& data : app()->friendsManager->fbFriendsData) playerIds.push_back(data.playerId);
    if (playerIds.empty()) return;
    progress->getScoresByLevelNumWithinFriends(
        levelIndex, playerIds, on(this, [=, this] { scoresUpdatedEvent.dispatch(levelIndex); }));
}

std::vector<FriendData> LeaderBoardManager::prepareFriendsData() {
    std::vector<FriendData> rows = app()->friendsManager->fbFriendsData;
    // The network's own name replaces the one from the server's record; a stranger's row shows
    // "...".
    for (FriendData& row : rows) row.name = FbManager::getFriendNameByID(row.id);
    rows.push_back({.name = getText("you"),
                    .maxDoneLevel = appData()->maxDoneLevel(),
                    .bitmap = app()->friendsManager->profilePictureBitmap,
                    .isYou = true});
    // The sort isn't stable, so rows of the same level come in no fixed order.
    std::ranges::sort(rows, std::greater{}, &FriendData::maxDoneLevel);
    return rows;
}

std::vector<FriendData> LeaderBoardManager::getPlayerOnlyData() {
    return {{.playerId = appData()->playerId(),
             .name = getText("you"),
             .starsCount = appData()->getTotalStarCount(),
             .place = 1,
             .isYou = true}};
}

bool LeaderBoardManager::isChangeNameShowed() { return appData()->leaderBoard->changeNameShowed; }

void LeaderBoardManager::saveChangeNameDialogShowed() {
    appData()->leaderBoard->changeNameShowed = true;
    appData()->write();
}

}  // namespace game
