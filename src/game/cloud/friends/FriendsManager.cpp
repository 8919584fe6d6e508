/*
 * Loads the friends in a chain of answers: the friendships give ids, the ids give player records,
 * and the records of newcomers go on to the image loader. Only when the pictures are there do
 * newcomers join fbFriendsData; those already in it just get their new level. A step that finds
 * nothing ends the chain with the same signal as a full load.
 */
#include "game/cloud/friends/FriendsManager.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/friends/FbManager.h"
#include "game/cloud/friends/ImageLoader.h"
#include "game/cloud/server/ParseDB.h"
#include "platform/App.h"

namespace game {

namespace {

using Ids = std::vector<std::string>;

/// Each once, with the highest level that is told of them.
void addOnce(std::vector<FriendData>& friends, const FriendData& another) {
    // Of two records with levels 12 and 30, the one with 30 stays, as a whole; at equal levels the
    // first does.
    const auto same = std::ranges::find(friends, another.id, &FriendData::id);
    if (same == friends.end())
        friends.push_back(another);
    else if (another.maxDoneLevel > same->maxDoneLevel)
        *same = another;
}

}  // namespace

/// A failure ends the load here, and so does an answer for an account that has left meanwhile.
void FriendsManager::askForFriendIds(Callback<Ids> done) {
    // Kept from the time of asking, and compared again when the answer comes, so that one
    // account's friends don't land in another's list.
    const std::string me = appData()->facebookUserId;
    app()->parseDB->getAllFriendships(on(this, [=, this](const Lookup<Value::List>& friendships) {
        if (friendships.hasFailed() || me != appData()->facebookUserId) return tellLoaded();
        Ids ids;
        // Either side may have stored the pair, so the id that isn't the player's is taken: for
        // player 7, both 7 with 9 and 9 with 7 give 9.
        if (friendships.isFound())
            for (const Value& pair : *friendships)
                ids.push_back(pair[pair["playerFbId"].text() == me ? "friendId" : "playerFbId"].text());
        done(ids);
    }));
}

void FriendsManager::saveFriendships(const Ids& allFriends) {
    askForFriendIds(on(this, [=, this](const Ids& stored) {
        Ids missing = allFriends;
        std::erase_if(missing, [&](const std::string& id) { return std::ranges::count(stored, id); });
        if (missing.empty()) return getAllFriends();
        ParseDB::saveFriendships(missing, on<&FriendsManager::getAllFriends>(this));
    }));
}

void FriendsManager::getAllFriends() {
    const auto found = [this](const Lookup<Value::List>& players) {
        players.isFound() ? createFriendsDataByPlayers(*players) : tellLoaded();
    };
    askForFriendIds(on(this, [=, this](const Ids& ids) {
        ids.empty() ? tellLoaded() : app()->parseDB->findPlayersByFbIds(ids, on(this, found));
    }));
}

void FriendsManager::createFriendsDataByPlayers(const Value::List& players) {
    std::vector<FriendData> current, newcomers;
    for (const Value& record : players)
        if (FbManager::isHaveFriendIdAtFriendNames(record["fbId"].textContent()))
            addOnce(current, FriendData::createFriendDataFromCloudObject(record));
    for (const FriendData& data : current) {
        const auto known = std::ranges::find(fbFriendsData, data.id, &FriendData::id);
        known == fbFriendsData.end() ? newcomers.push_back(data) : follow(*known, data.maxDoneLevel);
    }
    // Must come after the loop: follow() compares with the list of the last load, which this
    // overwrites.
    noteWhoIsBehind();
    if (newcomers.empty()) return tellLoaded();
    // The loader leaves out those without a picture, so they count as newcomers again at the next
    // load.
    app()->imageLoaderForFriends->loadImages(std::move(newcomers), on<&FriendsManager::add>(this));
}

void FriendsManager::follow(FriendData& known, int maxDoneLevel) {
    known.maxDoneLevel = maxDoneLevel;
    // With the player at 20, a friend who was noted as behind and now has 21 is added; back at 20
    // or below, he is taken out.
    if (maxDoneLevel <= appData()->maxDoneLevel())
        std::erase(friendsBeatenYouIds, known.id);
    else if (std::ranges::count(appData()->friendsBehindYouIds, known.id))
        friendsBeatenYouIds.push_back(known.id);
}

void FriendsManager::noteWhoIsBehind() const {
    Ids& behind = appData()->friendsBehindYouIds;
    behind.clear();
    for (const FriendData& data : fbFriendsData)
        if (data.maxDoneLevel <= appData()->maxDoneLevel()) behind.push_back(data.id);
    appData()->write();
}

void FriendsManager::add(const std::vector<FriendData>& loaded) {
    for (const FriendData& data : loaded) addOnce(fbFriendsData, data);
    tellLoaded();
}

void FriendsManager::tellLoaded() {
    global<platform::App>()->whenActive(on(this, [this] { friendsAvatarsLoadedEvent.dispatch(); }));
}

// The pointer leads into fbFriendsData, so it mustn't be kept: adding or clearing friends can
// invalidate it.
const FriendData* FriendsManager::getFriendDataById(std::string_view id) const {
    const auto found = std::ranges::find(fbFriendsData, id, &FriendData::id);
    return found == fbFriendsData.end() ? nullptr : &*found;
}

/// Also those who are still on their way.
void FriendsManager::clearFriendsData() {
    fbFriendsData.clear();
    appData()->friendsNames.clear();
    app()->imageLoaderForFriends->cancel();
    // A cancelled download gives no answer, so whoever waits for it is told here.
    tellLoaded();
}

}  // namespace game
