#pragma once
#include <optional>

#include "core/Value.h"
#include "game/app/Framework.h"

namespace game {

/// The avatars on the server: those that were won, so that they come back on another device, and the chosen
/// one, for the boards of the race. What fails is not tried again.
class AvatarsCloudService {
public:
    AvatarsCloudService() = delete;

    /// Writes the chosen avatar into the player's record of the race, if there is one.
    static void save();

    /// Takes over what the player's record has in "avatars", and gives what to store there. Nothing when the
    /// server has brought new ones: then the next sync stores them all.
    static std::optional<Value::List> compareSavedAvatars(const Value& avatarsCloud);
    /// Stores the device's avatars, whatever the server has.
    static void updateCloudAvatars();
};

}  // namespace game
