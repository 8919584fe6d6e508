#pragma once
#include <optional>

#include "core/Callback.h"
#include "core/Value.h"

namespace game {

/// What the remote settings say of newer versions of the game; -1 for a version that they don't name.
struct Update {
    int newVersionNum = 0;  // below it an update is due
    bool isUpdateForced = false;
    int lastVersion = -1;  // the newest

    bool operator==(const Update&) const = default;
};

/// Compares this build with the versions that the remote settings name.
class UpdateCheck {
public:
    /// Nothing when this build will do.
    static std::optional<Update> dueFor(int buildVersion, const core::Value& remote);

    /// Tells the handler of an update that is due; without one, a window of the device tells the player.
    /// `goOn` is for what has waited for the settings, and comes unless that window bars the way.
    static void run(const core::Value& remote, const core::Callback<Update>& handler, core::Callback<> goOn);
};

}  // namespace game
