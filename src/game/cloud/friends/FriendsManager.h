#pragma once
#include "core/EventSender.h"
#include "game/cloud/friends/FriendData.h"

namespace game {

/// The friends of the social network who play as well. The server keeps who is whose friend, so it is enough
/// that one of the two has told it; their levels come from there too, and their pictures from the network.
class FriendsManager : public Object {
public:
    /// The player's own photo, while the social account is connected.
    std::optional<Bitmap> profilePictureBitmap;
    std::vector<FriendData> fbFriendsData;         // those whose pictures are there
    std::vector<std::string> friendsBeatenYouIds;  // who was behind the player, and has got ahead
    /// At the end of every load, also when that has failed.
    EventSender<> friendsAvatarsLoadedEvent{this};

    /// Tells the server of those that it doesn't know, then loads all.
    void saveFriendships(const std::vector<std::string>& allFriends);
    /// Fetches them anew. Those that are there keep their pictures.
    void getAllFriends();
    /// From their records on the server. Who isn't a friend any more is left out.
    void createFriendsDataByPlayers(const Value::List& players);
    /// Ends a load that has brought nothing, so that nobody waits for it.
    void onErrorLoadingFriends() { tellLoaded(); }

    const FriendData* getFriendDataById(std::string_view id) const;
    void clearFriendsData();
    void clearBeatenFriends() { friendsBeatenYouIds.clear(); }

private:
    void askForFriendIds(Callback<std::vector<std::string>> done);
    void follow(FriendData& known, int maxDoneLevel);
    void noteWhoIsBehind() const;
    void add(const std::vector<FriendData>& loaded);
    void tellLoaded();
};

}  // namespace game
