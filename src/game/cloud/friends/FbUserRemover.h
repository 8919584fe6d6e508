#pragma once
#include "platform/Business.h"

namespace game {

/// Notices that the player has taken the game off the social account, or has deleted that.
class FbUserRemover {
public:
    FbUserRemover() = delete;

    /// If the network's error says so, the account is unlinked on the server and in the game.
    static void tryToRemoveUserDataFomParseByError(const platform::GraphReply& error);
    static bool isUserDeleteAppOrDeleteAccount(std::string_view error);
};

}  // namespace game
