#pragma once
// Waits for a phone: only there does a platform ask for consent.
#include "core/Value.h"

namespace game {

/// Puts what a consent platform has learnt into the device's preferences, where advert networks look for it.
class UserDataManager {
public:
    /// Takes the member "tcfData". What that lacks stays as it was.
    static void setTCData(const core::Value& data);
    /// All that is there, by its keys, for developers.
    static core::Value getData();
};

}  // namespace game
