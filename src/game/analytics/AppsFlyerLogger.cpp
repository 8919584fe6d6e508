#include "game/analytics/AppsFlyerLogger.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/mobile/QZMobileUtils.h"

namespace game {

namespace {

constexpr int LAST_LOW_LEVEL = 8;

}  // namespace

void AppsFlyerLogger::logEvent(std::string_view name, const Value& details) {
    QZMobileUtils::registerAttributionEvent(name, details);
}

void AppsFlyerLogger::logOnLowLevelEvent(std::string_view message) {
    if (appData()->maxDoneLevel() <= LAST_LOW_LEVEL) logEvent(message);
}

}  // namespace game
