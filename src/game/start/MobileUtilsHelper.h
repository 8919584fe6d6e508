#pragma once
#include "core/Value.h"
#include "game/kit/views/Controller.h"

namespace game {

/// Starts the services facade and the crash reporter, and takes what they tell: updates, and rewards that
/// come with a push.
class MobileUtilsHelper : public Controller {
public:
    /// The newest version of the game, as far as it is known.
    struct Update {
        int newVersionNum = 0, lastVersion = -1;
        bool isUpdateForced = false;
    };
    static const Update& update() { return *singleton<Update>(); }

    /// Tells the attribution service who plays, as soon as that is known.
    static void tryToRegisterPlayerId();
    static void registerNewPlayerId(std::string_view oldID, std::string_view newID);

protected:
    void build() override;

private:
    void onUpdate(int version, bool isForced, int lastVersion);
    void onPushRegistered();
    void onPushSelected(const Value& payload);
    void deliver(const std::string& item, int amount);
    static bool isReadyForRewards();
};

}  // namespace game
