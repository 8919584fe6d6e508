#pragma once
#include "core/Value.h"

namespace game {

/// What the record of a new player begins with: all that was reached on this device so far. What it has in
/// its purse stays with the player that it leaves, if there is one.
class PlayerDataCreator {
public:
    /// It also sets the platform among the player's segments.
    static core::Value createDefault();
    /// With a social account, if there is a profile. What that says goes before the arguments and the device.
    static core::Value getDataWithFB(const core::Value& fbProfileData = {}, std::string_view fbId = "",
                                     bool fbActive = false);
};

}  // namespace game
