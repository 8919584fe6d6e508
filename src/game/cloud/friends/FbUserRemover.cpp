/*
 * Acts on an error reply of the network only if both its code and its wording match. Then it
 * clears the link in the player's server record and has FbManager log out.
 */
#include "game/cloud/friends/FbUserRemover.h"

#include "game/app/Application.h"
#include "game/cloud/friends/FbManager.h"
#include "game/cloud/server/ParseDB.h"

namespace game {

void FbUserRemover::tryToRemoveUserDataFomParseByError(const platform::GraphReply& error) {
    constexpr int BAD_TOKEN = 8;
    if (error.errorCode != BAD_TOKEN || !isUserDeleteAppOrDeleteAccount(error.error)) return;
    app()->parseDB->updatePlayer(Value::record({{"fbActive", false}, {"fbId", ""}}));
    app()->fbManager->logOutWithinFacebook();
}

bool FbUserRemover::isUserDeleteAppOrDeleteAccount(std::string_view error) {
    const auto says = [=](std::string_view first, std::string_view then) {
        // A missing first phrase gives npos, which is above any position found, so the comparison
        // fails.
        return error.find(then) != error.npos && error.find(first) < error.find(then);
    };
    return says("validating access token", "user has not authorized application") ||
           says("An active access token", "about the current user");
}

}  // namespace game
