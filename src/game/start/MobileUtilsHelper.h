#pragma once
#include "core/Value.h"
#include "game/kit/views/Controller.h"

namespace game {

/// Starts the services facade and the crash reporter, and takes what they tell: updates, and rewards that
/// come with a push.
class MobileUtilsHelper : public Controller {
public:
    /// Tells the attribution service who plays, as soon as that is known.
    static void tryToRegisterPlayerId();

protected:
    void build() override;

private:
    void onPushRegistered();
    void onPushSelected(const Value& payload);
    void keep(const std::string& item, int amount);
    void deliver();
    static bool isReadyForRewards();
};

}  // namespace game
