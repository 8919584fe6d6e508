/*
 * Forms the addresses of profile pictures, links an account to the player and shares links and
 * pictures. After a login operateProfileData() checks the linked account, saves the id, tells the
 * cloud manager and then fetches the picture: first its address, then the image. A screen object
 * to be shared becomes a snapshot and then takes the same path as any bitmap.
 */
#include "game/cloud/friends/FbHelper.h"

#include "core/Json.h"
#include "core/Log.h"
#include "engine/Display.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/app/GamePlayConfig.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/friends/FaceBookDataDriven.h"
#include "game/cloud/friends/FacebookDialog.h"
#include "game/cloud/friends/FbManager.h"
#include "game/cloud/friends/ImageLoader.h"
#include "game/cloud/player/AppleSignInManager.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/screens/GameBlocker.h"
#include "game/kit/views/Snapshot.h"
#include "platform/Business.h"

namespace game {

namespace {

// Only the id is encoded here. The query goes in as it is, so callers must encode its values.
std::string pictureAddress(std::string_view fbUserId, std::string_view query) {
    return join(Config::CONFIG().graphUrl, "v12.0/", platform::encodeForUrl(fbUserId), "/picture?", query);
}

void openFacebookAppLink() { global<platform::Links>()->open(Config::CONFIG().socialAppPage); }

}  // namespace

// ---- pictures

std::string FbHelper::getPictureUrlByFbUserId(std::string_view fbUserId, std::string_view avatarSize) {
    if (fbUserId.empty()) return "";
    const auto& login = singleton<FaceBookDataDriven>()->token;
    return pictureAddress(
        fbUserId,
        join("type=", avatarSize, "&access_token=", login ? platform::encodeForUrl(login->token) : ""));
}

void FbHelper::operateProfileData(const std::string& fbUserId, Callback<std::vector<FriendData>> done) {
    // A reference into the saved data: assigning to it below links the account.
    std::string& linked = appData()->facebookUserId;
    FbManager* social = app()->fbManager;
    // Must come before the assignment, or the account linked earlier would be lost. An empty id
    // means that none is linked yet, and the same id may pass again.
    if (!linked.empty() && linked != fbUserId)
        return social->logOut(on<&FbManager::logOutWithinGame>(social));
    linked = fbUserId;
    appData()->write();
    app()->cloudManager->fbConnected(Value::record({{"fbId", fbUserId}, {"fbActive", true}}));

    askForLargePicture(
        fbUserId, on(this, [=](const std::string& large) {
            // Without a large picture the small one's address is used, which carries the token.
            const FriendData me{
                .id = "1",
                .maxDoneLevel = appData()->maxDoneLevel(),
                .pictureURL = large.empty() ? getPictureUrlByFbUserId(fbUserId, AVATAR_SIZE_SMALL) : large};
            app()->imageLoaderForMe->loadImages({me}, done);
        }));
}

void FbHelper::askForLargePicture(std::string_view fbUserId, Callback<std::string> done) {
    const auto answered = [done](const platform::Reply& reply) {
        // A failed or unreadable reply becomes a null value, so `done` is told "" and the caller
        // can fall back.
        const Value answer = reply.isOk() ? parseJson(reply.body).value_or(nullptr) : nullptr;
        done(answer["data"]["url"].textContent());
    };
    // With redirect=0 the service answers with JSON that holds the address, instead of leading to
    // the picture itself.
    global<platform::Http>()
        ->send({.url = pictureAddress(fbUserId, "redirect=0&type=large")}, on(this, answered))
        .detach();
}

// ---- posts

void FbHelper::postLinkToFacebookWall() {
    auto* network = global<platform::Social>();
    if (network && network->isSupported()) network->share({.link = GamePlayConfig::FACEBOOK_POST_URL()}, {});
}

void FbHelper::postBitmapDataToFacebookWall(const Bitmap& bitmap, std::string_view hashTag,
                                            Callback<> success, Callback<> fail) {
    using Shared = platform::Social::Shared;
    auto* network = global<platform::Social>();
    if (!network || !network->canSharePicture()) {
        // No callback comes on this path, so the block over the game is lifted here.
        app()->gameBlocker->destroyBlock();
        if (appData()->isFacebookConnected || app()->appleSignIn->isSignedIn()) return openFacebookAppLink();
        showDialog<FacebookDialog>(this);
        return;
    }
    network->share({.picture = encodePng(bitmap), .hashtag = std::string(hashTag)},
                   on(this, [=](Shared result) {
                       // A failure opens the network's page and calls `fail` as well. Any other
                       // result but YES only calls `fail`.
                       if (result == Shared::FAILED) openFacebookAppLink();
                       result == Shared::YES ? success() : fail();
                   }));
}

void FbHelper::postImageToFacebookWall(Node* object, std::string_view hashTag, Callback<> success,
                                       Callback<> fail) {
    // At least 1, because the scale divides by them and an empty object has no size.
    const double width = std::max(1.0, object->width()), height = std::max(1.0, object->height());
    // The smallest limit wins. On a device of 1080 by 1920 with 2 pixels per unit, an object of
    // 300 by 100 has the limits 2, 3.6 and 19.2, and becomes 600 by 200 pixels.
    const double scale = std::min(
        {global<Display>()->pixelsPerUnit(), DeviceInfo::WIDTH() / width, DeviceInfo::HEIGHT() / height});
    // The 0.01 keeps a rounding error from adding a pixel: 600.000001 gives 600, while 600.5 still
    // gives 601.
    const platform::Size pixels{toInt32(std::ceil(width * scale - 0.01)),
                                toInt32(std::ceil(height * scale - 0.01))};
    postBitmapDataToFacebookWall(takeSnapshot(object, object->bounds(object), pixels), hashTag,
                                 std::move(success), std::move(fail));
}

}  // namespace game
