#pragma once

namespace game {

/// Tells all who live by the server's configuration to look at it again.
class ExternalConfigActions {
public:
    static void setRemoteConfig();
};

}  // namespace game
