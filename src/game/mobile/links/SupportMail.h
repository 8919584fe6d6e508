#pragma once
// Not all of it is called yet: the rest waits for a phone, which has mail, pages and ratings.
#include <string>

#include "core/Value.h"

namespace game {

/// Begins a mail to support in the player's own mail program, with the facts that support needs at its end.
/// Whether it is ever sent, the game doesn't learn.
class SupportMail {
public:
    struct Texts {
        std::string title, reason;  // of the subject
        std::string description;    // what the player is asked to write
        std::string doNotDelete;    // above the facts
    };

    /// Each member of `data` is one more fact.
    static void sendSupportEmailNew(const core::Value& data, const Texts& texts);
    /// The device asks what it is about, in English.
    static void sendSupportEmail(const core::Value& data);
};

}  // namespace game
