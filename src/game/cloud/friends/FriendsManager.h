#pragma once
#include <optional>

#include "engine/gfx/Bitmap.h"
#include "game/app/Framework.h"

namespace game {

/// A friend of the social network.
struct FriendData {
    std::string id = {};        // there
    std::string playerId = {};  // here
    std::string name = {};
    int maxDoneLevel = 0;
    std::optional<Bitmap> bitmap = {};  // once it is downloaded
};

/// Not built yet: friends of the social network who play as well.
class FriendsManager : public Object {
public:
    std::vector<FriendData> fbFriendsData;  // those whose pictures are there
    EventSender<> friendsAvatarsLoadedEvent{this};
    /// Fetches them anew. The signal follows, also when that has failed.
    void getAllFriends() { friendsAvatarsLoadedEvent.dispatch(); }

    const FriendData* getFriendDataById(std::string_view id) const {
        const auto found = std::ranges::find(fbFriendsData, id, &FriendData::id);
        return found == fbFriendsData.end() ? nullptr : &*found;
    }
};

}  // namespace game
