#pragma once
// Not all of it is called yet: the rest waits for a phone, which has a wall to post to.
#include "core/Callback.h"
#include "game/cloud/friends/FriendData.h"

namespace game {

/// Pictures from the social network, and posts to it.
class FbHelper : public Object {
public:
    static constexpr std::string_view AVATAR_SIZE_SMALL = "small";

    /// It holds the token, so it must stay in memory. Empty without an id.
    static std::string getPictureUrlByFbUserId(std::string_view fbUserId, std::string_view avatarSize);

    /// Links the account that has logged in to the player, and answers with the player's own entry, or with
    /// nobody when the picture doesn't come. If another account is linked, both are logged out, without
    /// answer.
    void operateProfileData(const std::string& fbUserId, Callback<std::vector<FriendData>> done);

    /// Shares the link to the game.
    static void postLinkToFacebookWall();
    /// Shares a picture. Where the network can't, the player is led to it, and there is no answer.
    void postBitmapDataToFacebookWall(const Bitmap& bitmap, std::string_view hashTag = "",
                                      Callback<> success = {}, Callback<> fail = {});
    /// The same of something on the screen, at most as large as that is.
    void postImageToFacebookWall(Node* object, std::string_view hashTag = "", Callback<> success = {},
                                 Callback<> fail = {});

private:
    void askForLargePicture(std::string_view fbUserId, Callback<std::string /*url, or ""*/> done);
};

}  // namespace game
