#pragma once
#include <string_view>

#include "teskFramework/Framework.h"

namespace game {

/// Events for the attribution service.
class AppsFlyerLogger {
public:
    /// Only players of the first levels are of interest.
    static void logOnLowLevelEvent(std::string_view message);
};

}  // namespace game
