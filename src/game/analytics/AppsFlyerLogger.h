#pragma once
#include <string_view>

#include "core/Value.h"
#include "game/app/Framework.h"

namespace game {

/// Events for the attribution service, with the numbered default parameters.
class AppsFlyerLogger {
public:
    static void logEvent(std::string_view name, const Value& details = {});
    /// Only players of the first levels are of interest.
    static void logOnLowLevelEvent(std::string_view message, const Value& details = {});
    /// The same of a dialog: it has opened, or the player has answered it.
    static void logDialogView(std::string_view type);
    static void logDialogAction(std::string_view type, std::string_view action);
};

}  // namespace game
